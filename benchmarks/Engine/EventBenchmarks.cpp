/*
 * Compares raising an event with calling the same number of stored functions. Both benchmarks make
 * ten counters, connect them before the loop and then only add 1 to each per iteration, so the
 * difference is the cost of the event itself.
 */
#include "Engine/Base/Event.h"

#include <benchmark/benchmark.h>

#include <functional>
#include <vector>

// Raising an event with ten handlers should cost at most three times as much as calling ten functions.
namespace {

constexpr int HandlerCount = 10;

class Counter : public engine::Subscriber {
public:
    void Add(int number) { _sum += number; }
    int GetSum() const { return _sum; }

private:
    int _sum = 0;
};

void CallFunctions(benchmark::State& state) {
    // Created at full size, because the functions below keep references to the counters, which a
    // growing vector would leave dangling.
    std::vector<Counter> counters(HandlerCount);
    std::vector<std::function<void(int)>> functions;
    for (Counter& counter : counters) {
        functions.emplace_back([&counter](int number) { counter.Add(number); });
    }
    for (auto _ : state) {
        for (const auto& function : functions) {
            function(1);
        }
        benchmark::DoNotOptimize(counters.front().GetSum());
    }
}
BENCHMARK(CallFunctions);

void RaiseEvent(benchmark::State& state) {
    std::vector<Counter> counters(HandlerCount);
    // Declared after the counters, so it is destroyed before the subscribers it was given.
    engine::Event<int> event;
    for (Counter& counter : counters) {
        event.Subscribe(&counter, &Counter::Add);
    }
    for (auto _ : state) {
        event.Raise(1);
        benchmark::DoNotOptimize(counters.front().GetSum());
    }
}
BENCHMARK(RaiseEvent);

} // namespace
