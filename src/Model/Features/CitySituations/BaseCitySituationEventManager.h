/*
 * Fixes the course of one kind of situation and leaves to derived classes what differs: the
 * situation itself, the islands that suit it, the notification and the way a reward is presented.
 * The owner listens to the public events, asks CanStart, and calls StartEvent and later StopEvent;
 * neither of these checks the conditions again.
 */
#pragma once

#include "Definitions/Rewards/Reward.h"
#include "Model/Core/XPLevel/XPLevelRequirement.h"
#include "Model/Features/CitySituations/BaseCitySituationEvent.h"
#include "Model/Features/CitySituations/PlayedSituations.h"
#include "Model/Services/Notifications/NotificationData.h"

#include <memory>
#include <string>
#include <vector>

namespace vtl {

// Knows when one kind of situation may come up, and keeps its rewards until the player has taken them.
class BaseCitySituationEventManager : public engine::Subscriber, public INotificationProvider, public IStorable {
public:
    BaseCitySituationEventManager(StorageDictionary storage, const BaseCitySituationProperties& properties,
                                  const CitySituationDependencies& dependencies);

    StorageDictionary Serialize() override;
    std::vector<NotificationData> GetNotifications() override;

    engine::Event<> CooldownEndedEvent;
    engine::Event<> RequirementsChangedEvent;
    // Also raised from within StartEvent, for the first state, so a listener must be ready before
    // that call.
    engine::Event<BaseCitySituationEvent&, CitySituationState> StateChangedEvent;

    const std::shared_ptr<BaseCitySituationEvent>& GetActiveEvent() const { return _activeEvent; } // may be null

    virtual bool IsEnabled() const;
    bool CanStart() const;
    bool HasMetTimingRequirements() const;

    void StartEvent();
    void StopEvent();     // after its end: it counts as played
    void StartCooldown(); // says when it is worth asking again

protected:
    virtual std::shared_ptr<BaseCitySituationEvent> CreateEvent() = 0;
    virtual bool CanStartOnIsland(const BaseIsland* island) const;
    virtual NotificationData GetNotificationData(double seconds) const = 0;
    // An override has to pass onCollected on. Until it is called, the reward stays pending and is
    // saved with the rest.
    virtual void EarnPendingReward(const Reward& reward, engine::Callback<const Reward&> onCollected) = 0;

    const CitySituationDependencies& GetDependencies() const { return _dependencies; }
    void EarnPendingRewards(); // those of the last session

private:
    double GetWaitForTimingSeconds() const;
    double GetSessionSecondsMissing() const;
    engine::Routine WaitForTiming();
    void OnStateChanged(CitySituationState state);
    void OnRewardEarned(const Reward& reward);
    void Offer(const std::shared_ptr<Reward>& reward);

    // Declared first because the identifier, the played situations and the rewards are read from
    // it while the members are initialized in this order.
    StorageDictionary _storage;
    const BaseCitySituationProperties& _properties;
    // Held by reference like the properties, so both must outlive the manager.
    const CitySituationDependencies& _dependencies;
    std::string _identifier;
    PlayedSituations _played;
    std::vector<std::shared_ptr<Reward>> _pendingRewards;
    XPLevelRequirement _levelRequirement;
    RestartableRoutine _cooldown;
    std::shared_ptr<BaseCitySituationEvent> _activeEvent;
};

} // namespace vtl
