#pragma once

#include "Definitions/Ads/AdKinds.h"
#include "Engine/Base/Enum.h"

namespace vtl {

// The very action for which an ad is shown.
ENUM(VideoSource, Unknown = -1, Speedup_BuildingConstruction = 0, Speedup_BuildingUpgrade, Speedup_BuildingDemolish,
     Speedup_CurrencyConversion, Speedup_IslandUnlock, HalfTime_BuildingConstruction, HalfTime_BuildingUpgrade,
     HalfTime_BuildingDemolish, HalfTime_CurrencyConversion, HalfTime_IslandUnlock, CheatMenu, Interstitial,
     OpenWoodenChest, DoubleWoodenChestReward, DoubleDailyReward, DoubleOngoingQuestReward, DoubleDailyQuestReward,
     DoubleWeeklyChallengeReward, WeeklyChallengeSpeedupCooldown, HUDVideoButton, DoubleWheelOfFortuneReward,
     WheelOfFortuneExtraSpin, AppOpen, LevelUp, WheelOfFortuneFreeSpin, DoubleAdventCalendarReward, DoubleCitydexReward,
     OneTapCollect)

} // namespace vtl
