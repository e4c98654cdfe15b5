/*
 * Ties a grid object to its picture, its hiding and the player's touch. Initialize fetches the
 * parts from the template and ends by working out whether the tile is hidden. Each change of that
 * goes through SetHidden, which stores the flag and then calls the virtual OnHiddenChanged.
 * Pointer events are passed on to the grid object, while a delayed call beside them turns a
 * lasting press into a long press.
 */
#include "Views/World/Tiles/GridTileView.h"

#include "Engine/Interface/Collider.h"
#include "Foundation/Routines/ActionInvoker.h"
#include "Model/World/Grid/IGridObject.h"
#include "Views/UI/Layout/TouchSizes.h"
#include "Views/World/Grid/IsometricGridView.h"
#include "Views/World/Overlays/OverlayManager.h"
#include "Views/World/Tiles/BuildingAnimations.h"
#include "Views/World/Tiles/BuildingUnderlay.h"

#include <algorithm>

namespace vtl {

void GridTileView::VisitFields(engine::FieldBinder& binder) {
    GridObjectView::VisitFields(binder);
    BIND_FIELDS(binder, _magnifyingGlassUnderlay);
}

void GridTileView::Initialize(IGridObject& tile, const GridTileViewDependencies& dependencies,
                              const GridTileViewIslandViewDependencies& islandDependencies) {
    constexpr engine::Vector3 UnderlayScaleOffset{0.05f, 0.05f, 0.05f};
    // Set before the base's Initialize, because the getters for both pointers dereference them
    // without a check.
    _dependencies = &dependencies;
    _plingParent = &islandDependencies.overlayManager.GetPlingParent();
    if (_magnifyingGlassUnderlay) {
        _magnifyingGlassUnderlay->SetSize(tile.GetArea().size, UnderlayScaleOffset);
    }
    _pulseAnimation = &GetPart<BuildingPulseAnimation>();
    _scaleAnimation = &GetPart<BuildingScaleAnimation>();
    _pulseAnimation->Initialize(GetRendererGroup(), dependencies.timing);
    _scaleAnimation->Initialize(tile, dependencies.timing);
    GridObjectView::Initialize(tile, islandDependencies.isometricGridView);
    // Comes after the base has been given the tile, since CanHide asks the grid object for its
    // flags.
    UpdateHidden();
}

bool GridTileView::CanHide() const {
    return (GetGridObject().GetBuildingViewFlags() & BuildingViewFlags::CanHide) != BuildingViewFlags::None;
}

void GridTileView::UpdateHidden() {
    SetHidden(IsometricGridView::AreTilesHidden() && CanHide());
}

// The flag is stored first, as overrides of the hook read IsHidden. The hook runs even if the
// value stays the same, so an override must bear being repeated.
void GridTileView::SetHidden(bool hidden) {
    _isHidden = hidden;
    OnHiddenChanged(hidden);
}

void GridTileView::OnHiddenChanged(bool hidden) {
    GetRendererGroup().SetHidden(hidden);
    if (_magnifyingGlassUnderlay) {
        _magnifyingGlassUnderlay->GetObject().SetActive(hidden);
    }
}

void GridTileView::SetVeiled(bool isVeiled) {
    _pulseAnimation->SetRestingMaterial(isVeiled ? MaterialType::Sprite_GreyScale : MaterialType::Sprite_Transparent);
}

void GridTileView::PulseColor(engine::Color color, float duration) {
    _pulseAnimation->Play(color, duration);
}

void GridTileView::PlayScaleAnimation() {
    _scaleAnimation->Play();
}

bool GridTileView::CoversPoint(engine::Vector2 worldPoint) const {
    return HasCollider(&engine::Collider::ContainsPoint, worldPoint);
}

bool GridTileView::SurroundsPoint(engine::Vector2 worldPoint) const {
    return HasCollider(&engine::Collider::SurroundsPoint, worldPoint);
}

// The member pointer selects the test, so both callers share the rules: a hidden tile never
// matches, nor does one without colliders, and one enabled collider that meets the point is
// enough.
bool GridTileView::HasCollider(bool (engine::Collider::*meets)(engine::Vector2) const,
                               engine::Vector2 worldPoint) const {
    std::vector<engine::Collider*> colliders;
    GetObject().CollectComponents(colliders);
    return !_isHidden && std::ranges::any_of(colliders, [&](const engine::Collider* collider) {
        return collider->IsActiveAndEnabled() && (collider->*meets)(worldPoint);
    });
}

void GridTileView::OnPressed() {
    GetGridObject().OnPressed();
}

void GridTileView::PointerDown(engine::PointerEvent& event) {
    const engine::Callback<> longPress(this, &GridTileView::OnLongPressed);
    // A second press doesn't restart the wait: with one at 0 s and another at 0.2 s, the long
    // press still comes at 0.35 s.
    if (!ActionInvoker::IsInvoking(*this, longPress)) {
        ActionInvoker::Invoke(*this, longPress, LongPressDelay);
    }
    GetGridObject().OnPressDown(event.position);
}

void GridTileView::PointerUp(engine::PointerEvent&) {
    CancelLongPress();
    GetGridObject().OnPressUp();
}

void GridTileView::PointerDrag(engine::PointerEvent& event) {
    // A finger that still counts as resting keeps the long press pending, but its position reaches
    // the object either way.
    if (!IsResting(event)) {
        CancelLongPress();
    }
    GetGridObject().OnDrag(event.position);
}

void GridTileView::OnLongPressed() {
    GetGridObject().OnLongPressed();
}

void GridTileView::CancelLongPress() {
    // This callback is a new one, so it finds the pending call by having the same object and
    // method as in PointerDown.
    ActionInvoker::CancelInvoke(*this, {this, &GridTileView::OnLongPressed});
}

void DecorBuildingView::OnHiddenChanged(bool hidden) {
    GridTileView::OnHiddenChanged(hidden);
    // Needs a collider in the template, or GetPart fails.
    GetPart<engine::Collider>().SetEnabled(!hidden);
}

} // namespace vtl
