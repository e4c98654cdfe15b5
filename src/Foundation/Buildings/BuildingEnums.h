/*
 * Gives the vocabulary for buildings: their state, kind, rarity, origin and displayed properties,
 * plus two functions that classify a kind. The enums passed to ENUM_FLAGS use one bit per name, so
 * values can be combined and a set is the sum of its members. In BuildingType, AllDecorations is 8
 * + 32 + 512 = 552, and AllRegularBuildings adds 1 + 2 + 4 to make 559, which leaves out Landmark
 * and TrainStation. AllEventIslandBuildings is 128 + 256 + 1024 = 1408, and AllBuildings is the
 * sum of all eleven bits, 2047. A new kind needs the next free bit, and the sums it belongs to
 * must grow with it.
 */
#pragma once

#include "Engine/Base/Enum.h"

// What buildings, the shop, rewards and event islands have in common. The numbers stand in save files.
namespace vtl {

// Names without a number get their value from their position, so a name inserted or removed in the
// middle shifts those behind it, and existing saves would then mean something else. New names
// belong at the end.
ENUM(BuildingState, Preview, Constructing, WaitingForConstructionFinish, Normal, Demolishing, Destroyed, Locked,
     ExpansionLocked)

ENUM(BuildingType, All = -1, None = 0, Residential = 1, Commercial = 2, Community = 4, Decoration = 8, Landmark = 16,
     RareDecoration = 32, TrainStation = 64, OxygenGenerator = 128, PowerGenerator = 256, Fence = 512, Refinery = 1024,
     AllDecorations = 552, AllRegularBuildings = 559, AllEventIslandGeneratorBuildings = 384,
     AllEventIslandBuildings = 1408, AllBuildings = 2047)
ENUM_FLAGS(BuildingType)

ENUM(BuildingRarity, Common = 1, Rare = 2, Legendary = 4)

ENUM(BuildingSource, Shop, Warehouse, Moving, Road, EventIslandWarehouse, EventIslandShop)

ENUM(BuildingObtainSource, Unknown, ShopCash, ShopGold, Road, SpecialBuilding, CheatMenu, Chest, Keydeal, OneTimeOffer,
     Gift, CatchingCrooks, Tutorial, WeeklyChallengesEvent, BuildingPack, DeepLink, HUDVideoButton,
     ComeBackNotification, PreOrder, AdventCalendarEvent, ExpansionChest, EventIslandEvent, CityAdvisor,
     StartingCurrencies, LeaderboardEventIslandEvent, PreBuilt, GoldPassEventIslandEvent, EventIslandStartingCurrencies,
     Citydex, BundleOffer, URBOffer, BuildingOffer, MissionToMarsEvent)

ENUM(BuildingAvailability, All = -1, Nowhere = 0, Shop = 1, Chest = 2, OneTimeOffer = 4, KeyDeal = 8, BuildingPack = 16,
     PreOrder = 32, BuildingOffer = 64, MissionToMarsEvent = 128)
ENUM_FLAGS(BuildingAvailability)

ENUM(BuildingUnlockStatusType, Unlocked, CurrencyLocked, PreviousLocked, LevelLocked, StoreLocked)

ENUM(BuildingProperty, People, Employees, Profit, ProfitXp, TimeUntilProfit, Happiness, ConstructionReward,
     BoostPercentage, BoostReach, BoostedPercentage, ProfitPerTile, TrainLength, RequiredOxygen, GeneratedOxygen,
     RequiredPower, PowerRange)

ENUM(BuildingVisibilityFlags, All = -1, None = 0, Island = 1, Preview = 2, UI = 4)
ENUM_FLAGS(BuildingVisibilityFlags)

ENUM(ExpansionChestType, None, Type1, Type2, Type3, Type4, EarlyReward, MidReward, EndReward, Type8, Type9, Type10,
     Type11, Type12, Type13, Type14, Type15, Type16, Type17, Type18, Type19, Type20, Type21, Type22, Type23, Type24,
     Type25, Type26, Type27, Type28, Type29, Type30, Type31, Type32, Type33, Type34, Type35, Type36, Type37, Type38,
     Type39, Type40)

ENUM(ExpansionChestPositionType, Random, Center, Hint)
ENUM(PortalBuildingType, Airport, HelicopterPlatform, Port, ZeppelinPlatform)
ENUM(BuildingGroupingType, BaseKey, BaseKeyAndAccessory)

ENUM(BuildingViewFlags, None = 0, CanShowWarningIcons = 1, CanHide = 2, CanShowLevelIcon = 4)
ENUM_FLAGS(BuildingViewFlags)

ENUM(BuildingProcessType, Construction, Upgrade, Demolish)

// Where a kind of building stands in lists. Decorations and sets of kinds come first, with 0.
int ToSortingIndex(BuildingType type);

// Whether it is a decoration, a rare one or a fence, or a set of only those.
bool IsDecoration(BuildingType type);

} // namespace vtl
