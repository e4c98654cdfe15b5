/*
 * Maps each kind of walker to the type of road it moves on; a value outside the enum is logged as
 * an error and treated as Path.
 */
#include "Definitions/Traffic/TrafficEnums.h"

#include "Engine/Base/Log.h"

namespace vtl {

RoadType ToRoadType(WalkerType type) {
    switch (type) {
    case WalkerType::Pedestrian:
        return RoadType::Path;
    case WalkerType::Car:
        return RoadType::Road;
    case WalkerType::Boat:
        return RoadType::River;
    case WalkerType::Train:
        return RoadType::Railroad;
    }
    engine::Log::Error("Cannot convert WalkerType to RoadType: {}", engine::ToText(type));
    return RoadType::Path;
}

} // namespace vtl
