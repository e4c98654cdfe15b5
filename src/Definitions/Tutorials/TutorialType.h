#pragma once

#include "Engine/Base/Enum.h"

namespace vtl {

// The numbers are keys in save files.
ENUM(TutorialType, None, Start, BuildResidential, BuildRoad, BuildCommercial, FinishConstruction, UpgradeBuilding,
     BuildCommunity, OneWayRoads, PortalBuilding, Warehouse, BigWarehouse, CurrencyConversion, FreeTreasureChest,
     PaidTreasureChest, Expansion, FortuneSpinner, UncollectedQuests, PresentsEventConversion, PresentsEventPopup,
     WeeklyChallengesPopup, EventIslandClassicProfit, BuildingVariations, CityStatsBars, DragRoads, Cranes, CraneGift,
     LEI_Intro, LEI_CurrencyConversion, GPEI_Intro, TrainStation, M2M_BuildARocket, M2M_Intro)

} // namespace vtl
