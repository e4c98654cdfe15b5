#pragma once

#include "Definitions/Roads/RoadType.h"
#include "Foundation/Utilities/GameContext.h"

#include <span>
#include <string_view>

namespace vtl {

ENUM(RoadPathingFlags, None = 0, DisallowMoveToCrossings = 1, OneWayMoveDirection = 2, DisallowCornersAtFourWay = 4)
ENUM_FLAGS(RoadPathingFlags)

// The rules of a single kind of road. There is one of these for each kind, and one for None.
struct BaseRoadTypeData {
    bool Has(RoadPathingFlags flag) const { return (pathingFlags & flag) == flag; }
    bool IsOneWay() const { return Has(RoadPathingFlags::OneWayMoveDirection); }

    RoadType roadType;
    RoadType connectingRoadType; // two roads join only if these are equal
    RoadPathingFlags pathingFlags;
    std::span<const GameContext> availableForContexts;
    std::string_view sortingLayerName;
};

const BaseRoadTypeData& GetBaseRoadTypeData(RoadType type);    // an error for a crossing
const BaseRoadTypeData* TryGetBaseRoadTypeData(RoadType type); // null and logged for a crossing

// Whether it is a single kind of road and no crossing.
bool IsBaseRoadType(RoadType type);
// Whether it is one of the pairs that can share a tile.
bool IsCrossing(RoadType type);

// Whether the player can choose the kind in that part of the game. None can be chosen everywhere.
bool IsRoadAvailableFor(RoadType type, GameContext context);

} // namespace vtl
