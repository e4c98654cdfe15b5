#pragma once

#include "Engine/Base/Enum.h"

namespace vtl {

ENUM(FPSLimitRequestSource, BuildingBuilder, CameraOperator, BasePopup, BuildingPackPopup, BuildingWarehousePopup,
     LanguageSelectPopup, LevelUpPopup, QuestPopup, ReceiveRewardPopup, ExpansionChestPreviewPopup, OtherGamesPopup,
     BuildingShopPopup, IAPShopPopup, LeaderboardPopup, LEI_LeaderboardPopup, TreasureChestPopup,
     AdventCalendarClaimRewardPopup, GPEI_RewardTrackPopup, EventIslandShopPopup, Citydex, GiftBoxRewardPopup,
     M2M_RewardTrackPopup)

// Keeps the frame rate low to save the battery, as long as nobody asks for smooth motion. A source that asks twice
// has to take it back once.
namespace FPSLimiter {

inline constexpr int LimitedFPSDefault = 30;
inline constexpr int UnlimitedFPSDefault = 60;

void Initialize();
void PushUnlimitedFPSRequest(FPSLimitRequestSource requester);
void PopUnlimitedFPSRequest(FPSLimitRequestSource requester);

int GetLimitedFPS();
int GetUnlimitedFPS();
// Both count from the next request on.
void SetLimitedFPS(int rate);
void SetUnlimitedFPS(int rate);

} // namespace FPSLimiter

} // namespace vtl
