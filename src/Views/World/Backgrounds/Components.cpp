/*
 * Enters the picture loader, the island background and the shore waves in the component registry,
 * each under the name of its class.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/World/Backgrounds/AddressableBytesSpriteLoader.h"
#include "Views/World/Backgrounds/IslandBackgroundLoader.h"
#include "Views/World/Backgrounds/ShoreWaves.h"

namespace vtl {

void AddBackgroundsComponents(engine::ComponentRegistry& registry) {
    registry.Add<AddressableBytesSpriteLoader>("AddressableBytesSpriteLoader");
    registry.Add<IslandBackgroundLoader>("IslandBackgroundLoader");
    registry.Add<ShoreWaves>("ShoreWaves");
}

} // namespace vtl
