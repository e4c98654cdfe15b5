/*
 * Turns the traffic settings into lookup tables for lanes, agent sizes and the places where roads
 * meet buildings. VisitFields binds the elements to temporary records first, then moves them into
 * maps keyed the way the getters ask. A lane is written for one heading and stored for four, so
 * GetPathAsset needs no turning. Missing entries give a default, an empty result or null.
 * References, spans and pointers from the getters lead into these tables, so a caller must hold
 * the shared_ptr from Get while using them.
 */
#include "Definitions/Traffic/TrafficSettings.h"

#include "Engine/Base/Error.h"
#include "Engine/Scene/Fields.h"
#include "Engine/Scene/SettingsLibrary.h"
#include "Foundation/Assets/AssetCollection.h"
#include "Foundation/Collections/Queries.h"

#include <fmt/format.h>

namespace vtl {

namespace {

// The elements of the file.

struct PathElement {
    RECORD_FIELDS(shape, entry, exit, blockedBy, waypoints)

    RoadAgentPathAsset ToAsset() const {
        // Coordinates come as a flat list of pairs: 0, 0.5, 1, 0.5 becomes the points (0, 0.5) and
        // (1, 0.5).
        RoadAgentPathAsset path{entry, exit, blockedBy, {}};
        float length = 0;
        for (std::size_t i = 0; i + 1 < waypoints.size(); i += 2) {
            path.waypoints.emplace_back(waypoints[i], waypoints[i + 1]);
            // Each distance is taken from the first point, not the previous one, so the sum is
            // zero just when all points coincide. An empty list or a single pair therefore fails
            // the check below, as does an odd count, whose last number has no partner.
            length += path.waypoints.back().DistanceTo(path.waypoints.front());
        }
        if (length == 0 || waypoints.size() % 2 != 0) {
            throw engine::Error(fmt::format("A way of the shape {} needs two or more points.", engine::ToText(shape)));
        }
        return path;
    }

    WalkerPathType shape = WalkerPathType::Straight;
    Direction entry = Direction::None, exit = Direction::None, blockedBy = Direction::None;
    std::vector<float> waypoints;
};

struct SectionElement {
    RECORD_FIELDS(agent, size)

    std::string agent;
    // The same size that GetSize gives an agent without an entry.
    float size = 1;
};

struct ConnectionElement {
    RECORD_FIELDS(building, u, v, roadType, moveDirection, isRoad)

    std::string building;
    int u = 0, v = 0;
    RoadType roadType = RoadType::None;
    Direction moveDirection = Direction::None;
    bool isRoad = false;
};

// Turns each contained side on its own, so a combination of sides stays a combination, and None
// stays None.
Direction TurnClockwise(Direction directions) {
    Direction turned = Direction::None;
    for (const Direction side : GetOrdinalDirections()) {
        if ((directions & side) == side) {
            turned |= Next(side);
        }
    }
    return turned;
}

} // namespace

void RoadPathData::VisitFields(engine::FieldBinder& binder) {
    binder.Bind("walkerType, shape", walkerType, walkerPathType);
}

void RoadTileSettings::VisitFields(engine::FieldBinder& binder) {
    binder.Bind("roadType, walkers, trains", roadType, walkerPathDatas, trainPathDatas);
}

std::shared_ptr<const TrafficSettings> TrafficSettings::Get() {
    return BaseAssetCollection::GetSettingsLibrary().Get<TrafficSettings>("traffic");
}

void TrafficSettings::VisitFields(engine::FieldBinder& binder) {
    std::vector<PathElement> paths;
    std::vector<SectionElement> sections;
    std::vector<ConnectionElement> connections;
    BIND_FIELDS(binder, _roads, paths, sections, connections);
    for (const PathElement& path : paths) {
        AddInAllHeadings(path.shape, path.ToAsset());
    }
    // A later size for the same agent replaces the earlier one, whereas the connections of a
    // building add up in the order they are read.
    for (const auto& [agent, size] : sections) {
        _sizes[agent] = size;
    }
    for (const auto& [building, u, v, roadType, moveDirection, isRoad] : connections) {
        _roadConnections[building].push_back({{u, v}, roadType, moveDirection, isRoad});
    }
}

void TrafficSettings::AddInAllHeadings(WalkerPathType type, RoadAgentPathAsset path) {
    for (int turn = 0; turn < 4; ++turn) {
        // The key leaves out blockedBy and the waypoints, so two ways with the same shape and ends
        // clash even if their points differ. Writing out a second heading of a way clashes too,
        // and so does a way with None at both ends, because turning leaves its key unchanged.
        if (!_paths.try_emplace({type, path.entryDirection, path.exitDirection}, path).second) {
            throw engine::Error(fmt::format("The shape {} has two ways from {} to {}.", engine::ToText(type),
                                            engine::ToText(path.entryDirection), engine::ToText(path.exitDirection)));
        }
        for (Direction* sides : {&path.entryDirection, &path.exitDirection, &path.blockedBy}) {
            *sides = TurnClockwise(*sides);
        }
        for (GridPoint& point : path.waypoints) {
            // A quarter turn about the middle of the tile, in step with the sides above: (0, 0.5)
            // goes to (0.5, 0), then (1, 0.5), then (0.5, 1).
            point = {1 - point.v, point.u};
        }
    }
}

const RoadTileSettings& TrafficSettings::GetRoadTileSettings(RoadType type) const {
    // Static, so that the returned reference stays valid when no road matches.
    static const RoadTileSettings unused;
    const RoadTileSettings* road = QuorLinq::FindBy(_roads, &RoadTileSettings::roadType, type);
    return road ? *road : unused;
}

const RoadAgentPathAsset* TrafficSettings::GetPathAsset(WalkerPathType type, Direction entry, Direction exit) const {
    const auto found = _paths.find({type, entry, exit});
    return found == _paths.end() ? nullptr : &found->second;
}

float TrafficSettings::GetSize(std::string_view agentBaseKey) const {
    const auto found = _sizes.find(agentBaseKey);
    return found == _sizes.end() ? 1 : found->second;
}

std::span<const BuildingRoadConnectionData> TrafficSettings::GetRoadConnections(std::string_view templateName) const {
    if (const auto found = _roadConnections.find(templateName); found != _roadConnections.end()) {
        return found->second;
    }
    return {};
}

} // namespace vtl
