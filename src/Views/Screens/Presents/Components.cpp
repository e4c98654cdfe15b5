/*
 * Registers the presents event's components: the popup and the HUD button each with a template
 * path, the currency bar and the milestone card by type alone.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/Screens/Presents/PresentsEventMilestoneView.h"
#include "Views/Screens/Presents/PresentsEventPopup.h"
#include "Views/Screens/Presents/PresentsEventViews.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddPresentsComponents(engine::ComponentRegistry& registry) {
    AddPopup<PresentsEventPopup>(registry, "presents/popup");
    AddHUDButton<HUDPresentsEventButton>(registry, "presents/button");
    registry.Add<PresentsEventCurrencyBar, PresentsEventMilestoneView>();
}

} // namespace vtl
