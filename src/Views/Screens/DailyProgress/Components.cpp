/*
 * Registers the daily progress popup under its template path, with its bar and reward views as
 * components.
 */
#include "Views/Screens/DailyProgress/DailyProgressPopup.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddDailyProgressComponents(engine::ComponentRegistry& registry) {
    AddPopup<DailyProgressPopup>(registry, "daily-progress/popup");
    registry.Add<DailyProgressBarView, DailyProgressRewardView>();
}

} // namespace vtl
