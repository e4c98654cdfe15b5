#pragma once

#include "Definitions/Roads/RoadType.h"
#include "Foundation/Grid/GridArea.h"

#include <unordered_map>

namespace vtl {

class IRoadProvider;

// Which kinds of road lie on the tiles of an island. Whoever adds a road takes it away before it ends.
class RoadsGrid {
public:
    void AddRoad(GridIndex index, const IRoadProvider& road) { _roads[index] = &road; }
    void RemoveRoad(GridIndex index) { _roads.erase(index); }

    // Null if there is none.
    const IRoadProvider* GetRoad(GridIndex index) const;
    const IRoadProvider* GetNeighbourRoad(GridIndex index, Direction direction) const {
        return GetRoad(index.GetNeighbour(direction));
    }

    // Whether there is a road of any of these kinds; and one that shares an edge with it.
    bool HasRoads(RoadType allowedRoadTypes) const;
    bool IsIndexAdjacentToRoadType(GridIndex index, RoadType allowedRoadTypes) const;
    bool HasDirectRoadNeighbour(const GridArea& area, RoadType allowedRoadTypes) const;

private:
    bool HasRoad(GridIndex index, RoadType allowedRoadTypes) const;

    std::unordered_map<GridIndex, const IRoadProvider*> _roads;
};

} // namespace vtl
