#pragma once

#include "Foundation/Buildings/BuildingEnums.h"
#include "Foundation/Utilities/GameContext.h"

#include <vector>

namespace vtl {

class BaseIsland;
class BuildingWarehouse;
struct AnyBuildingProperties;

// A manager of events that have an island. Its row names this, so that "show me" finds the way there.
class IEventIslandHost {
public:
    virtual ~IEventIslandHost() = default;
    // Null unless its event of that kind runs.
    virtual BaseIsland* FindRunningEventIsland(GameContext context) const = 0;
    // Of that event. Its buildings come from one of the two.
    virtual const BuildingWarehouse& GetWarehouse() const = 0;
    virtual std::vector<const AnyBuildingProperties*> GetBuildingsForSale() const = 0;
    virtual void ShowBuildPopup(BuildingType type) = 0;
};

} // namespace vtl
