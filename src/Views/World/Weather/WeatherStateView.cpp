/*
 * Fades a kind of weather in and out by driving the components below it together. Entering and
 * leaving each stop the routines that are running, so a fade in and a fade out of the same state
 * do not overlap. The waits run on the game clock and last as long as the slowest component's
 * fade.
 */
#include "Views/World/Weather/WeatherStateView.h"

#include "Engine/Scene/SceneObject.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Collections/RandomProvider.h"
#include "Model/Core/Time/TimeWaits.h"

#include <algorithm>

namespace vtl {

void WeatherStateComponentView::FadeIn(float offset) {
    Hide();
    // Clamped because the offset is measured against the slowest fade: 3 seconds into the state, a
    // fade of 2 seconds starts at its end.
    _fadeTweener->PlayWithOffset(std::clamp(offset, 0.0f, GetAnimationTime()));
}

void WeatherStateComponentView::FadeOut() {
    StopActiveTweener();
    _fadeTweener->PlayReverseFromEnd();
}

void WeatherStateComponentView::Show() {
    _fadeTweener->StopAndReset(true);
    if (_activeTweener) {
        _activeTweener->PlayIfStopped();
    }
}

void WeatherStateComponentView::Hide() {
    StopActiveTweener();
    _fadeTweener->StopAndReset();
}

void WeatherStateComponentView::FillSky() {
    if (_particleSystem) {
        // Particles emitted longer ago than the longest lifetime would be gone by now, so
        // simulating just that long is enough to fill the sky.
        _particleSystem->Simulate(_particleSystem->GetSettings().lifetime.max);
        _particleSystem->Play();
    }
}

void WeatherStateComponentView::StopActiveTweener() {
    if (_activeTweener) {
        _activeTweener->StopIfPlaying();
    }
}

void WeatherStateView::Initialize(const Timing& timing) {
    _timing = &timing;
    GetObject().CollectComponents(_components);
    for (const auto* component : _components) {
        _fadeDuration = std::max<double>(_fadeDuration, component->GetAnimationTime());
    }
    ExitAtOnce();
}

float WeatherStateView::GetDuration() const {
    // Drawn anew on each call, so a caller that needs the value twice has to keep it.
    return EngineRandomProvider::GetInstance().Range(_minDuration, _maxDuration);
}

void WeatherStateView::EnterStateAnimated(double startTime) {
    GetObject().SetActive(true);
    // A fade out still waiting would otherwise end in ExitAtOnce and switch off the state just
    // entered.
    StopAllRoutines();
    // With a fade of 5 seconds, a state begun 3 seconds ago fades for 2 more, and one begun 100
    // seconds ago shows in full at once. A start in the future counts as now.
    const double elapsed = std::max(_timing->GetGameTime() - startTime, 0.0);
    if (elapsed < _fadeDuration) {
        StartRoutine(FadeIn(elapsed));
    } else {
        ForEach(&WeatherStateComponentView::Show);
        ForEach(&WeatherStateComponentView::FillSky);
    }
}

void WeatherStateView::ExitStateAnimated() {
    StopAllRoutines();
    StartRoutine(FadeOut());
}

engine::Routine WeatherStateView::FadeIn(double elapsed) {
    for (auto* component : _components) {
        component->FadeIn(float(elapsed));
    }
    co_yield WaitForGameTimeSeconds(*_timing, _fadeDuration - elapsed);
    ForEach(&WeatherStateComponentView::Show);
}

engine::Routine WeatherStateView::FadeOut() {
    ForEach(&WeatherStateComponentView::FadeOut);
    co_yield WaitForGameTimeSeconds(*_timing, _fadeDuration);
    // Particles can outlast the fade, and switching the object off earlier would cut them short.
    while (!std::ranges::all_of(_components, &WeatherStateComponentView::CanHide)) {
        co_yield engine::NextFrame();
    }
    ExitAtOnce();
}

void WeatherStateView::ExitAtOnce() {
    ForEach(&WeatherStateComponentView::Hide);
    GetObject().SetActive(false);
}

void WeatherStateView::ForEach(void (WeatherStateComponentView::*action)()) {
    for (auto* component : _components) {
        (component->*action)();
    }
}

} // namespace vtl
