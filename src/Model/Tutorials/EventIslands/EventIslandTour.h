#pragma once

#include "Foundation/Grid/GridArea.h"
#include "Model/EventIslands/Ground/EventIsland.h"
#include "Model/Tutorials/EventIslands/EventIslandTutorial.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Expansions/ExpansionManager.h"

namespace vtl {

// A lesson that shows the player around an event's island, and in its state MoveToStartExpansion takes them back to the
// land on which they begin. Without such land it doesn't start.
template <class TState>
class EventIslandTour : public StateTutorial<TState, EventIslandTutorial> {
public:
    using StateTutorial<TState, EventIslandTutorial>::StateTutorial;

    const GridArea& GetFirstExpansionBlock() const { return _firstExpansionBlock; } // of its latest run
    // On land still to be bought, while it runs; may be null.
    AnyBuilding* GetLockedBuilding() const { return _lockedBuilding.Get(); }

    void CameraMovedToStartExpansion() {
        if (this->IsIn(TState::MoveToStartExpansion)) {
            this->Advance();
        }
    }

protected:
    bool HasMetHardStartRequirements() override {
        if (!EventIslandTutorial::HasMetHardStartRequirements()) {
            return false;
        }
        const BuildableIsland& island = *this->GetCurrentIsland();
        const auto firstLand = island.GetExpansionManager().FindExpansionBlocks(
            [](ExpansionBlock& block) { return block.GetIslandSetupExpansion().initiallyUnlocked; });
        if (firstLand.empty()) {
            return false;
        }
        _firstExpansionBlock = firstLand.front()->GetGridArea();
        _lockedBuilding = island.GetGridObjectCollection().FindBuilding(&AnyBuilding::IsExpansionLocked);
        return true;
    }

private:
    GridArea _firstExpansionBlock;
    engine::Ref<AnyBuilding> _lockedBuilding;
};

} // namespace vtl
