/*
 * Registers the two camera operators and the draggable world map, each under a string equal to the
 * name of its type.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/World/Cameras/IslandCameraOperatorView.h"
#include "Views/World/Cameras/WorldMapCameraOperatorView.h"

namespace vtl {

void AddCamerasComponents(engine::ComponentRegistry& registry) {
    registry.Add<DraggableWorldMap>("DraggableWorldMap");
    registry.Add<IslandCameraOperatorView>("IslandCameraOperatorView");
    registry.Add<WorldMapCameraOperatorView>("WorldMapCameraOperatorView");
}

} // namespace vtl
