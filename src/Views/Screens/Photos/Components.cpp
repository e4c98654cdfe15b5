/*
 * Registers the photo mode popup and its HUD button, each under the key of its template.
 */
#include "Views/Screens/Photos/PhotoModePopup.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddPhotosComponents(engine::ComponentRegistry& registry) {
    AddPopup<PhotoModePopup>(registry, "photos/popup");
    AddHUDButton<HUDPhotoModeButton>(registry, "photos/hud-button");
}

} // namespace vtl
