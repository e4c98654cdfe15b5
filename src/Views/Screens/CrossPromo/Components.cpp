#include "Views/Screens/CrossPromo/CrossPromoAdView.h"
#include "Views/Screens/CrossPromo/CrossPromoPopup.h"
#include "Views/Screens/CrossPromo/WelcomeSceneCrossPromoIconsView.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddCrossPromoComponents(engine::ComponentRegistry& registry) {
    AddPopup<CrossPromoPopup>(registry, "CrossPromoPopup", "cross-promo/popup");
    registry.Add<CrossPromoAdView>("CrossPromoAdView");
    registry.Add<CrossPromoPopupSchedulerView>("CrossPromoPopupSchedulerView");
    registry.Add<WelcomeSceneCrossPromoIconsView>("WelcomeSceneCrossPromoIconsView");
}

} // namespace vtl
