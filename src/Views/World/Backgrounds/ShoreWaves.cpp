#include "Views/World/Backgrounds/ShoreWaves.h"

#include "Engine/Scene/SceneObject.h"
#include "Foundation/SceneObjects/SceneObjectExtensions.h"
#include "Model/World/Grid/IsometricGrid.h"
#include "Views/World/Grid/IsometricProjection.h"

namespace vtl {

void ShoreWaves::Initialize(const IsometricGrid& grid) {
    constexpr int TilesBetween = 3;
    const auto isLand = [&grid](GridIndex tile) { return SurfaceTypeExtensions::IsLand(grid.GetSurfaceType(tile)); };
    for (const GridIndex tile : GridArea{{grid.GetSize().u - 1, grid.GetSize().v - 1}, grid.GetSize()}.GetIndices()) {
        if (!isLand(tile) || (2 * tile.u + tile.v) % TilesBetween != 0) {
            continue;
        }
        for (const GridIndex beside :
             {GridIndex{tile.u + 1, tile.v}, {tile.u - 1, tile.v}, {tile.u, tile.v + 1}, {tile.u, tile.v - 1}}) {
            if (!isLand(beside)) {
                AddWave(tile, beside);
            }
        }
    }
}

void ShoreWaves::AddWave(GridIndex land, GridIndex water) {
    constexpr float Distance = 1.1f; // from the middle of the last tile of land
    const GridPoint place{float(land.u) + Distance * float(water.u - land.u),
                          float(land.v) + Distance * float(water.v - land.v)};
    auto& wave = Instantiate(*_waveTemplate, GetObject());
    const engine::Vector2 frontCorner = IsometricProjection::GridPointToLocalPosition(place);
    wave.GetTransform().SetLocalPosition(frontCorner + engine::Vector2{0, IsometricProjection::ElementSize.y / 2});
    SetFlipped(wave.GetTransform(), water.u != land.u);
    wave.SetSyncedLoopFrameOffset(7 * land.u + 4 * land.v);
}

} // namespace vtl
