/*
 * Declares the rail lesson, which adds to the shared road tutorial its own choice of tiles and a
 * watch on the station.
 */
#pragma once

#include "Model/Tutorials/Roads/RoadTutorial.h"

namespace vtl {

// The order matters: RailRoadBuilt to ApplyChanges must stay together and last, since they are
// tested as a range and the later of two states is kept.
ENUM(TrainStationTutorialState, None, FoundNewFeature, YouCanPlaceRail, HowItWorks, SelectRailRoad, InstructRailRoad,
     RailRoadBuilt, WhenTrainArrivesProfit, CreatingLongerHigherProfit, ApplyChanges)

// The shortest round for the train of the first station.
class TrainStationTutorial : public StateTutorial<TrainStationTutorialState, RoadTutorial> {
public:
    using StateTutorial::StateTutorial;

    void TextDismissed() override;
    bool CanInteractWithIndex(GridIndex tile, RoadType roadType) const override;
    bool CanApplyChanges() const override { return IsIn(TutorialState::ApplyChanges); }

protected:
    bool HasMetSoftStartRequirements() const override;
    std::optional<RoadTutorialData> FindTutorialData(BuildableIsland& island) const override;
    // Must call the base version, which subscribes to the road builder.
    void OnIslandOpened(BuildableIsland& island) override;
    void UpdateState() override;

private:
    TutorialState DetermineState() const;
    bool HasBuiltRailRoad() const;
};

} // namespace vtl
