#pragma once

#include "Engine/Base/Enum.h"

namespace vtl {

// What a quest counts.
ENUM(QuestType, Unknown = -1, BuildGrassBuildings = 0, BuildBeachBuildings, BuildWaterBuildings, BuildSandBuildings,
     BuildRockBuildings, BuildMudBuildings, BuildSnowBuildings, BuildCommercialBuildings, BuildResidentialBuildings,
     BuildCommunityBuildings, BuildDecorationBuildings, BuildRoads, BuildingConstruct, GoldBuildingsBuild,
     BuildingUpgrade, BuyExpansions, Collect, LevelTenUpgrades, PlayDaysStreak, PlaySessions, PlayFiveMinuteSessions,
     PlayMinutes, Speedup, SpendGold, SpendSilverKeys, SpendGoldKeys, SpendDiamondKeys, AllDailyQuests, Employees,
     Population, BuildTrainStationBuildings, LevelUp, CollectTrainStationProfit, UnlockIsland, OpenWoodenChest,
     OpenSilverChest, OpenGoldChest, OpenDiamondChest, TrainStationUpgrade, CollectTrainStationTrackLength, OpenX,
     OpenFacebookFanGroup, PurchaseKeyDeal, TapPedestrianBalloons, TapCarBalloons, TapBoatBalloons, TapCitizenBalloons,
     OpenYouTube, OpenInstagram, BuildUniqueURBs)

} // namespace vtl
