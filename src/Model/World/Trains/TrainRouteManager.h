#pragma once

#include "Engine/Base/Event.h"
#include "Model/World/Traffic/RoadAgentPath.h"

#include <memory>
#include <unordered_map>

namespace vtl {

class ITrainStationBuilding;
class PathsGrid;

// The round that the train of a station makes. It begins in the middle of the tile by which the train leaves.
class TrainRoute {
public:
    TrainRoute(const ITrainStationBuilding& station, const RoadAgentPaths& paths);

    int GetLength() const { return _length; } // in tiles, the station's first and last one included
    const WaypointPath& GetPath() const { return _path; }

    bool operator==(const TrainRoute& other) const { return _station == other._station && _path == other._path; }

private:
    const ITrainStationBuilding* _station;
    int _length;
    WaypointPath _path;
};

// Finds for each station of an island the shortest round from its exit back to its entrance.
class TrainRouteManager {
public:
    explicit TrainRouteManager(const PathsGrid& pathsGrid) : _pathsGrid(pathsGrid) {}

    engine::Event<> RefreshEvent; // stations ask again

    // Until the island has all its rails nobody asks.
    bool IsReady() const { return _isReady; }
    void SetReady();
    void RefreshRoutes();

    std::shared_ptr<const TrainRoute> TryGetTrainRoute(const ITrainStationBuilding& station); // null without a round

private:
    std::shared_ptr<const TrainRoute> GenerateRouteForStation(const ITrainStationBuilding& station) const;

    const PathsGrid& _pathsGrid;
    std::unordered_map<const ITrainStationBuilding*, std::shared_ptr<const TrainRoute>> _trainStationRoutes;
    bool _isReady = false;
};

} // namespace vtl
