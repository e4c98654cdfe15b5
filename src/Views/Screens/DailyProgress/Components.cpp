#include "Views/Screens/DailyProgress/DailyProgressPopup.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddDailyProgressComponents(engine::ComponentRegistry& registry) {
    AddPopup<DailyProgressPopup>(registry, "DailyProgressPopup", "daily-progress/popup");
    registry.Add<DailyProgressBarView>("DailyProgressBarView");
    registry.Add<DailyProgressRewardView>("DailyProgressRewardView");
}

} // namespace vtl
