/*
 * Registers the WalkerImage component under the name of its class.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/World/Walkers/WalkerImage.h"

namespace vtl {

void AddWalkersComponents(engine::ComponentRegistry& registry) {
    registry.Add<WalkerImage>("WalkerImage");
}

} // namespace vtl
