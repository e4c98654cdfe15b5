/*
 * Follows the game from its first scene into the city, and through the returns that start a new
 * session. The tests play scripts, and disturb the start with changed content, silent servers,
 * failing steps or competing scene requests. They then look at the active scene, at whether Loader
 * is still loading and at the number of sessions counted in the game's stats. That count tells a
 * real restart from a mere return: it is 1 after the first start and grows by one with each new
 * game.
 */
#include "App/StandIns/DesktopNotifier.h"
#include "App/Startup/LoadModelSceneRequest.h"
#include "App/Startup/ModelKeeper.h"
#include "Engine/Base/Text.h"
#include "Engine/Interface/Slider.h"
#include "Engine/Network/SteppedTransport.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneManager.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Localizations/Localization.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Foundation/Servers/ServerAddresses.h"
#include "Model/Core/Analytics/ScreenView.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Device/SpinnerManager.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Time/CriticalProcesses.h"
#include "Model/Services/Ads/Ads.h"
#include "Model/Services/Notifications/LocalNotificationManager.h"
#include "Model/Session/Model.h"
#include "Model/World/Islands/IslandsManager.h"
#include "ScreenSupport/ScriptedGame.h"
#include "Support/FindInScenes.h"
#include "Support/TestAudio.h"
#include "Views/UI/Scenes/Loader.h"
#include "Views/UI/Scenes/SceneLoader.h"
#include "Views/UI/Scenes/SessionRestarter.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>

using namespace vtl;

namespace {

using tests::FindInScenes;

namespace fs = std::filesystem;

// Needs a model that has been built, so call it once the start has got that far.
Model& GetModel() {
    return *ModelKeeper::Get().GetModel();
}

int CountSessions(tests::ScriptedGame& game) {
    return game.Get<GameStats>().NumberOfTimesPlayed.GetValue();
}

// The game's content with one file changed.
class ChangedContent {
public:
    // Mirrors the folders and links the files instead of copying them. The original path is made
    // absolute because a relative link would be resolved from the link's own folder. The one link
    // is removed before the changed file is written, since writing through it could alter the real
    // content.
    ChangedContent(const fs::path& file, std::string_view from, std::string_view to) {
        const fs::path own = _folder.GetPath(), original = fs::absolute(VTL_CONTENT);
        for (const auto& entry : fs::recursive_directory_iterator(original)) {
            const fs::path copy = own / entry.path().lexically_relative(original);
            entry.is_directory() ? void(fs::create_directory(copy)) : fs::create_symlink(entry.path(), copy);
        }
        fs::remove(own / file);
        engine::DiskFiles(own, own).Write(own / file, engine::ReplaceAll(engine::ReadFile(original / file), from, to));
    }
    // The game reads from this folder, so the tests declare the content before the game, and it is
    // destroyed after it.
    Options GetOptions() const { return {.contentFolder = _folder.GetPath()}; }

private:
    tests::TemporaryFolder _folder;
};

// The flag has to stand in the file exactly as "name = true", with these spaces, for the
// replacement to find it.
ChangedContent WithoutFeature(const std::string& flag) {
    return {"Properties/vtl6.objects.properties", flag + " = true", flag + " = false"};
}

TEST(Start, LeadsThroughSplashConsentAndWelcomeIntoTheCity) {
    tests::ScriptedGame game;
    game.Play("tap acceptButton \n tap \"Do not consent\" \n tap playButton \n begin");
    const auto& trail = ScreenView::GetScreenBreadcrumbTrail();
    // Compares just the beginning, so further scenes may follow in the trail.
    EXPECT_TRUE(engine::Join(trail, " ").starts_with("first_scene splashscreen_scene welcome_scene loading_scene"));
    EXPECT_EQ(engine::Application::Get().GetTargetFrameRate(), 30);
}

TEST(Start, GoesStraightIntoTheCityIfTheWelcomeSceneIsSwitchedOff) {
    const auto content = WithoutFeature("welcomeSceneEnabled");
    tests::ScriptedGame game(content.GetOptions());
    game.Play("tap acceptButton \n tap \"Do not consent\" \n wait 4s");
    EXPECT_TRUE(engine::Application::Get().GetScenes().FindScene("Game"));
}

// Nothing ever comes back; a question ends only if it has a time limit.
class HangingServers : public engine::SteppedTransport {
public:
    // The callback holds the exchange, which keeps it alive until its limit has passed. An
    // exchange without a limit is simply never answered.
    void Send(std::shared_ptr<engine::WebExchange> exchange) override {
        ++questionCount;
        if (const double limit = exchange->GetQuestion().timeout; limit > 0) {
            _runner.Invoke([exchange] { exchange->Fail(engine::WebRequestResult::ConnectionError, "Too late."); },
                           float(limit), true);
        }
    }
    int questionCount = 0;

private:
    RoutineRunner _runner{"HangingServers"};
};

TEST(Start, ServersThatHangHoldItUpForSecondsOnly) {
    tests::ScriptedGame game;
    SetAddressOfAllServers("https://hanging.test");
    // The cast is valid because the service just added is a HangingServers. It replaces the
    // transport before consent is answered, so the questions of the start that follows go to it.
    const auto& servers = static_cast<HangingServers&>(
        engine::Application::Get().AddService<engine::IWebTransport>(std::make_unique<HangingServers>()));
    game.Play("tap acceptButton \n tap \"Do not consent\"");
    EXPECT_TRUE(game.GetStage().WaitUntil([] { return !Loader::IsLoading(); }, 25));
    // Shows that the start really met the hanging servers and didn't get through by asking
    // nothing.
    EXPECT_GE(servers.questionCount, 3);
    game.Play("begin");
}

TEST(Start, AStepThatFailsIsReportedAndTheBarFollowsTheOthers) {
    using Needs = StartupStep::Needs;
    // Static, so that the steps stay valid while the request is carried out over many frames.
    static constexpr StartupStep Steps[] = {
        {"Failing", Needs::Model, [](Model*) -> engine::Routine { co_return throw engine::Error("Out of order."); }},
        {"Slow", Needs::Game, [](Model*) -> engine::Routine { co_yield engine::Seconds(5); }}};
    tests::ScriptedGame game;
    game.Play("tap acceptButton \n tap \"Do not consent\" \n expect playButton");
    FindInScenes<SceneLoader>().LoadScene(std::make_shared<WelcomeSceneRequest>(Steps));
    EXPECT_THROW(game.Play("wait 3s"), engine::Error);
    game.Play("wait 1s");
    // The slow step takes five seconds and at most about four have been played since the request,
    // so the bar is looked at while that step is still running.
    EXPECT_NEAR(FindInScenes<engine::Slider>().GetValue(), 0.2f, 0.01f);
    game.Play("begin");
}

TEST(Start, AGameThatCannotBeBuiltSaysSoTouchesNoSaveAndCanBeTriedAgain) {
    tests::ScriptedGame game;
    game.Play("begin \n give Gold 777 \n restart");
    const std::string folder = StorageController::GetStoragePath();
    // at(0) throws if there is no save, so the test fails here instead of comparing nothing.
    const std::string save = folder + "/" + engine::Application::Get().GetFiles().List(folder, "Data").at(0);
    const std::string before = engine::ReadFile(save);
    bool isBroken = true;
    // The step refers to isBroken, so clearing the flag later lets the same step pass on the next
    // try, without removing it.
    ModelKeeper::Get().GetRows().AddLastStep([&](Game&) { isBroken ? throw engine::Error("Out of order.") : void(); });
    game.GetStage().Tolerate("not loaded using Scene Loader");
    EXPECT_THROW(game.Play("wait 3s"), engine::Error);
    game.Play("tap playButton \n expect \"couldn't start\" \n away 1h \n tap \"Write to us\" \n expect inputField");
    // The save must be the same byte for byte, even after the failed start, an absence of an hour
    // and a visit to the contact form.
    EXPECT_EQ(engine::ReadFile(save), before);

    isBroken = false;
    game.Play("tap closeButton \n expect no inputField \n tap playButton \n tap \"Try again\" \n begin");
    // The gold was given before the restart, so it can only come from the untouched save.
    EXPECT_GE(game.Get<Balance>().GetValue(CurrencyType::Gold), 777);
}

TEST(Start, ADamagedSceneEndsInANoticeInsteadOfAnEndlessBar) {
    // Damages a single element of the scene; the error it logs is tolerated, so that the test gets
    // as far as the notice.
    const ChangedContent content("scenes/Welcome.xml", "<DynamicDragThresholdEventSystem/>", "<Nonsense/>");
    tests::ScriptedGame game(content.GetOptions());
    game.GetStage().Tolerate("Nonsense");
    game.Play("tap acceptButton \n tap \"Do not consent\" \n wait 5s \n expect \"couldn't start\"");
    EXPECT_FALSE(Loader::IsLoading());
}

TEST(SceneSwitch, ARequestWaitsForTheSwitchBeforeAndASecondOneIsDropped) {
    tests::ScriptedGame game;
    game.Play("tap acceptButton \n tap \"Do not consent\"");
    // Waits for the moment when the new scene is already active but the switch isn't over, which
    // is when the requests below must arrive.
    game.GetStage().WaitUntil(
        [] { return engine::Application::Get().GetScenes().GetActiveScene().GetName() == "Welcome"; }, 9);
    ASSERT_TRUE(Loader::IsLoading());
    game.GetStage().Tolerate("Requested scene");
    Loader::LoadScene(std::make_shared<WelcomeSceneRequest>());
    FindInScenes<SceneLoader>().LoadScene(std::make_shared<GameSceneRequest>(GetModel()));
    FindInScenes<SceneLoader>().LoadScene(std::make_shared<WelcomeSceneRequest>());
    game.Play("wait 3s");
    // Of the three requests, the one for the game wins: the others neither replace it nor lead
    // away from it afterwards, and the game is started once.
    EXPECT_EQ(engine::Application::Get().GetScenes().GetActiveScene().GetName(), "Game");
    EXPECT_EQ(CountSessions(game), 1);
}

TEST(SceneSwitch, OpeningTheGameSceneAgainAndAgainLeavesNothingBehind) {
    tests::ScriptedGame game;
    game.Play("begin");
    auto& application = engine::Application::Get();
    // Opens the game scene anew, waits until loading is over, plays one more step and then counts
    // scene objects and routines.
    const auto reload = [&] {
        FindInScenes<SceneLoader>().LoadScene(std::make_shared<GameSceneRequest>(GetModel()));
        game.GetStage().WaitUntil([] { return !Loader::IsLoading(); }, 9);
        game.GetStage().Step();
        return std::pair(application.GetScenes().GetObjectCount(), application.GetRoutines().GetCount());
    };
    // The first reload is the yardstick, not the first start. After eight more, a tenth may not
    // end with more than it; pairs compare by objects first, then by routines.
    const auto first = reload();
    for (int i = 0; i < 8; ++i) {
        reload();
    }
    EXPECT_LE(reload(), first);
}

// The limit lies between 29 and 31 minutes: the shorter absence leaves one session, the longer one
// makes it two. The model keeps its address and the gold given on return, so the new game is built
// upon it and not upon a fresh one.
TEST(SessionRestart, ALongAbsenceStartsANewGameOnTheSameModel) {
    tests::ScriptedGame game;
    game.Play("begin \n away 29m \n begin");
    EXPECT_EQ(CountSessions(game), 1);

    const Model* model = &GetModel();
    game.Play("away 31m \n give Gold 777 \n begin");
    EXPECT_EQ(CountSessions(game), 2);
    EXPECT_EQ(&GetModel(), model);
    EXPECT_GE(game.Get<Balance>().GetValue(CurrencyType::Gold), 777);
}

TEST(SessionRestart, ThePlayerComesBackToTheIslandThatWasOpen) {
    tests::ScriptedGame game;
    game.Play("begin");
    game.Get<IslandsManager>().OpenIsland(IslandId::IslandB);
    game.Play("wait 2s \n away 1h \n wait 5s");
    // Without a second session the island would still be open anyway, and the next check would
    // prove nothing.
    EXPECT_EQ(CountSessions(game), 2);
    EXPECT_EQ(game.Get<IslandsManager>().GetCurrentIsland()->GetIslandId(), IslandId::IslandB);
}

TEST(DesktopPlugins, TheSpinnerComesAndGoes) {
    tests::ScriptedGame game;
    game.Play("begin");
    auto& lasting = engine::Application::Get().GetScenes().GetLastingScene();
    // The address of the test serves as the name of the requester, so the pop must pass the same
    // one. Both take effect at once, without a step of the game.
    SpinnerManager::PushSpinnerRequest(this);
    EXPECT_TRUE(lasting.Find("phoneSpinner"));
    SpinnerManager::PopSpinnerRequest(this);
    EXPECT_FALSE(lasting.Find("phoneSpinner"));
}

// The two cases differ. A return during a critical process is forgotten, so nothing loads once the
// process ends. A request made during one is kept and carried out after the process is
// unregistered. Hence two sessions at the end, not three.
TEST(SessionRestart, ACriticalProcessSparesAReturnAndDelaysARequest) {
    tests::ScriptedGame game;
    game.Play("begin");
    auto& processes = game.Get<CriticalProcesses>();
    processes.RegisterCriticalProcess(this);
    game.Play("away 2h");
    processes.UnregisterCriticalProcess(this);
    EXPECT_FALSE(Loader::IsLoading());

    processes.RegisterCriticalProcess(this);
    FindInScenes<SessionRestarter>().RequestSessionRestart();
    EXPECT_FALSE(Loader::IsLoading());
    processes.UnregisterCriticalProcess(this);
    game.Play("begin");
    EXPECT_EQ(CountSessions(game), 2);
}

// Nine minutes are too short for the cover and two hours are enough. It goes away by itself within
// two seconds, and the session remains the same.
TEST(SessionRestart, WhereItIsSwitchedOffTheSplashCoversTheCityForAMoment) {
    const auto content = WithoutFeature("sessionRestarterEnabled");
    tests::ScriptedGame game(content.GetOptions());
    game.Play("begin \n away 9m");
    const auto& cover = *engine::Application::Get().GetScenes().GetActiveScene().Find("splashCover");
    EXPECT_FALSE(cover.IsActive());
    game.Play("away 2h");
    EXPECT_TRUE(cover.IsActive());
    game.Play("wait 2s");
    EXPECT_FALSE(cover.IsActive());
    EXPECT_EQ(CountSessions(game), 1);
}

TEST(SessionRestart, TheAdForAPlayerWhoComesBackIsSeenToItsEndFirst) {
    tests::ScriptedGame game;
    const auto& audio = static_cast<tests::TestAudio&>(
        engine::Application::Get().AddService<engine::IAudioOutput>(std::make_unique<tests::TestAudio>()));
    // Looks for looping sounds, so a short effect doesn't pass for music.
    const auto isHeard = [](const auto& sound) { return sound.loops && sound.isPlaying && sound.volume > 0; };
    game.Play("tutorials off \n begin \n ads all \n away 4d \n begin \n wait 1m");
    EXPECT_TRUE(std::ranges::any_of(audio.sounds, isHeard));
    // An hour is long enough for a new session, but the open ad holds it back: the count stays at
    // 2, the back button doesn't close the ad, and the music is silent. Closing the ad at its end
    // brings the third session.
    game.Play("away 1h \n wait 4s \n back \n expect \"Test ad\"");
    EXPECT_TRUE(std::ranges::none_of(audio.sounds, isHeard));
    EXPECT_EQ(CountSessions(game), 2);
    game.Play("expect \"The ad is over\" \n tap testAd/closeButton \n begin");
    EXPECT_EQ(CountSessions(game), 3);
    EXPECT_TRUE(std::ranges::any_of(audio.sounds, isHeard));
    EXPECT_TRUE(game.Get<Ads>().GetRewardedAdsManager(RewardedAdSource::AppOpen).IsOnCooldown());
    EXPECT_FALSE(game.Get<PopupManager>().IsShowingPopup());
}

// Both reminders carry the same id and differ in time and text, so the list has to keep them
// apart.
struct TwoReminders : INotificationProvider {
    std::vector<NotificationData> GetNotifications() override {
        const auto id = NotificationId::ComeBack;
        return {{id, NotificationChannelId::General, 60, Localization::Literal("Come back!")},
                {id, NotificationChannelId::General, 120, Localization::Literal("Please!")}};
    }
};

TEST(DesktopNotifier, ListsWhatAPhoneWouldShowWhileTheGameIsAway) {
    tests::ScriptedGame game;
    game.Play("begin");
    TwoReminders reminders;
    game.Get<LocalNotificationManager>().RegisterNotificationProvider(reminders);
    game.Get<LocalNotificationManager>().RequestNotificationPermissions();
    game.Play("tap acceptButton");

    // Pauses directly instead of playing "away", because the file has to be read while the game is
    // still away; it is gone after the return.
    engine::Application::Get().SetPaused(true);
    const std::string lines = engine::ReadFile(DesktopNotifier::GetFilePath());
    for (const char* notification : {"badge 1\nNotificationId: ComeBack\nChannelId: General\nSeconds: 60\n",
                                     "badge 2\nNotificationId: ComeBack\nChannelId: General\nSeconds: 120\n"}) {
        EXPECT_NE(lines.find(notification), std::string::npos) << lines;
    }
    engine::Application::Get().SetPaused(false);
    EXPECT_FALSE(fs::exists(DesktopNotifier::GetFilePath()));
}

} // namespace
