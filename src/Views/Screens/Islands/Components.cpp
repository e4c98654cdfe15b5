/*
 * Registers the island popup under its template key, together with the surface type element that
 * the popup shows in numbers.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/Screens/Islands/IslandPopup.h"
#include "Views/Screens/Islands/IslandPopupElements.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddIslandsComponents(engine::ComponentRegistry& registry) {
    AddPopup<IslandPopup>(registry, "islands/popup");
    registry.Add<IslandPopupSurfaceTypeElement>();
}

} // namespace vtl
