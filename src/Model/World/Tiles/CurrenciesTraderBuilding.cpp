/*
 * Ties the trader to the land below his stall: he learns that it is unlocked either at once, on
 * placing, or later through the wait that the base class starts, and a tap shows his offer.
 */
#include "Model/World/Tiles/CurrenciesTraderBuilding.h"

#include "Model/Economy/Trader/CurrenciesTrader.h"
#include "Model/World/Buildings/BuildingDependencies.h"

#include <utility>

namespace vtl {

CurrenciesTraderBuilding::CurrenciesTraderBuilding(StorageDictionary storage, const GridTileProperties& properties,
                                                   GridIndex index, const BuildingDependencies& dependencies)
    : IslandSetupTile(std::move(storage), properties, index),
      _trader(dependencies.trader) {}

void CurrenciesTraderBuilding::OnPressed() {
    _trader.ShowOffer();
}

void CurrenciesTraderBuilding::OnIslandChanged(BaseIsland* previous, BaseIsland* next) {
    IslandSetupTile::OnIslandChanged(previous, next);
    // The base waits just for locked land, so without this call a stall placed on unlocked land
    // would never tell the trader.
    if (IsOnUnlockedExpansion()) {
        OnLandUnlocked();
    }
}

void CurrenciesTraderBuilding::OnLandUnlocked() {
    _trader.SetExpansionUnlocked();
    IslandSetupTile::OnLandUnlocked();
}

} // namespace vtl
