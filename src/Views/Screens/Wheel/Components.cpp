#include "Views/Screens/Wheel/HUDWheelOfFortuneButton.h"
#include "Views/Screens/Wheel/WheelOfFortunePopup.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddWheelComponents(engine::ComponentRegistry& registry) {
    AddHUDButton<HUDWheelOfFortuneButton>(registry, "HUDWheelOfFortuneButton", "wheel/hud-button");
    AddPopup<WheelOfFortunePopup>(registry, "WheelOfFortunePopup", "wheel/popup");
    registry.Add<WheelOfFortunePartition>("WheelOfFortunePartition");
    registry.Add<WheelOfFortunePopupCurrencyBarsView>("WheelOfFortunePopupCurrencyBarsView");
    registry.Add<WheelOfFortuneWinningsElement>("WheelOfFortuneWinningsElement");
    registry.Add<WheelView>("WheelView");
}

} // namespace vtl
