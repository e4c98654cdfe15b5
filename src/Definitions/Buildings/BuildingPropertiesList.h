/*
 * Owns the tiles in one vector, while the other containers and pointers are indexes into it that
 * the constructor fills. All public methods are const, so nothing changes after construction, and
 * the pointers and references they hand out are good for as long as the list lives. The private
 * templates are defined in the source file and can be used only there.
 */
#pragma once

#include "Definitions/Buildings/BuildingKinds.h"
#include "Definitions/Buildings/IBuildingPropertiesList.h"

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace vtl {

// Everything that can stand on the player's own islands, in the order in which the balance has each kind.
class BuildingPropertiesList : public IBuildingPropertiesList {
public:
    // An error if two things have the same base key, or two buildings the same template.
    BuildingPropertiesList(const PropertyDictionary& root, const BuildingXpSourcesProperties& xpSources,
                           const MultiplierProperties& multipliers);
    ~BuildingPropertiesList() override;

    const BuildingProperties* GetBuildingProperties(std::string_view baseKey) const;
    const std::vector<const BuildingProperties*>& GetAllBuildingProperties() const { return _buildings; }
    // Buildings that can be obtained in all these ways and whose kind is among the types.
    std::vector<const BuildingProperties*>
    GetBuildings(BuildingAvailability availability, BuildingType types,
                 const std::function<bool(const BuildingProperties&)>& isWanted = {}) const;

    // These are in GetAllBuildingProperties as well; this list keeps their exact type.
    const std::vector<const RareDecorationBuildingProperties*>& GetRareDecorations() const { return _rareDecorations; }
    const std::vector<const SceneryProperties*>& GetSceneryProperties() const { return _scenery; }
    // Those that an island's setup places.
    const std::vector<const GridTileProperties*>& GetAllSpecialGridTileProperties() const { return _specialTiles; }

    const GridTileProperties* GetGridTileProperties(std::string_view baseKey) const override;
    const AnyBuildingProperties* GetIBuildingProperties(std::string_view baseKey) const override;
    // Declaring this override hides the base's overload that takes keys, which is why the using
    // declaration below brings it back.
    std::vector<const AnyBuildingProperties*> GetAllIBuildingProperties() const override;
    using IBuildingPropertiesList::GetAllIBuildingProperties;
    // Can be dereferenced without a check, since Add returns a tile or throws, and the constructor
    // sets this pointer and _road.
    const ExpansionSignProperties& GetExpansionSignProperties() const override { return *_expansionSign; }
    const RoadProperties& GetRoadProperties() const override { return *_road; }
    const ExpansionChestProperties* GetExpansionChestProperties(ExpansionChestType type) const override;
    const GridTileProperties* GetSpecialGridTileProperties(std::string_view baseKey) const override;
    // Points into _sceneryByContext. If it isn't null, the list has at least one entry.
    const std::vector<const SceneryProperties*>* TryGetSceneryProperties(SurfaceType surface,
                                                                         GameContext context) const override;
    LocalizedString GetLocalizationForTemplateName(std::string_view templateName) const override;

private:
    using SceneryBySurface = std::map<SurfaceType, std::vector<const SceneryProperties*>>;

    // The sources are handed on to T's constructor after the section, so each kind can ask for
    // what it needs.
    template <class T, class... Sources>
    const T* Add(const PropertyDictionary& section, const Sources&... sources);
    template <class T, class... Sources>
    std::vector<const T*> AddAll(const PropertyDictionary& root, const Sources&... sources);
    template <class T>
    std::vector<const T*> AddBuildings(const PropertyDictionary& root, const BuildingPropertiesSources& sources);

    // Each tile has its own allocation, so its address stays the same while the vector grows. All
    // the indexes below rely on that.
    std::vector<std::unique_ptr<const GridTileProperties>> _gridTiles;
    // The keys are views of the baseKey inside the tiles, which must therefore outlive the map.
    // Members are destroyed in reverse order, so the map goes before _gridTiles.
    std::unordered_map<std::string_view, const GridTileProperties*> _gridTilesByKey;
    std::vector<const BuildingProperties*> _buildings;
    // Its keys are views in the same way, of each building's templateName.
    std::unordered_map<std::string_view, const BuildingProperties*> _buildingsByTemplate;
    std::vector<const RareDecorationBuildingProperties*> _rareDecorations;
    std::vector<const SceneryProperties*> _scenery;
    std::map<GameContext, SceneryBySurface> _sceneryByContext;
    // A part of _gridTiles in the same order: those whose placer is IslandSetup.
    std::vector<const GridTileProperties*> _specialTiles;
    const ExpansionSignProperties* _expansionSign;
    const RoadProperties* _road;
    // Still null while the chest's own constructor looks up buildings through this list; set once
    // that constructor has returned.
    const ExpansionChestProperties* _expansionChest = nullptr;
};

} // namespace vtl
