#pragma once

#include "Foundation/Buildings/BuildingEnums.h"

namespace vtl {

// What the picture of a building depends on beside its kind. The default is the plain picture of any grid object.
struct BuildingImageData {
    int accessoryIndex = 0; // -1 is none
    int level = 0;
    BuildingState state = BuildingState::Preview;
    int clampedBoostPercentage = 0;
    bool isFlipped = false;

    bool operator==(const BuildingImageData&) const = default;
};

} // namespace vtl
