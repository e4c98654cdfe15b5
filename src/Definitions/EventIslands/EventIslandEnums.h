#pragma once

#include "Foundation/Buildings/BuildingEnums.h"
#include "Foundation/Currencies/CurrencyEnums.h"

namespace vtl {

ENUM(EventIslandShopTabs, All = -1, None = 0, Gold = 1, Residential = 2, Commercial = 4, Community = 8, Landmark = 16,
     Generator = 32, Refinery = 64, GPEI_Tabs = 31, M2M_Tabs = 111)
ENUM_FLAGS(EventIslandShopTabs)

// Where the buildings wait that the player earns in an event.
ENUM(EventIslandBuildType, Shop, Warehouse)

// For what has no counterpart these log an error, and answer with homes or with an unknown currency.
CurrencyType ToCurrencyType(EventIslandShopTabs tab);
BuildingType ToBuildingType(EventIslandShopTabs tab);
EventIslandShopTabs ToEventIslandShopMenuTab(BuildingType type);

constexpr EventIslandShopTabs ToEventIslandShopMenuTab(CurrencyType) {
    return EventIslandShopTabs::Gold;
}

constexpr BuildingSource ToBuildingSource(EventIslandBuildType type) {
    return type == EventIslandBuildType::Shop ? BuildingSource::EventIslandShop : BuildingSource::EventIslandWarehouse;
}

} // namespace vtl
