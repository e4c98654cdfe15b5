#include "Views/Screens/Mission/CitySkyline.h"
#include "Views/Screens/Mission/M2MEventView.h"
#include "Views/Screens/Mission/M2MHUDButtons.h"
#include "Views/Screens/Mission/M2MLaunchPopup.h"
#include "Views/Screens/Mission/M2MMilestoneView.h"
#include "Views/Screens/Mission/M2MRewardTrackPopup.h"
#include "Views/Screens/Mission/M2MRewardTrackView.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddMissionComponents(engine::ComponentRegistry& registry) {
    registry.Add<M2MEventView>("M2MEventView");
    AddHUDButton<M2MEventButton>(registry, "M2MEventButton", "mission/button");
    registry.Add<M2MHudButton>("M2MHudButton");
    registry.Add<M2MRewardTrackGauge>("M2MRewardTrackGauge");
    registry.Add<M2MRewardTrackHUDButton>("M2MRewardTrackHUDButton");

    registry.Add<CitySkyline>("CitySkyline");
    AddPopup<M2MLaunchPopup>(registry, "M2MLaunchPopup", "mission/launch");
    registry.Add<M2MLaunchSceneView>("M2MLaunchSceneView");

    AddPopup<M2MRewardTrackPopup>(registry, "M2MRewardTrackPopup", "mission/reward-track");
    registry.Add<M2MMilestoneView>("M2MMilestoneView");
    registry.Add<M2MRewardTrackView>("M2MRewardTrackView");
}

} // namespace vtl
