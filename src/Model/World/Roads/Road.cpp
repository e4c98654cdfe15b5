/*
 * Places a road tile in the roads, connection and path grids of its island, takes it out again,
 * and stores its layers. The pointer to the island it is registered on steers the rest: without it
 * there is no connection grid to ask, no path update and no generated path. A change of island
 * always leaves the old grids before entering the new ones.
 */
#include "Model/World/Roads/Road.h"

#include "Definitions/Buildings/GridTileProperties.h"
#include "Model/World/Grid/IsometricGrid.h"
#include "Model/World/Islands/BaseIsland.h"
#include "Model/World/Roads/RoadsConnectionGrid.h"
#include "Model/World/Roads/RoadsGrid.h"
#include "Model/World/Traffic/RoadsGridPathGenerator.h"

#include <utility>

namespace vtl {

namespace {

constexpr auto RoadLayersKey = "RoadLayers";

} // namespace

Road::Road(StorageDictionary storage, const RoadProperties& properties, GridIndex index, GameContext context)
    : RoadBase(std::move(storage), properties, index, context) {
    // A layer that can't be read comes back empty and is skipped, while the others still load.
    for (const auto& layer : GetStorage().GetModels(RoadLayersKey, &RoadLayer::TryDeserialize)) {
        if (layer) {
            EditRoadLayers().push_back(*layer);
        }
    }
    _savedLayers.Update(GetRoadLayers()); // so that a layer of another version of the game stays until these change
}

StorageDictionary Road::Serialize() {
    StorageDictionary storage = GridTile::Serialize();
    if (_savedLayers.Update(GetRoadLayers())) {
        storage.Set(RoadLayersKey, GetRoadLayers());
    }
    return storage;
}

// Starts from an empty storage and writes the layers unconditionally. It leaves the record of
// saved layers alone, so the next regular save still notices a change.
std::optional<StorageDictionary> Road::CreateVisitingStorage() {
    StorageDictionary storage;
    storage.Set("Mirrored", IsFlipped());
    storage.Set("UniqueIdentifier", GetUniqueIdentifier());
    storage.Set(RoadLayersKey, GetRoadLayers());
    return storage;
}

void Road::UpdateWithNeighbours() {
    // The tile comes first, because paths are generated from its layers.
    UpdateRoadTile();
    if (_registeredOn) {
        _registeredOn->GetPathsGrid().UpdatePathsAtIndex(GetIndex());
    }
}

const RoadsConnectionGrid* Road::GetRoadsConnectionGrid() const {
    return _registeredOn ? &_registeredOn->GetRoadsConnectionGrid() : nullptr;
}

void Road::OnIslandChanged(BaseIsland*, BaseIsland* next) {
    Deregister();
    // Nobody holds a road that the grid is about to refuse, so nobody may point to it.
    const GridTileProperties& kind = GetProperties();
    if (next &&
        next->GetIsometricGrid().CanPlaceGridObject(GetArea(), kind.surfaceType, kind.ignoreBuildableArea, this)) {
        Register(*next);
    }
}

// The member pointer selects the walker or the train list of each road type. All results gather in
// one object: two layers with three entries each make six calls to the generator. Off an island
// the result is empty.
RoadAgentPaths Road::GeneratePaths(std::vector<RoadPathData> RoadTileSettings::* users) const {
    RoadAgentPaths paths;
    if (_registeredOn) {
        const TrafficSettings& settings = _registeredOn->GetPathsGrid().GetSettings();
        for (const RoadLayer& layer : GetRoadLayers()) {
            for (const RoadPathData data : settings.GetRoadTileSettings(layer.GetRoadType()).*users) {
                RoadsGridPathGenerator::GeneratePaths(settings, GetIndex(), layer, data, paths);
            }
        }
    }
    return paths;
}

void Road::Register(BaseIsland& island) {
    // Set before the grids are touched, so whatever they ask of this road meanwhile already finds
    // the island.
    _registeredOn = &island;
    island.GetRoadsGrid().AddRoad(GetIndex(), *this);
    island.GetRoadsConnectionGrid().RegisterConnectionProvider(GetIndex(), *this);
    island.GetPathsGrid().RegisterPathProvider(GetIndex(), *this);
}

void Road::Deregister() {
    // The pointer is cleared first, so a second call, such as on destruction after leaving the
    // island, does nothing. The grids are keyed by tile, so the index must still be the one used
    // to register.
    if (BaseIsland* island = std::exchange(_registeredOn, nullptr)) {
        island->GetRoadsGrid().RemoveRoad(GetIndex());
        island->GetRoadsConnectionGrid().DeregisterConnectionProvider(GetIndex());
        island->GetPathsGrid().DeregisterPathProvider(GetIndex());
    }
}

} // namespace vtl
