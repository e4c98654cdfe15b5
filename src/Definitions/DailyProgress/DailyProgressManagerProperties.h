#pragma once

#include "Engine/Base/Enum.h"
#include "Foundation/Currencies/Currency.h"

#include <vector>

namespace vtl {

class PropertyDictionary;

// When the player is reminded: at fixed hours, or also at the time at which he or she usually comes.
ENUM(DailyRewardsNotificationMode, Default, Mean, Median)

struct DailyProgressRewardProperties {
    int target = 0; // the day
    Currency reward;
};

// All rewards are named as they are with the video.
struct DailyProgressManagerProperties {
    explicit DailyProgressManagerProperties(const PropertyDictionary& section);

    int unlockLevel;
    DailyRewardsNotificationMode notificationMode;
    int notificationPreSeconds;                                   // is added to the usual time
    std::vector<Currency> randomStreakRewards;                    // when the determined ones are used up
    int randomStreakTargetIncrement;                              // days
    std::vector<DailyProgressRewardProperties> determinedRewards; // at least one, the earliest first
};

} // namespace vtl
