/*
 * Translates between shop tabs, currencies and building types. Both building conversions search
 * the same table from the top and take the first match, so the order of its rows matters.
 * TrainStation leads to the Commercial tab, for example, but that tab leads back to Commercial.
 */
#include "Definitions/EventIslands/EventIslandEnums.h"

#include "Engine/Base/Log.h"

#include <utility>

namespace vtl {
namespace {

// The first row of a tab tells all that it sells.
constexpr std::pair<EventIslandShopTabs, BuildingType> SoldOnTabs[] = {
    {EventIslandShopTabs::Residential, BuildingType::Residential},
    {EventIslandShopTabs::Commercial, BuildingType::Commercial},
    {EventIslandShopTabs::Commercial, BuildingType::TrainStation},
    {EventIslandShopTabs::Community, BuildingType::Community},
    {EventIslandShopTabs::Landmark, BuildingType::Landmark},
    {EventIslandShopTabs::Generator, BuildingType::AllEventIslandGeneratorBuildings},
    {EventIslandShopTabs::Generator, BuildingType::OxygenGenerator},
    {EventIslandShopTabs::Generator, BuildingType::PowerGenerator},
    {EventIslandShopTabs::Refinery, BuildingType::Refinery},
};

} // namespace

CurrencyType ToCurrencyType(EventIslandShopTabs tab) {
    if (tab == EventIslandShopTabs::Gold) {
        return CurrencyType::Gold;
    }
    engine::Log::Error("Cannot convert EventIslandShopTabs to CurrencyType: {}", engine::ToText(tab));
    return CurrencyType::Unknown;
}

// Compares for equality, not for flags, so a combination such as GPEI_Tabs matches no row and ends
// in the error branch.
BuildingType ToBuildingType(EventIslandShopTabs tab) {
    for (const auto& [seller, type] : SoldOnTabs) {
        if (seller == tab) {
            return type;
        }
    }
    engine::Log::Error("Cannot convert EventIslandShopTabs to BuildingType: {}", engine::ToText(tab));
    return BuildingType::Residential;
}

// Several types can share a tab: OxygenGenerator and PowerGenerator both give Generator.
EventIslandShopTabs ToEventIslandShopMenuTab(BuildingType type) {
    for (const auto& [tab, sold] : SoldOnTabs) {
        if (sold == type) {
            return tab;
        }
    }
    engine::Log::Error("Cannot convert BuildingType to BuildingShopTabs: {}", engine::ToText(type));
    return EventIslandShopTabs::Residential;
}

} // namespace vtl
