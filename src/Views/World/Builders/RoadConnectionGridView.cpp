/*
 * Keeps arrow views for the one-way connections in an island's road grid whose provider is not a
 * road. Initialize makes arrows for the connections that are there already, and the grid's events
 * then keep _arrows in step, tile by tile. Visibility works on two levels: UpdateVisibility
 * switches the shared root, while OnGridObjectToggled hides single arrows along with the object
 * they belong to. _island has to be set before AddArrow runs, because the filter looks up the
 * provider through it.
 */
#include "Views/World/Builders/RoadConnectionGridView.h"

#include "Definitions/Roads/BaseRoadTypes.h"
#include "Foundation/SceneObjects/SceneObjectExtensions.h"
#include "Model/World/Islands/BuildableIsland.h"
#include "Model/World/Placement/BuildingBuilder.h"
#include "Model/World/Roads/RoadBase.h"
#include "Model/World/Roads/RoadBuilder.h"
#include "Model/World/Roads/RoadsConnectionGrid.h"
#include "Views/World/Grid/IsometricGridView.h"
#include "Views/World/Grid/IsometricProjection.h"
#include "Views/World/Roads/RoadDirectionView.h"

namespace vtl {

void RoadConnectionGridView::Initialize(BuildableIsland& island, IsometricGridView& gridView) {
    _island = &island;
    RoadsConnectionGrid& connections = island.GetRoadsConnectionGrid();
    // The events below tell only of later changes, so the present connections are added by hand.
    // The filter lets everything through, as AddArrow does the choosing.
    for (const auto& [tile, connection] : connections.FindConnections([](const RoadConnection&) { return true; })) {
        AddArrow(tile, connection);
    }
    connections.ConnectionAddedEvent.Subscribe(this, &RoadConnectionGridView::OnConnectionAdded);
    connections.ConnectionRemovedEvent.Subscribe(this, &RoadConnectionGridView::OnConnectionRemoved);
    gridView.GridObjectToggledEvent.Subscribe(this, &RoadConnectionGridView::OnGridObjectToggled);

    // Makes a handler that writes a fixed value to one flag and refreshes. The flag is a member,
    // so the reference stays good after Initialize returns. The open parameter list lets it fit
    // events with different arguments.
    const auto set = [this](bool& flag, bool value) {
        return [this, &flag, value](const auto&...) {
            flag = value;
            UpdateVisibility();
        };
    };
    island.GetRoadBuilder().ProcessStartedEvent.Subscribe(this, set(_isDrawingRoads, true));
    island.GetRoadBuilder().ProcessEndedEvent.Subscribe(this, set(_isDrawingRoads, false));
    island.GetBuildingBuilder().StartBuildingEvent.Subscribe(this, set(_isPlacing, true));
    island.GetBuildingBuilder().StopBuildingEvent.Subscribe(this, set(_isPlacing, false));
    IsometricGridView::TilesHiddenChangedEvent().Subscribe(this, [this](bool) { UpdateVisibility(); });
    // Drawing or placing may have begun before these subscriptions; without this the arrows would
    // stay hidden until the next start event.
    _isDrawingRoads = island.GetRoadBuilder().GetCurrentProcess() != nullptr;
    _isPlacing = island.GetBuildingBuilder().IsActive();
    UpdateVisibility();
}

// Roads show their directions themselves.
bool RoadConnectionGridView::IsValidConnection(GridIndex tile, const RoadConnection& connection) const {
    // If there is no provider, the cast gives null and the connection counts as valid.
    return IsOneWay(connection.moveDirection) &&
           !dynamic_cast<const RoadBase*>(_island->GetRoadsConnectionGrid().GetConnectionProvider(tile));
}

void RoadConnectionGridView::AddArrow(GridIndex tile, const RoadConnection& connection) {
    if (IsValidConnection(tile, connection)) {
        auto* arrow =
            Instantiate(*_roadConnectionDirectionViewTemplate, *_root).GetComponent<RoadConnectionDirectionView>();
        arrow->Initialize(connection.moveDirection, tile, connection.roadTypeData->roadType, connection.previewType,
                          BuildingVisibilityFlags::Island);
        // On a tile without a grid object the arrow keeps the sorting it already has.
        if (const IGridObject* building = _island->GetIsometricGrid().GetGridObject(tile)) {
            // That of its front tile: a train may wait there.
            arrow->SetSorting(engine::SortingLayer::GridObjects,
                              IsometricProjection::GetSortingOrder(building->GetArea().index, GridSize::One));
        }
        // One provider can give several connections for a tile, so each tile holds a list.
        _arrows[tile].emplace_back(arrow);
    }
}

void RoadConnectionGridView::OnConnectionAdded(GridIndex tile, const IRoadConnectionProvider& provider) {
    for (const RoadConnection& connection : provider.GetConnections()) {
        AddArrow(tile, connection);
    }
}

void RoadConnectionGridView::OnConnectionRemoved(GridIndex tile, const IRoadConnectionProvider&) {
    // Takes the whole entry out of the map before its arrows are destroyed, so that no reference
    // to them stays behind. A tile without arrows gives an empty node and nothing happens.
    if (const auto removed = _arrows.extract(tile)) {
        for (const auto& arrow : removed.mapped()) {
            arrow->GetObject().Destroy();
        }
    }
}

void RoadConnectionGridView::OnGridObjectToggled(IGridObject& object, bool hidden) {
    // An object may cover several tiles, and arrows are stored by tile, so its whole area is
    // searched.
    for (const GridIndex tile : object.GetArea().GetIndices()) {
        if (const auto found = _arrows.find(tile); found != _arrows.end()) {
            for (const auto& arrow : found->second) {
                arrow->SetHidden(hidden);
            }
        }
    }
}

void RoadConnectionGridView::UpdateVisibility() {
    // One reason is enough: if placing ends while the tiles are hidden, the root stays active.
    _root->SetActive(_isDrawingRoads || _isPlacing || IsometricGridView::AreTilesHidden());
}

} // namespace vtl
