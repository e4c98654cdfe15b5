/*
 * Pays one reward of the ladder, once. Progress isn't stored but read from the ticket balance, so
 * spending tickets can put a milestone out of reach again, while the collected flag stays.
 * TryCollect asks whether the tickets suffice; ForceCollect skips that question, for a milestone
 * that was bought.
 */
#include "Model/Economy/Presents/PresentsEventMilestone.h"

#include "Definitions/Presents/PresentsEventProperties.h"
#include "Model/Core/Balance/Balance.h"
#include "Storage/StorageDictionaryExtensions.h"

#include <utility>

namespace vtl {

PresentsEventMilestone::PresentsEventMilestone(const PresentsEventMilestoneProperties& properties, Balance& balance)
    : _balance(balance),
      _milestone(properties.milestone),
      _reward(properties.reward) {}

PresentsEventMilestone::PresentsEventMilestone(StorageDictionary storage, Balance& balance)
    : _balance(balance),
      _milestone(storage.Get("Milestone", std::int64_t(0))),
      _reward(GetPrize(storage, "Reward")),
      _isCollected(storage.Get("IsCollected", false)) {}

StorageDictionary PresentsEventMilestone::Serialize() {
    StorageDictionary storage;
    storage.Set("Milestone", _milestone);
    storage.Set("Reward", _reward);
    storage.Set("IsCollected", _isCollected);
    return storage;
}

std::int64_t PresentsEventMilestone::GetProgress() const {
    return _balance.GetValue(CurrencyType::Ticket);
}

bool PresentsEventMilestone::TryCollect(const engine::Ref<engine::Subscriber>& earnSource) {
    const bool canCollect = CanCollect();
    if (canCollect) {
        ForceCollect(earnSource);
    }
    return canCollect;
}

void PresentsEventMilestone::ForceCollect(const engine::Ref<engine::Subscriber>& earnSource) {
    // The flag is set before the payment, so a handler that runs during it already sees the
    // milestone as collected and can't pay it again. The event comes last, when the reward has
    // been handed to the balance.
    if (!std::exchange(_isCollected, true)) {
        _balance.EarnCurrencies(_reward, CurrenciesEarnedReason::PresentsEvent_Milestone, GameContext::PresentsEvent,
                                {.earnSource = earnSource});
        CollectedEvent.Raise(*this);
    }
}

} // namespace vtl
