/*
 * Teaches one-way roads on a free area of three by three tiles: three are laid in a line, the last
 * is turned, and an ordinary road is joined to them. DetermineState derives the step from the
 * drafts, the chosen road type and two flags for texts already dismissed. TextDismissed and
 * UpdateState both go through it, so undoing a draft leads back to the step that lays it again.
 */
#include "Model/Tutorials/Roads/OneWayRoadsTutorial.h"

#include "Model/Core/Roads/RoadsManager.h"
#include "Model/World/Roads/RoadPreview.h"

#include <algorithm>

namespace vtl {

bool OneWayRoadsTutorial::HasMetSoftStartRequirements() const {
    return Tutorial::HasMetSoftStartRequirements() && GetDependencies().roads.IsRoadTypeUnlocked(RoadType::OneWayRoad);
}

std::optional<RoadTutorialData> OneWayRoadsTutorial::FindTutorialData(BuildableIsland& island) const {
    const auto area = FindValidArea(island, {3, 3});
    if (!area) {
        return std::nullopt;
    }
    // With the corner at {5, 5} the line is {4, 5}, {4, 4}, {4, 3} and the ordinary road lies at
    // {5, 4}, beside the middle one.
    const GridIndex corner = area->index;
    return RoadTutorialData{.tiles = {corner.WithOffset(-1, 0), corner.WithOffset(-1, -1), corner.WithOffset(-1, -2),
                                      corner.WithOffset(0, -1)},
                            .area = *area};
}

void OneWayRoadsTutorial::OnBegin() {
    // The same object can begin again after a stop, so the flags of the last run must go.
    _hasNoticedArrow = _hasSeenRotation = false;
    SetCurrentState(TutorialState::WelcomeText);
}

void OneWayRoadsTutorial::TextDismissed() {
    using enum OneWayRoadsTutorialState;
    // Noted before the state changes, since DetermineState reads both flags below.
    _hasNoticedArrow |= IsIn(NoticeDirectionArrowText);
    _hasSeenRotation |= IsIn(RotateText);
    if (IsIn(WelcomeText) || IsBetween(ConnectRegularRoadsText, ApplyChangesText)) {
        AdvanceOrFinishAfter(ApplyChangesText);
    } else if (IsIn(UnlockedNewFeatureText) || IsIn(NoticeDirectionArrowText) || IsIn(RotateText)) {
        SetCurrentState(DetermineState());
    }
}

bool OneWayRoadsTutorial::CanInteractWithIndex(GridIndex tile, RoadType roadType) const {
    using enum OneWayRoadsTutorialState;
    // The tile to turn has its draft already, so it is never the next tile and needs a check of
    // its own.
    if (IsIn(TapRoadText)) {
        return roadType == RoadType::OneWayRoad && tile == GetTileToTurn();
    }
    const bool isRightKind = (IsBetween(PlaceOneWayRoad1, PlaceOneWayRoad3) && roadType == RoadType::OneWayRoad) ||
                             (IsIn(PlaceRegularRoad) && roadType == RoadType::Road);
    return isRightKind && tile == GetNextTile();
}

void OneWayRoadsTutorial::UpdateState() {
    if (IsIn(TutorialState::ApplyChangesText)) {
        Finish();
    } else if (GetCurrentState() > TutorialState::UnlockedNewFeatureText) {
        SetCurrentState(DetermineState());
    }
}

OneWayRoadsTutorialState OneWayRoadsTutorial::DetermineState() const {
    using enum OneWayRoadsTutorialState;
    if (!IsRoadBuilding()) {
        return OpenRoadsPopup;
    }
    if (const std::size_t laid = GetLaidCount(); laid < OneWayRoadCount) {
        // With one tile laid this gives PlaceOneWayRoad2, which needs the three states to follow
        // each other in the enum.
        return GetCurrentRoadType() == RoadType::OneWayRoad ? TutorialState(int(PlaceOneWayRoad1) + int(laid))
                                                            : SelectOneWayRoad;
    }
    if (!HasRotatedOneWayRoad()) {
        return _hasNoticedArrow ? TapRoadText : NoticeDirectionArrowText;
    }
    if (!_hasSeenRotation) {
        return RotateText;
    }
    if (GetNextTile()) {
        return GetCurrentRoadType() == RoadType::Road ? PlaceRegularRoad : SelectRegularRoad;
    }
    // Keeps a later text: a change during DeadEndText doesn't return to ConnectRegularRoadsText.
    return std::max(GetCurrentState(), ConnectRegularRoadsText);
}

bool OneWayRoadsTutorial::HasRotatedOneWayRoad() const {
    // The preview is used without a null check, so call this only once all three one-way tiles
    // have drafts, as DetermineState does.
    const RoadLayer* layer = GetRoadPreview(GetTileToTurn())->GetOneWayRoadLayer();
    return layer && layer->GetMoveDirection() != Direction::NE;
}

} // namespace vtl
