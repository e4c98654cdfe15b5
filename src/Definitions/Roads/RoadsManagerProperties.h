#pragma once

#include "Definitions/Roads/RoadType.h"

#include <vector>

namespace vtl {

class PropertyDictionary;

// When the player gets a kind of road. A negative level: only as a reward.
struct RoadUnlockProperties {
    RoadType roadType;
    int unlockLevel;
    int sortOrder;
};

struct RoadsManagerProperties {
    explicit RoadsManagerProperties(const PropertyDictionary& section);

    std::vector<RoadUnlockProperties> roadUnlocks;
};

} // namespace vtl
