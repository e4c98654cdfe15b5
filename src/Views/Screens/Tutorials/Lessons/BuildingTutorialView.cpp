/*
 * Guides the player from the shop button through tab and item to placing a building, and then to
 * its popup. CanShowState ties each tutorial state to the popup it needs, and ShowState picks its
 * target mostly by which popup it finds. WatchScreen follows what the player does meanwhile and
 * reports a right or wrong tab to the tutorial. The building list is held with its scrolling off
 * until OnHidden turns it on again.
 */
#include "Views/Screens/Tutorials/Lessons/BuildingTutorialView.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Definitions/Islands/IslandSetup.h"
#include "Engine/Base/Log.h"
#include "Model/World/Islands/BaseIsland.h"
#include "Views/Screens/BuildingShop/BuildingShopPopup.h"
#include "Views/Screens/BuildingShop/BuildingShopPopupContents.h"
#include "Views/Screens/Buildings/BuildingPopup.h"
#include "Views/Screens/Common/Shop/ShopPopupItemView.h"
#include "Views/Screens/Placing/BuildConfirmPopup.h"
#include "Views/World/Islands/BaseIslandView.h"

#include <string>
#include <utility>

namespace vtl {

BuildingShopTabs BuildingTutorialView::GetBuildingShopTab() const {
    // Derived from the building to build, so the tab pointed at, the tab check and the list
    // searched can't disagree.
    return ToShopMenuTab(GetTutorial().GetBuildingToBuild().buildingType);
}

TutorialView::SpokenText BuildingTutorialView::GetText() const {
    switch (GetTutorial().GetTutorialType()) {
    case TutorialType::BuildResidential:
        return Text("tutorial.first_residential_building");
    case TutorialType::BuildCommercial:
        return Text("tutorial_build_commercial");
    default:
        return Text("tutorial.community_building_attract_citizens_town");
    }
}

bool BuildingTutorialView::CanShowState() const {
    switch (GetState()) {
    case State::OpenShop:
        return IsOnIslandWithoutPopup();
    case State::ConfirmBuilding:
        return IsOnIslandWith<BuildingPopup>();
    case State::ConfirmBuild:
        return IsOnIslandWith<BuildConfirmPopup>();
    default:
        return IsOnIslandWith<BuildingShopPopup>();
    }
}

HUDRegionFlags BuildingTutorialView::GetHiddenHUDRegions() const {
    if (GetState() != State::OpenShop) {
        return GetState() == State::ConfirmBuild ? HUDRegionFlags::All : HUDRegionFlags::None;
    }
    // These are the regions to hide, so subtracting one leaves it visible. The first residential
    // building keeps just the shop button; the other types keep the IAP shop and roads buttons
    // too.
    const HUDRegionFlags allButShop = HUDRegionFlags::All - HUDRegionType::BuildingShopButton;
    return GetTutorial().GetTutorialType() == TutorialType::BuildResidential
               ? allButShop
               : allButShop - HUDRegionType::IAPShopButton - HUDRegionType::RoadsButton;
}

InputHandlerFlags BuildingTutorialView::GetDisabledInput() const {
    using enum InputHandlerFlags;
    return GetState() == State::ConfirmBuild ? IslandInput | IslandOverlayInteraction : IslandTutorial;
}

void BuildingTutorialView::WatchScreen() {
    // The flag flips only when the popup disagrees with it, so the state is shown anew once per
    // change and not on every call. It starts as true, so a placement that can be confirmed at
    // once causes no repeat.
    if (const auto* placing = FindTopPopup<BuildConfirmPopup>(); placing && placing->CanConfirm() != _canConfirm) {
        _canConfirm = !_canConfirm;
        ShowAnew();
    }
    auto* shop = FindTopPopup<BuildingShopPopup>();
    if (!shop || !shop->IsOpened()) {
        return;
    }
    const bool isCorrectTab = shop->GetLastOpenedTab() == GetBuildingShopTab();
    // Reports only when the state differs from the one the tab calls for. In SelectBuilding, a
    // switch to another tab calls for SelectTab and reports the wrong tab; once in SelectTab,
    // staying there reports nothing more.
    if (GetState() != (isCorrectTab ? State::SelectBuilding : State::SelectTab)) {
        shop->HideCurrencyBars();
        isCorrectTab ? GetTutorial().ShopPopupCorrectTabOpened() : GetTutorial().ShopPopupWrongTabOpened();
    }
}

void BuildingTutorialView::ShowState() {
    auto* shop = FindTopPopup<BuildingShopPopup>();
    // Both building popups are tested before the missing shop, since a null shop is otherwise
    // taken for the bare island.
    if (auto* building = FindTopPopup<BuildingPopup>()) {
        building->OverrideCashBuildTime(BuildTutorial::BuildDuration);
        HintFromBelow(building->GetTimedButtonTutorialMask());
    } else if (auto* placing = FindTopPopup<BuildConfirmPopup>()) {
        placing->OverrideCashBuildTime(BuildTutorial::BuildDuration);
        if (_canConfirm) {
            Hint(placing->GetConfirmButtonTutorialMask());
        }
    } else if (!shop) {
        LookAtFreeLand();
        PointTo(HUDRegionType::BuildingShopButton);
        Say(GetText());
    } else if (GetState() == State::SelectTab) {
        PointTo(shop->GetTutorialTabTarget(GetBuildingShopTab()));
    } else {
        PointToBuilding(*shop);
    }
}

// A new building is placed as near to the middle of the screen as it can stand. Seen from the first home, the next two
// find room behind its road and beside it, where neither hides the other.
void BuildingTutorialView::LookAtFreeLand() const {
    const auto* place = GetIslandView().GetIsland()->GetIslandSetup().TryGetAnchor("firstHome");
    // CenterOnFirstHome has to come first, as it would be skipped without an anchor. The anchor is
    // only the fallback, and with neither the camera isn't moved here.
    if (!CenterOnFirstHome() && place) {
        CenterOn({place->index, GridSize::One});
    }
}

void BuildingTutorialView::PointToBuilding(BuildingShopPopup& shop) {
    const BuildingProperties& building = GetTutorial().GetBuildingToBuild();
    // Stored before the search, so OnHidden releases the list whether or not the item is found.
    _heldList = shop.GetShopContent<BuildingShopPopupBuildingContent>(GetBuildingShopTab());
    if (const ShopPopupItemView* item = _heldList->ScrollToBuilding(building)) {
        // Comes after ScrollToBuilding, then keeps the item from sliding out from under its mask.
        _heldList->ToggleScrolling(false);
        Offer(item->GetFrameTutorialMask());
        HintFromBeside(item->GetFrameTutorialMask());
        return;
    }
    std::string message = "Failed to scroll to building:\n";
    shop.InsertDebugInformation(message);
    _heldList->InsertDebugInformation(message, building);
    engine::Log::Error("{}", message);
}

void BuildingTutorialView::OnHidden() {
    // Emptying the member first means a second call finds null and leaves the scrolling alone.
    if (const auto list = std::exchange(_heldList, nullptr)) {
        list->ToggleScrolling(true);
    }
}

} // namespace vtl
