#pragma once

#include "Engine/Base/Enum.h"

namespace vtl {

// What can lie on one tile: a road of one kind, or one of the crossings of two.
ENUM(RoadType, All = -1, None = 0, Road = 1, Path = 2, River = 4, SnowyPath = 8, MuddyPath = 16, OneWayRoad = 32,
     Railroad = 64, Tunnel = 128, RoadOverWater = 5, RoadOverPath = 3, PathOverWater = 6, RoadOverSnowyPath = 9,
     SnowyPathOverWater = 12, RoadOverMuddyPath = 17, MuddyPathOverWater = 20, OneWayRoadOverWater = 36,
     OneWayRoadOverPath = 34, OneWayRoadOverMuddyPath = 48, OneWayRoadOverSnowyPath = 40, RailroadOverRoad = 65,
     RailroadOverPath = 66, RailroadOverRiver = 68, RailroadOverOneWayRoad = 96, Any = 255)
ENUM_FLAGS(RoadType)

} // namespace vtl
