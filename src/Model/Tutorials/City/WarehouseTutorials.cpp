/*
 * Runs two tutorials about the warehouse. The short one has a single state that waits for the
 * warehouse popup, and it stops if the last new building is gone before that. The long one has the
 * player open a building, put it away and look into the warehouse; popups, a removed building and
 * an unlocked slot move it on between the texts.
 */
#include "Model/Tutorials/City/WarehouseTutorials.h"

#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/World/Buildings/BuildingPopupRequest.h"
#include "Model/World/Buildings/BuildingRoles.h"
#include "Model/World/Profit/CurrencyConverter.h"
#include "Model/World/Warehouse/BuildingWarehouseManager.h"
#include "Model/World/Warehouse/BuildingWarehousePopupRequest.h"

namespace vtl {

bool WarehouseTutorial::HasMetSoftStartRequirements() const {
    return Tutorial::HasMetSoftStartRequirements() && GetDependencies().warehouse.GetNewBuildingCount() > 0;
}

void WarehouseTutorial::OnBegin() {
    _whileRunning.AddPlain(GetDependencies().warehouse.WarehouseBuildingRemovedEvent, [this] {
        // A removal does not mean that nothing new is left, so the count decides.
        if (GetDependencies().warehouse.GetNewBuildingCount() == 0) {
            Stop();
        }
    });
    SetCurrentState(TutorialState::OpenDialog);
}

void WarehouseTutorial::OnPopupOpened(const PopupRequest& request) {
    if (IsRequest<BuildingWarehousePopupRequest>(request)) {
        Finish();
    }
}

bool BigWarehouseTutorial::HasMetSoftStartRequirements() const {
    // It is long, and not urgent.
    const bool isWelcome = GetDependencies().popups.GetGreeting().IsCalm() || HasBegunBefore();
    return isWelcome && Tutorial::HasMetSoftStartRequirements() &&
           GetDependencies().stats.TotalNumberOfBuildingsBuilt.GetValue() >= BuildingsBuiltThreshold;
}

bool BigWarehouseTutorial::BuildingPredicate(const AnyBuilding& building) const {
    const auto* shop = dynamic_cast<const ICurrencyConversionBuilding*>(&building);
    // A building that cannot convert currencies passes; only a running conversion rules one out.
    return building.IsAvailableForInteraction() && !(shop && shop->GetCurrencyConverter().IsConverting());
}

void BigWarehouseTutorial::OnBegin() {
    _whileRunning.AddPlain(GetDependencies().warehouse.SlotUnlockedEvent, [this] {
        if (IsIn(TutorialState::WarehouseOpened2)) {
            Advance();
        }
    });
    SetCurrentState(TutorialState::IntroText1);
}

void BigWarehouseTutorial::TextDismissed() {
    using enum BigWarehouseTutorialState;
    // The values leave a gap here, 4 and then 6, so the next state is set by name.
    if (IsIn(BuildingOpened)) {
        SetCurrentState(OpenWarehouse);
    } else if (!IsIn(OpenBuilding) && !IsIn(OpenWarehouse)) {
        AdvanceOrFinishAfter(FinishText);
    }
}

void BigWarehouseTutorial::OnBuildingRemoved(AnyBuilding&) {
    // Unlike in the base, the removal of any building counts and no replacement is sought, since
    // putting one away is the aim. Later states are not turned back.
    if (GetCurrentState() <= TutorialState::BuildingOpened) {
        SetCurrentState(TutorialState::OpenWarehouse);
    }
}

void BigWarehouseTutorial::OnPopupOpened(const PopupRequest& request) {
    if (IsRequest<BuiltBuildingPopupRequest>(request)) {
        SetCurrentState(TutorialState::BuildingOpened);
    } else if (IsRequest<BuildingWarehousePopupRequest>(request)) {
        SetCurrentState(TutorialState::WarehouseOpened1);
    }
}

void BigWarehouseTutorial::OnPopupClosed(const PopupRequest& request) {
    using enum BigWarehouseTutorialState;
    const bool isWarehouse = IsRequest<BuildingWarehousePopupRequest>(request);
    // In FinishText a closed warehouse ends the tutorial, but in WarehouseOpened1 or
    // WarehouseOpened2 the player is sent back to open it again.
    if (isWarehouse && IsIn(FinishText)) {
        Finish();
    } else if ((isWarehouse && IsBetween(WarehouseOpened1, WarehouseOpened2)) ||
               (IsRequest<BuiltBuildingPopupRequest>(request) && IsIn(BuildingOpened))) {
        SetCurrentState(OpenWarehouse);
    }
}

} // namespace vtl
