#include "Views/Screens/Tutorials/Lessons/TreasureChestTutorialView.h"

#include "Views/Screens/Chests/IAPShopTreasureChestContent.h"
#include "Views/Screens/IAPShop/IAPShopPopup.h"

#include <utility>

namespace vtl {

bool TreasureChestTutorialView::CanShowState() const {
    return IsOnIslandWith<IAPShopPopup>() || (GetState() == State::Intro && IsOnIslandWithoutPopup());
}

// Beside the chest, not in front of it.
AdvisorPositionType TreasureChestTutorialView::GetAdvisorPosition() const {
    const bool isOnTheRight = GetTutorial().GetTreasureChestType() <= TreasureChestType::Silver;
    return GetState() == State::OpenChest && isOnTheRight ? AdvisorPositionType::Left : AdvisorPositionType::Right;
}

void TreasureChestTutorialView::WatchScreen() {
    if (FindTopPopup<IAPShopPopup>() && std::exchange(_hasPointedToShop, false)) {
        GetTutorial().ShopPopupOpened();
    }
}

void TreasureChestTutorialView::ShowState() {
    const auto invitation =
        IsFree() ? Text("tutorial.treasure_chest_openable") : Text("tutorial.paid_treasure_chest_openable");
    auto* shop = FindTopPopup<IAPShopPopup>();
    if (!shop) {
        _hasPointedToShop = true;
        PointTo(HUDRegionType::IAPShopButton);
        Say(invitation);
    } else if (GetState() == State::Intro) {
        Announce(invitation);
    } else {
        _heldShop = shop;
        shop->AutoShowTreasureChestContent();
        shop->ToggleScrolling(false);
        const auto& chests = dynamic_cast<IAPShopTreasureChestContent&>(*shop->GetTreasureChestContent());
        const auto& frame = chests.GetTutorialMask(GetTutorial().GetTreasureChestType());
        const auto& button = frame.GetObject().GetComponent<IAPShopTreasureChestFrame>()->GetOpenButtonTutorialMask();
        Offer(frame);
        IsFree() ? Hint(button) : HintFromBeside(button); // its price in money stands above
        Explain(IsFree() ? invitation : Text("tutorial.paid_treasure_chest_click"));
    }
}

void TreasureChestTutorialView::OnHidden() {
    if (const auto shop = std::exchange(_heldShop, nullptr)) {
        shop->ToggleScrolling(true);
    }
}

} // namespace vtl
