/*
 * A tile that passes a tap and the unlocking of its land on to the trader it refers to, and hands
 * him to whoever asks the building.
 */
#pragma once

#include "Model/World/Tiles/IslandSetupTile.h"

namespace vtl {

class CurrenciesTrader;
struct BuildingDependencies;

// Where the trader has his stall.
class CurrenciesTraderBuilding : public IslandSetupTile {
public:
    CurrenciesTraderBuilding(StorageDictionary storage, const GridTileProperties& properties, GridIndex index,
                             const BuildingDependencies& dependencies);

    CurrenciesTrader& GetCurrenciesTrader() const { return _trader; }
    BuildingViewFlags GetBuildingViewFlags() const override {
        return BuildingViewFlags::CanShowWarningIcons | BuildingViewFlags::CanHide;
    }

    void OnPressed() override;

protected:
    void OnIslandChanged(BaseIsland* previous, BaseIsland* next) override;
    void OnLandUnlocked() override;

private:
    // Not owned: the trader has to outlive the building.
    CurrenciesTrader& _trader;
};

} // namespace vtl
