#pragma once

#include "Engine/Base/DateTime.h"
#include "Engine/Base/Event.h"
#include "Engine/Base/Subscriber.h"
#include "Engine/Scene/Routine.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Model/Services/LiveOps/LiveOpsEventType.h"

#include <cstdint>
#include <initializer_list>
#include <memory>

namespace vtl {

class Balance;
class BuildingPropertiesList;
class GameStats;
class IAPStore;
class LiveOpsJsonDictionary;
class Properties;
class RequestableAssets;
class RoutineRunner;
class TutorialIntermediary;
struct LiveOpsAnalyticsData;
struct MultiCurrencyIAPSaleEventTriggerProperties;

// Expired: past its end, but somebody still needs it.
ENUM(LiveOpsEventState, Pending, PreStart, Active, Expired, Ended)

struct LiveOpsEventDependencies {
    IAPStore& iapStore;
    RequestableAssets& requestableAssets;
    RoutineRunner& routineRunner;
    Balance& balance;
    GameStats& gameStats;
    const Properties& properties;
    const TutorialIntermediary& tutorialIntermediary;
    const MultiCurrencyIAPSaleEventTriggerProperties& multiCurrencyIAPSaleEventTriggerProperties;
    const BuildingPropertiesList& buildingPropertiesList;
};

// What every definition of an event begins with. Times are UTC.
struct LiveOpsEventSchedule {
    std::int64_t id = 0;
    engine::DateTime start;
    engine::DateTime end;
    double preStartDays = 0; // so long before its start it is announced
    bool isCancelled = false;
};

// Base of everything that a server switches on for a while. The state is never stored: it follows from the trusted
// clock, and nothing begins before the first tutorial is over. Always held by a std::shared_ptr.
//
// A kind of event has a constant `Type`, a constructor from its storage and a static `FromJson`; its row in the
// factory's table names the rest.
class LiveOpsEvent : public engine::Subscriber, public IStorable, public std::enable_shared_from_this<LiveOpsEvent> {
public:
    using State = LiveOpsEventState;

    LiveOpsEvent(const LiveOpsEventSchedule& schedule, const LiveOpsEventDependencies& dependencies);
    LiveOpsEvent(StorageDictionary storage, const LiveOpsEventDependencies& dependencies);
    StorageDictionary Serialize() final;
    virtual void Release(); // for whoever still holds it, it has ended

    engine::Event<LiveOpsEvent&, State> StateChangedEvent; // never for Pending; may tell one state several times
    engine::Event<LiveOpsEvent&> TimingChangedEvent;       // the end has moved
    engine::Event<LiveOpsEvent&> LiveOpsEventEndedEvent;

    virtual LiveOpsEventType GetLiveOpsEventType() const = 0;
    virtual bool IsValid() const { return true; } // false if something is missing that it needs
    // The same class, id, times and settings; cancelled or not.
    virtual bool Equals(const LiveOpsEvent& other) const;

    std::int64_t GetId() const { return _id; }
    engine::DateTime GetPreStartDateTime() const { return _preStart; }
    engine::DateTime GetStartDateTime() const { return _start; }
    engine::DateTime GetEndDateTime() const { return _end; }
    bool IsCancelled() const { return _isCancelled; }
    LiveOpsAnalyticsData GetLiveOpsAnalyticsData() const;

    State GetCurrentState() const;
    bool HasPreStarted() const { return GetCurrentState() != State::Pending; }
    bool IsPreStart() const { return GetCurrentState() == State::PreStart; }
    bool IsActive() const { return GetCurrentState() == State::Active; }
    bool HasExpired() const { return GetCurrentState() == State::Expired; }
    bool HasEnded() const { return GetCurrentState() == State::Ended; }
    bool CanEnd() const { return !_blockEnding; }

    void StartStateRoutine(); // tells the current state at once
    void UpdateEndTime(engine::DateTime end);
    void UpdateIsCancelled(bool isCancelled);
    // Takes over what may still change once an event is announced. Nothing happens for another class.
    void TryUpdateEventConfig(const LiveOpsEvent& newer);

    void BlockEnding() { _blockEnding = true; }
    void UnblockEnding() { _blockEnding = false; }
    void ForceExpireEvent(); // can't be undone
    void End();

protected:
    const LiveOpsEventDependencies& GetDependencies() const { return _dependencies; }
    virtual void SerializeTo(StorageDictionary&) const {} // the settings of the kind
    virtual void UpdateEventConfig(const LiveOpsEvent& newer);
    virtual void EnterState(State state); // every one but Ended

private:
    engine::Routine FollowState();
    void StopStateRoutine();

    StorageDictionary _storage;
    const LiveOpsEventDependencies& _dependencies;
    engine::Routine _stateRoutine;
    std::int64_t _id;
    engine::DateTime _preStart, _start, _end;
    bool _isCancelled;
    bool _blockEnding = false;
    bool _forceExpired = false;
    bool _isReleased = false;
};

// Of the valid ones; null if there is none. Empty pointers are passed over.
std::shared_ptr<LiveOpsEvent> GetEventWithFirstEndTime(std::initializer_list<std::shared_ptr<LiveOpsEvent>> events);

} // namespace vtl
