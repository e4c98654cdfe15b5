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
    // Shows that a stroke takes roads away too: this one, in the order in which it was drawn.
    void DemolishUpTo(std::size_t count);
    bool CanInteractWithIndex(GridIndex tile, RoadType) const override { return !HasDrawn() && tile == GetNextTile(); }
    bool CanApplyChanges() const override { return IsIn(TutorialState::ByeText); }

protected:
    std::optional<RoadTutorialData> FindTutorialData(BuildableIsland& island) const override;
    void UpdateState() override;

private:
    bool HasDrawn() const { return IsBetween(TutorialState::DrawFastAndEasyText, TutorialState::ByeText); }
    TutorialState DetermineState() const;
};

} // namespace vtl
