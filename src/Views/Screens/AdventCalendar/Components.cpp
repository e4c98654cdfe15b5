#include "Views/Screens/AdventCalendar/AdventCalendarEventButton.h"
#include "Views/Screens/AdventCalendar/AdventCalendarEventClaimRewardPopup.h"
#include "Views/Screens/AdventCalendar/AdventCalendarEventPopup.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddAdventCalendarComponents(engine::ComponentRegistry& registry) {
    registry.Add<AdventCalendarEventPopupRewardItem>("AdventCalendarEventPopupRewardItem");
    AddPopup<AdventCalendarEventPopup>(registry, "AdventCalendarEventPopup", "advent-calendar/popup");
    AddPopup<AdventCalendarEventClaimRewardPopup>(registry, "AdventCalendarEventClaimRewardPopup",
                                                  "advent-calendar/claim");
    AddHUDButton<AdventCalendarEventButton>(registry, "AdventCalendarEventButton", "advent-calendar/hud-button");
}

} // namespace vtl
