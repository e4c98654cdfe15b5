/*
 * Registers the input components of the world under the names by which the registry knows them.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/World/Input/IslandInput.h"
#include "Views/World/Input/MultiTouchInputModule.h"

namespace vtl {

void AddWorldInputComponents(engine::ComponentRegistry& registry) {
    registry.Add<IslandInput>("IslandInput");
    registry.Add<IslandInputLayerMask>("IslandInputLayerMask");
    registry.Add<MultiTouchInputModule>("MultiTouchInputModule");
}

} // namespace vtl
