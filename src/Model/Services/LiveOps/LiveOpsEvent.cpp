/*
 * Works out the state of a live event from the clock and a few flags, and tells subscribers when
 * it changes. A routine started by StartStateRoutine polls GetCurrentState and announces what it
 * finds, until the state is Ended; then it raises LiveOpsEventEndedEvent and finishes. Changes of
 * the end or of the cancellation restart the routine, so a state may be announced again. Serialize
 * writes the same keys that the storage constructor reads.
 */
#include "Model/Services/LiveOps/LiveOpsEvent.h"

#include "Engine/Base/Log.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Core/Tutorials/TutorialIntermediary.h"
#include "Model/Services/LiveOps/LiveOpsAnalyticsEvents.h"

#include <typeinfo>
#include <utility>

namespace vtl {

// With a start on 10 June and preStartDays of 2, _preStart is 8 June. With 0 both times are equal
// and PreStart never shows, since GetCurrentState tests the start first.
LiveOpsEvent::LiveOpsEvent(const LiveOpsEventSchedule& schedule, const LiveOpsEventDependencies& dependencies)
    : _dependencies(dependencies),
      _id(schedule.id),
      _preStart(schedule.start.AddDays(-schedule.preStartDays)),
      _start(schedule.start),
      _end(schedule.end),
      _isCancelled(schedule.isCancelled) {}

// _storage is declared before the fields that read from it, so it is initialised first; moving it
// down in the class would break this.
LiveOpsEvent::LiveOpsEvent(StorageDictionary storage, const LiveOpsEventDependencies& dependencies)
    : _storage(std::move(storage)),
      _dependencies(dependencies),
      _id(_storage.Get("LiveOpsEventID", std::int64_t(0))),
      _preStart(_storage.GetDateTime("PreStartDateTime", {})),
      _start(_storage.GetDateTime("StartDateTime", {})),
      _end(_storage.GetDateTime("EndDateTime", {})),
      _isCancelled(_storage.Get("IsCancelled", false)),
      _blockEnding(_storage.Get("BlockEnding", false)),
      _forceExpired(_storage.Get("ForceExpired", false)) {}

StorageDictionary LiveOpsEvent::Serialize() {
    _storage.SetEnum("LiveOpsEventType", GetLiveOpsEventType());
    _storage.SetDateTime("PreStartDateTime", _preStart);
    _storage.SetDateTime("StartDateTime", _start);
    _storage.SetDateTime("EndDateTime", _end);
    _storage.Set("LiveOpsEventID", _id);
    _storage.Set("ForceExpired", _forceExpired);
    _storage.Set("IsCancelled", _isCancelled);
    _storage.Set("BlockEnding", _blockEnding);
    SerializeTo(_storage);
    return _storage;
}

// Raises no event. The flag also turns later calls of StartStateRoutine into no-ops, so a released
// event can't be revived.
void LiveOpsEvent::Release() {
    _isReleased = true;
    StopStateRoutine();
}

// The end is compared as it stands now: after ForceExpireEvent has pulled it in, the event no
// longer equals its own definition.
bool LiveOpsEvent::Equals(const LiveOpsEvent& other) const {
    return typeid(*this) == typeid(other) && _id == other._id && _preStart == other._preStart &&
           _start == other._start && _end == other._end;
}

LiveOpsAnalyticsData LiveOpsEvent::GetLiveOpsAnalyticsData() const {
    return {_id, GetLiveOpsEventType(), (_end - AntiCheatDateTime::GetUtcNow()).GetTotalSeconds()};
}

LiveOpsEventState LiveOpsEvent::GetCurrentState() const {
    if (_isReleased) {
        return State::Ended;
    }
    // Tested before the cancellation, so even a cancelled event stays Pending until the tutorial
    // is finished.
    if (!_dependencies.tutorialIntermediary.IsInitialTutorialFinished()) {
        return State::Pending;
    }
    if (_isCancelled) {
        return State::Ended;
    }
    const auto now = AntiCheatDateTime::GetUtcNow();
    // The end itself no longer belongs to the event: with a start at 100 and an end at 200, it is
    // Active at 199 and over at 200.
    if (_end <= now || _forceExpired) {
        return _blockEnding ? State::Expired : State::Ended;
    }
    if (_start <= now) {
        return State::Active;
    }
    return _preStart <= now ? State::PreStart : State::Pending;
}

void LiveOpsEvent::StartStateRoutine() {
    if (!_isReleased) {
        StopStateRoutine();
        // Stored before it is started, because the routine may run to its end at once and clear
        // the member; an assignment afterwards would bring the finished one back.
        _stateRoutine = FollowState();
        _dependencies.routineRunner.StartRoutine(_stateRoutine);
    }
}

void LiveOpsEvent::StopStateRoutine() {
    if (const auto routine = std::exchange(_stateRoutine, {}); !routine.IsOver()) {
        _dependencies.routineRunner.StopRoutine(routine);
    }
}

// Looks at every frame, so it follows a trusted clock that jumps either way.
engine::Routine LiveOpsEvent::FollowState() {
    const auto self = shared_from_this(); // those who hear of it may drop it
    // The state is read afresh after each wait, so a clock that jumps from PreStart past the end
    // skips Active without announcing it.
    for (State state = GetCurrentState(); state != State::Ended; state = GetCurrentState()) {
        engine::Guard("LiveOpsEvent", [&] { EnterState(state); });
        co_yield engine::WaitWhile([this, state] { return GetCurrentState() == state; });
        // The phone may have slept over the end. What was finished before that still counts, and takes its buildings
        // some frames.
        for (int frame = 0; state == State::Active && frame < 3; ++frame) {
            co_yield engine::NextFrame();
        }
    }
    // Cleared before the events are raised, so a handler that calls Release doesn't stop the
    // routine that is calling it.
    _stateRoutine = {};
    engine::RaiseGuarded("LiveOpsEvent", StateChangedEvent, *this, State::Ended);
    LiveOpsEventEndedEvent.Raise(*this);
}

void LiveOpsEvent::EnterState(State state) {
    if (state != State::Pending) {
        engine::RaiseGuarded("LiveOpsEvent", StateChangedEvent, *this, state);
    }
}

// Restarting may tell handlers at once, and they may drop the event; self keeps it alive until
// TimingChangedEvent has been raised.
void LiveOpsEvent::UpdateEndTime(engine::DateTime end) {
    const auto self = shared_from_this();
    _end = end;
    StartStateRoutine();
    TimingChangedEvent.Raise(*this);
}

void LiveOpsEvent::UpdateIsCancelled(bool isCancelled) {
    _isCancelled = isCancelled;
    StartStateRoutine();
}

void LiveOpsEvent::TryUpdateEventConfig(const LiveOpsEvent& newer) {
    if (typeid(*this) == typeid(newer)) {
        const auto self = shared_from_this();
        UpdateEventConfig(newer);
    }
}

// Only the end and the cancellation are taken over. A newer start or pre-start is ignored.
void LiveOpsEvent::UpdateEventConfig(const LiveOpsEvent& newer) {
    if (_end != newer._end) {
        UpdateEndTime(newer._end);
    }
    if (_isCancelled != newer._isCancelled) {
        UpdateIsCancelled(newer._isCancelled);
    }
}

// The flag outlasts the end time: if UpdateEventConfig later moves the end into the future again,
// the event still counts as over.
void LiveOpsEvent::ForceExpireEvent() {
    _forceExpired = true;
    if (const auto now = AntiCheatDateTime::GetUtcNow(); now < _end) {
        UpdateEndTime(now);
    } else {
        StartStateRoutine();
    }
}

void LiveOpsEvent::End() {
    // Must come first, or the restarted routine would announce Expired instead of Ended.
    UnblockEnding();
    ForceExpireEvent();
}

// If two end at the same time, the one earlier in the list wins. The state isn't looked at, so an
// event already past its end can be returned.
std::shared_ptr<LiveOpsEvent> GetEventWithFirstEndTime(std::initializer_list<std::shared_ptr<LiveOpsEvent>> events) {
    std::shared_ptr<LiveOpsEvent> first;
    for (const auto& event : events) {
        if (event && event->IsValid() && (!first || event->GetEndDateTime() < first->GetEndDateTime())) {
            first = event;
        }
    }
    return first;
}

} // namespace vtl
