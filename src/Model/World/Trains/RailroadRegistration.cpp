/*
 * Lays a straight run of track over a building's area and enters it in the island's grids for road
 * connections and paths. The constructor makes one provider per tile and joins their paths into
 * the platform path. AddToIsland and RemoveFromIsland later enter and withdraw those same
 * providers, working from the tile index stored in their paths. The grids are handed elements of
 * the vector itself, so it must not grow or shrink while the track is registered.
 */
#include "Model/World/Trains/RailroadRegistration.h"

#include "Engine/Base/Error.h"
#include "Foundation/Collections/Copies.h"
#include "Model/World/Islands/BaseIsland.h"
#include "Model/World/Roads/RoadsConnectionGrid.h"

#include <utility>

namespace vtl {

namespace {

// Both ways through a tile, for those walkers that share the road with a train of their own type.
RoadAgentPaths LayWalkerPaths(const TrafficSettings& settings, RoadType roadType, const RoadAgentPath& train) {
    RoadAgentPaths paths;
    const WalkerType type = train.GetWalkerType();
    // A road type without path data for the train's walker type yields an empty list, which leaves
    // the tile without walker paths.
    if (const auto* data =
            QuorLinq::FindBy(settings.GetRoadTileSettings(roadType).walkerPathDatas, &RoadPathData::walkerType, type)) {
        // A train that enters from SE and leaves to NW gives two paths here, SE to NW and NW to
        // SE.
        for (const Direction entry : {train.GetEntryDirection(), train.GetExitDirection()}) {
            if (const auto* asset = settings.GetPathAsset(data->walkerPathType, entry, Opposite(entry))) {
                paths.emplace_back(train.GetIndex(), type, *asset);
            }
        }
    }
    return paths;
}

std::vector<RailroadProvider> LayTrack(const TrafficSettings& settings, const GridArea& area, bool isFlipped,
                                       RoadType roadType, WalkerType walkerType) {
    const Direction move = isFlipped ? Direction::NE : Direction::NW;
    const auto shape =
        walkerType == WalkerType::Pedestrian ? WalkerPathType::CenteredStraight : WalkerPathType::CenteredRounded;
    const RoadAgentPathAsset* asset = settings.GetPathAsset(shape, Opposite(move), move);
    // The asset is dereferenced for each tile below, so a missing one has to stop the construction
    // here.
    if (!asset) {
        throw engine::Error("The shape " + engine::ToText(shape) + " has no straight way.");
    }
    std::vector<RailroadProvider> track;
    // Starts at the area's own index and steps until it leaves the bounds, so an edge of 3 tiles
    // gives 3 providers. The order matters: the first is the end path, where the train comes back,
    // and the last is the start path.
    for (GridIndex tile = area.index; area.IsWithinBounds(tile); tile = tile.GetNeighbour(move)) {
        const RoadAgentPath path(tile, walkerType, *asset);
        track.emplace_back(roadType, path, LayWalkerPaths(settings, roadType, path));
    }
    return track;
}

WaypointPath JoinTrack(const std::vector<RailroadProvider>& track) {
    return WaypointPath::CombinePaths(
        QuorLinq::Select(track, [](const auto& tile) { return tile.GetPath().GetWaypointPath(); }), false);
}

} // namespace

RailroadProvider::RailroadProvider(RoadType roadType, RoadAgentPath path, RoadAgentPaths walkerPaths)
    : _connection{&GetBaseRoadTypeData(roadType), path.GetExitDirection()},
      _path(path),
      _walkerPaths(std::move(walkerPaths)) {}

const RoadConnection* RailroadProvider::TryGetConnection(RoadType connectingRoadType,
                                                         Direction neighbourDirection) const {
    // Neighbours to the side get null even if their road type matches. The pointer returned
    // otherwise is to a member, so it lasts no longer than the provider.
    const bool isInLine =
        neighbourDirection == _path.GetEntryDirection() || neighbourDirection == _path.GetExitDirection();
    return isInLine && connectingRoadType == _connection.roadTypeData->roadType ? &_connection : nullptr;
}

// Members are initialised in the order of their declaration. The track needs the settings of
// _pathsGrid and the platform path needs the finished track, so those declarations must keep their
// order.
RailroadRegistration::RailroadRegistration(BaseIsland& island, const GridArea& area, bool isFlipped, RoadType roadType,
                                           WalkerType walkerType)
    : _roadsConnectionGrid(island.GetRoadsConnectionGrid()),
      _pathsGrid(island.GetPathsGrid()),
      _pathProviders(LayTrack(_pathsGrid.GetSettings(), area, isFlipped, roadType, walkerType)),
      _platformPath(JoinTrack(_pathProviders)) {}

void RailroadRegistration::AddToIsland() {
    for (const RailroadProvider& provider : _pathProviders) {
        const GridIndex index = provider.GetPath().GetIndex();
        _roadsConnectionGrid.RegisterConnectionProvider(index, provider);
        _pathsGrid.RegisterPathProvider(index, provider);
        // Comes after both registrations, so that the update finds the new provider in place.
        _pathsGrid.UpdatePathsAtIndex(index);
    }
}

void RailroadRegistration::RemoveFromIsland() {
    for (const RailroadProvider& provider : _pathProviders) {
        _roadsConnectionGrid.DeregisterConnectionProvider(provider.GetPath().GetIndex());
        _pathsGrid.DeregisterPathProvider(provider.GetPath().GetIndex());
    }
}

} // namespace vtl
