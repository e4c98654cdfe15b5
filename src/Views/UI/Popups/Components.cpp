/*
 * Enters the popup components in the given registry, each under its class name.
 * BackButtonHandlerViewBase and BasePopup are not among them: both have pure virtual methods, so
 * only classes derived from them can be created.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/UI/Popups/BackButtonHandlerView.h"
#include "Views/UI/Popups/BasePopup.h"
#include "Views/UI/Popups/IntrusivePopupRequesterView.h"
#include "Views/UI/Popups/PopupManagerView.h"
#include "Views/UI/Popups/PopupModalBackground.h"
#include "Views/UI/Popups/UnlimitedFPSRequest.h"

namespace vtl {

void AddPopupsComponents(engine::ComponentRegistry& registry) {
    registry.Add<BackButtonHandlerViewGame>("BackButtonHandlerViewGame");
    registry.Add<IntrusivePopupRequesterView>("IntrusivePopupRequesterView");
    registry.Add<PopupCloseButton>("PopupCloseButton");
    registry.Add<PopupManagerView>("PopupManagerView");
    registry.Add<PopupModalBackground>("PopupModalBackground");
    registry.Add<UnlimitedFPSRequest>("UnlimitedFPSRequest");
}

} // namespace vtl
