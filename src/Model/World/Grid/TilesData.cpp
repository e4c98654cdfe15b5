/*
 * Copies the ground from the island's setup into a flat array and sums up its surfaces once, in
 * the constructor. Nothing changes afterwards, so the mask and the shares stay valid for the
 * object's life.
 */
#include "Model/World/Grid/TilesData.h"

#include "Definitions/Islands/IslandSetup.h"

#include <algorithm>
#include <cmath>

namespace vtl {
namespace {

std::map<SurfaceType, float> ToShares(const std::map<SurfaceType, int>& counts, int total) {
    constexpr float Step = 0.05f;
    std::map<SurfaceType, float> shares;
    float sum = 0;
    for (const auto& [surface, count] : counts) {
        // Rounded to the nearest step but never to nothing. Counts of 98, 1 and 1 give 1.00, 0.05
        // and 0.05, together 1.10; the most frequent surface then takes the difference and ends at
        // 0.90.
        sum += shares[surface] = std::max(std::nearbyint(float(count) / float(total) / Step) * Step, Step);
    }
    if (!counts.empty() && std::abs(sum - 1) > 1e-6f * std::max(sum, 1.0f)) {
        const auto largest = std::ranges::max_element(counts, {}, [](const auto& entry) { return entry.second; });
        shares[largest->first] += 1 - sum;
    }
    return shares;
}

} // namespace

TilesData::TilesData(const IslandSetup& setup) : _size(setup.size) {
    std::map<SurfaceType, int> counts;
    int total = 0;
    _tiles.reserve(std::size_t(_size.GetMagnitude()));
    for (const GridIndex index : GridArea{{_size.u - 1, _size.v - 1}, _size}.GetIndices()) {
        const Tile tile{setup.GetSurfaceType(index), setup.GetBuildable(index)};
        // Relies on GetIndices running through u first and then v, because At computes the
        // position as u + v * width.
        _tiles.push_back(tile);
        if (tile.isBuildable && tile.surface != SurfaceType::None) {
            _surfaceTypeMask |= tile.surface;
            ++counts[tile.surface];
            ++total;
        }
    }
    _surfaceTypePercentages = ToShares(counts, total);
}

bool TilesData::HasSurfaceType(SurfaceType type) const {
    // AnyTypeOfLand stands for several surfaces and is no key of the map, so the mask answers for
    // it.
    return type == SurfaceType::AnyTypeOfLand ? SurfaceTypeExtensions::ContainsLand(_surfaceTypeMask)
                                              : _surfaceTypePercentages.contains(type);
}

} // namespace vtl
