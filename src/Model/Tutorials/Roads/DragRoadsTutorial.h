#pragma once

#include "Model/Tutorials/Roads/RoadTutorial.h"

namespace vtl {

ENUM(DragRoadsTutorialState, None, WelcomeText, OpenRoadsPopup, SelectDragRoad, PlaceDragRoad, DrawFastAndEasyText,
     WorksOnAllTypesOfPathsText, EvenWorksForDemolishText, IllLeaveYouToItText, ByeText)

// Shows that roads can be drawn with one stroke, over five tiles.
class DragRoadsTutorial : public StateTutorial<DragRoadsTutorialState, RoadTutorial> {
public:
    using StateTutorial::StateTutorial;

    void TextDismissed() override;
    bool CanInteractWithIndex(GridIndex tile, RoadType) const override { return tile == GetNextTile(); }
    bool CanApplyChanges() const override { return IsIn(TutorialState::ByeText); }

protected:
    bool HasMetSoftStartRequirements() const override {
        return Tutorial::HasMetSoftStartRequirements() && HasReachedLevel();
    }
    std::optional<RoadTutorialData> FindTutorialData(BuildableIsland& island) const override;
    void UpdateState() override;

private:
    TutorialState DetermineState() const;
};

} // namespace vtl
