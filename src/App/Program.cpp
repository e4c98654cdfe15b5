/*
 * Builds the game around one engine application and drives its frames. The constructor sets up the
 * platform, the network and the device facts, then the engine's services, and only then the shell
 * that starts the game on top of them. Run repeats frames at the target rate until the application
 * has quit, and returns whether the last save went well. Whoever keeps their own time calls
 * RunFrame instead, which doesn't wait.
 */
#include "App/Program.h"

#include "App/DeviceProfile.h"
#include "App/GameShell.h"
#include "Engine/Audio/MixerOutput.h"
#include "Engine/Audio/SilentOutput.h"
#include "Engine/Base/Log.h"
#include "Engine/Graphics/Graphics.h"
#include "Engine/Graphics/SpriteLibrary.h"
#include "Engine/Graphics/Window.h"
#include "Engine/Input/Input.h"
#include "Engine/Interface/InterfaceServices.h"
#include "Engine/Network/CurlTransport.h"
#include "Engine/Scene/SettingsLibrary.h"
#include "Engine/Scene/TemplateLibrary.h"
#include "Foundation/Servers/ServerAddresses.h"
#include "Model/Core/Device/IncomingLinks.h"
#include "Views/Components.h"

#include <algorithm>
#include <chrono>
#include <csignal>
#include <cstdlib>
#include <filesystem>
#include <random>
#include <thread>

namespace vtl {
namespace {

using namespace engine;

// Whoever closes the terminal wants to quit, whoever stops reading the log wants to play on, and a file that may not
// grow is a failure like a full disk. All of these end a process that doesn't say otherwise, before anything is saved.
void HandleSignals() {
    std::signal(SIGHUP, [](int) { std::raise(SIGTERM); }); // SDL makes that one a wish to quit
    // With the signal ignored, writing to a closed pipe returns an error and the process lives on;
    // the next line does the same for a file that hits the size limit.
    std::signal(SIGPIPE, SIG_IGN);
    std::signal(SIGXFSZ, SIG_IGN);
}

// Nobody is there to look at a browser.
class UnwatchedDevice : public DesktopDevice {
public:
    void OpenAddress(const std::string& address) override { Log::Info("[Program] Would open '{}'.", address); }
};

Platform MakePlatform(const Options& options, std::unique_ptr<IClock> clock) {
    // Made absolute at once, so a later change of the working directory doesn't move the data.
    const std::string data = std::filesystem::absolute(GetDataFolder(options)).string();
    auto files = std::make_unique<DiskFiles>(data, data + "/cache");
    // Has to happen before the return, which moves the files away and leaves this pointer null.
    files->ClaimFolder();
    // Without a seed in the options the random device supplies one; a given seed replaces it.
    return {.clock = std::move(clock),
            .files = std::move(files),
            .device = options.isOffscreen ? std::make_unique<UnwatchedDevice>() : std::make_unique<DesktopDevice>(),
            .contentFolder = GetContentFolder(options),
            .randomSeed = options.seed.value_or(std::random_device()())};
}

WindowSettings GetWindowSettings(const Options& options) {
    // Needs a name from the table, as the default "phone" is; the constructor relies on the same
    // when it describes the device.
    const DeviceProfile& profile = *FindDeviceProfile(options.profile);
    return {.title = "Vantreel 6",
            .width = profile.width,
            .height = profile.height,
            .isOffscreen = options.isOffscreen,
            .left = profile.left,
            .bottom = profile.bottom,
            .right = profile.right};
}

} // namespace

Program::Program(const Options& options)
    : Program(options, std::make_unique<SystemClock>(), std::make_unique<CurlTransport>()) {}

Program::Program(const Options& options, std::unique_ptr<IClock> clock, std::unique_ptr<IWebTransport> transport)
    : _options(options),
      _application(MakePlatform(options, std::move(clock))) {
    _application.AddService(std::move(transport));
    // Done before the shell exists, so its start-up calls already meet the chosen addresses. An
    // empty option changes nothing.
    if (!options.server.empty()) {
        SetAddressOfAllServers(options.server == "none" ? "" : options.server);
    }
    HandleSignals();
    // The services and the shell are created after this, so they find the facts of the chosen
    // profile from the start.
    Describe(*FindDeviceProfile(_options.profile), _application.GetDevice().ChangeFacts());
    AddServices();
    // Must follow AddServices, because the shell's constructor asks for the template library.
    _shell = std::make_unique<GameShell>(options);
    if (!options.link.empty()) {
        IncomingLinks::Get().Add(options.link);
    }
}

// Members die in reverse order of declaration, so the shell closes its scenes and releases the
// model while the application and its services still exist. It is defined here because the header
// only declares GameShell.
Program::~Program() = default;

void Program::AddServices() {
    if (_options.isOffscreen) {
        _application.AddService<IAudioOutput>(std::make_unique<SilentOutput>());
    } else {
        _application.AddService<IAudioOutput>(std::make_unique<MixerOutput>());
    }
    // The order matters: the window is given the input, and the graphics are given a device that
    // the window creates. The application owns all three; _window and _graphics merely point to
    // them.
    auto& input = _application.AddService(std::make_unique<Input>(_application));
    _window = &_application.AddService(std::make_unique<Window>(_application, input, GetWindowSettings(_options)));
    _graphics = &_application.AddService(std::make_unique<Graphics>(_application, _window->CreateDevice()));
    if (_options.isBlind) {
        _graphics->SetDevice(std::make_unique<NullGraphicsDevice>());
    }
    _application.AddService(std::make_unique<SpriteLibrary>(_application.GetContent()));
    _application.AddService(std::make_unique<SettingsLibrary>(_application.GetContent(), _application.GetScenes()));
    AddInterfaceServices(_application);
    auto& templates =
        _application.AddService(std::make_unique<TemplateLibrary>(_application.GetContent(), _application.GetScenes()));
    AddAllComponents(templates.GetRegistry());
}

bool Program::Run() {
    while (!_application.HasQuit()) {
        RunFrame();
        // An empty optional equals no number, so without the option the loop runs until something
        // else quits. With 100, the picture is taken once the counter reads 100 after a frame, and
        // Quit then ends the loop at its next check.
        if (_application.GetTime().frame == _options.frames) {
            if (!_options.screenshot.empty()) {
                WriteScreenshot(_options.screenshot);
            }
            _application.Quit();
        }
        WaitForNextFrame();
    }
    return IsSaved();
}

void Program::RunFrame() {
    _window->HandleEvents();
    _application.RunFrame();
}

bool Program::IsSaved() const {
    return _shell->IsSaved();
}

Model* Program::GetModel() const {
    return _shell->GetModel();
}

void Program::WaitForNextFrame() {
    const double now = _application.GetClock().GetSecondsSinceStart();
    // Counts from the planned time, not from now, so small delays don't add up. At 60 frames per
    // second, with a plan of 10.000 and now at 10.005, the next is 10.017 and the sleep about 12
    // ms. If now is already 10.050, the plan moves there and the sleep is zero, so a long frame
    // isn't made up for by a rush of short ones.
    _nextFrame = std::max(_nextFrame + 1.0 / _application.GetTargetFrameRate(), now);
    std::this_thread::sleep_for(std::chrono::duration<double>(_nextFrame - now));
}

void Program::WriteScreenshot(const std::string& file) {
    // A relative name counts from the working directory.
    const auto path = std::filesystem::absolute(file).string();
    _application.GetFiles().Write(path, EncodePng(_graphics->TakeScreenshot()));
}

} // namespace vtl
