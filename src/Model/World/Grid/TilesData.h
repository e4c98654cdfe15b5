#pragma once

#include "Definitions/Islands/SurfaceType.h"
#include "Foundation/Grid/GridArea.h"

#include <map>
#include <vector>

namespace vtl {

struct IslandSetup;

// The ground of an island, tile by tile and in sum. Tiles must lie inside the grid.
class TilesData {
public:
    explicit TilesData(const IslandSetup& setup);

    SurfaceType GetSurfaceType(GridIndex tile) const { return At(tile).surface; }
    bool IsBuildable(GridIndex tile) const { return At(tile).isBuildable; }
    // Whether the tile's surface is among these. A tile without ground is among none but None.
    bool IsSurfaceType(GridIndex tile, SurfaceType types) const {
        const SurfaceType surface = GetSurfaceType(tile);
        return surface == SurfaceType::None ? types == SurfaceType::None : (surface & types) == surface;
    }

    // The sums count buildable tiles only.
    bool HasSurfaceType(SurfaceType type) const; // a single surface, or AnyTypeOfLand
    SurfaceType GetSurfaceTypeMask() const { return _surfaceTypeMask; }
    // In steps of 0.05, together 1.
    const std::map<SurfaceType, float>& GetSurfaceTypePercentages() const { return _surfaceTypePercentages; }

private:
    struct Tile {
        SurfaceType surface;
        bool isBuildable;
    };

    const Tile& At(GridIndex tile) const { return _tiles[std::size_t(tile.u + tile.v * _size.u)]; }

    GridSize _size;
    std::vector<Tile> _tiles;
    SurfaceType _surfaceTypeMask = SurfaceType::None;
    std::map<SurfaceType, float> _surfaceTypePercentages;
};

} // namespace vtl
