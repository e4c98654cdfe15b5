/*
 * Registers the button and the popup for collecting with one tap, each under the key of its
 * template.
 */
#include "Views/Screens/OneTapCollect/HUDOneTapCollectButton.h"
#include "Views/Screens/OneTapCollect/OneTapCollectPopup.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddOneTapCollectComponents(engine::ComponentRegistry& registry) {
    AddHUDButton<HUDOneTapCollectButton>(registry, "one-tap-collect/hud-button");
    AddPopup<OneTapCollectPopup>(registry, "one-tap-collect/popup");
}

} // namespace vtl
