#pragma once

#include "Definitions/Buildings/BuildingProperties.h"
#include "Definitions/Buildings/SpecialTiles.h"

#include <string_view>
#include <vector>

namespace vtl {

struct ExpansionChestProperties;

// The kinds of things that can stand on an island: those of the player's islands, or of an event island. Looking up a
// key that no kind has gives null.
class IBuildingPropertiesList {
public:
    virtual ~IBuildingPropertiesList() = default;

    virtual const GridTileProperties* GetGridTileProperties(std::string_view baseKey) const = 0;
    virtual const AnyBuildingProperties* GetIBuildingProperties(std::string_view baseKey) const = 0;
    virtual std::vector<const AnyBuildingProperties*> GetAllIBuildingProperties() const = 0;
    // In the order of the keys. One without a building is logged and left out.
    std::vector<const AnyBuildingProperties*> GetAllIBuildingProperties(const std::vector<std::string>& baseKeys) const;

    virtual const ExpansionSignProperties& GetExpansionSignProperties() const = 0;
    virtual const RoadProperties& GetRoadProperties() const = 0;
    virtual const ExpansionChestProperties* GetExpansionChestProperties(ExpansionChestType type) const = 0;
    // Of those that an island's setup places.
    virtual const GridTileProperties* GetSpecialGridTileProperties(std::string_view baseKey) const = 0;
    // Null if nothing grows there.
    virtual const std::vector<const SceneryProperties*>* TryGetSceneryProperties(SurfaceType surface,
                                                                                 GameContext context) const = 0;

    virtual LocalizedString GetLocalizationForTemplateName(std::string_view templateName) const = 0;
};

// The currencies that buildings pay, each once, in the order of the buildings.
namespace BuildingPropertiesListExtensions {

std::vector<CurrencyType> GetBuildingConstructionRewardCurrencyTypes(const IBuildingPropertiesList& list);
std::vector<CurrencyType> GetBuildingUpgradeRewardCurrencyTypes(const IBuildingPropertiesList& list);
std::vector<CurrencyType> GetBuildingProfitCurrencyTypes(const IBuildingPropertiesList& list);

} // namespace BuildingPropertiesListExtensions
} // namespace vtl
