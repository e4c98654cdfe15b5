#pragma once

#include "Model/Core/Popups/IconSettings.h"
#include "Model/World/Buildings/AnyBuilding.h"

#include <utility>

// The pictures that popups show of what stands on an island.
namespace vtl {

inline IIconSettings::Icon GetGridObjectIcon(const IGridObject& object, SpriteName smallIcon = {}) {
    return IIconSettings::Building(object.GetProperties(), 0, 0, std::move(smallIcon));
}

// In its look and at its level.
inline IIconSettings::Icon GetBuildingIcon(const AnyBuilding& building, SpriteName smallIcon = {}) {
    return IIconSettings::Building(building.GetProperties(), building.GetAccessoryIndex(), building.GetCurrentLevel(),
                                   std::move(smallIcon));
}

} // namespace vtl
