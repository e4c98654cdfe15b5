#pragma once

#include "Model/World/Tiles/GridTile.h"

namespace vtl {

// A building that belongs to an island, and waits for the land below it to be unlocked.
class IslandSetupTile : public GridTile {
public:
    using GridTile::GridTile;

    engine::Event<> ExpansionUnlockedEvent; // once, with the last block below it; not if it is placed on unlocked land

    bool IsSavedWithGrid() const final { return false; }

protected:
    void OnIslandChanged(BaseIsland*, BaseIsland*) override { WaitForLand(); }
    void OnLandUnlocked() override { ExpansionUnlockedEvent.Raise(); }
};

} // namespace vtl
