#pragma once

#include "Model/Tutorials/BuildingTutorial.h"

namespace vtl {

ENUM(FinishConstructionTutorialState, None, WaitForConstruction, TapBuilding)

// Waits with the player for the first building, which a tap then opens.
class FinishConstructionTutorial : public StateTutorial<FinishConstructionTutorialState, BuildingTutorial> {
public:
    using StateTutorial::StateTutorial;

protected:
    bool BuildingPredicate(const AnyBuilding& building) const override;
    bool CanInteractWithBuildings() const override { return true; }
    void FollowBuilding(AnyBuilding& building, Subscriptions& whileFollowed) override;
    void OnBegin() override { UpdateState(); }
    void OnBuildingReplaced() override { UpdateState(); }

private:
    void UpdateState();
};

} // namespace vtl
