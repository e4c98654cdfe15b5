/*
 * Searches the rails for a station's round and remembers the result. TryGetTrainRoute answers from
 * the cache or runs a breadth-first search from the track's start path to its end path, and
 * TrainRoute joins the paths found into one line. RefreshRoutes empties the cache and has the
 * stations ask again, so it must follow a change to the rails.
 */
#include "Model/World/Trains/TrainRouteManager.h"

#include "Engine/Base/Log.h"
#include "Foundation/Collections/Copies.h"
#include "Model/World/Traffic/PathsGrid.h"
#include "Model/World/Trains/ITrainStationBuilding.h"
#include "Model/World/Trains/RailroadRegistration.h"

#include <algorithm>
#include <array>
#include <set>
#include <tuple>

namespace vtl {

namespace {

// Cuts the first tile to its second half: a line from (0, 0) to (0, 1) becomes (0, 0.5) to (0, 1).
// A first line without exactly 2 waypoints is logged and used whole.
WaypointPath JoinRound(const RoadAgentPaths& paths) {
    auto lines = QuorLinq::Select(paths, &RoadAgentPath::GetWaypointPath);
    if (!lines.empty() && lines.front().GetWaypoints().size() == 2) {
        const GridPoint from = lines.front().GetWaypoints().front().gridPoint,
                        to = lines.front().GetWaypoints().back().gridPoint;
        lines.front() = WaypointPath(std::array{GridPoint::Lerp(from, to, 0.5f), to});
    } else {
        engine::Log::Error("Failed to adjust train route. The start path is expected to have 2 waypoints.");
    }
    return WaypointPath::CombinePaths(lines, true);
}

// Breadth first. Trains never turn round. Empty if there is no way.
RoadAgentPaths FindShortestWay(const PathsGrid& grid, const RoadAgentPath& start, const RoadAgentPath& end) {
    struct Step {
        RoadAgentPath path;
        std::size_t previous;
    };
    // Serves as both queue and record. Each step holds the index of the one it came from, which is
    // always smaller; the start points to itself.
    std::vector<Step> steps{{start, 0}};
    std::set<std::tuple<int, int, Direction>> entered;
    std::size_t at = 0;
    for (; at < steps.size() && steps[at].path != end; ++at) {
        // Copied out, since push_back below may move the steps in memory.
        const GridIndex tile = steps[at].path.GetExitIndex();
        const Direction entry = Opposite(steps[at].path.GetExitDirection());
        // The side of entry is part of the key, so a way may cross its own tile from another side,
        // as on a crossing. A tile entered again from the same side adds nothing and could go
        // round forever.
        if (!entered.emplace(tile.u, tile.v, entry).second) {
            continue;
        }
        for (const RoadAgentPath& next : grid.GetTrainPathsFromDirectionAtIndex(tile, start.GetWalkerType(), entry)) {
            if (next.GetExitDirection() != entry) {
                steps.push_back({next, at});
            }
        }
    }
    if (at == steps.size()) {
        return {};
    }
    RoadAgentPaths way;
    // Walks back from the end and stops at index 0, which is why the start is added by hand before
    // the list is reversed.
    for (; at != 0; at = steps[at].previous) {
        way.push_back(steps[at].path);
    }
    way.push_back(start);
    std::ranges::reverse(way);
    return way;
}

} // namespace

TrainRoute::TrainRoute(const ITrainStationBuilding& station, const RoadAgentPaths& paths)
    : _station(&station),
      _length(int(paths.size())),
      _path(JoinRound(paths)) {}

void TrainRouteManager::SetReady() {
    // Set before the event, because stations that hear it check IsReady first.
    _isReady = true;
    RefreshEvent.Raise();
}

void TrainRouteManager::RefreshRoutes() {
    _trainStationRoutes.clear();
    RefreshEvent.Raise();
}

std::shared_ptr<const TrainRoute> TrainRouteManager::TryGetTrainRoute(const ITrainStationBuilding& station) {
    // The entry is made at once, and stays null if no way is found. Null counts as not yet
    // searched, so such a station is searched for again at the next call.
    auto& route = _trainStationRoutes[&station];
    if (!route) {
        route = GenerateRouteForStation(station);
    }
    return route;
}

std::shared_ptr<const TrainRoute>
TrainRouteManager::GenerateRouteForStation(const ITrainStationBuilding& station) const {
    const RailroadRegistration* track = station.GetRailroadRegistration();
    if (!track) {
        return nullptr;
    }
    const RoadAgentPaths way = FindShortestWay(_pathsGrid, track->GetStartPath(), track->GetEndPath());
    return way.empty() ? nullptr : std::make_shared<const TrainRoute>(station, way);
}

} // namespace vtl
