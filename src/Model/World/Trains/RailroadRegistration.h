#pragma once

#include "Foundation/Buildings/BuildingEnums.h"
#include "Foundation/Grid/GridArea.h"
#include "Model/World/Roads/RoadConnections.h"
#include "Model/World/Roads/WayRegistration.h"
#include "Model/World/Traffic/PathsGrid.h"

#include <vector>

namespace vtl {

class BaseIsland;
class RoadsConnectionGrid;

// One tile of a station's own track. Only rails that lie in line with it join it.
class RailroadProvider : public IRoadConnectionProvider, public IPathProvider {
public:
    RailroadProvider(RoadType roadType, RoadAgentPath path, RoadAgentPaths walkerPaths);

    const RoadAgentPath& GetPath() const { return _path; } // of trains

    std::vector<RoadConnection> GetConnections() const override { return {_connection}; }
    const RoadConnection* TryGetConnection(RoadType connectingRoadType, Direction neighbourDirection) const override;

    bool CanSpawnWalkers() const override { return false; }
    RoadAgentPaths GenerateWalkerPaths() const override { return _walkerPaths; }
    RoadAgentPaths GenerateTrainPaths() const override { return {_path}; }

private:
    RoadConnection _connection;
    RoadAgentPath _path;
    RoadAgentPaths _walkerPaths;
};

// The track of a station. It runs from the front corner along the left edge, or along the right one if the station is
// mirrored.
class RailroadRegistration : public WayRegistration {
public:
    RailroadRegistration(BaseIsland& island, const GridArea& area, bool isFlipped, RoadType roadType,
                         WalkerType walkerType);

    const RoadAgentPath& GetStartPath() const { return _pathProviders.back().GetPath(); } // where the train leaves
    const RoadAgentPath& GetEndPath() const { return _pathProviders.front().GetPath(); }  // where it comes back
    const WaypointPath& GetPlatformPath() const { return _platformPath; }

private:
    void AddToIsland() override;
    void RemoveFromIsland() override;

    RoadsConnectionGrid& _roadsConnectionGrid;
    PathsGrid& _pathsGrid;
    std::vector<RailroadProvider> _pathProviders;
    WaypointPath _platformPath;
};

} // namespace vtl
