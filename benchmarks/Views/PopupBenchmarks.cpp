#include "ScreenSupport/PopupScreen.h"

#include <benchmark/benchmark.h>

// A popup that was open once costs nothing a frame.
namespace {

void FrameAfterPopups(benchmark::State& state) {
    tests::PlayedGame game;
    tests::PopupScreen screen(game);
    for (std::int64_t i = 0; i < state.range(0); ++i) {
        screen.Open(vtl::GenericPopupRequest::PellorErrorPopup());
        screen.PressBack();
    }
    for (auto _ : state) {
        game.app.application.RunFrame();
    }
}
BENCHMARK(FrameAfterPopups)->Arg(0)->Arg(10)->Unit(benchmark::kMicrosecond);

} // namespace
