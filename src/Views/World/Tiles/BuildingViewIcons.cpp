/*
 * Decides which icons stand above a building and fills them in. Each method derives from the
 * building's state, flags and properties whether an icon is due and passes that to the icon
 * manager; where an icon needs data, it is initialized only if the manager returns one.
 * BuildingView calls these methods again whenever something they depend on is reported as changed.
 */
#include "Definitions/Buildings/BuildingProperties.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Processes/UpspeedableProcess.h"
#include "Model/Services/Sales/SalePrice.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Cranes/CraneProcess.h"
#include "Views/World/Overlays/Balloons.h"
#include "Views/World/Overlays/GridTileIconManager.h"
#include "Views/World/Tiles/BuildingView.h"

namespace vtl {

namespace {

// Comparing with the flag itself demands all of its bits: a value of 2 doesn't satisfy a combined
// flag of 6, though the two overlap.
bool HasViewFlag(const AnyBuilding& building, BuildingViewFlags flag) {
    return (building.GetBuildingViewFlags() & flag) == flag;
}

// The result is borrowed from the building and is null in states without crane work, or when the
// building holds no such process. Use it at once rather than keeping it.
const CraneProcess* FindShownWork(const AnyBuilding& building) {
    switch (building.GetState()) {
    case BuildingState::Constructing:
        return building.GetConstructionCraneProcess().get();
    case BuildingState::Demolishing:
        return building.GetDemolishCraneProcess().get();
    case BuildingState::Normal:
        return building.GetUpgradeCraneProcess().get();
    default:
        return nullptr;
    }
}

} // namespace

bool BuildingView::CanShowWarningIcons() const {
    return HasViewFlag(*_building, BuildingViewFlags::CanShowWarningIcons);
}

bool BuildingView::IsLocked() const {
    return IsInState(BuildingState::Locked) || IsInState(BuildingState::ExpansionLocked);
}

void BuildingView::ToggleLockedState() {
    const bool warns = IsLocked() && CanShowWarningIcons();
    SetVeiled(IsLocked() && IsVeiledWhileLocked());
    // Both balloons are toggled each time, so that the one that no longer applies goes away. At
    // most one is shown, since they test IsExpansionLocked in opposite ways. The veil doesn't
    // depend on the warning flag.
    ToggleButtonIcon(GridTileIconType::LockBalloon, warns && !_building->IsExpansionLocked());
    ToggleButtonIcon(GridTileIconType::ExpansionBalloon, warns && _building->IsExpansionLocked());
}

void BuildingView::ToggleWorkIcons() {
    const CraneProcess* work = FindShownWork(*_building);
    if (auto* bar = _gridTileIconManager->ToggleIcon<ProgressOverlay>(GridTileIconType::ProgressOverlay,
                                                                      work != nullptr, false)) {
        // The work is dereferenced without a check, so the manager must return no bar when it is
        // told to show none.
        bar->Initialize(work->upspeedableProcess, work->ToProgressBarType(false));
    }
    ToggleButtonIcon(GridTileIconType::OpeningBannerOverlay, IsInState(BuildingState::WaitingForConstructionFinish));
    ToggleButtonIcon(GridTileIconType::DemolishIcon, IsInState(BuildingState::Demolishing));
    _gridTileIconManager->ToggleIcon<GridTileIcon>(GridTileIconType::UpgradeArrowIcon, _building->IsUpgrading());
}

void BuildingView::ToggleHasRoadIcon() {
    // Progress updates call this too, since a building can become available for interaction while
    // its road stays the same.
    const bool isMissing = _building->IsAvailableForInteraction() && !_building->HasRoad() && CanShowWarningIcons();
    if (auto* balloon =
            _gridTileIconManager->ToggleIcon<MissingRoadBalloon>(GridTileIconType::MissingRoadBalloon, isMissing)) {
        balloon->Initialize(GetPressCallback(), _building->GetBuildingProperties().GetFirstRequiredRoadType());
    }
}

void BuildingView::UpdateLevelIcon() {
    // The switch is shared by all buildings, but one with a maximum level of 0 has no level to
    // show.
    const bool shows = AreLevelIconsActive() && _building->GetBuildingProperties().maximumLevel > 0 &&
                       HasViewFlag(*_building, BuildingViewFlags::CanShowLevelIcon);
    if (auto* balloon =
            _gridTileIconManager->ToggleIcon<BuildingLevelBalloon>(GridTileIconType::BuildingLevelBalloon, shows)) {
        const SalePrice price =
            GetUpgradePrice(GetDependencies().liveOpsEventQueryManager, _building->GetBuildingProperties(),
                            _building->GetTimedUpgradeCost(), false);
        // The balloon is given a plain yes or no, so a later change in the balance shows only
        // after another call.
        const bool canPay = _building->CanUpgrade() && GetDependencies().balance.CanAfford(price.now);
        // Naming the class turns off virtual dispatch, so a derived building's own OnPressed isn't
        // run.
        const auto openPopup = [this] { _building->AnyBuilding::OnPressed(); }; // past the till, which is hidden now
        balloon->Initialize({this, openPopup}, _building->GetCurrentLevel(), canPay);
    }
}

void BuildingView::ToggleButtonIcon(GridTileIconType type, bool show) {
    _gridTileIconManager->ToggleButtonIcon(type, show, GetPressCallback());
}

} // namespace vtl
