/*
 * Registers the HUD's components with the registry it is given, each under a string spelled like
 * its class, so that they can be found by name.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/UI/HUD/CurrencyAnimationTarget.h"
#include "Views/UI/HUD/HUDRegion.h"
#include "Views/UI/HUD/HUDRegionUpdater.h"

namespace vtl {

void AddHUDComponents(engine::ComponentRegistry& registry) {
    registry.Add<CurrencyAnimationTarget>("CurrencyAnimationTarget");
    registry.Add<HUDRegion>("HUDRegion");
    registry.Add<LayoutHUDRegionOrderHandler>("LayoutHUDRegionOrderHandler");
    registry.Add<HUDRegionGroup>("HUDRegionGroup");
    registry.Add<HUDRegionUpdater>("HUDRegionUpdater");
}

} // namespace vtl
