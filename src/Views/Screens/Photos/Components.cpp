#include "Views/Screens/Photos/PhotoModePopup.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddPhotosComponents(engine::ComponentRegistry& registry) {
    AddPopup<PhotoModePopup>(registry, "PhotoModePopup", "photos/popup");
    AddHUDButton<HUDPhotoModeButton>(registry, "HUDPhotoModeButton", "photos/hud-button");
}

} // namespace vtl
