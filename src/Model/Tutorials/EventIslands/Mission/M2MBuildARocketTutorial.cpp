/*
 * Explains the rocket over its launch popup for as long as that popup is open and the rocket lacks
 * something, and ends by the last text, by the rocket's completion or by the popup's closing.
 */
#include "Model/Tutorials/EventIslands/Mission/M2MBuildARocketTutorial.h"

#include "Model/Core/Popups/PopupManager.h"
#include "Model/EventIslands/Mission/M2MEventIslandEvent.h"

namespace vtl {

M2MEventIslandEvent& M2MBuildARocketTutorial::GetEvent() const {
    return dynamic_cast<M2MEventIslandEvent&>(*GetCurrentEvent());
}

bool M2MBuildARocketTutorial::HasMetHardStartRequirements() {
    const M2MLaunchProgressor& rocket = GetEvent().GetLaunchProgressor();
    // The popup must have been requested already, since the texts belong to it.
    return GetDependencies().popups.IsPopupRequested<M2MLaunchPopupRequest>() && !rocket.IsReadyForLaunch() &&
           rocket.IsWorthLaunching();
}

void M2MBuildARocketTutorial::OnBegin() {
    M2MLaunchProgressor& rocket = GetEvent().GetLaunchProgressor();
    _whileRunning.AddPlain(rocket.ProgressChangedEvent, [this, &rocket] {
        // Parts can arrive while a text is showing; once the rocket is ready, the remaining texts
        // have no point.
        if (rocket.IsReadyForLaunch()) {
            Finish();
        }
    });
    SetCurrentState(TutorialState::IntroText);
}

// Unseen it would keep the player from the very shops that make the parts.
void M2MBuildARocketTutorial::OnPopupClosed(const PopupRequest& request) {
    if (IsRequest<M2MLaunchPopupRequest>(request)) {
        Stop();
    }
}

} // namespace vtl
