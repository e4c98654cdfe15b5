#pragma once

#include "Engine/Base/Ref.h"
#include "Model/Tutorials/Tutorial.h"

namespace vtl {

class AnyBuilding;

// Is about one building of the open island, the only one that the player may touch. If that goes, it takes another.
class BuildingTutorial : public Tutorial {
public:
    using Tutorial::Tutorial;

    AnyBuilding* GetBuilding() const { return _building.Get(); } // may be null

    bool CanInteractWithGrid() const override { return true; }
    bool CanInteractWithBuilding(IGridObject& object) const override;

protected:
    virtual bool BuildingPredicate(const AnyBuilding& building) const = 0;
    virtual bool CanInteractWithBuildings() const = 0;
    // Also for each one that takes its place.
    virtual void FollowBuilding(AnyBuilding& building, Subscriptions& whileFollowed) {}
    virtual void OnBuildingReplaced() { StateChangedEvent.Raise(); }
    virtual void OnBuildingRemoved(AnyBuilding& building);

    bool HasMetHardStartRequirements() override;
    void OnIslandOpened(BuildableIsland& island) override;
    void OnIslandClosed() override { ReleaseBuilding(); }

private:
    bool FindBuilding();
    void FindAndFollowBuilding();
    void ReleaseBuilding();

    engine::Ref<AnyBuilding> _building;
    Subscriptions _whileFollowed;
};

} // namespace vtl
