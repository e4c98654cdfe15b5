/*
 * Registers the chest, sign and portal building views under their class names as strings, which
 * must be kept in step by hand when a class is renamed.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/World/Fixtures/ExpansionChestView.h"
#include "Views/World/Fixtures/ExpansionSignView.h"
#include "Views/World/Fixtures/PortalBuildingView.h"

namespace vtl {

void AddFixturesComponents(engine::ComponentRegistry& registry) {
    registry.Add<ExpansionChestView>("ExpansionChestView");
    registry.Add<ExpansionSignView>("ExpansionSignView");
    registry.Add<PortalBuildingVehicleView>("PortalBuildingVehicleView");
    registry.Add<PortalBuildingView>("PortalBuildingView");
}

} // namespace vtl
