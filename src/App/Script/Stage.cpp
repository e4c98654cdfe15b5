/*
 * Runs the real program on a clock and a transport that move when told, so that a script decides
 * how time passes. Step is the heart of it: it moves the clock, runs a frame, prepares a new game,
 * reads the screen now and then, and throws what the log has collected. The waits are built on it,
 * and Start and StayAway end with it. Settings for ads and offers are remembered here, because
 * Restart builds a new program and Start has to apply them again.
 */
#include "App/Script/Stage.h"

#include "App/Program.h"
#include "App/Script/SteppedClock.h"
#include "Engine/Base/Text.h"
#include "Engine/Graphics/Graphics.h"
#include "Engine/Interface/Newcomers.h"
#include "Engine/Network/SteppedTransport.h"
#include "Engine/Scene/BackgroundLoad.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Features/Offers/OfferAnnouncer.h"
#include "Model/Services/Diagnostics/ExceptionReporter.h"
#include "Model/Session/Model.h"

#include <algorithm>
#include <chrono>
#include <csignal>
#include <thread>

namespace vtl {
namespace {

// Without this a script or test that is told to end would only lose its game, and fail at the next line.
void EndAtSignals() {
    std::signal(SIGINT, SIG_DFL);
    std::signal(SIGTERM, SIG_DFL);
}

} // namespace

// A fixed date and seed stand in for those that the options leave out, so that a script meets the
// same conditions each time.
Stage::Stage(Options options)
    : _options(std::move(options)),
      _now(_options.now.value_or(engine::DateTime(2027, 3, 1, 9, 0, 0, engine::DateTimeKind::Utc))) {
    _options.seed = _options.seed.value_or(1);
    Start();
}

Stage::~Stage() = default;

void Stage::Start() {
    _program = std::make_unique<Program>(_options, std::make_unique<SteppedClock>(_now),
                                         std::make_unique<engine::SteppedTransport>());
    // Has to follow the making of the program, so that it replaces handlers set up by then.
    EndAtSignals();
    _program->GetApplication().GetService<engine::Graphics>().SetDrawsFrames(!_options.isOffscreen);
    SetAdFill(_adFill);
    SetOffersWelcome(_areOffersWelcome);
    // A link serves one start; later ones begin without it.
    _options.link.clear();
    ++*_options.seed; // another start, other luck
    Step();
}

Game* Stage::FindGame() const {
    const Model* model = _program->GetModel();
    return model ? model->GetGame() : nullptr;
}

Game& Stage::GetGame() const {
    if (Game* game = FindGame()) {
        return *game;
    }
    throw engine::Error("No game is running.");
}

void Stage::Step(double seconds) {
    // Waits in real time while the game's clock stands still, so that the frame finds the loads
    // finished however fast the machine is.
    while (engine::runningBackgroundLoads > 0) {
        std::this_thread::sleep_for(std::chrono::microseconds(200));
    }
    // The cast holds because Start hands over this very kind of transport. Answers are delivered
    // ahead of the frame, which can then deal with them.
    static_cast<engine::SteppedTransport&>(_program->GetApplication().GetService<engine::IWebTransport>()).Deliver();
    _now = _now + engine::TimeSpan::FromSeconds(seconds);
    _program->RunFrame();
    PrepareNewGame();
    Proofread();
    CheckLog();
}

// No screen is passed in fewer frames.
void Stage::Proofread() {
    constexpr int FramesBetweenReadings = 8;
    // The count moves only while proofreading is on; every eighth frame is read. Flaws pile up
    // until CheckScreens throws them all at once.
    if (_options.proofreads && ++_framesUnread >= FramesBetweenReadings) {
        _framesUnread = 0;
        std::ranges::move(_proofreader.ReadScreen(), std::back_inserter(_flaws));
        std::ranges::move(_slipFinder.MeasureScreen(), std::back_inserter(_flaws));
    }
}

void Stage::CheckScreens() {
    if (!_flaws.empty()) {
        throw engine::Error("Some screens have flaws:\n" + engine::Join(std::exchange(_flaws, {}), "\n"));
    }
}

void Stage::LookAround() {
    constexpr double LongestLook = 2; // there may be no end of it
    WaitUntil([] { return engine::Newcomers::Get().IsEmpty(); }, LongestLook);
}

void Stage::DoInEveryGame(std::function<void(const Game&)> action) {
    _prepareGame = std::move(action);
    // Forgets the game prepared before, so that a new action also reaches the one that is running
    // now.
    _ofPreparedGame = nullptr;
    PrepareNewGame();
}

void Stage::PrepareNewGame() {
    if (const Game* game = FindGame(); game && _prepareGame && !_ofPreparedGame) {
        // Marked before the action is called: should the action step a frame, that frame doesn't
        // start it a second time.
        _ofPreparedGame = &game->Get<PopupManager>();
        _prepareGame(*game);
    }
}

void Stage::Wait(double seconds) {
    constexpr double LongFrame = 0.25; // for all but the last seconds, which the next line will look at
    while (seconds > 0) {
        // Of 10 seconds, the first 7 take 28 long frames and the last 3 go by in normal ones. The
        // last step may overshoot by less than a frame.
        const double step = seconds > 3 ? LongFrame : FrameSeconds;
        Step(step);
        seconds -= step;
    }
}

bool Stage::WaitUntil(const std::function<bool()>& condition, double seconds) {
    // The condition is tested before the first frame and once more after the last, so with 0
    // seconds it is still asked once and no time passes.
    for (auto frames = int(seconds / FrameSeconds); !condition(); --frames) {
        if (frames <= 0) {
            return false;
        }
        Step();
    }
    return true;
}

void Stage::StayAway(double seconds) {
    engine::Application& application = _program->GetApplication();
    application.SetFocus(false);
    application.SetPaused(true);
    // The clock jumps between pausing and resuming without a frame, so the program sees the
    // absence as a single gap.
    _now = _now.AddSeconds(seconds);
    application.SetPaused(false);
    application.SetFocus(true);
    Step();
}

void Stage::Restart(double secondsAway) {
    // Quits first, so that a failed save is thrown while the old program still exists. That one is
    // gone before Start makes the next, so two never run side by side.
    Quit();
    _program.reset();
    _now = _now.AddSeconds(secondsAway);
    Start();
}

void Stage::SetAdFill(TestAdFill fill) {
    _adFill = fill;
    // Null if there is no such service or it is of another kind; the fill is then just remembered.
    if (auto* ads = dynamic_cast<DesktopAdSdk*>(_program->GetApplication().FindService<IAdSdk>())) {
        ads->SetFill(fill);
    }
}

void Stage::SetOffersWelcome(bool areWelcome) {
    _areOffersWelcome = areWelcome;
    _program->GetApplication().GetOrAddService<OfferAnnouncer::Silence>().isOn = !areWelcome;
}

void Stage::Quit() {
    _program->GetApplication().Quit();
    // Comes before the test of the save, so that an error in the log is told rather than the
    // missing save it may have led to.
    CheckLog();
    if (!_program->IsSaved()) {
        throw engine::Error("The game was not saved.");
    }
}

void Stage::Tolerate(std::string error) {
    const std::scoped_lock lock(_logMutex);
    _tolerated.insert(std::move(error));
}

// Only notes the failure, and CheckLog throws it later from the stage's own calls, not from the
// midst of whoever is logging. The first failure is kept until then, as later ones may follow from
// it. Tolerated texts match anywhere in a message, but they excuse errors and asserts, not
// exceptions.
void Stage::OnMessage(const engine::LogMessage& message) {
    using enum engine::LogType;
    if (message.type != Log || _options.isVerbose) {
        LogOutput::OnMessage(message);
    }
    const std::scoped_lock lock(_logMutex);
    if (!_failure.empty()) {
        return;
    }
    const auto isMeant = [&](const std::string& text) { return message.text.find(text) != std::string::npos; };
    if (message.type == Exception || message.text.starts_with(ExceptionReporter::HandledException)) {
        _failure = "The log has an exception: " + message.text;
    } else if ((message.type == Error || message.type == Assert) && std::ranges::none_of(_tolerated, isMeant)) {
        _failure = "The log has an error: " + message.text;
    }
}

void Stage::CheckLog() {
    const std::scoped_lock lock(_logMutex);
    if (!_failure.empty()) {
        throw engine::Error(std::exchange(_failure, {}));
    }
}

} // namespace vtl
