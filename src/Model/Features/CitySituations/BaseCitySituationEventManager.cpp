/*
 * Decides when one kind of situation may start, runs it, and looks after what it earned. CanStart
 * is the gate; StartEvent creates the situation and passes its state changes on, and StopEvent
 * drops it and counts it in _played. Rewards take their own path: each one is kept in
 * _pendingRewards, offered at once, and erased only when the callback reports it as collected, so
 * it can be saved and offered again. StartCooldown only leads to CooldownEndedEvent, which asks
 * for another look and starts nothing itself.
 */
#include "Model/Features/CitySituations/BaseCitySituationEventManager.h"

#include "Definitions/CitySituations/CitySituationsProperties.h"
#include "Definitions/Rewards/RewardStorage.h"
#include "Foundation/Collections/Copies.h"
#include "Model/Core/GameState/GameState.h"
#include "Model/Core/Time/TimeWaits.h"
#include "Model/Services/Notifications/LocalNotificationManager.h"
#include "Model/World/Islands/Island.h"
#include "Model/World/Islands/IslandsManager.h"

#include <algorithm>
#include <utility>

namespace vtl {

BaseCitySituationEventManager::BaseCitySituationEventManager(StorageDictionary storage,
                                                             const BaseCitySituationProperties& properties,
                                                             const CitySituationDependencies& dependencies)
    : _storage(std::move(storage)),
      _properties(properties),
      _dependencies(dependencies),
      _identifier(_storage.Get("EventIdentifier", properties.identifier)),
      _played(_storage, properties.timespanDurationHours * 3600.0, properties.cooldownSeconds),
      _pendingRewards(_storage.GetModels("PendingRewards",
                                         [&](StorageDictionary stored) {
                                             // Each reward gets its own pointer, since Offer later
                                             // finds the entry to erase by pointer and not by
                                             // content.
                                             return std::make_shared<Reward>(
                                                 ReadReward(stored, dependencies.buildings));
                                         })),
      _levelRequirement(dependencies.xpLevel, properties.unlockLevel),
      _cooldown(dependencies.runner, [this] { return WaitForTiming(); }) {
    dependencies.notifications.RegisterNotificationProvider(*this);
    // Reaching the level asks for another look at once, instead of leaving it to the next timer.
    _levelRequirement.UnlockedEvent.Subscribe(this, [this] { RequirementsChangedEvent.Raise(); });
}

StorageDictionary BaseCitySituationEventManager::Serialize() {
    _storage.Set("EventIdentifier", _identifier);
    _played.Serialize();
    _storage.Set("PendingRewards", QuorLinq::Select(_pendingRewards, [](const auto& reward) { return *reward; }));
    return _storage;
}

bool BaseCitySituationEventManager::IsEnabled() const {
    return _properties.isEnabled && _properties.maxEventsPerTimespan > 0;
}

bool BaseCitySituationEventManager::CanStart() const {
    return IsEnabled() && !_activeEvent && _levelRequirement.IsUnlocked() && !_dependencies.isPlayerAway() &&
           CanStartOnIsland(_dependencies.islands.GetCurrentIsland()) && HasMetTimingRequirements();
}

bool BaseCitySituationEventManager::CanStartOnIsland(const BaseIsland* island) const {
    // The cast of a null pointer gives null, so having no island open is a no as well. Overrides
    // can call this first and then use the island.
    return dynamic_cast<const Island*>(island) != nullptr;
}

// The time that has passed is compared with the time that is left, so half the cooldown is enough.
bool BaseCitySituationEventManager::HasMetTimingRequirements() const {
    // A session of exactly the minimum length is still turned down: with 60 seconds required and
    // 60 played, 0 are missing, and 0 >= 0 holds.
    if (_played.GetCount() >= _properties.maxEventsPerTimespan || GetSessionSecondsMissing() >= 0) {
        return false;
    }
    const auto passed = _played.GetSecondsSinceLast();
    // With a cooldown of 100 seconds, 40 passed leave 60, so it is too early; 51 leave 49, and it
    // may start. Without a recent situation there is nothing to wait for.
    return !passed || *passed > GetWaitForTimingSeconds();
}

double BaseCitySituationEventManager::GetWaitForTimingSeconds() const {
    // The longest wait counts: 30 seconds of session and 120 of cooldown missing give 120. Both
    // can be negative, and the floor of 1 second keeps a manager that is turned down again and
    // again from asking without a pause.
    return std::max({1.0, GetSessionSecondsMissing(), _played.GetCooldownLeft()});
}

double BaseCitySituationEventManager::GetSessionSecondsMissing() const {
    return double(_properties.minSessionTimeSeconds) - _dependencies.state.GetSecondsPlayedInThisSession();
}

void BaseCitySituationEventManager::StartCooldown() {
    _cooldown.StartRoutine(true);
}

engine::Routine BaseCitySituationEventManager::WaitForTiming() {
    co_yield WaitForUnscaledTimeSeconds(GetWaitForTimingSeconds());
    CooldownEndedEvent.Raise();
}

void BaseCitySituationEventManager::StartEvent() {
    // A wait that ran on would ask for a new situation in the middle of this one.
    _cooldown.StopRoutine();
    _activeEvent = CreateEvent();
    _activeEvent->StateChangedEvent.Subscribe(this, &BaseCitySituationEventManager::OnStateChanged);
    _activeEvent->RewardEarnedEvent.Subscribe(this, &BaseCitySituationEventManager::OnRewardEarned);
    // The state it was created in was set before anyone could subscribe, so it is reported by
    // hand.
    OnStateChanged(_activeEvent->GetCurrentState());
}

void BaseCitySituationEventManager::StopEvent() {
    _activeEvent = nullptr;
    // The end is what gets recorded, so the cooldown and the timespan count from here and not from
    // the start.
    _played.AddOne();
}

void BaseCitySituationEventManager::OnStateChanged(CitySituationState state) {
    // Needs the active situation, so no state may be reported after StopEvent.
    StateChangedEvent.Raise(*_activeEvent, state);
}

void BaseCitySituationEventManager::OnRewardEarned(const Reward& reward) {
    if (!reward.IsEmpty()) { // no popup would ever take it
        const auto pending = std::make_shared<Reward>(reward);
        // Has to be in the list before it is offered: a callback that came at once would find
        // nothing to erase, and the reward would be offered again later.
        _pendingRewards.push_back(pending);
        Offer(pending);
    }
}

void BaseCitySituationEventManager::EarnPendingRewards() {
    // Goes over a copy, because a callback may erase from the list during the loop.
    for (const auto& reward : std::vector(_pendingRewards)) {
        Offer(reward);
    }
}

void BaseCitySituationEventManager::Offer(const std::shared_ptr<Reward>& reward) {
    EarnPendingReward(*reward, {this, [this, reward](const Reward&) { std::erase(_pendingRewards, reward); }});
}

std::vector<NotificationData> BaseCitySituationEventManager::GetNotifications() {
    const auto canStartThere = [this](const BaseIsland* island) { return CanStartOnIsland(island); };
    if (!IsEnabled() || !_properties.willSendNotification || !_properties.notificationText ||
        !_levelRequirement.IsUnlocked() ||
        std::ranges::none_of(_dependencies.islands.GetBaseIslands(), canStartThere)) {
        return {};
    }
    const bool isUsedUp = _played.GetCount() >= _properties.maxEventsPerTimespan;
    // If the maximum is 1 in 24 hours and the last one ended 20 hours ago, 4 hours are left, or
    // 14400 seconds; a notificationTimeSeconds of 3600 makes it 18000.
    const double secondsUntilPossible = isUsedUp ? _played.GetSecondsUntilOneLess() : 0;
    return {GetNotificationData(secondsUntilPossible + _properties.notificationTimeSeconds)};
}

} // namespace vtl
