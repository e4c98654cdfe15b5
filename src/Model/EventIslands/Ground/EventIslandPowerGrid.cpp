/*
 * Keeps one powered area per generator and reports the tiles whose state really changes when an
 * area is set, moved or removed.
 */
#include "Model/EventIslands/Ground/EventIslandPowerGrid.h"

#include <algorithm>
#include <vector>

namespace vtl {

void EventIslandPowerGrid::Replace(const std::string& generator, const std::optional<GridArea>& area) {
    // Taken out first, so that GetPowerInArea below sees the other generators alone. A tile that
    // one of them powers has not changed.
    const auto entry = _areas.extract(generator);
    const std::optional<GridArea> before = entry ? std::optional(entry.mapped()) : std::nullopt;

    std::vector<GridIndex> changed;
    const auto collect = [&](const GridArea& tiles, const std::optional<GridArea>& except) {
        for (const GridIndex tile : tiles.GetIndices()) {
            const bool isOnIsland = !tile.IsInvalid() && tile.u < _size.u && tile.v < _size.v;
            if (isOnIsland && !(except && except->IsWithinBounds(tile)) && !GetPowerInArea({tile, {1, 1}})) {
                changed.push_back(tile);
            }
        }
    };
    if (area) {
        collect(*area, before);
    }
    if (before) {
        collect(*before, area);
    }

    if (area) {
        _areas.emplace(generator, *area);
    }
    // Raised after the new area is stored, so listeners that call GetPowerInArea get the new
    // state.
    for (const GridIndex tile : changed) {
        PoweredChangedEvent.Raise(tile);
    }
}

bool EventIslandPowerGrid::GetPowerInArea(const GridArea& area) const {
    return std::ranges::any_of(_areas, [&](const auto& powered) { return powered.second.IsOverlapping(area); });
}

} // namespace vtl
