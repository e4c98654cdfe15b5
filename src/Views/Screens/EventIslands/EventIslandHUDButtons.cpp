/*
 * Sets up the buttons on an event island's HUD and passes their clicks on. The buttons that need
 * the event take it from the HUD they sit in, so the HUD must know its event before they are
 * initialized. All but the banner enter themselves in the HUD's shared target finder, so that
 * flying rewards have a place to land. A click ends in a popup of the event or in leaving the
 * island.
 */
#include "Views/Screens/EventIslands/EventIslandHUDButtons.h"

#include "Engine/Interface/UIImage.h"
#include "Model/Core/Game/Game.h"
#include "Model/EventIslands/Events/EventIslandEventBase.h"
#include "Model/EventIslands/Ground/EventIslandBuildingWarehouseManager.h"
#include "Model/EventIslands/Ground/EventIslandBuildingsManager.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Views/Screens/Common/Warehouse/WarehouseCountBadge.h"
#include "Views/Screens/EventIslands/EventIslandHUDView.h"
#include "Views/UI/Flights/CurrencyAnimatorTargetFinder.h"
#include "Views/UI/LiveOps/LiveOpsEventViews.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/World/HUD/BuildingsCountBadge.h"

namespace vtl {

// Needs an EventIslandHUDView around the button: in another kind of HUD the cast to a reference
// throws std::bad_cast.
EventIslandEventBase& EventIslandHUDButton::GetEvent() const {
    return dynamic_cast<EventIslandHUDView&>(GetHUD()).GetEvent();
}

void EventIslandHUDBanner::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _eventNameLabel, _eventTimerView, _background);
}

void EventIslandHUDBanner::OnInitialized() {
    _eventNameLabel->SetLocalizedString(GetEvent().GetTitle());
    _eventTimerView->Initialize(GetEvent().GetLiveOpsEvent());
    // The picture is optional; without one the background keeps the sprite it has.
    if (const auto& picture = GetEvent().GetIslandAssets()->popupHeaderBackgroundImage) {
        _background->SetSprite(picture);
    }
}

void EventIslandHUDBanner::OnClicked() {
    GetEvent().TryShowInfoPopup(true, true);
}

void EventIslandShopHUDButton::OnInitialized() {
    // An event has a single buildType, so this button and the warehouse one are not both
    // available. The rest of the setup runs either way.
    SetAvailable(GetEvent().GetProps().buildType == EventIslandBuildType::Shop);
    Get<BuildingsCountBadge>().Initialize(GetEvent().GetGround().GetBuildingsManager());
    GetHUD().GetTargetFinder().AddBuildingTarget(BuildingSource::EventIslandShop, Get<CurrencyAnimationTarget>());
}

void EventIslandShopHUDButton::OnClicked() {
    GetEvent().ShowBuildPopup();
}

void EventIslandHUDWarehouseButton::OnInitialized() {
    SetAvailable(GetEvent().GetProps().buildType == EventIslandBuildType::Warehouse);
    Get<WarehouseCountBadge>().Initialize(GetEvent().GetGround().GetBuildingWarehouseManager());
    GetHUD().GetTargetFinder().AddBuildingTarget(BuildingSource::EventIslandWarehouse, Get<CurrencyAnimationTarget>());
}

void EventIslandHUDWarehouseButton::OnClicked() {
    GetEvent().ShowBuildPopup();
}

void EventIslandHUDWorldMapButton::OnInitialized() {
    GetHUD().GetTargetFinder().AddBuildingTarget(BuildingSource::Warehouse, Get<CurrencyAnimationTarget>());
    // This button is the fallback too, for currencies that have no target of their own on this
    // HUD.
    GetHUD().GetTargetFinder().SetCurrencyFallbackTarget(Get<CurrencyAnimationTarget>());
}

void EventIslandHUDWorldMapButton::OnClicked() {
    GetGame().Get<IslandsManager>().CloseEventIsland();
}

} // namespace vtl
