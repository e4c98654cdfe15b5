/*
 * Makes the dialog components known to the registry, each under the name of its class, so that
 * templates can name them.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/Screens/Common/Dialogs/DialogManagerView.h"

namespace vtl {

void AddDialogsComponents(engine::ComponentRegistry& registry) {
    registry.Add<DialogBannerView>("DialogBannerView");
    registry.Add<DialogCharacterView>("DialogCharacterView");
    registry.Add<DialogManagerView>("DialogManagerView");
    registry.Add<FullDialogView>("FullDialogView");
}

} // namespace vtl
