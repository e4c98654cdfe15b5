/*
 * Registers the views of the building packs: popup and HUD button along with their templates, the
 * others as plain components.
 */
#include "Views/Screens/BuildingPacks/BuildingPackShopViews.h"
#include "Views/Screens/BuildingPacks/BuildingPacksPopup.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddBuildingPacksComponents(engine::ComponentRegistry& registry) {
    AddPopup<BuildingPacksPopup>(registry, "building-packs/popup");
    AddHUDButton<BuildingPackSaleHUDButton>(registry, "building-packs/hud-button");
    // Only a further template name; the component of the button is already registered above.
    HUDButtonKinds::Get().templateNames.emplace_back("building-packs/micro-hud-button");
    registry.Add<BuildingPackElementView, BuildingPackGridLayout, BuildingPackInfoItemView,
                 BuildingShopPopupBuildingPackContent, ShopPopupBuildingPackGroupElementView>();
}

} // namespace vtl
