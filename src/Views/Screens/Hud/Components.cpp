/*
 * Registers the components of the HUD with the engine. Buttons go through AddHUDButton with the
 * name of their template, and HUDView later creates them from the list of those names.
 */
#include "Views/Screens/Hud/CityButtons.h"
#include "Views/Screens/Hud/HUDCraneOffer.h"
#include "Views/Screens/Hud/HUDView.h"
#include "Views/Screens/Hud/ToolButtons.h"

namespace vtl {

void AddHudComponents(engine::ComponentRegistry& registry) {
    AddHUDButton<BuildingShopButton>(registry, "hud/shop-button");
    AddHUDButton<HUDRoadsButton>(registry, "hud/roads-button");
    AddHUDButton<HUDMapButton>(registry, "hud/map-button");
    AddHUDButton<HUDWarehouseButton>(registry, "hud/warehouse-button");
    AddHUDButton<HUDSettingsButton>(registry, "hud/settings-button");
    AddHUDButton<HUDMagnifyingGlassToggle>(registry, "hud/magnifying-glass-toggle");
    AddHUDButton<HUDUpgradeToggle>(registry, "hud/upgrade-toggle");
    // These three are plain components, so HUDView's loop over button templates doesn't create
    // them.
    registry.Add<HUDCraneOffer, HUDView, MagnifyingGlassLegend>();
}

} // namespace vtl
