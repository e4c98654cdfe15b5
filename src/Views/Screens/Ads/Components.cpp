/*
 * Registers the two ad popups and the sale button of the HUD, each under the name of its template,
 * so that they can be created later.
 */
#include "Views/Screens/Ads/ConfirmWatchAdPopup.h"
#include "Views/Screens/Ads/NoAdsOfferPopup.h"
#include "Views/Screens/Ads/NoAdsSaleHUDButton.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddAdsComponents(engine::ComponentRegistry& registry) {
    AddPopup<ConfirmWatchAdPopup>(registry, "ads/confirm-watch");
    AddPopup<NoAdsOfferPopup>(registry, "ads/no-ads-offer");
    AddHUDButton<NoAdsSaleHUDButton>(registry, "ads/hud-sale-button");
}

} // namespace vtl
