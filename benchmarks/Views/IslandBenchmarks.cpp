#include "Engine/Graphics/Graphics.h"
#include "Support/Allocations.h"
#include "Support/IslandStage.h"
#include "Support/PlayedCity.h"

#include <benchmark/benchmark.h>

// The largest island built full, with 200 cars, from the widest view to the closest. A frame is to take at most 40 draw
// calls, 256 MB of textures and 20 times the time of MovingSpritesByHand, and to allocate next to nothing.
namespace {

void FullIslandFrame(benchmark::State& state) {
    tests::PlayedCity city;
    city.game->ReachLevel(50);
    city.GetMayor().MoveTo(vtl::IslandId::IslandM);
    city.GetMayor().FillIsland();
    auto& app = city.game->app;
    tests::AddBlindScreen(app);
    tests::IslandStage stage(*city.game->model->GetGame(), city.GetIsland());
    stage.ShowGridObjects();
    stage.AddCars(200);
    stage.camera.SetZoom(float(state.range(0)));
    app.RunFrames(10);

    const auto allocationsBefore = allocations;
    for (auto _ : state) {
        stage.MoveCars();
        app.RunFrames();
    }
    const auto allocated = double(allocations - allocationsBefore);
    auto& graphics = app.application.GetService<engine::Graphics>();
    state.counters["allocations"] = benchmark::Counter(allocated, benchmark::Counter::kAvgIterations);
    state.counters["calls"] = graphics.GetDrawCallCount();
    state.counters["megabytes"] = double(graphics.GetTextures().GetUsedBytes() >> 20);
    state.counters["objects"] = double(city.GetIsland().GetGridObjectCollection().GetGridObjects().size());
}
BENCHMARK(FullIslandFrame)->Arg(1000)->Arg(383)->Arg(150)->Iterations(2000)->Unit(benchmark::kMicrosecond);

} // namespace
