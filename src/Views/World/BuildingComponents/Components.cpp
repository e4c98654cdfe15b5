/*
 * Hands component classes to the engine's registry, each under a fixed name.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/World/BuildingComponents/BuildingPropertyIconView.h"
#include "Views/World/BuildingComponents/LaunchPlatformTweener.h"
#include "Views/World/BuildingComponents/ProfitViewComponents.h"
#include "Views/World/BuildingComponents/VFXBuildingViewComponent.h"

namespace vtl {

// The names are plain strings, so renaming a class doesn't change them; whatever refers to a
// component by name depends on these staying as they are.
void AddBuildingViewComponents(engine::ComponentRegistry& registry) {
    registry.Add<BuildingPropertyIconView>("BuildingPropertyIconView");
    registry.Add<CurrencyConversionBuildingViewComponent>("CurrencyConversionBuildingViewComponent");
    registry.Add<LaunchPlatformTweener>("LaunchPlatformTweener");
    registry.Add<ProfitBuildingViewComponent>("ProfitBuildingViewComponent");
    registry.Add<VFXBuildingViewComponent>("VFXBuildingViewComponent");
}

} // namespace vtl
