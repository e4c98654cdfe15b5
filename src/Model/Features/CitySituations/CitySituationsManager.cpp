/*
 * Chooses at random among the kinds that can start and keeps any two from overlapping.
 * TryStartCitySituation is where all paths meet: the start of the game, a manager's event, the end
 * of the pause and the end of a situation. It either does nothing, waits for the pause, or asks
 * each manager, and those that can't start are told to wait and report back. OnStateChanged passes
 * states on and, at the end, clears the active manager and begins the next pause.
 */
#include "Model/Features/CitySituations/CitySituationsManager.h"

#include "Definitions/CitySituations/CitySituationsProperties.h"
#include "Engine/Base/Log.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Collections/RandomPicks.h"
#include "Model/Core/Time/TimeWaits.h"
#include "Model/Features/CitySituations/CatchingCrooksEventManager.h"

#include <utility>

namespace vtl {

// The longest possible pause also serves as the window. With a range of 60 to 180 seconds, an end
// is forgotten after 180, when any pause drawn is over.
CitySituationsManager::CitySituationsManager(StorageDictionary storage, const CitySituationsProperties& properties,
                                             const CitySituationDependencies& dependencies)
    : _storage(std::move(storage)),
      _dependencies(dependencies),
      _played(_storage, properties.cooldownBetweenCitySituationsSeconds.maximum,
              properties.cooldownBetweenCitySituationsSeconds),
      _cooldown(dependencies.runner, [this] { return WaitForCooldown(); }) {
    StorageDictionary managers = _storage.GetStorageDict("EventManagers");
    for (const CatchingCrooksProperties& kind : properties.catchingCrooks) {
        Add(std::make_unique<CatchingCrooksEventManager>(managers.GetStorageDict(kind.identifier), kind,
                                                         _dependencies));
    }
}

void CitySituationsManager::Add(std::unique_ptr<BaseCitySituationEventManager> manager) {
    // Nothing raised in the manager's constructor is heard here, so PostInitialize has to take the
    // first look.
    manager->CooldownEndedEvent.Subscribe(this, &CitySituationsManager::TryStartCitySituation);
    manager->RequirementsChangedEvent.Subscribe(this, &CitySituationsManager::TryStartCitySituation);
    manager->StateChangedEvent.Subscribe(this, &CitySituationsManager::OnStateChanged);
    _managers.push_back(std::move(manager));
}

StorageDictionary CitySituationsManager::Serialize() {
    _played.Serialize();
    for (const auto& manager : _managers) {
        manager->Serialize();
    }
    return _storage;
}

BaseCitySituationEvent* CitySituationsManager::GetActiveEvent() const {
    return _activeManager ? _activeManager->GetActiveEvent().get() : nullptr;
}

CitySituationState CitySituationsManager::GetCurrentState() const {
    return GetActiveEvent() ? GetActiveEvent()->GetCurrentState() : CitySituationState::None;
}

bool CitySituationsManager::HasStarted() const {
    return GetActiveEvent() && GetActiveEvent()->HasStarted();
}

void CitySituationsManager::TryStartCitySituation() {
    if (_activeManager) {
        return;
    }
    if (_played.GetCooldownLeft() > 0) {
        // The request isn't lost: the routine calls this method again once the pause is over.
        _cooldown.StartRoutine(false);
        return;
    }
    _cooldown.StopRoutine();

    std::vector<BaseCitySituationEventManager*> candidates;
    for (const auto& manager : _managers) {
        // Those that could start but aren't picked need no wait, because the end of the picked one
        // leads back here.
        manager->CanStart() ? candidates.push_back(manager.get()) : manager->StartCooldown();
    }
    if (!candidates.empty()) {
        // Set before StartEvent, which reports the first state at once: listeners can then reach
        // the situation through GetActiveEvent, and a nested call returns early.
        _activeManager = QuorLinq::PickRandom(candidates);
        _activeManager->StartEvent();
    }
}

engine::Routine CitySituationsManager::WaitForCooldown() {
    // The pause is measured by another clock than the wait, so some of it may be left afterwards;
    // then it waits for the rest.
    while (_played.GetCooldownLeft() > 0) {
        co_yield engine::NextFrame();
        co_yield WaitForUnscaledTimeSeconds(_played.GetCooldownLeft());
    }
    TryStartCitySituation();
}

void CitySituationsManager::OnStateChanged(BaseCitySituationEvent& situation, CitySituationState state) {
    engine::RaiseGuarded("CitySituationsManager", CitySituationStateChangedEvent, situation, state);
    if (state == CitySituationState::Ended) {
        // Cleared first, or the search below would return at once.
        std::exchange(_activeManager, nullptr)->StopEvent();
        // Draws the new pause before the search, which then starts the wait instead of the next
        // situation.
        _played.AddOne();
        TryStartCitySituation();
    }
}

} // namespace vtl
