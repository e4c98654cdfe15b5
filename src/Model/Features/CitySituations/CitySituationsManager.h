#pragma once

#include "Model/Features/CitySituations/BaseCitySituationEventManager.h"

#include <memory>
#include <vector>

namespace vtl {

struct CitySituationsProperties;

// Lets one situation at a time come up, with a pause between any two. It looks for one whenever a manager says that
// something has changed or its wait is over; the first one begins with the game.
class CitySituationsManager : public engine::Subscriber, public IStorable {
public:
    CitySituationsManager(StorageDictionary storage, const CitySituationsProperties& properties,
                          const CitySituationDependencies& dependencies);
    void PostInitialize() { TryStartCitySituation(); }

    StorageDictionary Serialize() override;

    // At its end the situation is still the active one.
    engine::Event<BaseCitySituationEvent&, CitySituationState> CitySituationStateChangedEvent;

    BaseCitySituationEvent* GetActiveEvent() const; // may be null
    CitySituationState GetCurrentState() const;
    bool HasStarted() const;
    const std::vector<std::unique_ptr<BaseCitySituationEventManager>>& GetEventManagers() const { return _managers; }

    void TryStartCitySituation();

private:
    void Add(std::unique_ptr<BaseCitySituationEventManager> manager);
    engine::Routine WaitForCooldown();
    void OnStateChanged(BaseCitySituationEvent& situation, CitySituationState state);

    StorageDictionary _storage;
    CitySituationDependencies _dependencies;
    PlayedSituations _played;
    RestartableRoutine _cooldown;
    std::vector<std::unique_ptr<BaseCitySituationEventManager>> _managers;
    BaseCitySituationEventManager* _activeManager = nullptr;
};

} // namespace vtl
