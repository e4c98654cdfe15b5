/*
 * Registers the cross-promotion popup under its template path, and the ad picture, popup scheduler
 * view and welcome scene icon as plain components.
 */
#include "Views/Screens/CrossPromo/CrossPromoAdView.h"
#include "Views/Screens/CrossPromo/CrossPromoPopup.h"
#include "Views/Screens/CrossPromo/WelcomeSceneCrossPromoIconsView.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddCrossPromoComponents(engine::ComponentRegistry& registry) {
    AddPopup<CrossPromoPopup>(registry, "cross-promo/popup");
    registry.Add<CrossPromoAdView, CrossPromoPopupSchedulerView, WelcomeSceneCrossPromoIconsView>();
}

} // namespace vtl
