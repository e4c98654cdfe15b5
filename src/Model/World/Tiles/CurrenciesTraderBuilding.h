#pragma once

#include "Model/World/Tiles/IslandSetupTile.h"

namespace vtl {

// Where the trader has his stall.
class CurrenciesTraderBuilding : public IslandSetupTile {
public:
    using IslandSetupTile::IslandSetupTile;

    BuildingViewFlags GetBuildingViewFlags() const override {
        return BuildingViewFlags::CanShowWarningIcons | BuildingViewFlags::CanHide;
    }
};

} // namespace vtl
