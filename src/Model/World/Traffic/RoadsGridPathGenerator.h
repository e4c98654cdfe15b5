#pragma once

#include "Model/World/Traffic/RoadAgentPath.h"

namespace vtl {

class RoadLayer;

// Decides which ways through a tile its connections allow: from every side where traffic comes in to every side where
// it may leave. Where it can't go on it turns round, or else ends.
class RoadsGridPathGenerator {
public:
    static void GeneratePaths(const TrafficSettings& settings, GridIndex index, const RoadLayer& layer,
                              RoadPathData data, RoadAgentPaths& allResults);

private:
    RoadsGridPathGenerator(const TrafficSettings& settings, GridIndex index, const RoadLayer& layer, RoadPathData data,
                           RoadAgentPaths& results);

    bool TryAddPathsFrom(Direction from);
    bool TryAddPath(Direction from, Direction to);

    const TrafficSettings& _settings;
    GridIndex _index;
    const RoadLayer& _layer;
    Direction _connected;
    RoadPathData _data;
    RoadAgentPaths& _results;
};

} // namespace vtl
