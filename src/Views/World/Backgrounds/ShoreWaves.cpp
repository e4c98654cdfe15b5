#include "Views/World/Backgrounds/ShoreWaves.h"

#include "Engine/Scene/SceneObject.h"
#include "Foundation/SceneObjects/SceneObjectExtensions.h"
#include "Model/World/Grid/IsometricGrid.h"
#include "Views/World/Grid/IsometricProjection.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <optional>
#include <vector>

namespace vtl {
namespace {

bool IsWater(const IsometricGrid& grid, GridIndex tile) {
    return grid.GetSurfaceType(tile) == SurfaceType::Water;
}

bool IsOnCoast(const IsometricGrid& grid, GridIndex tile) {
    return SurfaceTypeExtensions::IsLand(grid.GetSurfaceType(tile)) &&
           std::ranges::any_of(GridArea{tile, GridSize::One}.GetDirectNeighbourIndices(),
                               [&](GridIndex beside) { return IsWater(grid, beside); });
}

struct Shore {
    GridPoint place;   // in the shallow water
    GridPoint seaward; // a vector of length 1
};

// The tiles are a staircase, but the coast is painted as a soft curve through them. So it's the land and the water all
// around a tile that say where the coast runs. Nothing if there is water on several sides.
std::optional<Shore> FindShore(const IsometricGrid& grid, GridIndex tile) {
    constexpr int Reach = 2, Side = 2 * Reach + 1;
    constexpr float LeastLength = 8; // where the coast is straight, the sum below is 15 long
    constexpr float FromCoast = 0.6f;
    GridPoint sea;
    int land = 0;
    for (int u = -Reach; u <= Reach; ++u) {
        for (int v = -Reach; v <= Reach; ++v) {
            if (IsWater(grid, tile.WithOffset(u, v))) {
                sea = sea + GridPoint(float(u), float(v));
            } else {
                ++land;
            }
        }
    }
    const float length = std::hypot(sea.u, sea.v);
    if (length < LeastLength) {
        return std::nullopt;
    }
    const GridPoint seaward = sea / length;
    const float toCoast =
        (float(land) / (Side * Side) - 0.5f) * Side * std::max(std::abs(seaward.u), std::abs(seaward.v));
    return Shore{tile + (toCoast + FromCoast) * seaward, seaward};
}

} // namespace

void ShoreWaves::Initialize(const IsometricGrid& grid) {
    constexpr float Apart = 2.6f;     // tiles between two waves, at least
    constexpr float CliffHeight = 36; // of land without a beach
    std::vector<GridPoint> places;
    for (const GridIndex tile : GridArea{{grid.GetSize().u - 1, grid.GetSize().v - 1}, grid.GetSize()}.GetIndices()) {
        const auto shore = IsOnCoast(grid, tile) ? FindShore(grid, tile) : std::nullopt;
        const auto isNear = [&](GridPoint place) { return place.DistanceTo(shore->place) < Apart; };
        if (shore && std::ranges::none_of(places, isNear)) {
            places.push_back(shore->place);
            AddWave(shore->place, shore->seaward, grid.IsSurfaceType(tile, SurfaceType::Beach) ? 0 : CliffHeight)
                .SetSyncedLoopFrameOffset(7 * tile.u + 4 * tile.v);
        }
    }
}

AnimatedSprite& ShoreWaves::AddWave(GridPoint place, GridPoint seaward, float cliffHeight) {
    using namespace IsometricProjection;
    const engine::Vector2 corner = GridPointToLocalPosition(place);
    const engine::Vector2 along = GridPointToLocalPosition(place + GridPoint(seaward.v, -seaward.u)) - corner;
    const float cliff = cliffHeight * std::max(0.0f, seaward.u + seaward.v) / std::numbers::sqrt2_v<float>;
    auto& wave = Instantiate(*_waveTemplate, GetObject());
    wave.GetTransform().SetLocalPosition(corner + engine::Vector2{0, ElementSize.y / 2 - cliff});
    wave.GetTransform().SetLocalDegrees({0, 0, std::atan2(along.y, along.x) * 180 / std::numbers::pi_v<float>});
    wave.GetTransform().SetLocalScale(
        {std::hypot(along.x, along.y) / std::hypot(ElementSize.x, ElementSize.y) * 2, 1, 1});
    return wave;
}

} // namespace vtl
