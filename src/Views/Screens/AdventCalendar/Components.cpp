/*
 * Registers the calendar's two popups, its HUD button and the present item, so that scenes and
 * templates can use them.
 */
#include "Views/Screens/AdventCalendar/AdventCalendarEventButton.h"
#include "Views/Screens/AdventCalendar/AdventCalendarEventClaimRewardPopup.h"
#include "Views/Screens/AdventCalendar/AdventCalendarEventPopup.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddAdventCalendarComponents(engine::ComponentRegistry& registry) {
    AddPopup<AdventCalendarEventPopup>(registry, "advent-calendar/popup");
    AddPopup<AdventCalendarEventClaimRewardPopup>(registry, "advent-calendar/claim");
    AddHUDButton<AdventCalendarEventButton>(registry, "advent-calendar/hud-button");
    // Neither a popup nor a HUD button, so it is added as a plain component; the calendar popup
    // makes copies of it.
    registry.Add<AdventCalendarEventPopupRewardItem>();
}

} // namespace vtl
