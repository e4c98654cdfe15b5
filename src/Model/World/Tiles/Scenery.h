#pragma once

#include "Definitions/Buildings/SpecialTiles.h"
#include "Model/World/Tiles/GridTile.h"

namespace vtl {

// A tree or a rock on land that nobody has built on.
class Scenery : public GridTile {
public:
    Scenery(StorageDictionary storage, const SceneryProperties& properties, GridIndex index,
            GameContext context = GameContext::Default)
        : GridTile(std::move(storage), properties, index, context) {}

    BuildingViewFlags GetBuildingViewFlags() const override { return BuildingViewFlags::CanHide; }
    bool IsSavedWithGrid() const override { return false; }

    // Its tiles are free at once; its picture stays for so many seconds.
    void DestroyAfter(float delay) {
        _removeDelay = delay;
        Destroy();
    }
    float GetRemoveDelay() const { return _removeDelay; }

private:
    float _removeDelay = 0;
};

} // namespace vtl
