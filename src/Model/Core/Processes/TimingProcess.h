#pragma once

#include "Engine/Base/Event.h"
#include "Engine/Scene/WaitInstruction.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Model/Core/Time/Timing.h"

namespace vtl {

// A timer on one of the game's clocks, in seconds. It is kept in the save, so it runs on while the game is closed.
// Nobody is told when it runs out: routines wait for it, views look at the time left.
class TimingProcess : public engine::WaitInstruction, public IStorable {
public:
    TimingProcess(const Timing& timing, double duration, DeltaTimeType deltaTimeType, bool canCancel);
    TimingProcess(StorageDictionary storage, const Timing& timing, bool canCancel);
    TimingProcess(const TimingProcess&) = delete;
    TimingProcess& operator=(const TimingProcess&) = delete;

    StorageDictionary Serialize() override {
        Write(_storage);
        return _storage;
    }

    engine::Event<> TimingChangedEvent; // paused, resumed, cancelled or given another duration

    const Timing& GetTiming() const { return _timing; }
    DeltaTimeType GetDeltaTimeType() const { return _deltaTimeType; }
    double GetStartTime() const { return _startTime; }
    double GetEndTime() const { return _endTime; }
    double GetDuration() const { return _endTime - _startTime; }
    double GetTimeLeft() const { return _endTime - GetCurrentTime(); } // negative once the end has passed
    float GetCompletionPercentage() const;                             // 0 to 1
    bool IsPaused() const { return _isPaused; }
    bool CanCancel() const { return _canCancel; }
    bool IsCancelled() const { return _isCancelled; }
    bool IsFinished() const { return _isCancelled || GetTimeLeft() <= 0; }
    bool KeepWaiting() override { return !IsFinished(); }

    void Pause();
    void Resume();                          // the pause doesn't count
    void Cancel();                          // nothing happens once the time is up
    void OverrideDuration(double duration); // from now on

protected:
    // Derived processes add their own keys to the same dictionary.
    virtual void Write(StorageDictionary& storage) const;

    StorageDictionary& GetStorage() { return _storage; }
    double GetCurrentTime() const { return _isPaused ? _pauseTime : _timing.GetTime(_deltaTimeType); }
    void SetEndTime(double endTime) { _endTime = endTime; }
    void UndoCancel() { _isCancelled = false; }

private:
    StorageDictionary _storage;
    const Timing& _timing;
    DeltaTimeType _deltaTimeType;
    double _startTime, _endTime;
    double _pauseTime = 0;
    bool _isPaused = false;
    bool _isCancelled = false;
    bool _canCancel;
};

} // namespace vtl
