/*
 * Keeps the current weather state and waits for its end in a restartable routine. SetState stores
 * a state, announces it and starts the wait anew; when the time is up, StateExpiredEvent leaves
 * the next state to the listeners. Changes of performance or level are passed on through
 * AnnounceEnabled.
 */
#include "Model/World/Weather/WeatherManager.h"

#include "Definitions/Weather/WeatherManagerProperties.h"
#include "Engine/Scene/Waits.h"
#include "Model/Core/Time/TimeWaits.h"
#include "Model/Core/Time/Timing.h"
#include "Model/Core/Trackers/PerformanceListener.h"

#include <utility>

namespace vtl {

// Members are set up in the order of their declaration: _levelRequirement reads _properties and
// _state reads _storage, so those two must stay declared ahead of them.
WeatherManager::WeatherManager(StorageDictionary storage, const Dependencies& dependencies)
    : _storage(std::move(storage)),
      _properties(dependencies.properties),
      _timing(dependencies.timing),
      _levelRequirement(dependencies.xpLevel, _properties.minimumLevel),
      _isPerformanceEnabled(dependencies.performance.IsFeatureActive()),
      _state{_storage.Get("CurrentState", 0), _storage.Get("StateStartTime", 0.0), _storage.Get("StateDuration", 0.0)},
      _expiry(dependencies.runner, [this] { return WaitForExpiry(); }) {
    _levelRequirement.UnlockedEvent.Subscribe(this, &WeatherManager::AnnounceEnabled);
    dependencies.performance.FeatureToggledEvent.Subscribe(this, &WeatherManager::OnFeatureToggled);
    if (!IsStateExpired()) {
        _expiry.StartRoutine(false);
    }
}

StorageDictionary WeatherManager::Serialize() {
    _storage.Set("CurrentState", _state.index);
    _storage.Set("StateStartTime", _state.startTime);
    _storage.Set("StateDuration", _state.duration);
    return _storage;
}

bool WeatherManager::AreWeatherEffectsEnabled() const {
    return _properties.enabled && _isPerformanceEnabled && _levelRequirement.IsUnlocked();
}

bool WeatherManager::IsStateExpired() const {
    const double now = _timing.GetGameTime();
    // With a start of 100 and a duration of 50, the state holds from 100 to 150 inclusive; 99 and
    // 151 are both outside.
    return now > _state.startTime + _state.duration || now < _state.startTime; // the clock has been put right
}

void WeatherManager::SetState(int index, double startTime, double duration) {
    // Stored before the event, so that listeners who ask for the state already get the new one.
    _state = {index, startTime, duration};
    StateChangedEvent.Raise(index);
    _expiry.StartRoutine(true);
}

engine::Routine WeatherManager::WaitForExpiry() {
    co_yield engine::NextFrame(); // whoever answers an expiry with a state of no length must not hold up the frame
    co_yield WaitForGameTimeSeconds(_timing, _state.startTime + _state.duration - _timing.GetGameTime());
    StateExpiredEvent.Raise();
}

void WeatherManager::OnFeatureToggled(bool active) {
    // Dropped on each call, even if the switch stays as it was. A start and duration of 0 count as
    // expired as soon as the game clock is above 0.
    _state = {};
    if (std::exchange(_isPerformanceEnabled, active) != active) {
        AnnounceEnabled();
    }
}

} // namespace vtl
