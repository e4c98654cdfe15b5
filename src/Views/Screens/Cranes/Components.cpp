#include "Views/Screens/Cranes/CraneHireBuyPopup.h"
#include "Views/Screens/Cranes/CranesOverviewEntryView.h"
#include "Views/Screens/Cranes/CranesOverviewPopup.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddCranesComponents(engine::ComponentRegistry& registry) {
    registry.Add<CraneIAPFrameView>("CraneIAPFrameView");
    registry.Add<CranesOverviewEntryView>("CranesOverviewEntryView");
    AddPopup<CraneHireBuyPopup>(registry, "CraneHireBuyPopup", "cranes/hire-or-buy");
    AddPopup<CranesOverviewPopup>(registry, "CranesOverviewPopup", "cranes/overview");
    AddHUDButton<CranesOverviewHudButton>(registry, "CranesOverviewHudButton", "cranes/overview-button");
}

} // namespace vtl
