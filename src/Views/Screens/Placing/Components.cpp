/*
 * Registers the components of the placing screens: the two popups each with a template path, the
 * camera controller and the road button by type alone.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/Screens/Placing/BuildConfirmPopup.h"
#include "Views/Screens/Placing/RoadSelectionPopup.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddPlacingComponents(engine::ComponentRegistry& registry) {
    AddPopup<BuildConfirmPopup>(registry, "placing/build-confirm");
    AddPopup<RoadSelectionPopup>(registry, "placing/road-selection");
    registry.Add<BuildConfirmCameraController, RoadSelectionButton>();
}

} // namespace vtl
