/*
 * Places the pictures of grid objects and keeps them sorted. Both UpdatePosition overloads set the
 * local position, then pass a sorting order through the virtual OnSortingOrderChanged to the
 * renderer group. GridObjectView ties this to one object: its Initialize subscribes to the
 * object's moves and flips, and OnMoved also tells the listeners of the grid view.
 */
#include "Views/World/Grid/GridObjectView.h"

#include "Definitions/Buildings/GridTileProperties.h"
#include "Engine/Scene/SceneObject.h"
#include "Foundation/SceneObjects/SceneObjectExtensions.h"
#include "Model/World/Grid/IGridObject.h"
#include "Views/World/Grid/IsometricGridView.h"
#include "Views/World/Grid/IsometricProjection.h"
#include "Views/World/Renderers/GridObjectRenderer.h"

namespace vtl {

void GridObjectBaseView::Initialize() {
    _rendererGroup->Initialize(BuildingVisibilityFlags::Island);
}

engine::SpriteRenderer& GridObjectBaseView::GetSpriteRenderer() const {
    return _rendererGroup->GetMainRenderer().GetSpriteRenderer();
}

void GridObjectBaseView::UpdatePosition(GridIndex index, GridSize size) {
    GetTransform().SetLocalPosition(IsometricProjection::GridPointToLocalPosition(index));
    OnSortingOrderChanged(IsometricProjection::GetSortingOrder(index, size));
}

void GridObjectBaseView::UpdatePosition(GridPoint point, GridSize size) {
    using namespace IsometricProjection;
    // The extra ElementSize.y is the difference from the tile overload: the same coordinates come
    // out that much apart in y.
    GetTransform().SetLocalPosition(GridPointToLocalPosition(point) + engine::Vector2{0, ElementSize.y});
    OnSortingOrderChanged(GetSortingOrder(point, size));
}

void GridObjectBaseView::OnSortingOrderChanged(int sortingOrder) {
    _rendererGroup->SetSortingOrder(sortingOrder);
}

void GridObjectView::Initialize(IGridObject& object, IsometricGridView& gridView) {
    _gridObject = Share(object);
    _isometricGridView = &gridView;
    GridObjectBaseView::Initialize();

    const auto [index, size] = object.GetArea();
    GetObject().SetName(object.GetProperties().baseKey + " " + ToText(index));
    object.MovedEvent.Subscribe(this, &GridObjectView::OnMoved);
    object.FlippedEvent.Subscribe(this, &GridObjectView::OnFlipped);
    UpdatePosition(index, size);
    // Tile (2, 1) gets 11, its neighbours (3, 1) and (2, 2) get 14 and 16. A later move leaves the
    // offset as it is.
    GetRendererGroup().SetSyncedLoopFrameOffset(3 * index.u + 5 * index.v); // so neighbours don't move alike
    // The qualified name skips virtual dispatch, so an override of OnFlipped isn't run from here.
    GridObjectView::OnFlipped(object);
}

void GridObjectView::BringToFront(bool inFront) {
    constexpr int OverAllOthers = 100'000;
    const auto [index, size] = _gridObject->GetArea();
    // Worked out from the area each time, not from the current order, so repeated calls don't add
    // up.
    OnSortingOrderChanged(IsometricProjection::GetSortingOrder(index, size) + (inFront ? OverAllOthers : 0));
}

engine::Vector3 GridObjectView::GetLotCenter() const {
    return _isometricGridView->GridPointToWorldPosition(_gridObject->GetArea().GetCenter());
}

SpawnedParticles& GridObjectView::SpawnParticlesOnLot(ParticleType type) const {
    SpawnedParticles& particles = SpawnParticles(type, _isometricGridView->GetObject());
    particles.GetTransform().SetPosition(GetLotCenter());
    return particles;
}

void GridObjectView::OnMoved(IGridObject&, GridArea from, GridArea to) {
    UpdatePosition(to.index, to.size);
    // Raised after the position is set, once for the land left behind and once for the land now
    // taken.
    _isometricGridView->AreaChangedEvent.Raise(from);
    _isometricGridView->AreaChangedEvent.Raise(to);
}

void GridObjectView::OnFlipped(IGridObject& object) {
    SetFlipped(GetRendererGroup().GetTransform(), object.IsFlipped());
}

void GridObjectView::OnGridObjectViewRemoved() {
    GetObject().Destroy();
}

} // namespace vtl
