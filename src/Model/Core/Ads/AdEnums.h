#pragma once

#include "Engine/Base/Enum.h"

// The numbers stand in save files.
namespace vtl {

ENUM(AdType, Video, Interstitial, RewardedInterstitial, AppOpen)

// The feature that offers ads for a reward; each has its own limits.
ENUM(RewardedAdSource, Unknown, Interstitial, AppOpen, LevelUp, DailyProgress, HUDVideo, WheelOfFortuneVideo,
     WheelOfFortuneInterstitial, TreasureChest, Building, CurrencyConversion, Island, Quest, Citydex, OneTapCollect)

// The very action for which an ad is shown.
ENUM(VideoSource, Unknown = -1, Speedup_BuildingConstruction = 0, Speedup_BuildingUpgrade, Speedup_BuildingDemolish,
     Speedup_CurrencyConversion, Speedup_IslandUnlock, HalfTime_BuildingConstruction, HalfTime_BuildingUpgrade,
     HalfTime_BuildingDemolish, HalfTime_CurrencyConversion, HalfTime_IslandUnlock, CheatMenu, Interstitial,
     OpenWoodenChest, DoubleWoodenChestReward, DoubleDailyReward, DoubleOngoingQuestReward, DoubleDailyQuestReward,
     DoubleWeeklyChallengeReward, WeeklyChallengeSpeedupCooldown, HUDVideoButton, DoubleWheelOfFortuneReward,
     WheelOfFortuneExtraSpin, AppOpen, LevelUp, WheelOfFortuneFreeSpin, DoubleAdventCalendarReward, DoubleCitydexReward,
     OneTapCollect)

} // namespace vtl
