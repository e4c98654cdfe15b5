/*
 * Builds every kind of grid tile once, in the constructor, and answers later lookups from indexes
 * that are filled on the way. Add creates a tile, takes ownership and enters it by base key;
 * AddAll does so for all sections of one type; AddBuildings also enters the results by template
 * and in the list of buildings. The order of these calls sets the order of the results. It also
 * matters for the expansion chest, which looks up its buildings through this list while the list
 * is still being built.
 */
#include "Definitions/Buildings/BuildingPropertiesList.h"

#include "Definitions/Buildings/ExpansionChestProperties.h"
#include "Engine/Base/Log.h"
#include "Foundation/Localizations/LocalizationUtils.h"
#include "Foundation/Utilities/EnumExtensions.h"
#include "Storage/Properties/PropertyDictionary.h"

namespace vtl {

using EnumExtensions::Contains;

BuildingPropertiesList::~BuildingPropertiesList() = default;

BuildingPropertiesList::BuildingPropertiesList(const PropertyDictionary& root,
                                               const BuildingXpSourcesProperties& xpSources,
                                               const MultiplierProperties& multipliers) {
    Add<CurrenciesTraderBuildingProperties>(root.GetNested(CurrenciesTraderBuildingProperties::PropertiesBaseKey));
    _expansionSign = Add<ExpansionSignProperties>(root.GetNested(ExpansionSignProperties::PropertiesBaseKey));
    _scenery = AddAll<SceneryProperties>(root);
    // The whole surfaceType is the key, so a lookup has to pass the same value. Lists are created
    // only when something is put in, so none of them is ever empty.
    for (const auto* scenery : _scenery) {
        _sceneryByContext[scenery->gameContext][scenery->surfaceType].push_back(scenery);
    }
    _road = Add<RoadProperties>(root.GetNested(RoadProperties::PropertiesBaseKey));

    const BuildingPropertiesSources sources{xpSources, multipliers};
    // The order of these calls is the order of _buildings: commercial buildings come first, rare
    // decorations last.
    AddBuildings<CommercialBuildingProperties>(root, sources);
    AddBuildings<CommunityBuildingProperties>(root, sources);
    AddBuildings<DecorationBuildingProperties>(root, sources);
    AddBuildings<FenceBuildingProperties>(root, sources);
    AddBuildings<LandmarkBuildingProperties>(root, sources);
    AddBuildings<ResidentialBuildingProperties>(root, sources);
    AddBuildings<TrainStationBuildingProperties>(root, sources);
    _rareDecorations = AddBuildings<RareDecorationBuildingProperties>(root, sources);

    // These go through AddAll and not AddBuildings, so they are found by base key but are absent
    // from _buildings and from the index by template.
    AddAll<PortalBuildingProperties>(root);
    AddAll<DecorBuildingProperties>(root);
    // Its content names buildings, which are all known by now.
    _expansionChest = Add<ExpansionChestProperties>(root.GetNested(ExpansionChestProperties::PropertiesBaseKey),
                                                    static_cast<const IBuildingPropertiesList&>(*this));
    // Has to come after the last Add: a tile that is added later would be missing from
    // _specialTiles.
    for (const auto& tile : _gridTiles) {
        if (tile->placer == GridTilePlacer::IslandSetup) {
            _specialTiles.push_back(tile.get());
        }
    }
}

template <class T, class... Sources>
const T* BuildingPropertiesList::Add(const PropertyDictionary& section, const Sources&... sources) {
    auto tile = std::make_unique<const T>(section, sources...);
    const T* added = tile.get();
    // The key is a view of the tile's own baseKey. Moving the unique_ptr below leaves the tile
    // where it is, so the view stays valid. With a duplicate key nothing is entered, and the new
    // tile is destroyed as the error leaves.
    if (!_gridTilesByKey.emplace(added->baseKey, added).second) {
        throw engine::Error("There are two kinds of grid tiles named '" + added->baseKey + "'.");
    }
    _gridTiles.push_back(std::move(tile));
    return added;
}

template <class T, class... Sources>
std::vector<const T*> BuildingPropertiesList::AddAll(const PropertyDictionary& root, const Sources&... sources) {
    std::vector<const T*> added;
    for (const auto* section : root.GetAllNestedWithType(T::PropertiesTypeKey)) {
        added.push_back(Add<T>(*section, sources...));
    }
    return added;
}

template <class T>
std::vector<const T*> BuildingPropertiesList::AddBuildings(const PropertyDictionary& root,
                                                           const BuildingPropertiesSources& sources) {
    const auto added = AddAll<T>(root, sources);
    for (const T* building : added) {
        // Only what comes through here needs a template of its own; other grid tiles aren't
        // checked against it.
        if (!_buildingsByTemplate.emplace(building->templateName, building).second) {
            throw engine::Error("Two kinds of buildings have the template '" + building->templateName + "'.");
        }
        _buildings.push_back(building);
    }
    return added;
}

// Null for an unknown key, and also for a tile that exists but isn't a BuildingProperties, such as
// a scenery.
const BuildingProperties* BuildingPropertiesList::GetBuildingProperties(std::string_view baseKey) const {
    return dynamic_cast<const BuildingProperties*>(GetGridTileProperties(baseKey));
}

std::vector<const BuildingProperties*>
BuildingPropertiesList::GetBuildings(BuildingAvailability availability, BuildingType types,
                                     const std::function<bool(const BuildingProperties&)>& isWanted) const {
    std::vector<const BuildingProperties*> buildings;
    for (const auto* building : _buildings) {
        // All means no filter here; passed to Contains, it would demand buildings that can be
        // obtained in every way at once. The arguments of the two Contains calls are the other way
        // round: the building's ways must include the wanted ones, while the wanted types must
        // include the building's kind. An empty isWanted is skipped, because calling it would
        // throw.
        if ((availability == BuildingAvailability::All || Contains(building->availability, availability)) &&
            Contains(types, building->buildingType) && (!isWanted || isWanted(*building))) {
            buildings.push_back(building);
        }
    }
    return buildings;
}

const GridTileProperties* BuildingPropertiesList::GetGridTileProperties(std::string_view baseKey) const {
    const auto found = _gridTilesByKey.find(baseKey);
    return found == _gridTilesByKey.end() ? nullptr : found->second;
}

const AnyBuildingProperties* BuildingPropertiesList::GetIBuildingProperties(std::string_view baseKey) const {
    return GetBuildingProperties(baseKey);
}

// Builds a new vector on each call, as every pointer is converted to the base type. The order is
// that of _buildings.
std::vector<const AnyBuildingProperties*> BuildingPropertiesList::GetAllIBuildingProperties() const {
    return {_buildings.begin(), _buildings.end()};
}

// There is one chest for all types, so the argument makes no difference.
const ExpansionChestProperties* BuildingPropertiesList::GetExpansionChestProperties(ExpansionChestType) const {
    return _expansionChest;
}

const GridTileProperties* BuildingPropertiesList::GetSpecialGridTileProperties(std::string_view baseKey) const {
    const auto* tile = GetGridTileProperties(baseKey);
    return tile && tile->placer == GridTilePlacer::IslandSetup ? tile : nullptr;
}

const std::vector<const SceneryProperties*>*
BuildingPropertiesList::TryGetSceneryProperties(SurfaceType surface, GameContext context) const {
    auto found = _sceneryByContext.find(context);
    // The default context steps in only if the wanted one has no scenery at all. If it has scenery
    // for one surface and another surface is asked for, the result is null, even if the default
    // context has something for that surface.
    if (found == _sceneryByContext.end()) {
        found = _sceneryByContext.find(GameContext::Default);
    }
    if (found == _sceneryByContext.end()) {
        return nullptr;
    }
    const auto scenery = found->second.find(surface);
    return scenery == found->second.end() ? nullptr : &scenery->second;
}

LocalizedString BuildingPropertiesList::GetLocalizationForTemplateName(std::string_view templateName) const {
    const auto found = _buildingsByTemplate.find(templateName);
    // Only templates of buildings are in this index, so one that just a scenery or a road uses is
    // logged as unknown too.
    if (found == _buildingsByTemplate.end()) {
        engine::Log::Error("There is no building with the template '{}'.", templateName);
        return LocalizationCache::Unknown();
    }
    return found->second->localizedName;
}

} // namespace vtl
