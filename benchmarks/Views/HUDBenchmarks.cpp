#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneManager.h"
#include "ScreenSupport/ScriptedGame.h"
#include "Views/Screens/Hud/HUDView.h"

#include <benchmark/benchmark.h>

// A HUD in which nothing changes rebuilds nothing: a frame with it (1) costs hardly more than one without (0).
namespace {

void FrameWithRestingHUD(benchmark::State& state) {
    tests::ScriptedGame game;
    game.Play("begin \n tutorials off \n wait 2s");
    auto& application = engine::Application::Get();
    application.GetScenes().FindComponent<vtl::HUDView>()->GetObject().SetActive(state.range(0) != 0);
    for (auto _ : state) {
        application.RunFrame();
    }
}
BENCHMARK(FrameWithRestingHUD)->Arg(0)->Arg(1)->Unit(benchmark::kMicrosecond);

} // namespace
