#pragma once

#include "Definitions/Roads/BuildingRoadConnectionData.h"
#include "Definitions/Traffic/TrafficEnums.h"

#include <map>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <tuple>
#include <vector>

namespace engine {
class FieldBinder;
}

namespace vtl {

// One way through a tile. It comes from a side and leaves by one; None is the inside of the tile.
struct RoadAgentPathAsset {
    Direction entryDirection = Direction::None;
    Direction exitDirection = Direction::None;
    Direction blockedBy = Direction::None; // it isn't used where the road goes on at one of these sides
    std::vector<GridPoint> waypoints;      // from 0 to 1 across the tile
};

// Who uses a kind of road, and how.
struct RoadPathData {
    void VisitFields(engine::FieldBinder& binder);

    WalkerType walkerType = WalkerType::Pedestrian;
    WalkerPathType walkerPathType = WalkerPathType::Straight;
};

struct RoadTileSettings {
    void VisitFields(engine::FieldBinder& binder);

    RoadType roadType = RoadType::None;
    std::vector<RoadPathData> walkerPathDatas;
    std::vector<RoadPathData> trainPathDatas;
};

// What traffic has to know of the pictures, from content/settings/traffic.xml: where the lanes run, how long wagons
// are, and where roads join buildings.
class TrafficSettings {
public:
    static std::shared_ptr<const TrafficSettings> Get(); // read anew unless somebody holds it

    void VisitFields(engine::FieldBinder& binder);

    const RoadTileSettings& GetRoadTileSettings(RoadType type) const; // empty for a road that nobody uses
    // Null if that shape has no such way.
    const RoadAgentPathAsset* GetPathAsset(WalkerPathType type, Direction entry, Direction exit) const;
    float GetSize(std::string_view agentBaseKey) const; // in tiles
    std::span<const BuildingRoadConnectionData> GetRoadConnections(std::string_view templateName) const;

private:
    void AddInAllHeadings(WalkerPathType type, RoadAgentPathAsset path);

    std::vector<RoadTileSettings> _roads;
    std::map<std::tuple<WalkerPathType, Direction, Direction>, RoadAgentPathAsset> _paths;
    std::map<std::string, float, std::less<>> _sizes;
    std::map<std::string, std::vector<BuildingRoadConnectionData>, std::less<>> _roadConnections;
};

} // namespace vtl
