#include "Engine/Graphics/Graphics.h"
#include "Engine/Graphics/GraphicsDevice.h"
#include "Engine/Scene/Application.h"
#include "Model/World/Traffic/RoadAgentManager.h"
#include "ScreenSupport/ShownIsland.h"
#include "Support/Allocations.h"

#include <benchmark/benchmark.h>

#include <algorithm>

// The real program on the largest island built full, from the widest view to the closest. A frame is to take at most 40
// draw calls, 256 MB of textures and 20 times the time of MovingSpritesByHand, and to allocate next to nothing.
namespace {

// While people move in, every building has a balloon and a pling every other second. Later the tills are full.
void FullIslandFrame(benchmark::State& state, bool isLivedIn) {
    tests::ShownIsland game;
    game.TravelToFullIsland();
    if (isLivedIn) {
        game.LetPeopleMoveIn();
    }
    engine::Graphics& graphics = game.DrawBlindly();
    game.GetCamera().ZoomTo({}, float(state.range(0)), 0, true);
    game.Play("wait 2s");

    const auto allocationsBefore = allocations;
    int calls = 0, framesWithNone = 0;
    for (auto _ : state) {
        const auto before = allocations;
        game.GetStage().Step();
        framesWithNone += allocations == before;
        calls = std::max(calls, graphics.GetDrawCallCount());
    }
    const auto allocated = double(allocations - allocationsBefore);
    state.counters["allocations"] = benchmark::Counter(allocated, benchmark::Counter::kAvgIterations);
    state.counters["frames with none"] = benchmark::Counter(framesWithNone, benchmark::Counter::kAvgIterations);
    state.counters["agents"] = double(game.GetMayor().GetIsland().GetRoadAgentManager().GetRoadAgents().size());
    state.counters["calls"] = calls;
    graphics.GetTextures().FreeUnused();
    state.counters["megabytes"] = double(graphics.GetTextures().GetUsedBytes() >> 20);
}
BENCHMARK_CAPTURE(FullIslandFrame, LivedIn, true)
    ->Arg(1000)
    ->Arg(383)
    ->Arg(150)
    ->Iterations(900)
    ->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(FullIslandFrame, JustBuilt, false)
    ->Arg(1000)
    ->Arg(383)
    ->Iterations(150)
    ->Unit(benchmark::kMicrosecond);

// The textures that a frame needs when one of the popups with the largest pictures lies over the widest view.
void PopupOverFullIsland(benchmark::State& state, const char* script) {
    tests::ShownIsland game;
    game.Play("level 14 \n begin");
    game.TravelToFullIsland();
    game.Play("begin");
    game.GetCamera().ZoomTo({}, 1000, 0, true);
    game.Play(script);
    engine::TextureBudget& textures = game.DrawBlindly().GetTextures();
    std::size_t most = 0;
    for (auto _ : state) {
        game.GetStage().Step();
        textures.FreeUnused();
        most = std::max(most, textures.GetUsedBytes());
    }
    state.counters["megabytes"] = double(most >> 20);
}
BENCHMARK_CAPTURE(PopupOverFullIsland, Wheel, "tap wheelButton \n expect freeSpinButton")->Iterations(60);
BENCHMARK_CAPTURE(PopupOverFullIsland, Store, "tap iapShopButton \n expect chestsTab")->Iterations(60);
BENCHMARK_CAPTURE(PopupOverFullIsland, Chest, "give DiamondTreasureChest 1 \n tap chest \n tap chest")->Iterations(60);

// Really painted, without smoothing (0) and with it (2). What it costs depends on the graphics card.
void PaintFullIsland(benchmark::State& state) {
    tests::ShownIsland game;
    game.TravelToFullIsland();
    auto& graphics = engine::Application::Get().GetService<engine::Graphics>();
    graphics.GetDevice().SetSampleCount(int(state.range(0)));
    graphics.SetDrawsFrames(true);
    game.GetStage().Wait(0.1);
    for (auto _ : state) {
        game.GetStage().Step();
    }
}
BENCHMARK(PaintFullIsland)->Arg(0)->Arg(2)->Iterations(20)->MeasureProcessCPUTime()->Unit(benchmark::kMillisecond);

// The full island in its usual view (0), and a chest that is being opened over it (1): at most two ordinary frames.
void PaintChest(benchmark::State& state) {
    tests::ShownIsland game;
    game.Play("level 14 \n begin");
    game.TravelToFullIsland();
    game.Play("begin");
    auto& graphics = engine::Application::Get().GetService<engine::Graphics>();
    if (state.range(0) == 1) {
        game.Play("give DiamondTreasureChest 1 \n tap chest \n tap chest");
    }
    graphics.SetDrawsFrames(true);
    game.GetStage().Wait(0.1);
    for (auto _ : state) {
        game.GetStage().Step();
    }
}
BENCHMARK(PaintChest)->Arg(0)->Arg(1)->Iterations(40)->MeasureProcessCPUTime()->Unit(benchmark::kMillisecond);

// From the change of the island to its first frame.
void EnterFullIsland(benchmark::State& state) {
    tests::ShownIsland game;
    game.TravelToFullIsland();
    for (auto _ : state) {
        state.PauseTiming();
        game.TravelTo(vtl::IslandId::IslandA);
        state.ResumeTiming();
        game.GetMayor().MoveTo(vtl::IslandId::IslandM);
        game.GetIslands().StartLoadingCurrentIsland();
        game.GetStage().WaitUntil([&] { return !game.GetIslands().IsLoading(); }, 10);
    }
}
BENCHMARK(EnterFullIsland)->Iterations(5)->Unit(benchmark::kMillisecond);

} // namespace
