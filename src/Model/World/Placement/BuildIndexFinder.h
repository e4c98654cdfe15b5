#pragma once

#include "Foundation/Grid/GridIndex.h"

#include <cstdint>

namespace vtl {

class BaseIsland;
struct AnyBuildingProperties;

// Finds where the preview of a new building appears.
class BuildIndexFinder {
public:
    BuildIndexFinder(const BaseIsland& island, const AnyBuildingProperties& kind) : _island(island), _kind(kind) {}

    // The best place, and of equally good ones the nearest. If the building can't stand anywhere, it is the hint, moved
    // onto the grid.
    GridIndex FindIndex(GridIndex hint) const;
    // For another one of its kind. It goes on with the row of the last one or begins one, so that fences join.
    GridIndex FindNextIndex(GridIndex last) const;
    // Free tiles count most, then unlocked ones, then a road beside them. 0 where the ground is wrong.
    std::uint32_t CalculateScoreForIndex(GridIndex index) const;

private:
    std::uint32_t GetMaxScore() const;

    const BaseIsland& _island;
    const AnyBuildingProperties& _kind;
};

} // namespace vtl
