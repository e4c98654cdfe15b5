/*
 * Reads the kinds of walkers and train agents and indexes them by the buildings that unlock them.
 * Kinds does this once for each type: it first fills a vector with all kinds, then maps each
 * building to pointers into that vector. The vectors must therefore not change after construction.
 * Buildings are compared by address, so lookups have to use objects from the same
 * BuildingPropertiesList that was passed in, and that list must outlive this one.
 */
#include "Definitions/Traffic/WalkerPropertiesList.h"

#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Buildings/PropertyDictionaryExtensions.h"
#include "Foundation/Collections/Queries.h"
#include "Storage/Properties/PropertyDictionary.h"

namespace vtl {

RoadAgentProperties::RoadAgentProperties(const PropertyDictionary& section, const BuildingPropertiesList& buildings)
    : baseKey(section.GetBaseKey()),
      walkerType(section.GetProperty<WalkerType>("walkerType")),
      unlockBuildings(
          PropertyDictionaryExtensions::GetOptionalBuildingPropertiesList(section, "unlockBuildings", buildings)),
      isColorable(section.GetProperty<bool>("colorable")) {}

// Without a shortestRoad entry the limit is 0.
WalkerProperties::WalkerProperties(const PropertyDictionary& section, const BuildingPropertiesList& buildings)
    : RoadAgentProperties(section, buildings),
      availability(section.GetProperty<WalkerAvailability>("availability")),
      shortestRoad(section.GetOptionalProperty("shortestRoad", 0)) {}

TrainAgentProperties::TrainAgentProperties(const PropertyDictionary& section, const BuildingPropertiesList& buildings)
    : RoadAgentProperties(section, buildings),
      sectionType(section.GetProperty<TrainSectionType>("sectionType")) {}

template <class T>
WalkerPropertiesList::Kinds<T>::Kinds(const PropertyDictionary& root, const BuildingPropertiesList& buildings) {
    // The type key of T picks its sections, so both instances can read the same root: "walker" for
    // one, "trainAgent" for the other.
    for (const auto* section : root.GetAllNestedWithType(T::PropertiesTypeKey)) {
        all.emplace_back(*section, buildings);
    }
    // This waits until the vector is complete, because emplace_back can move the elements and
    // would leave earlier pointers dangling.
    for (const T& kind : all) {
        for (const auto* building : kind.unlockBuildings) {
            byBuilding[building].push_back(&kind);
        }
    }
}

template <class T>
const std::vector<const T*>&
WalkerPropertiesList::Kinds<T>::GetForBuilding(const AnyBuildingProperties& building) const {
    // Shared by all buildings without an entry, so that a reference can be returned without adding
    // one to the map.
    static const std::vector<const T*> none;
    const auto found = byBuilding.find(&building);
    return found == byBuilding.end() ? none : found->second;
}

WalkerPropertiesList::WalkerPropertiesList(const PropertyDictionary& root, const BuildingPropertiesList& buildings)
    : _walkers(root, buildings),
      _trainAgents(root, buildings) {}

const WalkerProperties* WalkerPropertiesList::GetWalkerProperties(const Predicate& isWanted) const {
    // The predicate runs on all walkers, even after a match. The temporary list holds just
    // pointers, so the result stays valid once the list is gone.
    return QuorLinq::First(GetWalkerPropertiesList(isWanted));
}

WalkerPropertiesList::Walkers WalkerPropertiesList::GetWalkerPropertiesList(const Predicate& isWanted) const {
    Walkers found;
    for (const WalkerProperties& walker : _walkers.all) {
        if (isWanted(walker)) {
            found.push_back(&walker);
        }
    }
    return found;
}

const WalkerPropertiesList::Walkers&
WalkerPropertiesList::GetWalkerPropertiesListForBuilding(const AnyBuildingProperties& building) const {
    return _walkers.GetForBuilding(building);
}

const WalkerPropertiesList::TrainAgents&
WalkerPropertiesList::GetTrainAgentPropertiesListForBuilding(const AnyBuildingProperties& building) const {
    return _trainAgents.GetForBuilding(building);
}

} // namespace vtl
