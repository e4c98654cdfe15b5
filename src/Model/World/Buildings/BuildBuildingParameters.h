#pragma once

#include "Foundation/Currencies/Currency.h"

namespace vtl {

// On which terms a building is put up.
struct BuildBuildingParameters {
    Currency cost;
    bool instant = false; // without time and cranes
    int level = 0;
    bool isNewBuilding = true; // false for one that stood on an island before
    bool isFlipped = false;
    BuildingObtainSource buildingObtainSource = BuildingObtainSource::Unknown;
    int accessoryIndex = -1;
};

} // namespace vtl
