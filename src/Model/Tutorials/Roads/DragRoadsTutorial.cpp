#include "Model/Tutorials/Roads/DragRoadsTutorial.h"

#include <algorithm>

namespace vtl {

std::optional<RoadTutorialData> DragRoadsTutorial::FindTutorialData(BuildableIsland& island) const {
    constexpr int Length = 5;
    for (const GridSize size : {GridSize{1, Length}, GridSize{Length, 1}}) {
        if (const auto area = FindValidArea(island, size)) {
            RoadTutorialData data{.area = *area};
            for (const GridIndex tile : area->GetIndices()) {
                data.tiles.insert(data.tiles.begin(), tile); // from the front to the back
            }
            return data;
        }
    }
    return std::nullopt;
}

void DragRoadsTutorial::TextDismissed() {
    using enum DragRoadsTutorialState;
    if (IsIn(WelcomeText)) {
        SetCurrentState(DetermineState());
    } else if (IsBetween(DrawFastAndEasyText, ByeText)) {
        AdvanceOrFinishAfter(ByeText);
    }
}

void DragRoadsTutorial::UpdateState() {
    if (IsIn(TutorialState::ByeText)) {
        Finish();
    } else if (!IsIn(TutorialState::WelcomeText)) {
        SetCurrentState(DetermineState());
    }
}

DragRoadsTutorialState DragRoadsTutorial::DetermineState() const {
    using enum DragRoadsTutorialState;
    if (!IsRoadBuilding()) {
        return OpenRoadsPopup;
    }
    if (GetNextTile()) {
        return GetCurrentRoadType() == RoadType::Road ? PlaceDragRoad : SelectDragRoad;
    }
    return std::max(GetCurrentState(), DrawFastAndEasyText);
}

} // namespace vtl
