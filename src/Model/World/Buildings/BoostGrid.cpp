/*
 * Keeps the boosts in a flat list with at most one entry per landmark and works out sums on
 * request, so nothing is stored per tile. A change first takes the landmark's old entry out, then
 * adds the new one if there is one, and finally raises the event for the tiles concerned.
 */
#include "Model/World/Buildings/BoostGrid.h"

#include "Foundation/Currencies/Currencies.h"

#include <algorithm>

namespace vtl {

// The tiles are announced after the whole change, so that no building sees half of it.
void BoostGrid::SetBoost(const std::string& landmark, const GridArea& area, int amount) {
    const std::optional<Boost> before = Take(landmark);
    _boosts.push_back({landmark, area, amount});
    // With an equal amount, tiles in both areas keep their sum and are left out: an area 3 tiles
    // wide that moves one column announces one column gained and one lost. With another amount,
    // the whole new area is announced.
    Announce(area, before && before->amount == amount ? std::optional(before->area) : std::nullopt);
    if (before) {
        Announce(before->area, area);
    }
}

void BoostGrid::RemoveBoost(const std::string& landmark) {
    if (const std::optional<Boost> before = Take(landmark)) {
        Announce(before->area, std::nullopt);
    }
}

std::optional<BoostGrid::Boost> BoostGrid::Take(const std::string& landmark) {
    const auto found = std::ranges::find(_boosts, landmark, &Boost::landmark);
    if (found == _boosts.end()) {
        return std::nullopt;
    }
    Boost boost = std::move(*found);
    _boosts.erase(found);
    return boost;
}

void BoostGrid::Announce(GridArea area, std::optional<GridArea> except) const {
    if (area == except) {
        return;
    }
    for (const GridIndex tile : area.GetIndices()) {
        const bool isOnIsland = !tile.IsInvalid() && tile.u < _size.u && tile.v < _size.v;
        if (isOnIsland && !(except && except->IsWithinBounds(tile))) {
            BoostChangedEvent.Raise(tile);
        }
    }
}

int BoostGrid::GetBoostInArea(const GridArea& area) const {
    int sum = 0;
    for (const Boost& boost : _boosts) {
        sum += boost.area.IsOverlapping(area) ? boost.amount : 0;
    }
    return sum;
}

int BoostGrid::ApplyBoostPercentage(int value, int amount) {
    // Example: 5 at 10 percent is 5.5 and becomes 6.
    return amount == 0 ? value : (value * ToMultiplier(amount)).Ceiling().ToInt32();
}

Currencies BoostGrid::ApplyBoostPercentage(const Currencies& value, int amount) {
    return amount == 0 ? value : value * ToMultiplier(amount);
}

} // namespace vtl
