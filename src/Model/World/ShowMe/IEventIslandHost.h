#pragma once

#include "Foundation/Buildings/BuildingEnums.h"
#include "Foundation/Utilities/GameContext.h"

namespace vtl {

class BaseIsland;

// A manager of events that have an island. Its row names this, so that "show me" finds the way there.
class IEventIslandHost {
public:
    virtual ~IEventIslandHost() = default;
    // Null unless its event of that kind runs.
    virtual BaseIsland* FindRunningEventIsland(GameContext context) const = 0;
    // In the event's shop or warehouse.
    virtual bool HasBuildingsToPlace(BuildingType type) const = 0;
    virtual void ShowBuildPopup(BuildingType type) = 0;
};

} // namespace vtl
