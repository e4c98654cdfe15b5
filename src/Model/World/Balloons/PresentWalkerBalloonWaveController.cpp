/*
 * Places the present moment in a cycle of wave and pause counted from the event's start, and
 * counts what is collected in it. CanSpawnMoreBalloons puts the count back to zero once the last
 * cycle is over, so it has to be asked again and again. A full count and the end of the event both
 * raise PresentsGoneEvent.
 */
#include "Model/World/Balloons/PresentWalkerBalloonWaveController.h"

#include "Definitions/Balloons/WalkerBalloonProperties.h"
#include "Model/Core/Time/AntiCheatDateTime.h"

#include <cmath>
#include <utility>

namespace vtl {

PresentWalkerBalloonWaveController::PresentWalkerBalloonWaveController(StorageDictionary storage,
                                                                       const WalkerBalloonSpawnerProperties& properties)
    : _storage(std::move(storage)),
      _properties(properties),
      _waveEndTime(_storage, "WaveEndTime"),
      _presentsCollected(_storage.Get("PresentsCollected", 0)) {}

StorageDictionary PresentWalkerBalloonWaveController::Serialize() {
    _waveEndTime.Write(_storage, "WaveEndTime");
    _storage.Set("PresentsCollected", _presentsCollected);
    return _storage;
}

void PresentWalkerBalloonWaveController::SetEventStartTime(std::optional<engine::DateTime> startTime) {
    // Raised when a running event stops; setting none twice, or one start after another, raises
    // nothing.
    if (std::exchange(_eventStartTime, startTime) && !startTime) {
        PresentsGoneEvent.Raise();
    }
}

bool PresentWalkerBalloonWaveController::CanSpawnMoreBalloons() {
    if (!_properties.presentWaveEnabled || !_eventStartTime) {
        return false;
    }
    const engine::DateTime now = AntiCheatDateTime::GetUtcNow();
    const double period = _properties.presentWaveDurationSeconds + _properties.presentWaveIntervalSeconds;
    const double elapsed = std::fmod((now - *_eventStartTime).GetTotalSeconds(), period);
    if (now > _waveEndTime) {
        _presentsCollected = 0;
        // The end is where the next wave begins: with 60 seconds of wave and 40 of pause, 230
        // seconds into the event elapsed is 30 and the end lies 70 seconds ahead.
        _waveEndTime = now.AddSeconds(period - elapsed);
    }
    return elapsed < _properties.presentWaveDurationSeconds && _presentsCollected < _properties.presentWaveMaxCollect;
}

void PresentWalkerBalloonWaveController::PresentCollected() {
    if (++_presentsCollected >= _properties.presentWaveMaxCollect) {
        PresentsGoneEvent.Raise();
    }
}

} // namespace vtl
