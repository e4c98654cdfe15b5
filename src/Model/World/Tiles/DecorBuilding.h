#pragma once

#include "Model/World/Tiles/GridTile.h"

namespace vtl {

// An ornament that belongs to the shape of an island. It does nothing.
class DecorBuilding : public GridTile {
public:
    using GridTile::GridTile;

    BuildingViewFlags GetBuildingViewFlags() const override { return BuildingViewFlags::CanHide; }
};

} // namespace vtl
