/*
 * Enters the trader's hut, icons and world map view into the registry, each under a string that
 * equals its class name.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/World/Trader/CurrenciesTraderViews.h"

namespace vtl {

void AddTraderTileComponents(engine::ComponentRegistry& registry) {
    registry.Add<CurrenciesTraderBuildingView>("CurrenciesTraderBuildingView");
    registry.Add<CurrenciesTraderIconManager>("CurrenciesTraderIconManager");
    registry.Add<CurrenciesTraderWorldMapView>("CurrenciesTraderWorldMapView");
}

} // namespace vtl
