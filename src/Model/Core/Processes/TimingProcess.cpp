#include "Model/Core/Processes/TimingProcess.h"

#include "Engine/Base/Log.h"

#include <algorithm>
#include <utility>

namespace vtl {
namespace {

constexpr double LongestTimeLeft = 10 * 365 * 24 * 3600.0; // in a damaged save it may be endless

} // namespace

TimingProcess::TimingProcess(const Timing& timing, double duration, DeltaTimeType deltaTimeType, bool canCancel)
    : _timing(timing),
      _deltaTimeType(deltaTimeType),
      _startTime(timing.GetTime(deltaTimeType)),
      _endTime(_startTime + duration),
      _canCancel(canCancel) {}

TimingProcess::TimingProcess(StorageDictionary storage, const Timing& timing, bool canCancel)
    : _storage(std::move(storage)),
      _timing(timing),
      _deltaTimeType(_storage.GetEnum("DeltaTimeType", DeltaTimeType::Game)),
      _startTime(_storage.Get("StartTime", 0.0)),
      _endTime(_storage.Get("EndTime", 0.0)),
      _pauseTime(_storage.Get("PauseTime", 0.0)),
      _isPaused(_storage.Get("Paused", false)),
      _isCancelled(_storage.Get("Cancelled", false)),
      _canCancel(canCancel) {
    // In saves of earlier versions it may have begun by a clock that was ahead, and has been put right since. Less than
    // a second is only what a game that starts rounds off.
    if (const double ahead = _startTime - GetCurrentTime(); ahead >= 1) {
        _startTime -= ahead;
        _endTime -= ahead;
    }
    if (!(GetTimeLeft() < LongestTimeLeft)) { // also if it is no number
        _endTime = GetCurrentTime();
    }
}

void TimingProcess::Write(StorageDictionary& storage) const {
    storage.Set("StartTime", _startTime);
    storage.Set("EndTime", _endTime);
    storage.Set("PauseTime", _pauseTime);
    storage.Set("Paused", _isPaused);
    storage.Set("Cancelled", _isCancelled);
    storage.SetEnum("DeltaTimeType", _deltaTimeType);
}

float TimingProcess::GetCompletionPercentage() const {
    return GetDuration() > 0 ? 1 - std::clamp(float(GetTimeLeft() / GetDuration()), 0.0f, 1.0f) : 1.0f;
}

void TimingProcess::Pause() {
    if (!_isPaused) {
        _pauseTime = GetCurrentTime();
        _isPaused = true;
        TimingChangedEvent.Raise();
    }
}

void TimingProcess::Resume() {
    if (_isPaused) {
        _isPaused = false;
        const double pause = GetCurrentTime() - _pauseTime;
        _startTime += pause;
        _endTime += pause;
        TimingChangedEvent.Raise();
    }
}

void TimingProcess::Cancel() {
    if (!_canCancel) {
        engine::Log::Error("Attempted to cancel a non-cancellable process");
    } else if (!IsFinished()) {
        _isCancelled = true;
        TimingChangedEvent.Raise();
    }
}

void TimingProcess::OverrideDuration(double duration) {
    _startTime = GetCurrentTime();
    _endTime = _startTime + duration;
    TimingChangedEvent.Raise();
}

} // namespace vtl
