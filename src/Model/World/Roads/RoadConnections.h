#pragma once

#include "Definitions/Roads/BaseRoadTypes.h"
#include "Foundation/Grid/Direction.h"

#include <vector>

// How roads, the tracks of stations and the doors of buildings offer themselves to their neighbours.

namespace vtl {

// Where the arrow of a connection is shown.
ENUM(RoadConnectionDirectionPreviewType, Center, Edge)

// One way on a tile that others can join.
struct RoadConnection {
    const BaseRoadTypeData* roadTypeData; // never null
    Direction moveDirection;
    RoadConnectionDirectionPreviewType previewType = RoadConnectionDirectionPreviewType::Center;

    bool operator==(const RoadConnection&) const = default;
};

class IRoadConnectionProvider {
public:
    virtual ~IRoadConnectionProvider() = default;

    virtual std::vector<RoadConnection> GetConnections() const = 0;
    virtual bool IsCrossing() const { return false; }
    // What it offers to a road of that family, which looks towards it in that direction. Null for nothing.
    virtual const RoadConnection* TryGetConnection(RoadType connectingRoadType, Direction neighbourDirection) const = 0;
};

// What counts as a road for the buildings beside it.
class IRoadProvider {
public:
    virtual ~IRoadProvider() = default;

    virtual RoadType GetRoadType() const = 0;
};

} // namespace vtl
