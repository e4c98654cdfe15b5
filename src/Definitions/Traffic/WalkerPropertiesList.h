#pragma once

#include "Definitions/Traffic/TrafficEnums.h"

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace vtl {

class BuildingPropertiesList;
class PropertyDictionary;
struct AnyBuildingProperties;

// A kind of thing that moves through a city.
struct RoadAgentProperties {
    RoadAgentProperties(const PropertyDictionary& section, const BuildingPropertiesList& buildings);

    std::string baseKey; // also names its looks
    WalkerType walkerType;
    std::vector<const AnyBuildingProperties*> unlockBuildings; // each of them brings one
    bool isColorable;
};

// People, cars and boats.
struct WalkerProperties : RoadAgentProperties {
    static constexpr std::string_view PropertiesTypeKey = "walker";

    WalkerProperties(const PropertyDictionary& section, const BuildingPropertiesList& buildings);

    WalkerAvailability availability;
    std::int32_t shortestRoad; // in tiles: a bus would fill a smaller one
};

// Engines and wagons.
struct TrainAgentProperties : RoadAgentProperties {
    static constexpr std::string_view PropertiesTypeKey = "trainAgent";

    TrainAgentProperties(const PropertyDictionary& section, const BuildingPropertiesList& buildings);

    TrainSectionType sectionType;
};

// All of these kinds, in the order of the balance.
class WalkerPropertiesList {
public:
    using Walkers = std::vector<const WalkerProperties*>;
    using TrainAgents = std::vector<const TrainAgentProperties*>;
    using Predicate = std::function<bool(const WalkerProperties&)>;

    WalkerPropertiesList(const PropertyDictionary& root, const BuildingPropertiesList& buildings);
    WalkerPropertiesList(const WalkerPropertiesList&) = delete;
    WalkerPropertiesList& operator=(const WalkerPropertiesList&) = delete;

    const WalkerProperties* GetWalkerProperties(const Predicate& isWanted) const; // null if there is none
    Walkers GetWalkerPropertiesList(const Predicate& isWanted) const;

    const Walkers& GetWalkerPropertiesListForBuilding(const AnyBuildingProperties& building) const;
    const TrainAgents& GetTrainAgentPropertiesListForBuilding(const AnyBuildingProperties& building) const;

private:
    template <class T>
    struct Kinds {
        Kinds(const PropertyDictionary& root, const BuildingPropertiesList& buildings);
        const std::vector<const T*>& GetForBuilding(const AnyBuildingProperties& building) const;

        std::vector<T> all;
        std::unordered_map<const AnyBuildingProperties*, std::vector<const T*>> byBuilding;
    };

    Kinds<WalkerProperties> _walkers;
    Kinds<TrainAgentProperties> _trainAgents;
};

} // namespace vtl
