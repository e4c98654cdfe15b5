/*
 * Declares a common base for tutorials about roads and the four views built on it. The base asks
 * IsApplying to place the advisor, and a view overrides that for the one state in which it points
 * at the apply button. Two of the views replace the advisor's position as well.
 */
#pragma once

#include "Model/Tutorials/Roads/BuildRoadTutorial.h"
#include "Model/Tutorials/Roads/DragRoadsTutorial.h"
#include "Model/Tutorials/Roads/OneWayRoadsTutorial.h"
#include "Model/Tutorials/Roads/TrainStationTutorial.h"
#include "Views/Screens/Tutorials/TutorialView.h"

namespace vtl {

// Shows its states over the bare island or over the road builder. The advisor makes room for the button that applies.
class RoadTutorialView : public TutorialView {
public:
    using TutorialView::TutorialView;

protected:
    // Stays false for a tutorial that doesn't point at the apply button, such as the one about
    // dragging.
    virtual bool IsApplying() const { return false; }
    bool CanShowState() const override;
    AdvisorPositionType GetAdvisorPosition() const override;

    // True while the road popup is on top. PointToRoadType and PointToApplyButton use that popup
    // without a check, so call them just in states where this holds.
    bool IsDrawing() const;
    void PointToRoadsButton(const SpokenText& text = Text("tutorial_vtl6_roads_show_you_how")) const;
    void PointToRoadType(RoadType type, const SpokenText& text = Text("tutorial_vtl6_roads_select_road")) const;
    void PointToApplyButton() const;
};

class BuildRoadTutorialView : public TutorialViewFor<BuildRoadTutorial, RoadTutorialView> {
public:
    using TutorialViewFor::TutorialViewFor;

private:
    bool IsApplying() const override { return GetState() == State::ApplyRoads; }
    HUDRegionFlags GetHiddenHUDRegions() const override;
    void ShowState() override;
};

class DragRoadsTutorialView : public TutorialViewFor<DragRoadsTutorial, RoadTutorialView> {
public:
    using TutorialViewFor::TutorialViewFor;

private:
    bool ShouldHideBuildings() const override { return IsDrawing(); }
    AdvisorPositionType GetAdvisorPosition() const override;
    void ShowState() override;
    bool CenterAtEnd() const override { return CenterOnTown(); }
    void WatchScreen() override;
    // The view may be hidden before the stroke is through. Without this reset, WatchScreen would
    // go on demolishing for a state that is no longer shown.
    void OnHidden() override { _isDemolishing = false; }

    // Set when the demolishing is shown, and cleared at the end of the stroke or on hiding.
    bool _isDemolishing = false;
};

class OneWayRoadsTutorialView : public TutorialViewFor<OneWayRoadsTutorial, RoadTutorialView> {
public:
    using TutorialViewFor::TutorialViewFor;

private:
    bool IsApplying() const override { return GetState() == State::ApplyChangesText; }
    bool ShouldHideBuildings() const override { return IsDrawing(); }
    void ShowState() override;
    bool CenterAtEnd() const override { return CenterOnTown(); }
    void ExplainCrossing(const SpokenText& text);
};

class TrainStationTutorialView : public TutorialViewFor<TrainStationTutorial, RoadTutorialView> {
public:
    using TutorialViewFor::TutorialViewFor;

private:
    bool IsApplying() const override { return GetState() == State::ApplyChanges; }
    InputHandlerFlags GetDisabledInput() const override;
    AdvisorPositionType GetAdvisorPosition() const override;
    void ShowState() override;
    void PointToNextRail();
};

} // namespace vtl
