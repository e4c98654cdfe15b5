/*
 * Lets a landmark boost the area around it by way of its island's boost grid. UpdateStats takes
 * strength and reach from the current level, and UpdateBuildingBehaviour then enters them in the
 * grid or withdraws them. The grid entry is filed under the building's unique identifier, so
 * setting and removing concern the same one. Leaving an island or being destroyed takes the boost
 * away.
 */
#include "Model/World/Buildings/LandmarkBuilding.h"

#include "Definitions/Buildings/BuildingKinds.h"
#include "Foundation/Collections/Queries.h"
#include "Model/World/Buildings/BoostGrid.h"
#include "Model/World/Islands/BuildableIsland.h"

#include <algorithm>
#include <utility>

namespace vtl {

// The fallbacks for missing entries read the level tables, so _landmark has to be initialised
// before the two figures. Properties that aren't LandmarkValues make the cast throw std::bad_cast.
LandmarkBuilding::LandmarkBuilding(StorageDictionary storage, const AnyBuildingProperties& properties, GridIndex index,
                                   BuildingObtainSource source, const BuildingDependencies& dependencies)
    : AnyBuilding(std::move(storage), properties, index, source, dependencies),
      _landmark(dynamic_cast<const LandmarkValues&>(properties)),
      _currentBoostPercentage(GetStorage().Get("CurrentBoostPercentage", LandmarkBuilding::GetBoostPercentage())),
      _boostTiles(ReadBoostTiles(GetStorage(), GetReachOfLevel())) {}

// The fallback is clamped as well as the stored number: -2 from either becomes 0.
int LandmarkBuilding::ReadBoostTiles(const StorageDictionary& storage, int fallback) {
    return std::clamp(storage.Get("CurrentBoostTiles", fallback), 0, FarthestReach);
}

StorageDictionary LandmarkBuilding::Serialize() {
    StorageDictionary storage = AnyBuilding::Serialize();
    storage.Set("CurrentBoostPercentage", _currentBoostPercentage);
    storage.Set("CurrentBoostTiles", _boostTiles);
    return storage;
}

int LandmarkBuilding::GetBoostPercentage() const {
    return QuorLinq::GetElementClamped(_landmark.boostPercentagePerLevel, GetCurrentLevel());
}

int LandmarkBuilding::GetReachOfLevel() const {
    return QuorLinq::GetElementClamped(_landmark.boostTilesPerLevel, GetCurrentLevel());
}

void LandmarkBuilding::UpdateStats() {
    const bool isAtHome = GetGameContext() == GameContext::Default; // elsewhere only its surroundings lose the boost
    // A missing road matters only in the default context. With 20 percent for the level, a
    // landmark without a road has 0 there and 20 elsewhere.
    _currentBoostPercentage = HasRoad() || !isAtHome ? GetBoostPercentage() : 0;
    _boostTiles = GetReachOfLevel();
    StatsChangedEvent.Raise(BuildingProperty::BoostReach);
    StatsChangedEvent.Raise(BuildingProperty::BoostPercentage);
    // Comes last, as it hands the grid the strength and reach set above.
    UpdateBuildingBehaviour();
}

void LandmarkBuilding::UpdateBuildingBehaviour() {
    auto* island = TryGetIsland<BuildableIsland>();
    if (!island || !IsOperational()) {
        // The island may be null here; RemoveBoost then does nothing. The last boosted area is
        // kept, so it doesn't show whether a boost is active.
        return RemoveBoost(island);
    }
    _boostedArea = GetBoostArea(GetArea(), _boostTiles);
    island->GetBoostGrid().SetBoost(GetUniqueIdentifier(), _boostedArea, _currentBoostPercentage);
}

void LandmarkBuilding::RemoveBoost(BaseIsland* island) {
    if (const auto* buildable = dynamic_cast<BuildableIsland*>(island)) {
        buildable->GetBoostGrid().RemoveBoost(GetUniqueIdentifier());
    }
}

void LandmarkBuilding::AppendWarnings(std::vector<BuildingProperty>& warnings) const {
    if (_currentBoostPercentage < GetBoostPercentage()) {
        warnings.push_back(BuildingProperty::BoostPercentage);
    }
}

void LandmarkBuilding::OnIslandChanged(BaseIsland* previous, BaseIsland* next) {
    // The old island's grid would otherwise keep the entry. The new island gets one from
    // UpdateBuildingBehaviour, not from here.
    RemoveBoost(previous);
    AnyBuilding::OnIslandChanged(previous, next);
}

// It hears of its own boost going, and must be past casting it again by then.
void LandmarkBuilding::OnDestroyed() {
    AnyBuilding::OnDestroyed();
    // Set directly, without StatsChangedEvent, and before the removal, so that anyone who asks
    // during it reads no boost.
    _currentBoostPercentage = 0;
    _boostTiles = 0;
    RemoveBoost(GetBaseIsland());
}

} // namespace vtl
