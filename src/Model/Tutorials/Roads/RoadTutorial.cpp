/*
 * Ties a road lesson to the road builder of the current island. HasMetHardStartRequirements has
 * the derived class choose the tiles before the start; OnIslandOpened then subscribes to the
 * builder and the buildings, and FollowProcess to the drafts of one drawing session. Each relevant
 * change ends in UpdateState, where the derived class reads its progress through GetLaidCount and
 * GetNextTile.
 */
#include "Model/Tutorials/Roads/RoadTutorial.h"

#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Islands/BuildableIsland.h"
#include "Model/World/Roads/RoadBuilder.h"
#include "Model/World/Roads/RoadBuilderProcess.h"
#include "Model/World/Roads/RoadPreview.h"

#include <algorithm>

namespace vtl {

std::size_t RoadTutorial::GetLaidCount() const {
    // Stops at the first gap: with drafts on the first and third tile it counts 1. While no roads
    // are drawn there are no previews, so the count is 0.
    const auto gap = std::ranges::find_if(_data.tiles, [this](GridIndex tile) { return !GetRoadPreview(tile); });
    return std::size_t(gap - _data.tiles.begin());
}

std::optional<GridIndex> RoadTutorial::GetNextTile() const {
    const std::size_t laid = GetLaidCount();
    return laid < _data.tiles.size() ? std::optional(_data.tiles[laid]) : std::nullopt;
}

RoadType RoadTutorial::GetCurrentRoadType() const {
    return IsRoadBuilding() ? GetProcess()->GetCurrentRoadType() : RoadType::None;
}

std::shared_ptr<RoadPreview> RoadTutorial::GetRoadPreview(GridIndex tile) const {
    return IsRoadBuilding() ? GetProcess()->GetRoadPreview(tile) : nullptr;
}

RoadBuilderProcess* RoadTutorial::GetProcess() const {
    const BuildableIsland* island = GetCurrentIsland();
    return island ? island->GetRoadBuilder().GetCurrentProcess().get() : nullptr;
}

bool RoadTutorial::IsValidArea(const BuildableIsland& island, const GridArea& area) {
    return island.CanPlaceGridObject(area, SurfaceType::AnyTypeOfLand, false);
}

std::optional<GridArea> RoadTutorial::FindValidArea(const BuildableIsland& island, GridSize size) {
    const IsometricGrid& grid = island.GetIsometricGrid();
    for (int u = 0; u < grid.GetSize().u; ++u) {
        for (int v = 0; v < grid.GetSize().v; ++v) {
            const GridArea area{{u, v}, size};
            // The first fit wins, in order of u and then v, so the same free land gives the same
            // place.
            if (grid.IsBuildable(area.index) && !grid.IsOccupied(area.index) && IsValidArea(island, area)) {
                return area;
            }
        }
    }
    return std::nullopt;
}

// It may begin while the player draws, and speaks at once.
bool RoadTutorial::HasMetHardStartRequirements() {
    // The island is checked first because UpdateTutorialData dereferences it. The choice of tiles
    // is stored as a side effect and used once the tutorial begins.
    return CanBeActiveOnIsland(GetCurrentIsland()) && UpdateTutorialData();
}

bool RoadTutorial::UpdateTutorialData() {
    // Finding nothing also clears what an earlier attempt chose; empty tiles mean that it can't
    // start.
    _data = FindTutorialData(*GetCurrentIsland()).value_or(RoadTutorialData{});
    return !_data.tiles.empty();
}

void RoadTutorial::OnIslandOpened(BuildableIsland& island) {
    // Begin opens the first island before OnBegin sets a state, so the step is still 0 then. A
    // later call means a change of island.
    if (GetStep() != 0) { // its tiles lie on the island that the player has left
        Stop();
        // Stop has dropped the subscriptions and the data, so none may be added after it.
        return;
    }
    RoadBuilder& builder = island.GetRoadBuilder();
    _whileOnIsland.Add(builder.ProcessStartedEvent, [this](const auto& process) {
        FollowProcess(*process);
        UpdateState();
    });
    _whileOnIsland.AddPlain(builder.ProcessEndedEvent, [this] {
        // Drop the old session first, so that the next one doesn't add to its subscriptions.
        _whileDrawing.Clear();
        UpdateState();
    });
    _whileOnIsland.Add(island.BuildingAddedEvent, [this](AnyBuilding& building, IslandId) {
        const auto isCovered = [&](GridIndex tile) { return building.GetArea().IsWithinBounds(tile); };
        if (std::ranges::any_of(_data.tiles, isCovered)) {
            Stop();
        }
    });
    // It may have begun behind the popup in which the player puts that building away.
    _whileOnIsland.Add(island.BuildingRemovedEvent, [this](AnyBuilding& building, IslandId) {
        if (&building == _data.building.Get()) {
            Stop();
        }
    });
    // A session that was running before the tutorial began has already raised its started event.
    if (const auto& process = builder.GetCurrentProcess()) {
        FollowProcess(*process);
    }
}

void RoadTutorial::FollowProcess(RoadBuilderProcess& process) {
    const auto update = [this] { UpdateState(); };
    // A new draft brings its own direction event, which is followed from here on; the loop below
    // does the same for drafts that already lie on the tiles.
    _whileDrawing.Add(process.RoadPreviewAddedEvent, [this, update](GridIndex, const auto& preview) {
        _whileDrawing.AddPlain(preview->DirectionChangedEvent, update);
        UpdateState();
    });
    _whileDrawing.AddPlain(process.RoadPreviewRemovedEvent, update);
    _whileDrawing.AddPlain(process.SelectedRoadTypeChangedEvent, update);
    for (const GridIndex tile : _data.tiles) {
        if (const auto preview = process.GetRoadPreview(tile)) {
            _whileDrawing.AddPlain(preview->DirectionChangedEvent, update);
        }
    }
}

} // namespace vtl
