/*
 * Picks a building that needs a road and has none, and has the player lay a strip along one of its
 * sides. FindTutorialData chooses the building and the tiles. UpdateState then works out the state
 * afresh from the building, the road builder and the next tile without a draft, so closing the
 * builder or removing a draft leads back to the fitting step.
 */
#include "Model/Tutorials/Roads/BuildRoadTutorial.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Islands/BuildableIsland.h"

#include <array>

namespace vtl {

namespace {

// The two in front come first.
std::array<GridArea, 4> GetStripsAlong(const GridArea& lot) {
    // A lot reaches from its index towards lower u and v. At {5, 5} with size {2, 3} it covers u 4
    // to 5 and v 3 to 5, so the strips start at {6, 5}, {5, 6}, {3, 5} and {5, 2}.
    const auto [u, v] = lot.index;
    return {{{{u + 1, v}, {1, lot.size.v}},
             {{u, v + 1}, {lot.size.u, 1}},
             {{u - lot.size.u, v}, {1, lot.size.v}},
             {{u, v - lot.size.v}, {lot.size.u, 1}}}};
}

// Two tiles more, so that the next buildings find room beside it.
GridArea GetLongerStrip(GridArea strip) {
    (strip.size.u == 1 ? strip.size.v : strip.size.u) += 2;
    return strip;
}

} // namespace

std::optional<RoadTutorialData> BuildRoadTutorial::FindTutorialData(BuildableIsland& island) const {
    const auto candidates = island.GetGridObjectCollection().FindBuildings(
        [](AnyBuilding& building) { return building.GetBuildingProperties().checkForRoad && !building.HasRoad(); });
    // Sides are the outer loop, so a front side of any candidate wins over a back side of the
    // first.
    for (std::size_t side = 0; side < 4; ++side) {
        for (AnyBuilding* building : candidates) {
            GridArea strip = GetStripsAlong(building->GetArea())[side];
            if (IsValidArea(island, strip)) {
                strip = IsValidArea(island, GetLongerStrip(strip)) ? GetLongerStrip(strip) : strip;
                RoadTutorialData data{.area = strip, .building = building};
                for (const GridIndex tile : strip.GetIndices()) {
                    data.tiles.push_back(tile);
                }
                return data;
            }
        }
    }
    return std::nullopt;
}

void BuildRoadTutorial::UpdateState() {
    const AnyBuilding* building = GetTutorialData().building.Get();
    if (!building) {
        Stop();
    } else if (building->HasRoad()) {
        Finish();
    } else if (!IsRoadBuilding()) {
        SetCurrentState(TutorialState::OpenRoadsPopup);
    } else {
        SetCurrentState(GetNextTile() ? TutorialState::BuildRoad : TutorialState::ApplyRoads);
    }
}

} // namespace vtl
