#include "Views/Screens/Ads/ConfirmWatchAdPopup.h"
#include "Views/Screens/Ads/NoAdsOfferPopup.h"
#include "Views/Screens/Ads/NoAdsSaleHUDButton.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddAdScreensComponents(engine::ComponentRegistry& registry) {
    AddPopup<ConfirmWatchAdPopup>(registry, "ConfirmWatchAdPopup", "ads/confirm-watch");
    AddPopup<NoAdsOfferPopup>(registry, "NoAdsOfferPopup", "ads/no-ads-offer");
    AddHUDButton<NoAdsSaleHUDButton>(registry, "NoAdsSaleHUDButton", "ads/hud-sale-button");
}

} // namespace vtl
