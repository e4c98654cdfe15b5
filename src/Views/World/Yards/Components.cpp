/*
 * Enters the construction yard's view in the registry under a fixed string.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/World/Yards/ConstructionYardAnimationView.h"

namespace vtl {

void AddYardsComponents(engine::ComponentRegistry& registry) {
    registry.Add<ConstructionYardAnimationView>("ConstructionYardAnimationView");
}

} // namespace vtl
