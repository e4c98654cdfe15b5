#include "Views/Screens/Cranes/CraneHireBuyPopup.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddCranesComponents(engine::ComponentRegistry& registry) {
    registry.Add<CraneIAPFrameView>("CraneIAPFrameView");
    AddPopup<CraneHireBuyPopup>(registry, "CraneHireBuyPopup", "cranes/hire-or-buy");
}

} // namespace vtl
