#include "Views/Screens/Hud/CityButtons.h"
#include "Views/Screens/Hud/HUDCraneOffer.h"
#include "Views/Screens/Hud/HUDView.h"
#include "Views/Screens/Hud/ToolButtons.h"

namespace vtl {

void AddMainHUDComponents(engine::ComponentRegistry& registry) {
    registry.Add<HUDCraneOffer>("HUDCraneOffer");
    registry.Add<HUDView>("HUDView");
    registry.Add<MagnifyingGlassLegend>("MagnifyingGlassLegend");
    AddHUDButton<BuildingShopButton>(registry, "BuildingShopButton", "hud/shop-button");
    AddHUDButton<HUDRoadsButton>(registry, "HUDRoadsButton", "hud/roads-button");
    AddHUDButton<HUDMapButton>(registry, "HUDMapButton", "hud/map-button");
    AddHUDButton<HUDWarehouseButton>(registry, "HUDWarehouseButton", "hud/warehouse-button");
    AddHUDButton<HUDSettingsButton>(registry, "HUDSettingsButton", "hud/settings-button");
    AddHUDButton<HUDMagnifyingGlassToggle>(registry, "HUDMagnifyingGlassToggle", "hud/magnifying-glass-toggle");
    AddHUDButton<HUDUpgradeToggle>(registry, "HUDUpgradeToggle", "hud/upgrade-toggle");
}

} // namespace vtl
