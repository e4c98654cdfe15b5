/*
 * Drives the HUD button that opens the catalogue and carries a badge while a reward waits.
 */
#include "Views/Screens/Citydex/HUDCitydexButton.h"

#include "Definitions/Economy/FeatureFlagProperties.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Features/Citydex/CitydexManager.h"

namespace vtl {

void HUDCitydexButton::OnInitialized() {
    if (!GetSection<FeatureFlagProperties>(GetGame()).citydexEnabled) {
        // Returns before subscribing, so a disabled feature does not react to progress.
        return SetAvailable(false);
    }
    auto& citydex = GetGame().Get<CitydexManager>();
    citydex.AnyProgressChangedEvent.Subscribe(this, &HUDCitydexButton::UpdateVisuals);
    FollowRequirement(citydex.GetUnlockableFeatureLevelRequirement(), Localization::Key("citypedia"),
                      Localization::Key("citypediaDescription"));
}

void HUDCitydexButton::UpdateVisuals() {
    // A pending reward stays unannounced until the button is unlocked.
    ShowBadge(IsUnlocked() && GetGame().Get<CitydexManager>().HasAnyPendingReward());
}

void HUDCitydexButton::OnClicked() {
    // Names no tab, so the popup falls back on its own.
    RequestPopup(std::make_shared<CitydexPopupRequest>());
}

} // namespace vtl
