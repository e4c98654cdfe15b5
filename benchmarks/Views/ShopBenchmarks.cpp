#include "Engine/Graphics/Graphics.h"
#include "Engine/Graphics/GraphicsDevice.h"
#include "Engine/Scene/Application.h"
#include "Model/Core/Buildings/BuildingShopPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "ScreenSupport/ShownIsland.h"

#include <benchmark/benchmark.h>

// Opening the shop with every building in it, for the second time, costs at most eight ordinary frames. Both are frames
// of the real program over a full first island, with all that is drawn but without the graphics card.
namespace {

struct CityWithShop : tests::ShownIsland {
    CityWithShop() {
        auto& graphics = engine::Application::Get().GetService<engine::Graphics>();
        graphics.SetDevice(std::make_unique<engine::NullGraphicsDevice>());
        Play("level 50 \n begin");
        GetMayor().FillIsland();
        graphics.SetDrawsFrames(true);
        Play("wait 3s \n begin \n tap shopButton \n tap shopsTab \n back \n wait 1s");
    }
};

void FrameBesideTheShop(benchmark::State& state) {
    CityWithShop city;
    for (auto _ : state) {
        city.GetStage().Step();
    }
}
BENCHMARK(FrameBesideTheShop)->Iterations(500)->Unit(benchmark::kMicrosecond);

void FrameThatOpensTheShop(benchmark::State& state) {
    CityWithShop city;
    auto& popups = city.Get<vtl::PopupManager>();
    for (auto _ : state) {
        popups.RequestInActiveSequence(std::make_shared<vtl::BuildingShopPopupRequest>());
        city.GetStage().Step();

        state.PauseTiming();
        popups.CloseAllPopups(true);
        city.Play("wait 0.5s");
        state.ResumeTiming();
    }
}
BENCHMARK(FrameThatOpensTheShop)->Iterations(50)->Unit(benchmark::kMicrosecond);

} // namespace
