#include "Engine/Scene/TemplateLibrary.h"
#include "Views/World/Backgrounds/AddressableBytesSpriteLoader.h"
#include "Views/World/Backgrounds/IslandBackgroundLoader.h"

namespace vtl {

void AddBackgroundsComponents(engine::ComponentRegistry& registry) {
    registry.Add<AddressableBytesSpriteLoader>("AddressableBytesSpriteLoader");
    registry.Add<IslandBackgroundLoader>("IslandBackgroundLoader");
}

} // namespace vtl
