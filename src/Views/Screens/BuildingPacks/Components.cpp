#include "Views/Screens/BuildingPacks/BuildingPackShopViews.h"
#include "Views/Screens/BuildingPacks/BuildingPacksPopup.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddBuildingPacksComponents(engine::ComponentRegistry& registry) {
    AddPopup<BuildingPacksPopup>(registry, "BuildingPacksPopup", "building-packs/popup");
    AddHUDButton<BuildingPackSaleHUDButton>(registry, "BuildingPackSaleHUDButton", "building-packs/hud-button");
    HUDButtonKinds::Get().templateNames.emplace_back("building-packs/micro-hud-button");
    registry.Add<BuildingPackElementView>("BuildingPackElementView");
    registry.Add<BuildingPackGridLayout>("BuildingPackGridLayout");
    registry.Add<BuildingPackInfoItemView>("BuildingPackInfoItemView");
    registry.Add<BuildingShopPopupBuildingPackContent>("BuildingShopPopupBuildingPackContent");
    registry.Add<ShopPopupBuildingPackGroupElementView>("ShopPopupBuildingPackGroupElementView");
}

} // namespace vtl
