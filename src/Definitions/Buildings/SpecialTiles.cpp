/*
 * Builds the properties of tiles that are no buildings from their sections of the balance.
 * GridTileProperties reads its share of the section first; the constructor bodies then set the
 * placer, and mostly ignoreBuildableArea too, so these values come from the code and not from the
 * balance.
 */
#include "Definitions/Buildings/SpecialTiles.h"

#include "Storage/Properties/PropertyDictionary.h"

namespace vtl {

ExpansionSignProperties::ExpansionSignProperties(const PropertyDictionary& section) : GridTileProperties(section) {
    placer = GridTilePlacer::Game;
}

CurrenciesTraderBuildingProperties::CurrenciesTraderBuildingProperties(const PropertyDictionary& section)
    : GridTileProperties(section) {
    placer = GridTilePlacer::IslandSetup;
    ignoreBuildableArea = true;
}

// A section without "context" gets GameContext::Default.
SceneryProperties::SceneryProperties(const PropertyDictionary& section)
    : GridTileProperties(section),
      gameContext(section.GetOptionalProperty("context", GameContext::Default)) {
    placer = GridTilePlacer::Game;
    ignoreBuildableArea = true;
}

DecorBuildingProperties::DecorBuildingProperties(const PropertyDictionary& section) : GridTileProperties(section) {
    placer = GridTilePlacer::IslandSetup;
    ignoreBuildableArea = true;
}

// None of these five keys has a default here, so a portal's section has to give both islands, even
// though the portal stands on one.
PortalBuildingProperties::PortalBuildingProperties(const PropertyDictionary& section)
    : GridTileProperties(section),
      fromIsland(section.GetProperty<IslandId>("fromIsland")),
      toIsland(section.GetProperty<IslandId>("toIsland")),
      portalBuildingType(section.GetProperty<PortalBuildingType>("portalType")),
      isMainBuilding(section.GetProperty<bool>("isMainBuilding")),
      localizedName(section.GetProperty<LocalizedString>("stringReference")) {
    placer = GridTilePlacer::IslandSetup;
    ignoreBuildableArea = true;
}

} // namespace vtl
