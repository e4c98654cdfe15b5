/*
 * Keeps a switch and the game time until which it should stay off, and saves both.
 */
#include "Model/Core/Trackers/PerformanceListener.h"

#include "Model/Core/Time/Timing.h"

namespace vtl {

PerformanceListener::PerformanceListener(StorageDictionary storage, const Timing& timing)
    : _storage(std::move(storage)),
      _timing(timing),
      _isFeatureActive(_storage.Get("IsFeatureActive", true)),
      _cooldownTime(_storage.Get("Cooldown", 0.0)) {}

StorageDictionary PerformanceListener::Serialize() {
    _storage.Set("IsFeatureActive", _isFeatureActive);
    _storage.Set("Cooldown", _cooldownTime);
    return _storage;
}

bool PerformanceListener::IsOnCooldown() const {
    return _timing.GetGameTime() < _cooldownTime;
}

// The cooldown is kept as an end, not as a length: 30 seconds from game time 100 are stored as
// 130.
void PerformanceListener::DisableFeature(double cooldownSeconds) {
    Toggle(false, _timing.GetGameTime() + cooldownSeconds);
}

void PerformanceListener::Toggle(bool active, double cooldownTime) {
    _isFeatureActive = active;
    _cooldownTime = cooldownTime;
    // Raised last, so that handlers asking the listener find the new state.
    FeatureToggledEvent.Raise(active);
}

} // namespace vtl
