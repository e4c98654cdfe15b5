/*
 * Keeps one kind of gameplay event in step with its live event query. Construction restores a
 * saved event or starts one for the active live event, and then listens for changes. A different
 * active event has to wait until the current one ends; StopEvent then shelves the old one and
 * calls TryStartEvent for the successor.
 */
#include "Model/Services/GameplayEvents/GameplayEventManager.h"

#include "Engine/Base/Log.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Services/LiveOps/LiveOpsEventQueryManager.h"

#include <algorithm>

namespace vtl {

// _query takes the type from the member _factory, since the parameter has been moved from by then.
// _factory must therefore stay declared before _query.
GameplayEventManager::GameplayEventManager(StorageDictionary storage, const Dependencies& dependencies,
                                           GameplayEventFactory factory)
    : _storage(std::move(storage)),
      _dependencies(dependencies),
      _factory(std::move(factory)),
      _query(dependencies.queries.GetQuery(_factory.type)) {
    if (const auto stored = _storage.TryGetStorageDict("CurrentEvent")) {
        TryLoadFromStorage(*stored);
    }
    TryStartEvent();
    // A gameplay event blocks the ending of its live event. Expired ones that this manager doesn't
    // carry are unblocked here, once it is settled which event is current.
    for (const auto& event : _query.FindTrackedEvents()) {
        if (event->HasExpired() && !(_currentEvent && _currentEvent->GetLiveOpsEvent() == event)) {
            event->UnblockEnding();
        }
    }
    _query.ActiveEventChangedEvent.Subscribe({this, [this](const auto&) { TryStartEvent(); }});
}

StorageDictionary GameplayEventManager::Serialize() {
    _storage.SetOrRemove("CurrentEvent", _currentEvent);
    return _storage;
}

void GameplayEventManager::Release() {
    if (_currentEvent) {
        _currentEvent->ReleaseFromModel();
    }
}

GameplayEventState GameplayEventManager::GetCurrentState() const {
    return _currentEvent ? _currentEvent->GetCurrentState() : GameplayEventState::None;
}

std::vector<GameplayEvent*> GameplayEventManager::GetAllEvents() const {
    std::vector<GameplayEvent*> events;
    for (const auto& event : _endedEvents) {
        events.push_back(event.get());
    }
    if (_currentEvent) {
        events.push_back(_currentEvent.get());
    }
    return events;
}

GameplayEventCurrenciesSource
GameplayEventManager::CreateCurrenciesSource(std::int64_t id, std::shared_ptr<const LiveOpsEvent> event) const {
    // A base of "race" and id 42 give "race42", so the same live event gets the same identifier in
    // each session.
    return {_factory.baseIdentifier + std::to_string(id), _factory.eventCurrencies, std::move(event)};
}

void GameplayEventManager::TryLoadFromStorage(const StorageDictionary& stored) {
    const auto id = stored.Get("TrackedLiveOpsEventId", std::int64_t(-1));
    const auto liveOpsEvent = _query.TryGetEventWithId(id);
    if (liveOpsEvent && liveOpsEvent->IsValid()) {
        Create(stored, liveOpsEvent);
        liveOpsEvent->IsActive() ? _currentEvent->StartEvent()
                                 : _dependencies.runner.StartRoutine(StartAfterBuildings());
        return;
    }
    engine::Log::Error("Failed to load {} from storage with id: {}", engine::ToText(_factory.context), id);
    if (liveOpsEvent) {
        liveOpsEvent->UnblockEnding();
    }
    // No gameplay event will carry these currencies now. A source without a live event is enough
    // to name them to the balance.
    auto currencies = CreateCurrenciesSource(id);
    _dependencies.balance.DeregisterEventCurrenciesSource(currencies);
}

// For an event that ran out while the game was closed: what its buildings and those of the city have finished since
// then still counts, and takes them some frames.
engine::Routine GameplayEventManager::StartAfterBuildings() {
    // Until then the event exists but isn't started. As _currentEvent is set, TryStartEvent makes
    // no second one.
    for (int frame = 0; frame < 3; ++frame) {
        co_yield engine::NextFrame();
    }
    _currentEvent->StartEvent();
}

void GameplayEventManager::TryStartEvent() {
    const auto liveOpsEvent = _query.GetActiveEvent();
    if (!liveOpsEvent) {
        return;
    }
    if (_currentEvent) {
        if (_currentEvent->GetLiveOpsEvent() != liveOpsEvent) {
            _dependencies.runner.StartRoutine(MakeRoom());
        }
        return;
    }
    Create({}, liveOpsEvent);
    _currentEvent->StartEvent();
    // StartEvent may end the event at once, and StopEvent may already have put another in its
    // place. The event is announced only if it is still current.
    if (const auto event = _currentEvent; event && event->GetLiveOpsEvent() == liveOpsEvent) {
        EventChangedEvent.Raise(event.get());
        EventStartedEvent.Raise(event);
        StateChangedEvent.Raise(GetCurrentState());
    }
}

// An event that has run out waits for its bundle to say so. The server may no longer have that, and the next event must
// not wait for ever.
engine::Routine GameplayEventManager::MakeRoom() {
    constexpr double SecondsToFindBundle = 300; // also on a slow line
    // The routine keeps its own pointer, as another event may be current after the five minutes.
    // EndWithoutBundle does nothing if this one has ended or got its bundle by then.
    const auto previous = _currentEvent;
    co_yield engine::Seconds(SecondsToFindBundle);
    previous->EndWithoutBundle();
}

void GameplayEventManager::Create(const StorageDictionary& storage, const std::shared_ptr<LiveOpsEvent>& liveOpsEvent) {
    _currentEvent = _factory.create({storage, liveOpsEvent, CreateCurrenciesSource(liveOpsEvent->GetId(), liveOpsEvent),
                                     _factory.context, _dependencies.balance, _dependencies.popups,
                                     _dependencies.maySendInvitations});
    // Subscribed before StartEvent, which may already change the state or end the event.
    _currentEvent->StateChangedEvent.Subscribe(this, &GameplayEventManager::OnEventStateChanged);
    _currentEvent->EndedEvent.Subscribe(this, &GameplayEventManager::StopEvent);
}

void GameplayEventManager::StopEvent() {
    // The event is still inside EndEvent while this runs, so it moves to the ended list and stays
    // alive. Listeners find no current event, and TryStartEvent comes last so that news of the
    // next event follows the end of this one.
    const auto event = _endedEvents.emplace_back(std::exchange(_currentEvent, nullptr));
    event->StateChangedEvent.Unsubscribe(this, &GameplayEventManager::OnEventStateChanged);
    EventChangedEvent.Raise(nullptr);
    EventEndedEvent.Raise(event);
    StateChangedEvent.Raise(GameplayEventState::None);
    TryStartEvent();
}

GameplayEventManager* GameplayEventManagerCollection::FindManager(GameContext context) const {
    const auto found = std::ranges::find(_managers, context, &GameplayEventManager::GetGameContext);
    return found == _managers.end() ? nullptr : *found;
}

} // namespace vtl
