#include "Engine/Scene/TemplateLibrary.h"
#include "Views/Screens/Islands/IslandPopup.h"
#include "Views/Screens/Islands/IslandPopupElements.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddIslandPopupComponents(engine::ComponentRegistry& registry) {
    AddPopup<IslandPopup>(registry, "IslandPopup", "islands/popup");
    registry.Add<IslandPopupPurchaseButton>("IslandPopupPurchaseButton");
    registry.Add<IslandPopupSurfaceTypeElement>("IslandPopupSurfaceTypeElement");
}

} // namespace vtl
