#include "Foundation/Localizations/Localization.h"
#include "ScreenSupport/TestInterface.h"
#include "Views/UI/Lists/RecyclerScrollRect.h"
#include "Views/UI/Text/VTLText.h"

#include <benchmark/benchmark.h>

#include <cmath>
#include <numeric>

// A list of 10,000 cards creates nothing while it scrolls, and a frame of it costs what one of a short list with the
// same texts does.
namespace vtl {
namespace {

void ScrollThroughCards(benchmark::State& state) {
    constexpr float UnitsPerFrame = 25;
    tests::TestInterface app(VTL_CONTENT);
    app.Build(R"(<use template="ui/recycler"><RecyclerScrollRect template="@ui/card" columns="5"/></use>)");
    auto& list = app.Find<RecyclerScrollRect>("list");
    std::vector<int> numbers(std::size_t(state.range(0)));
    std::iota(numbers.begin(), numbers.end(), 0);
    list.Initialize<engine::RectTransform>(numbers, [](engine::RectTransform& card, int number) {
        card.GetObject().GetComponentInChildren<VTLText>()->SetLocalizedString(Localization::Integer(number % 100));
    });

    const float step = UnitsPerFrame / (list.GetContent().GetSize().y - list.GetViewport().GetSize().y);
    float place = 0;
    const auto scroll = [&] {
        place = std::fmod(place + step, 1.0f);
        list.ScrollToNormalizedPosition({0, 1 - place});
        app.RunFrames();
    };
    for (int frame = 0; frame < 20; ++frame) { // until it has shown the most rows that fit
        scroll();
    }
    const std::size_t objects = app.application.GetScenes().GetObjectCount();
    for (auto _ : state) {
        scroll();
    }
    state.counters["views"] = double(list.GetContent().GetObject().GetChildren().size());
    if (app.application.GetScenes().GetObjectCount() != objects) {
        state.SkipWithError("Scrolling created objects.");
    }
}
BENCHMARK(ScrollThroughCards)->Arg(100)->Arg(10'000)->Unit(benchmark::kMicrosecond);

} // namespace
} // namespace vtl
