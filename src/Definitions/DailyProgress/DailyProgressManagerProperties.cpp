/*
 * Reads the balance section of the daily rewards into plain fields, then gathers the rewards with
 * a fixed day and puts them in order.
 */
#include "Definitions/DailyProgress/DailyProgressManagerProperties.h"

#include "Foundation/Collections/InPlace.h"
#include "Storage/Properties/PropertyDictionary.h"

namespace vtl {

DailyProgressManagerProperties::DailyProgressManagerProperties(const PropertyDictionary& section)
    : unlockLevel(section.GetProperty<int>("minimumLevel")),
      notificationMode(section.GetProperty<DailyRewardsNotificationMode>("notificationMode")),
      notificationPreSeconds(section.GetProperty<int>("notificationPreSeconds")),
      randomStreakRewards(
          section.GetPropertyList<Currency>("randomStreakRewards", {BalanceValidation::DisallowEmptyList})),
      randomStreakTargetIncrement(
          section.GetProperty<int>("randomStreakTargetIncrement", {BalanceValidation::AboveZero})) {
    for (const PropertyDictionary* day : section.GetAllNestedWithType("dailyProgressReward")) {
        const DailyProgressRewardProperties reward{day->GetProperty<int>("target"),
                                                   day->GetProperty<Currency>("reward")};
        // A disabled entry, or one with a target of 0 or less, is left out without a complaint.
        if (day->GetProperty<bool>("enabled") && reward.target > 0) {
            determinedRewards.push_back(reward);
        }
    }
    // Entries may stand in any order in the balance: targets 7, 1 and 3 become 1, 3 and 7.
    QuorLinq::OrderByNonAlloc(determinedRewards, &DailyProgressRewardProperties::target);
    // Checked after the filter, so that a section whose entries are all disabled is refused too.
    if (determinedRewards.empty()) {
        section.Refuse("minimumLevel", "no daily reward is enabled");
    }
}

} // namespace vtl
