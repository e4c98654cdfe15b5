#pragma once

#include "Engine/Animation/Animator.h"
#include "Engine/Scene/Component.h"
#include "Foundation/Utilities/SerializedRange.h"
#include "Views/World/Renderers/GridObjectRendererGroup.h"

namespace vtl {

class IsometricGridView;

// The plane, ship or the like of a portal. Its animator takes it away and back, again and again.
class PortalBuildingVehicleView : public engine::Component {
public:
    FIELDS(engine::Component, _rendererGroup, _animator, _takeOffDelay, _returnDelay)
    METHODS(engine::Component, OnReturned, SetAlpha)

    // It is never drawn behind its portal, which has that order.
    void Initialize(IsometricGridView& gridView, int portalSortingOrder);
    void UpdateState(bool isExpansionUnlocked, bool isIslandUnlocked, bool canMove);
    void SetHidden(bool hidden) { _rendererGroup->SetHidden(hidden); }

    // For its animator.
    void OnReturned() { _animator->SetBool("IsStationary", true); }
    void SetAlpha(float alpha) { _rendererGroup->SetColor(engine::Color::White.WithAlpha(alpha)); }

protected:
    void OnUpdate() override;

private:
    engine::Routine Travel();

    engine::Ref<GridObjectRendererGroup> _rendererGroup;
    engine::Ref<engine::Animator> _animator;
    SerializedIntRange _takeOffDelay{30, 60}, _returnDelay{30, 60}; // in seconds

    engine::Ref<IsometricGridView> _gridView;
    int _portalSortingOrder = 0, _sortingOrder = 0;
    engine::Routine _moveRoutine;
};

} // namespace vtl
