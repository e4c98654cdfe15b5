#pragma once

#include "Model/World/Tiles/GridTile.h"

namespace vtl {

// Stands on land that is for sale.
class ExpansionSign : public GridTile {
public:
    using GridTile::GridTile;

    BuildingViewFlags GetBuildingViewFlags() const override { return BuildingViewFlags::CanShowWarningIcons; }
    bool IsSavedWithGrid() const override { return false; }
    void OnPressed() override;
};

} // namespace vtl
