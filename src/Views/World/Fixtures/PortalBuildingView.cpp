/*
 * Shows a portal according to two conditions: whether its land is unlocked, and the lock state of
 * the island it leads to. Initialize subscribes to changes of both, and each change runs
 * UpdateState, which derives the whole look again from the model. That sets the balloons, progress
 * overlay, veil, accessory, the two roots and the vehicle, so no step depends on what was shown
 * before.
 */
#include "Views/World/Fixtures/PortalBuildingView.h"

#include "Definitions/Buildings/SpecialTiles.h"
#include "Engine/Graphics/SpriteRenderer.h"
#include "Engine/Interface/Collider.h"
#include "Model/World/Islands/BaseIslandsManager.h"
#include "Model/World/Islands/Island.h"
#include "Model/World/Map/OverworldManager.h"
#include "Model/World/Tiles/PortalBuilding.h"
#include "Views/World/Overlays/Balloons.h"
#include "Views/World/Overlays/GridTileIconManager.h"
#include "Views/World/Renderers/BuildingRendererGroup.h"

namespace vtl {

void PortalBuildingView::Initialize(IGridObject& tile, const GridTileViewDependencies& dependencies,
                                    const GridTileViewIslandViewDependencies& islandDependencies) {
    // Throws std::bad_cast for any other kind of tile before anything is set up. GetPortal relies
    // on this check for its unchecked static_cast.
    auto& portal = dynamic_cast<PortalBuilding&>(tile);
    GridTileView::Initialize(tile, dependencies, islandDependencies);
    GetPart<GridTileIconManager>().Initialize(islandDependencies.overlayManager);
    if (_vehicleView) {
        _vehicleView->Initialize(islandDependencies.isometricGridView, GetSpriteRenderer().GetSortingOrder());
    }

    // Takes any arguments and ignores them, so one lambda fits both events.
    const auto update = [this](const auto&...) { UpdateState(); };
    _linkedIsland = GetIslands().GetIsland<Island>(portal.GetUnlocksIslandId());
    if (_linkedIsland) {
        _linkedIsland->LockStateChangedEvent.Subscribe(this, update);
    }
    portal.ExpansionUnlockedEvent.Subscribe(this, update);
    UpdateState();
}

PortalBuilding& PortalBuildingView::GetPortal() const {
    return static_cast<PortalBuilding&>(GetGridObject());
}

const BaseIslandsManager& PortalBuildingView::GetIslands() const {
    return GetDependencies().overworldManager.GetCurrentIslandsManager();
}

// A linked island reports its own state, which can include Unlocking. Without one, the islands
// manager decides: Unavailable if it doesn't know the island, otherwise just Unlocked or Locked.
IslandLockState PortalBuildingView::GetLockState() const {
    const IslandId target = GetPortal().GetUnlocksIslandId();
    if (_linkedIsland) {
        return _linkedIsland->GetLockState();
    }
    if (!GetIslands().GetBaseIsland(target)) {
        return IslandLockState::Unavailable;
    }
    return GetIslands().IsUnlocked(target) ? IslandLockState::Unlocked : IslandLockState::Locked;
}

// That harbour has no way out for a ship.
bool PortalBuildingView::CanMove() const {
    return GetPortal().GetIslandId() != IslandId::IslandC ||
           GetPortal().GetPortalBuildingProperties().portalBuildingType != PortalBuildingType::Port;
}

void PortalBuildingView::UpdateState() {
    const bool hasLand = GetPortal().IsOnUnlockedExpansion();
    const bool hasBalloons = GetPortal().IsMainBuilding() && !GetPortal().IsReadOnly();
    const IslandLockState state = GetLockState();
    auto& icons = GetPart<GridTileIconManager>();
    // The two balloons exclude each other: this one needs locked land, the next one unlocked land.
    // The player is led to the land first and to the island after it.
    icons.ToggleButtonIcon(GridTileIconType::ExpansionBalloon, hasBalloons && !hasLand, GetPressCallback());
    icons.ToggleButtonIcon(GridTileIconType::LockBalloon, hasBalloons && hasLand && state == IslandLockState::Locked,
                           GetPressCallback());
    UpdateUnlockOverlay();
    SetVeiled(!hasLand);

    // Unavailable counts as neither closed nor open: both roots are then off, yet the accessory is
    // shown as for an open portal.
    const bool isClosed = state == IslandLockState::Locked || state == IslandLockState::Unlocking;
    GetPart<BuildingRendererGroup>().SetAccessoryIndex(isClosed ? -1 : 0);
    _lockedRoot->SetActive(isClosed);
    _unlockedRoot->SetActive(state == IslandLockState::Unlocked);
    if (_vehicleView) {
        _vehicleView->UpdateState(hasLand, state == IslandLockState::Unlocked, CanMove());
    }
}

void PortalBuildingView::UpdateUnlockOverlay() {
    const auto process = _linkedIsland ? _linkedIsland->GetUnlockUpspeedableProcess() : nullptr;
    // Without a linked island there is no process, so the overlay stays off. Portals other than
    // the main one don't show it either.
    const bool shows = process && GetPortal().IsMainBuilding() && GetLockState() == IslandLockState::Unlocking;
    if (auto* bar =
            GetPart<GridTileIconManager>().ToggleIcon<ProgressOverlay>(GridTileIconType::ProgressOverlay, shows)) {
        bar->Initialize(process, ProgressBarType::Building_Green);
    }
}

void PortalBuildingView::OnHiddenChanged(bool hidden) {
    GridTileView::OnHiddenChanged(hidden);
    // The collider is switched separately from the base class's hiding, so that a hidden portal
    // can't be hit.
    GetPart<engine::Collider>().SetEnabled(!hidden);
    if (_vehicleView) {
        _vehicleView->SetHidden(hidden);
    }
}

} // namespace vtl
