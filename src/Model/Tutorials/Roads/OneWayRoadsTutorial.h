/*
 * Declares the states and the few facts that the one-way road lesson keeps for itself; the rest it
 * reads from the road drafts.
 */
#pragma once

#include "Model/Tutorials/Roads/RoadTutorial.h"

namespace vtl {

// The order carries meaning: states are compared, tested as ranges and reached by adding the
// number of laid tiles, so a new one must not split such a group.
ENUM(OneWayRoadsTutorialState, None, WelcomeText, UnlockedNewFeatureText, OpenRoadsPopup, SelectOneWayRoad,
     PlaceOneWayRoad1, PlaceOneWayRoad2, PlaceOneWayRoad3, NoticeDirectionArrowText, TapRoadText, RotateText,
     SelectRegularRoad, PlaceRegularRoad, ConnectRegularRoadsText, NiftyRoadNetworksText, DeadEndText, ApplyChangesText)

// Three one-way roads in a line, the last one turned, and an ordinary road that joins them.
class OneWayRoadsTutorial : public StateTutorial<OneWayRoadsTutorialState, RoadTutorial> {
public:
    using StateTutorial::StateTutorial;

    // Valid only while the tutorial has its data, as the tiles are cleared when it ends.
    GridIndex GetTileToTurn() const { return GetTutorialData().tiles[OneWayRoadCount - 1]; }

    void TextDismissed() override;
    bool CanInteractWithIndex(GridIndex tile, RoadType roadType) const override;
    bool CanApplyChanges() const override { return IsIn(TutorialState::ApplyChangesText); }

protected:
    bool HasMetSoftStartRequirements() const override;
    std::optional<RoadTutorialData> FindTutorialData(BuildableIsland& island) const override;
    void OnBegin() override;
    void UpdateState() override;

private:
    static constexpr std::size_t OneWayRoadCount = 3;

    TutorialState DetermineState() const;
    bool HasRotatedOneWayRoad() const;

    // Drafts can't tell whether a text was read, so these two remember it.
    bool _hasNoticedArrow = false;
    bool _hasSeenRotation = false;
};

} // namespace vtl
