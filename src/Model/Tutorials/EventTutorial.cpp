/*
 * Ties a tutorial to the gameplay events of one context. It can start only while an event is
 * enabled, worthwhile and different from the one last shown, and it stops as soon as the event is
 * no longer enabled. Finishing records the identifier of the event, which Serialize saves and the
 * constructor reads back under the same key.
 */
#include "Model/Tutorials/EventTutorial.h"

#include "Engine/Base/Error.h"
#include "Model/Services/GameplayEvents/GameplayEventManager.h"
#include "Model/World/Islands/IslandsManager.h"

namespace vtl {
namespace {

GameplayEventManager& GetEventManager(const TutorialSetup& setup, GameContext context) {
    if (auto* manager = setup.dependencies.gameplayEvents.FindManager(context)) {
        return *manager;
    }
    // Thrown from the initializer list of the constructor, as the _eventManager reference must be
    // bound to something.
    throw engine::Error(fmt::format("There is no manager of the events of {}.", engine::ToText(context)));
}

} // namespace

EventTutorial::EventTutorial(const TutorialSetup& setup, GameContext context)
    : Tutorial(setup),
      _eventManager(GetEventManager(setup, context)),
      _lastShownIdentifier(setup.storage.Get("LastUniqueIdentifier", "")) {
    _eventManager.StateChangedEvent.Subscribe({this, [this](GameplayEventState) { OnEventStateChanged(); }});
}

StorageDictionary EventTutorial::Serialize() {
    StorageDictionary storage = Tutorial::Serialize();
    storage.Set("LastUniqueIdentifier", _lastShownIdentifier);
    return storage;
}

GameplayEvent* EventTutorial::GetCurrentEvent() const {
    return _eventManager.GetCurrentEvent();
}

bool EventTutorial::IsEventActive() const {
    return _eventManager.GetCurrentState() == GameplayEventState::Enabled;
}

// In the city it is an invitation, too.
bool EventTutorial::IsWorthwhile() const {
    const BaseIsland* island = GetDependencies().islands.GetCurrentIsland();
    const GameplayEvent& event = *GetCurrentEvent();
    return event.CanStillBeWon() || event.HasParticipated() ||
           (island && island->GetGameContext() == event.GetGameContext());
}

bool EventTutorial::HasMetSoftStartRequirements() const {
    // The order matters: the event is dereferenced here and in IsWorthwhile without a null check,
    // so the active state has to be tested first.
    return IsEventActive() && GetCurrentEvent()->GetUniqueIdentifier() != _lastShownIdentifier && IsWorthwhile() &&
           Tutorial::HasMetSoftStartRequirements();
}

void EventTutorial::OnEventStateChanged() {
    if (!IsEventActive()) {
        Stop();
    }
}

void EventTutorial::OnFinished() {
    // The event may already be gone at the end; the identifier recorded before then stays.
    if (const GameplayEvent* event = GetCurrentEvent()) {
        _lastShownIdentifier = event->GetUniqueIdentifier();
    }
}

} // namespace vtl
