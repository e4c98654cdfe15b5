/*
 * Answers questions about what can stand on an event's island by combining the event's own
 * definitions with those of the city. Buildings and chests are created in the constructor and
 * owned here; signs, roads, special tiles, scenery by surface and template names are passed on to
 * the city's list. After construction there is no method that changes the list, so the pointers it
 * hands out last as long as it and the city's list do.
 */
#pragma once

#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/EventIslands/EventIslandBuildingProperties.h"

#include <map>
#include <memory>
#include <unordered_map>

namespace vtl {

// Everything that can stand on the island of one event: its own buildings and chests, and the roads, signs and scenery
// of the city.
class EventIslandBuildingPropertiesList : public IBuildingPropertiesList {
public:
    // An error if a building has the base key of something else.
    EventIslandBuildingPropertiesList(const PropertyDictionary& root, const BuildingPropertiesList& city,
                                      const EventIslandEventProps& props);

    // Null for a key that belongs to the city, even to one of its buildings.
    const EventIslandBuildingProperties* GetBuildingProperties(std::string_view baseKey) const;
    // A reference to the stored list, in the order of creation: type by type, with refineries
    // last. It costs no copy, unlike GetAllIBuildingProperties.
    const std::vector<const EventIslandBuildingProperties*>& GetAllBuildingProperties() const { return _buildings; }

    const GridTileProperties* GetGridTileProperties(std::string_view baseKey) const override;
    // Also finds the buildings of the city, which events give as rewards.
    const AnyBuildingProperties* GetIBuildingProperties(std::string_view baseKey) const override;
    std::vector<const AnyBuildingProperties*> GetAllIBuildingProperties() const override;
    using IBuildingPropertiesList::GetAllIBuildingProperties;
    const ExpansionChestProperties* GetExpansionChestProperties(ExpansionChestType type) const override;

    const ExpansionSignProperties& GetExpansionSignProperties() const override {
        return _city.GetExpansionSignProperties();
    }
    const RoadProperties& GetRoadProperties() const override { return _city.GetRoadProperties(); }
    const GridTileProperties* GetSpecialGridTileProperties(std::string_view baseKey) const override {
        return _city.GetSpecialGridTileProperties(baseKey);
    }
    const std::vector<const SceneryProperties*>* TryGetSceneryProperties(SurfaceType surface,
                                                                         GameContext context) const override {
        return _city.TryGetSceneryProperties(surface, context);
    }
    LocalizedString GetLocalizationForTemplateName(std::string_view templateName) const override {
        return _city.GetLocalizationForTemplateName(templateName);
    }

private:
    template <class T>
    void AddBuildings(const PropertyDictionary& root, const EventIslandBuildingSources& sources);
    void AddChest(const PropertyDictionary& section);
    void Enter(const GridTileProperties& kind);

    // Must outlive this list, which keeps pointers to the city's tiles and asks it on many calls.
    const BuildingPropertiesList& _city;
    // The sole owner of the created buildings and chests. Its unique_ptrs also make the list
    // impossible to copy.
    std::vector<std::unique_ptr<const GridTileProperties>> _own;
    std::vector<const EventIslandBuildingProperties*> _buildings;
    // Keys are views into the baseKey of a tile that _own or the city keeps alive.
    std::unordered_map<std::string_view, const GridTileProperties*> _gridTilesByKey;
    std::map<ExpansionChestType, const ExpansionChestProperties*> _chests;
};

} // namespace vtl
