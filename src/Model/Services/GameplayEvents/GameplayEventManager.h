#pragma once

#include "Model/Services/GameplayEvents/GameplayEvent.h"
#include "Model/Services/LiveOps/LiveOpsEventQuery.h"

#include <functional>
#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace vtl {

class LiveOpsEventQueryManager;
class RoutineRunner;

// How one kind of gameplay event is made.
struct GameplayEventFactory {
    LiveOpsEventType type;
    GameContext context;
    std::string baseIdentifier; // with the live event's id, the name under which the wallet saves its currencies
    std::vector<CurrencyType> eventCurrencies;
    std::function<std::shared_ptr<GameplayEvent>(const GameplayEvent::Setup&)> create;
};

// Keeps at most one event of a kind: restores it from the save, or starts one for the active live event, and the next
// when that has ended. Its row in the game names this class.
class GameplayEventManager : public engine::Subscriber, public IStorable, public IEventManagerWithBuildingReward {
public:
    struct Dependencies {
        LiveOpsEventQueryManager& queries;
        Balance& balance;
        PopupManager& popups;
        RoutineRunner& runner;
        bool maySendInvitations; // during this visit
    };

    GameplayEventManager(StorageDictionary storage, const Dependencies& dependencies, GameplayEventFactory factory);
    StorageDictionary Serialize() override;
    void Release();

    engine::Event<GameplayEvent*> EventChangedEvent; // null once it has ended; not for one that is restored
    engine::Event<GameplayEventState> StateChangedEvent;

    GameContext GetGameContext() const { return _factory.context; }
    GameplayEvent* GetCurrentEvent() const { return _currentEvent.get(); } // may be null
    GameplayEventState GetCurrentState() const;                            // None without an event
    std::vector<GameplayEvent*> GetAllEvents() const; // also those that have ended, which stay until the game does
    std::shared_ptr<IEventWithBuildingReward> GetActiveEvent() const override { return _currentEvent; }

protected:
    LiveOpsEventQuery& GetQuery() const { return _query; }

private:
    GameplayEventCurrenciesSource CreateCurrenciesSource(std::int64_t id,
                                                         std::shared_ptr<const LiveOpsEvent> event = nullptr) const;
    void TryLoadFromStorage(const StorageDictionary& stored);
    engine::Routine StartAfterBuildings();
    void TryStartEvent();
    engine::Routine MakeRoom();
    void Create(const StorageDictionary& storage, const std::shared_ptr<LiveOpsEvent>& liveOpsEvent);
    void StopEvent();
    void OnEventStateChanged(GameplayEventState state) { StateChangedEvent.Raise(state); }

    StorageDictionary _storage;
    Dependencies _dependencies;
    GameplayEventFactory _factory;
    LiveOpsEventQuery& _query;
    std::shared_ptr<GameplayEvent> _currentEvent;
    std::vector<std::shared_ptr<GameplayEvent>> _endedEvents; // views and popups may still point at them
};

// The manager of one class of events.
template <class TEvent, std::derived_from<GameplayEventManager> Base = GameplayEventManager>
class GameplayEventManagerOf : public Base {
public:
    using Event = TEvent;
    using Base::Base;

    TEvent* GetCurrentEvent() const { return static_cast<TEvent*>(Base::GetCurrentEvent()); }
};

// The managers of all kinds.
class GameplayEventManagerCollection {
public:
    explicit GameplayEventManagerCollection(std::vector<GameplayEventManager*> managers)
        : _managers(std::move(managers)) {}

    const std::vector<GameplayEventManager*>& GetManagers() const { return _managers; }
    GameplayEventManager* FindManager(GameContext context) const; // null if that part of the game is no event

    // Null if there is none, or if it is of another class.
    template <class T = GameplayEvent>
    T* TryGetEventFromContext(GameContext context) const {
        const GameplayEventManager* manager = FindManager(context);
        return manager ? dynamic_cast<T*>(manager->GetCurrentEvent()) : nullptr;
    }

private:
    std::vector<GameplayEventManager*> _managers;
};

} // namespace vtl
