/*
 * Has the player draw five tiles in a line and then talks about it in a row of texts. Until each
 * tile has a draft, DetermineState derives the state from the road builder; after that
 * TextDismissed moves the texts on. Leaving the builder during the texts leads back to
 * OpenRoadsPopup, except in ByeText, where the next change finishes the tutorial.
 */
#include "Model/Tutorials/Roads/DragRoadsTutorial.h"

#include "Model/World/Roads/RoadBuilderProcess.h"
#include "Model/World/Roads/RoadPreview.h"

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
    } else if (HasDrawn()) {
        AdvanceOrFinishAfter(ByeText);
    }
}

void DragRoadsTutorial::UpdateState() {
    if (IsIn(TutorialState::ByeText)) {
        Finish();
    } else if (const TutorialState next = DetermineState();
               !IsIn(TutorialState::WelcomeText) && next != GetCurrentState()) {
        SetCurrentState(next);
    }
}

DragRoadsTutorialState DragRoadsTutorial::DetermineState() const {
    using enum DragRoadsTutorialState;
    if (!IsRoadBuilding()) {
        return OpenRoadsPopup;
    }
    if (HasDrawn()) {
        // Comes before the check for the next tile: DemolishUpTo removes drafts during the texts,
        // and that must not lead back to PlaceDragRoad.
        return GetCurrentState();
    }
    if (GetNextTile()) {
        return GetCurrentRoadType() == RoadType::Road ? PlaceDragRoad : SelectDragRoad;
    }
    return DrawFastAndEasyText;
}

void DragRoadsTutorial::DemolishUpTo(std::size_t count) {
    const auto& tiles = GetTutorialData().tiles;
    // Tiles without a draft are skipped, so the count may grow from call to call. A draft also
    // proves that GetProcess isn't null.
    for (std::size_t i = 0; i < std::min(count, tiles.size()); ++i) {
        if (GetRoadPreview(tiles[i])) {
            GetProcess()->RemoveRoad(tiles[i]);
        }
    }
}

} // namespace vtl
