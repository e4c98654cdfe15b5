#pragma once

#include "Definitions/Buildings/BuildingProperties.h"

#include <memory>

namespace vtl {

// A building that the player is given, in the look that was chosen for it.
struct BuildingReward {
    const AnyBuildingProperties& buildingProperties;
    int accessoryIndex = -1;

    static std::shared_ptr<const BuildingReward> WithDefaultAccessory(const AnyBuildingProperties& properties);
    static std::shared_ptr<const BuildingReward> WithRandomAccessory(const AnyBuildingProperties& properties);
};

// Two of them are the same only if they are the same object.
using BuildingRewards = std::vector<std::shared_ptr<const BuildingReward>>;

} // namespace vtl
