/*
 * Registers the crane popups and the HUD button under their template paths, and adds the purchase
 * card and the overview card as plain components for those popups.
 */
#include "Views/Screens/Cranes/CraneHireBuyPopup.h"
#include "Views/Screens/Cranes/CranesOverviewEntryView.h"
#include "Views/Screens/Cranes/CranesOverviewPopup.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddCranesComponents(engine::ComponentRegistry& registry) {
    AddPopup<CraneHireBuyPopup>(registry, "cranes/hire-or-buy");
    AddPopup<CranesOverviewPopup>(registry, "cranes/overview");
    AddHUDButton<CranesOverviewHudButton>(registry, "cranes/overview-button");
    registry.Add<CraneIAPFrameView, CranesOverviewEntryView>();
}

} // namespace vtl
