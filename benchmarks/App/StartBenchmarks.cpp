/*
 * Measures how long it takes to reach the welcome scene. A first game is played once to learn
 * which pictures that scene shows; opening a window and decoding just those is then timed against
 * a whole start with the same taps. A third benchmark restarts a game against a local server, with
 * or without a fault set, and reports the game's own clock instead of the machine's. The running
 * game is reached through Application::Get(), so pictures have to be collected while it is alive.
 */
#include "App/DeviceProfile.h"
#include "App/Program.h"
#include "Engine/Graphics/Graphics.h"
#include "Engine/Graphics/Image.h"
#include "Engine/Graphics/SpriteRenderer.h"
#include "Engine/Graphics/Window.h"
#include "Engine/Input/Input.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Scene/SceneManager.h"
#include "ScreenSupport/ScriptedGame.h"
#include "Support/TemporaryFolder.h"
#include "Support/TestApplication.h"
#include "server/StandInServer.h"

#include <benchmark/benchmark.h>

#include <set>

// The way to a welcome scene that is drawn and takes a tap, splash aside, lasts at most twice as long as opening the
// window and decoding the same pictures.

namespace {

using namespace engine;

void PlayToWelcomeScene(tests::ScriptedGame& game) {
    game.Play("tap acceptButton \n tap \"Do not consent\" \n tap skipButton");
}

template <class Shown>
void CollectPictures(std::set<std::string>& pictures) {
    // A component without a sprite or on an inactive object shows nothing, so its picture must not
    // count.
    for (const Shown* shown : Application::Get().GetScenes().FindComponents<Shown>()) {
        if (shown->GetSprite() && shown->GetObject().IsActiveInHierarchy()) {
            // The set keeps one name per texture: twenty sprites cut from one atlas lead to one
            // decode.
            pictures.insert(shown->GetSprite()->texture->GetName());
        }
    }
}

std::set<std::string> FindPicturesOfWelcomeScene() {
    tests::ScriptedGame game;
    PlayToWelcomeScene(game);
    std::set<std::string> pictures;
    CollectPictures<SpriteRenderer>(pictures);
    CollectPictures<UIImage>(pictures);
    // The names are copies, so they outlive the game, which ends here and is not part of the timed
    // loop.
    return pictures;
}

void OpenWindowAndDecodePictures(benchmark::State& state) {
    const auto pictures = FindPicturesOfWelcomeScene();
    const vtl::DeviceProfile& phone = *vtl::FindDeviceProfile(vtl::Options().profile);
    for (auto _ : state) {
        // All of this is built anew and torn down in every iteration, so closing the window is
        // timed too.
        tests::TestApplication app({.content = VTL_CONTENT});
        Input input(app.application);
        Window window(app.application, input, {.width = phone.width, .height = phone.height, .isOffscreen = true});
        const auto device = window.CreateDevice();
        for (const auto& picture : pictures) {
            benchmark::DoNotOptimize(DecodeImage(app.application.GetContent().Read(picture)));
        }
    }
}
// Real time also counts waiting and work on other threads, which the processor time of the main
// thread would miss.
BENCHMARK(OpenWindowAndDecodePictures)->Unit(benchmark::kMillisecond)->UseRealTime();

void StartToWelcomeScene(benchmark::State& state) {
    for (auto _ : state) {
        tests::ScriptedGame game;
        PlayToWelcomeScene(game);
        // Taken inside the loop, so that the time includes getting a finished picture and not just
        // the taps.
        benchmark::DoNotOptimize(Application::Get().GetService<Graphics>().TakeScreenshot());
    }
}
BENCHMARK(StartToWelcomeScene)->Unit(benchmark::kMillisecond)->UseRealTime();

// How long a returning player waits for the welcome scene, on the game's stepped clock and with the splash.
void WaitForWelcomeScene(benchmark::State& state, vtl::server::Fault fault, bool isSignedIn) {
    const tests::TemporaryFolder folder;
    vtl::server::StandInServer server(VTL_CONTENT, folder.GetPath());
    AddAllEndpoints(server);
    server.Start();
    tests::ScriptedGame game({.server = server.GetUrl()});
    game.Play("begin");
    if (isSignedIn) {
        game.Play("tap settingsButton \n tap socialLoginButton \n tap \"I am Alex\" \n wait 2s");
    }
    // Set only now, because the first start and the signing in above need a server that works.
    server.SetFault("/", fault);
    for (auto _ : state) {
        game.GetStage().Restart();
        if (!game.GetStage().WaitUntil([&] { return game.Look().find("playButton") != std::string::npos; }, 120)) {
            state.SkipWithError("It never came.");
            // After SkipWithError the loop has to be left by hand.
            break;
        }
        // Asked of Application::Get() after the restart, so it is the clock of the restarted game.
        state.SetIterationTime(Application::Get().GetClock().GetSecondsSinceStart());
    }
}
void OnceOnTheSteppedClock(benchmark::internal::Benchmark* run) {
    // Manual time makes the library report what SetIterationTime was given. One iteration is
    // fixed, or the library would repeat the restart until it had gathered enough time.
    run->UseManualTime()->Iterations(1)->Unit(benchmark::kSecond);
}
BENCHMARK_CAPTURE(WaitForWelcomeScene, Well, vtl::server::Fault::None, true)->Apply(OnceOnTheSteppedClock);
BENCHMARK_CAPTURE(WaitForWelcomeScene, Dead, vtl::server::Fault::Dead, true)->Apply(OnceOnTheSteppedClock);
BENCHMARK_CAPTURE(WaitForWelcomeScene, Hanging, vtl::server::Fault::Late, false)->Apply(OnceOnTheSteppedClock);
BENCHMARK_CAPTURE(WaitForWelcomeScene, HangingSignedIn, vtl::server::Fault::Late, true)->Apply(OnceOnTheSteppedClock);

} // namespace
