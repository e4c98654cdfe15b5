/*
 * Registers the components of the mission screens with the engine. The event button and the popups
 * are each added with a template path, the others by type alone.
 */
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
    AddHUDButton<M2MEventButton>(registry, "mission/button");
    AddPopup<M2MLaunchPopup>(registry, "mission/launch");
    AddPopup<M2MRewardTrackPopup>(registry, "mission/reward-track");
    // M2MLaunchSceneView has no path here because its template is named by the event's assets. A
    // new component without a path belongs in this list.
    registry.Add<M2MEventView, M2MHudButton, M2MRewardTrackGauge, M2MRewardTrackHUDButton, CitySkyline,
                 M2MLaunchSceneView, M2MMilestoneView, M2MRewardTrackView>();
}

} // namespace vtl
