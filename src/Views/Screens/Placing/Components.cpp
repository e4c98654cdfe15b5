#include "Engine/Scene/TemplateLibrary.h"
#include "Views/Screens/Placing/BuildConfirmPopup.h"
#include "Views/Screens/Placing/RoadSelectionPopup.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddPlacingComponents(engine::ComponentRegistry& registry) {
    AddPopup<BuildConfirmPopup>(registry, "BuildConfirmPopup", "placing/build-confirm");
    AddPopup<RoadSelectionPopup>(registry, "RoadSelectionPopup", "placing/road-selection");

    registry.Add<BuildConfirmCameraController>("BuildConfirmCameraController");
    registry.Add<RoadSelectionButton>("RoadSelectionButton");
}

} // namespace vtl
