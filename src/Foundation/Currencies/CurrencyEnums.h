#pragma once

#include "Engine/Base/Enum.h"

#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

// The kinds of currencies and what they are spent on and earned for. Names and numbers stand in save files, balance
// data, shop products and server replies.
namespace vtl {

ENUM(CurrencyType, Unknown = -1, Cash = 0, Gold, XP, SilverKey, GoldKey, Token, Crane, LeaderboardEventIsland_Crane,
     LeaderboardEventIsland_Cash, LeaderboardEventIsland_Points, LevelUp, Present, Ticket, WoodenTreasureChest,
     SilverTreasureChest, GoldTreasureChest, DiamondTreasureChest, DiamondKey, WeeklyChallengeEventScore,
     GoldPassEventIsland_Crane, GoldPassEventIsland_Cash, GoldPassEventIsland_Points, GoldPassEventIsland_GoldPass,
     BigVideoBenefits, M2M_Crane, M2M_Cash, M2M_Ore, LevelPercentage, Shovel, M2M_RocketParts, Crane12h = 32, Crane18h,
     Crane24h, Crane48h, Crane72h, Crane168h, EventIsland_Crane, EventIsland_Currency1)

ENUM(CurrencyCategoryType, Basic, Crane, LevelUp, TreasureChest, Event)

ENUM(CurrenciesSpentReason, Unknown = -1, CheatMenu = 0, Speedup_BuildingConstruction, Speedup_BuildingUpgrade,
     Speedup_BuildingDemolish, Speedup_CurrencyConversion, Speedup_IslandUnlock, GoldBuilding, GoldBuildingInstant,
     CashBuilding, CashBuildingInstant, LockedBuilding, Expansion, CashExchange, CraneHire, BuildingUpgrade,
     BuildingUpgradeInstant, CurrencyConversion, BuildingWarehouse, KeyDeals, OneTimeOffer, WheelOfFortune, CraneOffer,
     LastChance, CurrenciesTrader, CurrencyExchangeEvent, UnitTest, SpecialReward, SkipQuest, SilverTreasureChest,
     GoldTreasureChest, DiamondTreasureChest, UnlockBuilding, UnlockIsland, SpeedupUnlockIsland, OneTapCollect,
     GPEI_SkipMilestone, GPEI_GoldPass, M2M_SkipLaunch, XPValidation)

ENUM(CurrenciesEarnedReason, Unknown, CurrencyConversion, LevelUp, WalkerBalloon, BuildingConstruction, BuildingUpgrade,
     BuildingCollect, ExpansionChest, DailyReward, CheatMenu, Quest, CashExchange, WheelOfFortune, PreOrder, IAP,
     Citydex, TutorialGift, OneTapCollect, StartingCurrencies, PresentsEvent_Milestone, CurrenciesTrader, XPValidation,
     CurrencyExchangeEvent, UnitTest, M2M_SkipLaunch, M2M_Milestone, LevelUpCurrency, ServerGift, M2M_LastChance,
     WeeklyChallengesEventWeek = 30, WeeklyChallengesEventChallenge, WoodenTreasureChest, SilverTreasureChest,
     GoldTreasureChest, DiamondTreasureChest, DeepLink, HUDVideoButton, ComeBackNotification, AdventCalendarEvent = 41,
     CatchingCrooks = 48, LEI_LeagueReward = 55, GPEI_SkipMilestone = 57, GPEI_Milestone = 58)

ENUM(SaleSource, None, OstrinServer, LiveOps, Any)
ENUM(CurrencyAnimPositionType, RawPosition, ScreenPosition, WorldPosition)
ENUM(CurrencySpriteType, Default, Special)

// A type's name, under which amounts are kept. The number of a type without one.
inline std::string ToCurrencyString(CurrencyType type) {
    return engine::ToText(type);
}

// An exact name or a number; "Invalid" reads as Unknown.
std::optional<CurrencyType> TryParseCurrencyType(std::string_view text);
// Unknown, with a warning, for other texts.
CurrencyType ToCurrencyType(std::string_view text);

// By number, Unknown last.
std::vector<CurrencyType> GetCurrencyTypes();

// The order in which currencies are shown, and a type's place in it: -1 for those that are not listed.
std::span<const CurrencyType> GetCurrencySortingOrder();
int ToSortingIndex(CurrencyType type);

// Whether it is a crane that is only hired for some hours.
bool IsTemporaryCrane(CurrencyType type);

} // namespace vtl
