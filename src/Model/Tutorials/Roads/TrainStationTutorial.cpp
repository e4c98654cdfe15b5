/*
 * Has the player lay a loop of rails from one end of a working station round to the other.
 * FindTutorialData takes the first station with room for the whole loop. From then on
 * DetermineState derives the step from the road builder, the chosen road type and the rails, while
 * TextDismissed moves through the first and the closing texts. Moving the station stops the
 * tutorial, since its tiles were worked out from the old place.
 */
#include "Model/Tutorials/Roads/TrainStationTutorial.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Model/Core/Roads/RoadsManager.h"
#include "Model/World/Islands/BuildableIsland.h"
#include "Model/World/Roads/RoadConnections.h"
#include "Model/World/Roads/RoadsGrid.h"
#include "Model/World/Trains/TrainStationBuilding.h"

#include <algorithm>

namespace vtl {

namespace {

// Out of one end of the station's own track, along its side, and into the other end.
std::vector<GridIndex> GetTrackAlong(const AnyBuilding& station) {
    // Offsets count from the station's index. With length 3 the station covers u from -2 to 0, and
    // the track has seven tiles: {-3, 0}, then {-3, 1} to {1, 1}, then {1, 0}.
    const int length = station.GetArea().size.u;
    std::vector<GridIndex> track{{-length, 0}};
    for (int u = -length; u <= 1; ++u) {
        track.push_back({u, 1});
    }
    track.push_back({1, 0});
    for (GridIndex& tile : track) {
        tile = station.GetArea().index + (station.IsFlipped() ? tile.Flip() : tile);
    }
    return track;
}

bool IsWorkingRailStation(TrainStationBuilding& station) {
    const auto& kind = station.GetBuildingProperties();
    return kind.checkForRoad && kind.GetFirstRequiredRoadType() == RoadType::Railroad &&
           station.GetState() == BuildingState::Normal;
}

} // namespace

bool TrainStationTutorial::HasMetSoftStartRequirements() const {
    return Tutorial::HasMetSoftStartRequirements() && GetDependencies().roads.IsRoadTypeUnlocked(RoadType::Railroad);
}

std::optional<RoadTutorialData> TrainStationTutorial::FindTutorialData(BuildableIsland& island) const {
    const auto takesRails = [&](GridIndex tile) {
        const IRoadProvider* road = island.GetRoadsGrid().GetRoad(tile);
        // A road that includes rails will do, even if it carries other types too, so all bits of
        // Railroad are compared. Otherwise the tile must be free.
        return (road && (road->GetRoadType() & RoadType::Railroad) == RoadType::Railroad) ||
               IsValidArea(island, {tile, GridSize::One});
    };
    for (auto* station : island.GetGridObjectCollection().FindBuildings<TrainStationBuilding>(IsWorkingRailStation)) {
        // One blocked tile rules out the whole station, as a loop with a gap is no use.
        if (auto track = GetTrackAlong(*station); std::ranges::all_of(track, takesRails)) {
            return RoadTutorialData{.tiles = std::move(track), .building = station};
        }
    }
    return std::nullopt;
}

// The track leads around the place where the station stood, so it begins anew.
void TrainStationTutorial::OnIslandOpened(BuildableIsland& island) {
    RoadTutorial::OnIslandOpened(island);
    // The base may have stopped the tutorial, which clears its data, and then there is no building
    // to follow.
    if (IsRunning()) {
        _whileOnIsland.AddPlain(GetTutorialData().building->MovedEvent, [this] { Stop(); });
    }
}

void TrainStationTutorial::TextDismissed() {
    using enum TrainStationTutorialState;
    if (IsIn(FoundNewFeature) || IsBetween(RailRoadBuilt, ApplyChanges)) {
        AdvanceOrFinishAfter(ApplyChanges);
    } else if (IsIn(YouCanPlaceRail)) {
        SetCurrentState(DetermineState());
    }
}

bool TrainStationTutorial::CanInteractWithIndex(GridIndex tile, RoadType roadType) const {
    return roadType == RoadType::Railroad && IsIn(TutorialState::InstructRailRoad) && tile == GetNextTile();
}

void TrainStationTutorial::UpdateState() {
    if (IsIn(TutorialState::ApplyChanges)) {
        Finish();
    } else if (!IsIn(TutorialState::FoundNewFeature)) {
        // FoundNewFeature waits for its text to be dismissed; YouCanPlaceRail may be left early by
        // a change in the road builder.
        SetCurrentState(DetermineState());
    }
}

TrainStationTutorialState TrainStationTutorial::DetermineState() const {
    using enum TrainStationTutorialState;
    if (!IsRoadBuilding()) {
        return HowItWorks;
    }
    if (GetCurrentRoadType() != RoadType::Railroad) {
        // Checked before the rails, so choosing another type leads back here even during the
        // closing texts.
        return SelectRailRoad;
    }
    // The larger state wins, so a change during a later text doesn't return to RailRoadBuilt.
    return HasBuiltRailRoad() ? std::max(GetCurrentState(), RailRoadBuilt) : InstructRailRoad;
}

bool TrainStationTutorial::HasBuiltRailRoad() const {
    // The cast holds because FindTutorialData stores nothing but a TrainStationBuilding here.
    const auto* station = static_cast<const TrainStationBuilding*>(GetTutorialData().building.Get());
    // A train route counts too, even if some of the suggested tiles have no draft.
    return !GetNextTile() || (station && station->GetTrainRoute());
}

} // namespace vtl
