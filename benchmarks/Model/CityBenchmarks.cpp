#include "Model/World/Roads/RoadBuilder.h"
#include "Model/World/Roads/RoadBuilderProcess.h"
#include "Model/World/Visiting/VisitingDataWriter.h"
#include "Storage/SaveFormat.h"
#include "Support/PlayedCity.h"

#include <benchmark/benchmark.h>

#include <chrono>
#include <optional>

// With all islands built full: starting the game is to cost at most 5 times as much as decoding its save, and a whole
// save at most 4 times as much as encoding it. Coming back after a month costs at most twice as much as after a minute,
// and a road at most 3 times as much as on an empty island.

namespace {

using namespace vtl;

const std::string& GetFullCityFolder() {
    static const tests::TemporaryFolder folder;
    [[maybe_unused]] static const int buildings = tests::WriteFullCity(folder.GetPath());
    return folder.GetPath();
}

struct FullCity : tests::PlayedGame {
    FullCity() : PlayedGame(GetFullCityFolder(), tests::TestClock().utcNow.AddSeconds(60)) {}

    engine::Value GetTree() const { return model->GetStorageController().GetGameRoot().GetInternalDictionary(); }
};

void DecodeFullCity(benchmark::State& state) {
    const FullCity city;
    const std::string bytes = SerializeObject(city.GetTree());
    for (auto _ : state) {
        benchmark::DoNotOptimize(DeserializeObject(bytes));
    }
    state.counters["buildings"] = city.Get<IslandsManager>().GetTotalBuildingCount();
    state.counters["bytes"] = double(bytes.size());
}
BENCHMARK(DecodeFullCity)->Unit(benchmark::kMillisecond);

void StartFullCity(benchmark::State& state) {
    const FullCity city;
    for (auto _ : state) {
        state.PauseTiming();
        city.model->StopGame();
        state.ResumeTiming();
        city.model->StartGame();
    }
}
BENCHMARK(StartFullCity)->Unit(benchmark::kMillisecond);

void EncodeFullCity(benchmark::State& state) {
    const FullCity city;
    for (auto _ : state) {
        benchmark::DoNotOptimize(SerializeObject(city.GetTree()));
    }
}
BENCHMARK(EncodeFullCity)->Unit(benchmark::kMillisecond);

void SaveFullCity(benchmark::State& state) {
    const FullCity city;
    for (auto _ : state) {
        city.model->GetStorageController().Save(SaveContext::AutoSave);
    }
}
BENCHMARK(SaveFullCity)->Unit(benchmark::kMillisecond);

// All that publishing the city for visitors costs the main thread. It comes an island a frame, beginning in the frame
// after a save; the longest of these frames is to cost at most half as much as that save.
void PublishFullCity(benchmark::State& state) {
    using Clock = std::chrono::steady_clock;
    const FullCity city;
    double longestFrames = 0;
    for (auto _ : state) {
        VisitingDataWriter writer(city.Get<IslandsManager>());
        std::chrono::duration<double, std::milli> longest{};
        for (auto start = Clock::now(); writer.TryWriteNextIsland(); start = Clock::now()) {
            longest = std::max<decltype(longest)>(longest, Clock::now() - start);
        }
        longestFrames += longest.count();
        state.PauseTiming();
        writer.Finish(); // another thread frees it
        state.ResumeTiming();
    }
    state.counters["longest frame, ms"] = {longestFrames, benchmark::Counter::kAvgIterations};
}
BENCHMARK(PublishFullCity)->Unit(benchmark::kMillisecond);

// The start and the first frames, in which all that is due happens.
void ComeBackAfterSeconds(benchmark::State& state) {
    for (auto _ : state) {
        state.PauseTiming();
        std::optional<FullCity> city(std::in_place);
        city->model->StopGame();
        city->app.clock.Advance(double(state.range(0)));
        city->app.RunFrames();
        state.ResumeTiming();
        city->model->StartGame();
        city->app.RunFrames(5);
        state.PauseTiming();
        city.reset();
        state.ResumeTiming();
    }
}
BENCHMARK(ComeBackAfterSeconds)->Arg(60)->Arg(30 * 86400)->Unit(benchmark::kMillisecond);

// Draws a piece of road and applies it. The road builder is open already.
void PlaceRoadOn(benchmark::State& state, bool isFull) {
    const tests::PlayedCity city;
    const tests::Mayor mayor = city.GetMayor();
    constexpr GridIndex Tile{20, 23};
    if (isFull) {
        mayor.FillIsland();
    }
    for (auto _ : state) {
        mayor.DrawRoad({Tile}, RoadType::None);
        const auto process = city.GetIsland().GetRoadBuilder().StartProcess(RoadType::Road);
        const auto start = std::chrono::steady_clock::now();
        process->PlaceRoad(Tile, false, false);
        process->ApplyRoads();
        state.SetIterationTime(std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
    }
}
BENCHMARK_CAPTURE(PlaceRoadOn, EmptyIsland, false)->UseManualTime()->Iterations(200)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(PlaceRoadOn, FullIsland, true)->UseManualTime()->Iterations(200)->Unit(benchmark::kMicrosecond);

} // namespace
