#pragma once

#include "Definitions/Roads/RoadType.h"
#include "Engine/Base/Enum.h"
#include "Foundation/Grid/GridArea.h"
#include "Model/World/Roads/RoadReach.h"

#include <compare>
#include <vector>

namespace vtl {

class BuildableIsland;
struct AnyBuildingProperties;

ENUM(LandToBuildOn, None, ForSale, Free)

// Finds where the preview of a new building appears. One for each search: it knows the island's roads as they were.
class BuildIndexFinder {
public:
    BuildIndexFinder(const BuildableIsland& island, const AnyBuildingProperties& kind);

    // The best place, and of equally good ones the nearest. If the building can't stand anywhere, it is the hint, moved
    // onto the grid.
    GridIndex FindIndex(GridIndex hint) const;
    // For another one of its kind. It goes on with the row of the last one or begins one, so that fences join.
    GridIndex FindNextIndex(GridIndex last) const;
    LandToBuildOn FindLand() const; // of the best place

private:
    // What counts most comes first.
    struct Score {
        int freeTiles = 0;
        bool isReached = false; // a road gets to the building, and still to each that waits for one
        int land = 0;           // the player's counts more than what is for sale
        int openLand = 0;       // less for each tile to which no road would get any more
        bool keepsWays = false; // roads can go on straight ahead
        int supply = 0;         // with its road and power
        bool isInView = false;  // no house hides it, if it is a decoration

        auto operator<=>(const Score&) const = default;
    };
    // A tile on which a road can go on.
    struct WayOn {
        GridIndex tile;
        RoadType type;
    };
    std::vector<WayOn> FindWaysOn() const;

    // Empty where the ground is wrong, or where it can't be better than the best so far.
    Score CalculateScoreForIndex(GridIndex index, const Score& best) const;
    Score GetMaxScore() const;
    int GetSupply(const GridArea& area) const;
    bool CanTakeRoad(GridIndex tile) const;
    bool ClosesAWay(const GridArea& area) const;
    bool IsInView(const GridArea& area) const;

    const BuildableIsland& _island;
    const AnyBuildingProperties& _kind;
    int _mostSupply; // that any place can have
    RoadReach _reach;
    std::vector<WayOn> _waysOn;
};

} // namespace vtl
