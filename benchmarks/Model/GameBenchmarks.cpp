/*
 * Times reading the balance, starting a game and changing the wallet, each on a game with a
 * temporary folder of its own. The two wallet benchmarks also report allocations: they note the
 * global counter just before the loop and divide the growth by the number of iterations. What
 * happens before that, such as subscribing, is therefore not counted.
 */
#include "Definitions/Properties/Properties.h"
#include "Engine/Scene/Application.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Session/AllRows.h"
#include "Model/Session/Model.h"
#include "Support/Allocations.h"

#include <benchmark/benchmark.h>

#include <filesystem>

// Starting a new game takes a few milliseconds, for the balance and the fourteen islands. Telling 50 followers of
// a change of the wallet allocates nothing.

namespace {

using namespace vtl;

struct TemporaryFolder {
    // Removes the folder with everything in it, so the next game finds no files of this one.
    ~TemporaryFolder() { std::filesystem::remove_all(path); }
    std::string path = std::filesystem::temp_directory_path() / "vantreel-benchmark";
};

// A new game on an empty folder.
struct PlayedGame {
    PlayedGame() { AddAllRows(rows); }

    // Members are destroyed in reverse order, so the application is gone before its folder is
    // removed. Its initializer also reads the path, which has to exist by then.
    TemporaryFolder folder; // goes last
    engine::Application application{{.clock = std::make_unique<engine::SystemClock>(),
                                     .files = std::make_unique<engine::DiskFiles>(folder.path, folder.path + "/cache"),
                                     .device = std::make_unique<engine::DesktopDevice>(),
                                     .contentFolder = VTL_CONTENT}};
    GameRows rows;
};

void ReadBalance(benchmark::State& state) {
    const PlayedGame game;
    for (auto _ : state) {
        const Properties properties(game.application.GetContent(), {});
        benchmark::DoNotOptimize(&properties);
    }
}
BENCHMARK(ReadBalance)->Unit(benchmark::kMillisecond);

void StartGame(benchmark::State& state) {
    const PlayedGame game;
    // Declared after the game whose rows it is given, so it goes first.
    Model model(game.rows);
    for (auto _ : state) {
        model.StartGame();
    }
}
BENCHMARK(StartGame)->Unit(benchmark::kMillisecond);

class Follower : public engine::Subscriber {
public:
    void OnBalanceChanged(const Currencies&, const Currencies& balance, const FlyingCurrenciesData&) {
        cash = balance.GetValue("Cash");
    }
    std::int64_t cash = 0;
};

void TellOfBalance(benchmark::State& state) {
    const PlayedGame game;
    Model model(game.rows);
    auto& balance = model.StartGame().Get<Balance>();
    // At full size from the start, because subscribing hands out the address of each follower.
    std::vector<Follower> followers(50);
    for (Follower& follower : followers) {
        balance.BalanceChangedEvent.Subscribe(&follower, &Follower::OnBalanceChanged);
    }
    const Currencies before, now{Currency::CashCurrency(5), Currency::GoldCurrency(2)};
    const auto allocationsBefore = allocations;
    for (auto _ : state) {
        // Raised directly, so the wallet stays as it is and only the telling is timed.
        balance.BalanceChangedEvent.Raise(before, now, {});
    }
    state.counters["allocations"] =
        benchmark::Counter(double(allocations - allocationsBefore), benchmark::Counter::kAvgIterations);
}
BENCHMARK(TellOfBalance);

void EarnCash(benchmark::State& state) {
    const PlayedGame game;
    Model model(game.rows);
    auto& balance = model.StartGame().Get<Balance>();
    const auto allocationsBefore = allocations;
    for (auto _ : state) {
        // Unlike above, this goes through the wallet itself, with none of the 50 followers
        // subscribed.
        balance.EarnCurrencies(Currency::CashCurrency(5), CurrenciesEarnedReason::Quest, GameContext::Default);
    }
    state.counters["allocations"] =
        benchmark::Counter(double(allocations - allocationsBefore), benchmark::Counter::kAvgIterations);
}
BENCHMARK(EarnCash);

} // namespace
