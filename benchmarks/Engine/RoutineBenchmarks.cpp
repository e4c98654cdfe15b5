/*
 * Measures what sleeping routines add to a frame. RunFrames runs once without any and once with
 * 10,000, and the difference between the two is their cost; the limit of 0.83 ms allows about 83
 * ns for each. CheckTimers shows what a plain list of as many timers costs.
 */
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneManager.h"
#include "Engine/Scene/Waits.h"

#include <benchmark/benchmark.h>

#include <filesystem>
#include <functional>
#include <vector>

// Ten thousand sleeping routines should add less than a twentieth of a frame at 60 Hz: 0.83 ms.
namespace {

constexpr int SleeperCount = 10'000;

class Sleeper : public engine::Component {
public:
    // A billion seconds are more than 31 years, so no routine wakes during a run and only the
    // waiting is measured.
    engine::Routine Sleep() { co_yield engine::Seconds(1e9); }
};

void RunFrames(benchmark::State& state) {
    const std::string folder = std::filesystem::temp_directory_path() / "vantreel-benchmarks";
    engine::Application application({.clock = std::make_unique<engine::SystemClock>(),
                                     .files = std::make_unique<engine::DiskFiles>(folder, folder),
                                     .device = std::make_unique<engine::DesktopDevice>(),
                                     .contentFolder = folder,
                                     .randomSeed = 1});
    auto& sleeper = application.GetScenes().CreateObject("Sleeper").AddComponent<Sleeper>();
    // The range is the number given to Arg below: 0 or SleeperCount. One component owns all the
    // routines.
    for (int i = 0; i < state.range(0); ++i) {
        sleeper.StartRoutine(sleeper.Sleep());
    }
    for (auto _ : state) {
        application.RunFrame();
    }
}
BENCHMARK(RunFrames)->Arg(0)->Arg(SleeperCount)->Unit(benchmark::kMicrosecond);

// The same by hand: a list of times with what is to be done then.
void CheckTimers(benchmark::State& state) {
    struct Timer {
        double end = 1e9;
        std::function<void()> action = [] {};
    };
    const std::vector<Timer> timers(SleeperCount);
    const engine::SystemClock clock;
    for (auto _ : state) {
        // The clock is read once per pass, not once per timer.
        const double now = clock.GetSecondsSinceStart();
        for (const Timer& timer : timers) {
            // The end lies as far off as in Sleep, so the action never runs and each timer costs
            // one comparison.
            if (now >= timer.end) {
                timer.action();
            }
        }
    }
}
BENCHMARK(CheckTimers)->Unit(benchmark::kMicrosecond);

} // namespace
