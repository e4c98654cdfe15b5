/*
 * Registers the wheel's HUD button and popup under their template names, then the plain components
 * that the popup is built from.
 */
#include "Views/Screens/Wheel/HUDWheelOfFortuneButton.h"
#include "Views/Screens/Wheel/WheelOfFortunePopup.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddWheelComponents(engine::ComponentRegistry& registry) {
    AddHUDButton<HUDWheelOfFortuneButton>(registry, "wheel/hud-button");
    AddPopup<WheelOfFortunePopup>(registry, "wheel/popup");
    registry
        .Add<WheelOfFortunePartition, WheelOfFortunePopupCurrencyBarsView, WheelOfFortuneWinningsElement, WheelView>();
}

} // namespace vtl
