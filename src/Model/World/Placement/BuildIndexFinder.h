#pragma once

#include "Definitions/Roads/RoadType.h"
#include "Foundation/Grid/GridArea.h"
#include "Model/World/Roads/RoadReach.h"

#include <cstdint>
#include <vector>

namespace vtl {

class BaseIsland;
class BuildableIsland;
struct AnyBuildingProperties;

// Finds where the preview of a new building appears. One for each search: it knows the island's roads as they were.
class BuildIndexFinder {
public:
    BuildIndexFinder(const BuildableIsland& island, const AnyBuildingProperties& kind);

    // The best place, and of equally good ones the nearest. If the building can't stand anywhere, it is the hint, moved
    // onto the grid.
    GridIndex FindIndex(GridIndex hint) const;
    // For another one of its kind. It goes on with the row of the last one or begins one, so that fences join.
    GridIndex FindNextIndex(GridIndex last) const;
    // Whether it can stand anywhere, perhaps on land that has to be bought.
    bool HasRoom() const;

private:
    // A tile on which a road can go on.
    struct WayOn {
        GridIndex tile;
        RoadType type;
    };
    static std::vector<WayOn> FindWaysOn(const BaseIsland& island);

    // Free tiles count most, then that roads can still get everywhere, then the player's land before land for sale,
    // then that nobody's way is closed, then that the building has its road and power. 0 where the ground is wrong, or
    // where it can't be better than the best so far.
    std::uint32_t CalculateScoreForIndex(GridIndex index, std::uint32_t bestScore = 0) const;
    std::uint32_t GetMaxScore() const;
    int GetSupply(const GridArea& area) const;
    bool CanTakeRoad(GridIndex tile) const;
    bool ClosesAWay(const GridArea& area) const;
    bool CutsOff(const GridArea& area) const;

    const BuildableIsland& _island;
    const AnyBuildingProperties& _kind;
    int _mostSupply; // that any place can have
    std::vector<WayOn> _waysOn;
    RoadReach _reach;
};

} // namespace vtl
