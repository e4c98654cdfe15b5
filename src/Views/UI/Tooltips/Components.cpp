/*
 * Adds the tooltip components to the given registry, each under the name of its class, which is
 * how a name leads to the type.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/UI/Tooltips/TooltipVisuals.h"

namespace vtl {

void AddTooltipsComponents(engine::ComponentRegistry& registry) {
    registry.Add<TooltipDescriptionButton>("TooltipDescriptionButton");
    registry.Add<TooltipDisplayGroup>("TooltipDisplayGroup");
    registry.Add<TooltipDisplayHandler>("TooltipDisplayHandler");
    registry.Add<TooltipTitleDescription>("TooltipTitleDescription");
}

} // namespace vtl
