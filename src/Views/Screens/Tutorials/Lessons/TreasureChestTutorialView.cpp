/*
 * Invites the player to the shop and shows which treasure chest to open there. Outside the shop it
 * points at the shop's button, and WatchScreen tells the model once the shop is open. Inside, it
 * stops the shop from scrolling while a chest is pointed at, and OnHidden gives the scrolling
 * back.
 */
#include "Views/Screens/Tutorials/Lessons/TreasureChestTutorialView.h"

#include "Model/Core/Game/Game.h"
#include "Model/Services/Ads/Ads.h"
#include "Views/Screens/Chests/IAPShopTreasureChestContent.h"
#include "Views/Screens/IAPShop/IAPShopPopup.h"

#include <utility>

namespace vtl {

bool TreasureChestTutorialView::CanShowState() const {
    return IsOnIslandWith<IAPShopPopup>() || (GetState() == State::Intro && IsOnIslandWithoutPopup());
}

// Beside the chest, not in front of it.
AdvisorPositionType TreasureChestTutorialView::GetAdvisorPosition() const {
    // Goes by the order of TreasureChestType: the types up to Silver count as standing on the
    // right.
    const bool isOnTheRight = GetTutorial().GetTreasureChestType() <= TreasureChestType::Silver;
    return GetState() == State::OpenChest && isOnTheRight ? AdvisorPositionType::Left : AdvisorPositionType::Right;
}

void TreasureChestTutorialView::WatchScreen() {
    // The popup is looked for first, so the flag survives until the shop is there. exchange then
    // clears it, and the model is told once.
    if (FindTopPopup<IAPShopPopup>() && std::exchange(_hasPointedToShop, false)) {
        GetTutorial().ShopPopupOpened();
    }
}

TutorialView::SpokenText TreasureChestTutorialView::GetInvitation() const {
    if (!IsFree()) {
        return Text("tutorial.paid_treasure_chest_openable");
    }
    const bool needsNoVideo = GetHUD().GetGame().Get<Ads>().GetNoAdsManager().HasNoAdsPass();
    return needsNoVideo ? Text("notification_wooden_chest") : Text("tutorial.treasure_chest_openable");
}

void TreasureChestTutorialView::ShowState() {
    const SpokenText invitation = GetInvitation();
    auto* shop = FindTopPopup<IAPShopPopup>();
    if (!shop) {
        _hasPointedToShop = true;
        PointTo(HUDRegionType::IAPShopButton);
        Say(invitation);
    } else if (GetState() == State::Intro) {
        Announce(invitation);
    } else {
        // Remembered so that OnHidden reaches this same shop, even if it's no longer the top
        // popup.
        _heldShop = shop;
        shop->AutoShowTreasureChestContent();
        shop->ToggleScrolling(false);
        // The content is shown before it is fetched here. Being a cast to a reference, this throws
        // std::bad_cast for content of another type.
        const auto& chests = dynamic_cast<IAPShopTreasureChestContent&>(*shop->GetTreasureChestContent());
        const auto& frame = chests.GetTutorialMask(GetTutorial().GetTreasureChestType());
        const auto& button = frame.GetObject().GetComponent<IAPShopTreasureChestFrame>()->GetOpenButtonTutorialMask();
        Offer(frame);
        HintFromBeside(button); // its price stands above
        Explain(IsFree() ? invitation : Text("tutorial.paid_treasure_chest_click"));
    }
}

void TreasureChestTutorialView::OnHidden() {
    if (const auto shop = std::exchange(_heldShop, nullptr)) {
        shop->ToggleScrolling(true);
    }
}

} // namespace vtl
