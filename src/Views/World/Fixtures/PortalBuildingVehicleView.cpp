/*
 * Runs a portal's vehicle by setting animator parameters; the animator does the moving.
 * UpdateState starts or stops the Travel loop, and OnUpdate keeps the drawing order in step with
 * the vehicle's position. Initialize has to come first, because OnUpdate does nothing until the
 * grid view is set.
 */
#include "Views/World/Fixtures/PortalBuildingVehicleView.h"

#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneObject.h"
#include "Engine/Scene/Waits.h"
#include "Views/World/Grid/IsometricGridView.h"
#include "Views/World/Grid/IsometricProjection.h"

#include <algorithm>
#include <utility>

namespace vtl {

void PortalBuildingVehicleView::Initialize(IsometricGridView& gridView, int portalSortingOrder) {
    _gridView = &gridView;
    _portalSortingOrder = portalSortingOrder;
    _rendererGroup->Initialize(BuildingVisibilityFlags::Island);
    OnReturned();
    OnUpdate();
}

void PortalBuildingVehicleView::UpdateState(bool isExpansionUnlocked, bool isIslandUnlocked, bool canMove) {
    const bool isUnlocked = isExpansionUnlocked && isIslandUnlocked;
    _animator->SetBool("IsUnlocked", isUnlocked);
    _animator->SetBool("IsExpansionUnlocked", isExpansionUnlocked);
    _rendererGroup->SetMaterial(isExpansionUnlocked ? MaterialType::Sprite_Transparent
                                                    : MaterialType::Sprite_GreyScale);
    if (!isUnlocked || !canMove) {
        // The exchange empties _moveRoutine, so the next call that allows travel starts a fresh
        // loop with a full take-off delay.
        StopRoutine(std::exchange(_moveRoutine, {}));
    } else if (!_moveRoutine) {
        _moveRoutine = Travel();
        StartRoutine(_moveRoutine);
    }
}

void PortalBuildingVehicleView::OnUpdate() {
    if (!_gridView) {
        return;
    }
    const GridPoint place = _gridView->WorldPositionToGridPoint(GetTransform().GetPosition());
    // At least two above the portal: with a portal order of 10, a tile order of 7 becomes 12,
    // while 15 stays 15.
    const int order = std::max(IsometricProjection::GetSortingOrder(place, GridSize::One), _portalSortingOrder + 2);
    if (std::exchange(_sortingOrder, order) != order) {
        _rendererGroup->SetSortingOrder(order);
    }
}

engine::Routine PortalBuildingVehicleView::Travel() {
    while (true) {
        co_yield engine::Seconds(_takeOffDelay.PickRandom());
        _animator->SetBool("IsStationary", false);
        _animator->SetTrigger("TakeOff");
        // Counts from the take-off trigger, not from the moment the vehicle is out of sight.
        co_yield engine::Seconds(_returnDelay.PickRandom());
        _animator->SetTrigger("Return");
    }
}

} // namespace vtl
