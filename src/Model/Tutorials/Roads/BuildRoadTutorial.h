#pragma once

#include "Model/Tutorials/Roads/RoadTutorial.h"

namespace vtl {

ENUM(BuildRoadTutorialState, None, OpenRoadsPopup, BuildRoad, ApplyRoads)

// The first road: along one side of a building that has none.
class BuildRoadTutorial : public StateTutorial<BuildRoadTutorialState, RoadTutorial> {
public:
    using StateTutorial::StateTutorial;

    bool CanInteractWithIndex(GridIndex tile, RoadType) const override { return tile == GetNextTile(); }
    bool CanApplyChanges() const override { return IsIn(TutorialState::ApplyRoads); }

protected:
    std::optional<RoadTutorialData> FindTutorialData(BuildableIsland& island) const override;
    void OnBegin() override { UpdateState(); }
    void UpdateState() override;
};

} // namespace vtl
