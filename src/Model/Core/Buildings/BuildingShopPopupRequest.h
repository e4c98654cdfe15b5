#pragma once

#include "Foundation/Buildings/BuildingEnums.h"
#include "Model/Core/Popups/PopupRequest.h"

#include <optional>

namespace vtl {

struct AnyBuildingProperties;

ENUM(BuildingShopTabs, All = -1, None = 0, BuildingPacks = 1, KeyDeals = 2, Residential = 4, Commercial = 8,
     Community = 16, Decorations = 32, RareDecorations = 64, Trains = 128)
ENUM_FLAGS(BuildingShopTabs)

// Landmarks are sold with the community buildings, fences with the decorations. For what has no counterpart both log an
// error and answer with homes.
BuildingShopTabs ToShopMenuTab(BuildingType type);
BuildingType ToBuildingTypes(BuildingShopTabs tab);

// The shop that sells buildings; perhaps on a certain tab, or at a certain building.
class BuildingShopPopupRequest : public PopupRequest {
public:
    explicit BuildingShopPopupRequest(std::optional<BuildingShopTabs> tab = {})
        : PopupRequest({.hiddenHudRegions = HUDRegionFlags::All}),
          _tab(tab) {}
    explicit BuildingShopPopupRequest(BuildingType type) : BuildingShopPopupRequest(ToShopMenuTab(type)) {}
    explicit BuildingShopPopupRequest(const AnyBuildingProperties& building);

    std::optional<BuildingShopTabs> GetTab() const { return _tab; }
    const AnyBuildingProperties* GetBuildingProperties() const { return _building; } // may be null

private:
    std::optional<BuildingShopTabs> _tab;
    const AnyBuildingProperties* _building = nullptr;
};

} // namespace vtl
