/*
 * Translates between building types and shop tabs through a single table that is read in both
 * directions, and builds the shop request for a certain building from it.
 */
#include "Model/Core/Buildings/BuildingShopPopupRequest.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Engine/Base/Log.h"

#include <algorithm>

namespace vtl {
namespace {

struct ShopTab {
    BuildingShopTabs tab;
    BuildingType type;
};

// The first row is also the answer when nothing matches, so its place matters.
constexpr ShopTab ShopTabs[] = {
    {BuildingShopTabs::Residential, BuildingType::Residential},
    {BuildingShopTabs::Commercial, BuildingType::Commercial},
    {BuildingShopTabs::Community, BuildingType::Community},
    {BuildingShopTabs::Decorations, BuildingType::Decoration | BuildingType::Fence},
    {BuildingShopTabs::RareDecorations, BuildingType::RareDecoration},
    {BuildingShopTabs::Trains, BuildingType::TrainStation},
};

// A row fits if it contains every bit of the value: Fence alone finds the Decorations row, while
// Residential and Commercial together find none. None is ruled out first, since zero bits would
// fit the first row without an error being logged.
template <class T>
const ShopTab& FindShopTab(T value, T ShopTab::* member, std::string_view from, std::string_view to) {
    const auto* found = std::ranges::find_if(
        ShopTabs, [&](const ShopTab& row) { return value != T::None && (row.*member & value) == value; });
    if (found == std::end(ShopTabs)) {
        engine::Log::Error("Cannot convert {} to {}: {}", from, to, engine::ToText(value));
        return ShopTabs[0];
    }
    return *found;
}

} // namespace

BuildingShopTabs ToShopMenuTab(BuildingType type) {
    return FindShopTab(type, &ShopTab::type, "BuildingType", "BuildingShopTabs").tab;
}

BuildingType ToBuildingTypes(BuildingShopTabs tab) {
    return FindShopTab(tab, &ShopTab::tab, "BuildingShopTabs", "BuildingType").type;
}

BuildingShopPopupRequest::BuildingShopPopupRequest(const AnyBuildingProperties& building)
    : BuildingShopPopupRequest(building.buildingType) {
    // The tab comes from the building's type. Only the address is kept, so the properties must
    // outlive the request.
    _building = &building;
}

} // namespace vtl
