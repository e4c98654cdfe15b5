#include "Definitions/Roads/BaseRoadTypes.h"

#include <bit>

namespace vtl {

bool IsBaseRoadType(RoadType type) {
    return std::has_single_bit(std::uint32_t(type)) && engine::IsDefined(type);
}

bool IsRoadAvailableFor(RoadType type, GameContext context) {
    switch (type) {
    case RoadType::None:
        return true;
    case RoadType::Road:
    case RoadType::OneWayRoad:
    case RoadType::Path:
    case RoadType::River:
        return context != GameContext::MissionToMarsEvent;
    case RoadType::Railroad:
        return context == GameContext::Default;
    case RoadType::Tunnel:
        return context == GameContext::MissionToMarsEvent;
    default:
        return false;
    }
}

} // namespace vtl
