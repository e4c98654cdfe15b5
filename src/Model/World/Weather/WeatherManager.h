#pragma once

#include "Foundation/Persistence/StorageDictionary.h"
#include "Foundation/Routines/RestartableRoutine.h"
#include "Model/Core/XPLevel/XPLevelRequirement.h"

namespace vtl {

class PerformanceListener;
class Timing;
struct WeatherManagerProperties;

// Remembers which weather an island has and until when, and whether there is weather at all. What kinds there are and
// which one comes next is up to the island's view.
class WeatherManager : public engine::Subscriber, public IStorable {
public:
    struct Dependencies {
        const WeatherManagerProperties& properties;
        const Timing& timing;
        RoutineRunner& runner;
        XPLevel& xpLevel;
        PerformanceListener& performance;
    };

    WeatherManager(StorageDictionary storage, const Dependencies& dependencies);
    StorageDictionary Serialize() override;

    engine::Event<bool> IsEnabledChangedEvent;
    engine::Event<int> StateChangedEvent;
    engine::Event<> StateExpiredEvent; // not for one that had run out before the game began

    bool AreWeatherEffectsEnabled() const;
    const XPLevelRequirement& GetLevelRequirement() const { return _levelRequirement; }

    // It may come from a save, so the view checks that it has such a state. Times are seconds on the game clock.
    int GetCurrentStateIndex() const { return _state.index; }
    double GetStateStartTime() const { return _state.startTime; }
    bool IsStateExpired() const;
    void SetState(int index, double startTime, double duration);

private:
    struct State {
        int index = 0;
        double startTime = 0;
        double duration = 0;
    };

    engine::Routine WaitForExpiry();
    void OnFeatureToggled(bool active);
    void AnnounceEnabled() { IsEnabledChangedEvent.Raise(AreWeatherEffectsEnabled()); }

    StorageDictionary _storage;
    const WeatherManagerProperties& _properties;
    const Timing& _timing;
    XPLevelRequirement _levelRequirement;
    bool _isPerformanceEnabled;
    State _state;
    RestartableRoutine _expiry;
};

} // namespace vtl
