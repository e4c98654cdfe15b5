#pragma once

#include "Engine/Base/DateTime.h"
#include "Engine/Base/Event.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Model/Core/Time/Moment.h"

#include <optional>

namespace vtl {

struct WalkerBalloonSpawnerProperties;

// While a presents event runs, walkers carry presents in waves that begin with the event. A wave has so many for all
// islands together.
class PresentWalkerBalloonWaveController : public IStorable {
public:
    PresentWalkerBalloonWaveController(StorageDictionary storage, const WalkerBalloonSpawnerProperties& properties);
    StorageDictionary Serialize() override;

    engine::Event<> PresentsGoneEvent; // the last one of the wave was collected, or the event is over

    // When the event began that is running now; none without one.
    void SetEventStartTime(std::optional<engine::DateTime> startTime);
    bool IsEventRunning() const { return _eventStartTime.has_value(); }

    bool CanSpawnMoreBalloons(); // also begins to count for a new wave
    void PresentCollected();     // one balloon, whatever was in it

private:
    StorageDictionary _storage;
    const WalkerBalloonSpawnerProperties& _properties;
    std::optional<engine::DateTime> _eventStartTime;
    Moment _waveEndTime; // with the pause behind it
    int _presentsCollected;
};

} // namespace vtl
