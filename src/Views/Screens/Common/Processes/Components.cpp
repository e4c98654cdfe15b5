/*
 * Registers the speedup popup and the component views that show a running process. The popup goes
 * through AddPopup with a name and a path, the views straight into the registry.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/Screens/Common/Processes/SpeedupPopup.h"
#include "Views/Screens/Common/Processes/UpspeedableProcessComponents.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddProcessesComponents(engine::ComponentRegistry& registry) {
    AddPopup<SpeedupPopup>(registry, "SpeedupPopup", "processes/speedup");

    // The names are plain strings equal to the class names, so renaming a class leaves them as
    // they are and the compiler does not notice. The bases UpspeedableProcessComponentView and
    // UpspeedableProcessButtonView are not registered.
    registry.Add<UpspeedableProcessCancelButtonView>("UpspeedableProcessCancelButtonView");
    registry.Add<UpspeedableProcessCurrencySpeedupButtonView>("UpspeedableProcessCurrencySpeedupButtonView");
    registry.Add<UpspeedableProcessIconView>("UpspeedableProcessIconView");
    registry.Add<UpspeedableProcessProgressBarView>("UpspeedableProcessProgressBarView");
    registry.Add<UpspeedableProcessSpeedupPopupBodyView>("UpspeedableProcessSpeedupPopupBodyView");
    registry.Add<UpspeedableProcessTextStyle>("UpspeedableProcessTextStyle");
    registry.Add<UpspeedableProcessTimeLeftView>("UpspeedableProcessTimeLeftView");
    registry.Add<UpspeedableProcessVideoButtonView>("UpspeedableProcessVideoButtonView");
    registry.Add<UpspeedableProcessView>("UpspeedableProcessView");
    registry.Add<UpspeedableProcessWaitButtonView>("UpspeedableProcessWaitButtonView");
}

} // namespace vtl
