/*
 * Keeps the weather in front of the camera and switches an island's climate between its states.
 * The model holds the current state's index and times, and this view draws the next one:
 * ChooseState hands an index to the model, and OnStateChanged fades that state in after LeaveState
 * has sent the old one away.
 */
#include "Views/World/Weather/WeatherManagerView.h"

#include "Engine/Scene/SceneObject.h"
#include "Model/Core/Time/Timing.h"
#include "Model/World/Weather/WeatherManager.h"
#include "Views/World/Weather/WeatherStateView.h"

#include <utility>

namespace vtl {

void WeatherScreen::OnLateUpdate() {
    constexpr float HalfScreenHeight = 360;
    if (_camera) {
        // The orthographic size is half the visible height: at 720 the scale is 2, and 360 units
        // of this object still reach the edge.
        const float scale = _camera->GetOrthographicSize() / HalfScreenHeight;
        GetTransform().SetPosition(_camera->GetTransform().GetPosition().GetXY());
        GetTransform().SetLocalScale({scale, scale, 1});
    }
}

void WeatherManagerView::Initialize(WeatherManager& weather, const Timing& timing, const engine::Camera& camera) {
    _weather = &weather;
    _timing = &timing;

    std::vector<WeatherScreen*> screens;
    GetObject().CollectComponents(screens);
    for (WeatherScreen* screen : screens) {
        screen->Initialize(camera);
    }
    GetObject().CollectComponents(_states);
    for (WeatherStateView* state : _states) {
        // The value added is the state's position in _states, so a drawn index can be used there
        // directly.
        _weightedIndices.Add(_weightedIndices.GetCount(), state->GetWeight());
        state->Initialize(timing);
    }

    // Subscribed before the first ChooseState, so that an event raised by its SetState already
    // arrives here.
    weather.IsEnabledChangedEvent.Subscribe(this, &WeatherManagerView::OnIsEnabledChanged);
    weather.StateChangedEvent.Subscribe(this, &WeatherManagerView::OnStateChanged);
    weather.StateExpiredEvent.Subscribe(this, &WeatherManagerView::OnStateExpired);
    if (weather.AreWeatherEffectsEnabled()) {
        weather.IsStateExpired() ? ChooseState() : OnStateChanged(weather.GetCurrentStateIndex());
    }
}

void WeatherManagerView::ChooseState() {
    if (_weather->AreWeatherEffectsEnabled() && !_states.empty()) {
        const int index = _weightedIndices.PickRandom();
        _weather->SetState(index, _timing->GetGameTime(), _states[std::size_t(index)]->GetDuration());
    }
}

void WeatherManagerView::LeaveState() {
    // Cleared at once, so a second call before the next state is entered does nothing.
    if (WeatherStateView* state = std::exchange(_currentState, nullptr)) {
        state->ExitStateAnimated();
    }
}

void WeatherManagerView::OnStateChanged(int index) {
    LeaveState();
    // With three states a saved index of 5 leads to a new draw. If there are no states,
    // ChooseState returns without one, so this cannot go round in circles.
    if (index < 0 || index >= std::ssize(_states)) {
        ChooseState(); // saved when the island had another climate
        return;
    }
    _currentState = _states[std::size_t(index)];
    _currentState->EnterStateAnimated(_weather->GetStateStartTime());
}

void WeatherManagerView::OnStateExpired() {
    LeaveState();
    ChooseState();
}

} // namespace vtl
