#include "Views/Screens/Buildings/BuildingPopup.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddBuildingPopupComponents(engine::ComponentRegistry& registry) {
    AddPopup<BuildingPopup>(registry, "BuildingPopup", "building-popup/popup");
    registry.Add<BuildingPopupActiveCurrencyConversionContent>("BuildingPopupActiveCurrencyConversionContent");
    registry.Add<BuildingPopupButtonsContent>("BuildingPopupButtonsContent");
    registry.Add<BuildingPopupCurrencyConversionsContent>("BuildingPopupCurrencyConversionsContent");
    registry.Add<BuildingPopupPurchaseButton>("BuildingPopupPurchaseButton");
    registry.Add<BuildingPopupPurchaseButtonsContent>("BuildingPopupPurchaseButtonsContent");
    registry.Add<BuildingPopupWalkerContent>("BuildingPopupWalkerContent");
    registry.Add<BuildingPopupWalkerTooltip>("BuildingPopupWalkerTooltip");
    registry.Add<BuildingPopupWarningContent>("BuildingPopupWarningContent");
    registry.Add<BuildingPropertyLineView>("BuildingPropertyLineView");
    registry.Add<BuildingPropertyLinesLayout>("BuildingPropertyLinesLayout");
    registry.Add<CurrencyConversionButton>("CurrencyConversionButton");
    registry.Add<CurrencyConversionLine>("CurrencyConversionLine");
}

} // namespace vtl
