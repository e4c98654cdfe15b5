#pragma once

#include "Definitions/Buildings/GridTileProperties.h"
#include "Definitions/Islands/IslandEnums.h"
#include "Foundation/Buildings/BuildingEnums.h"
#include "Foundation/Localizations/LocalizedString.h"
#include "Foundation/Utilities/GameContext.h"

// Things on tiles that are no buildings.
namespace vtl {

struct RoadProperties : GridTileProperties {
    static constexpr std::string_view PropertiesBaseKey = "road";
    using GridTileProperties::GridTileProperties;
};

// Stands on land that the player can buy.
struct ExpansionSignProperties : GridTileProperties {
    static constexpr std::string_view PropertiesBaseKey = "buySign";
    explicit ExpansionSignProperties(const PropertyDictionary& section);
};

struct CurrenciesTraderBuildingProperties : GridTileProperties {
    static constexpr std::string_view PropertiesBaseKey = "currenciesTraderBuilding";
    explicit CurrenciesTraderBuildingProperties(const PropertyDictionary& section);
};

// Trees, rocks and whatever else grows on land that nobody has bought yet.
struct SceneryProperties : GridTileProperties {
    static constexpr std::string_view PropertiesTypeKey = "scenery";
    explicit SceneryProperties(const PropertyDictionary& section);

    GameContext gameContext; // whose islands it grows on
};

// Ornaments that belong to the shape of an island.
struct DecorBuildingProperties : GridTileProperties {
    static constexpr std::string_view PropertiesTypeKey = "decor";
    explicit DecorBuildingProperties(const PropertyDictionary& section);
};

// Leads to another island.
struct PortalBuildingProperties : GridTileProperties {
    static constexpr std::string_view PropertiesTypeKey = "portalBuilding";
    explicit PortalBuildingProperties(const PropertyDictionary& section);

    IslandId fromIsland;
    IslandId toIsland;
    PortalBuildingType portalBuildingType;
    bool isMainBuilding; // the one that an island's icon shows
    LocalizedString localizedName;
};

} // namespace vtl
