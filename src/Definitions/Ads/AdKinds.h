#pragma once

#include "Engine/Base/Enum.h"

// The numbers stand in save files.
namespace vtl {

ENUM(AdType, Video, Interstitial, RewardedInterstitial, AppOpen)

// The feature that offers ads for a reward; each has its own limits.
ENUM(RewardedAdSource, Unknown, Interstitial, AppOpen, LevelUp, DailyProgress, HUDVideo, WheelOfFortuneVideo,
     WheelOfFortuneInterstitial, TreasureChest, Building, CurrencyConversion, Island, Quest, Citydex, OneTapCollect)

} // namespace vtl
