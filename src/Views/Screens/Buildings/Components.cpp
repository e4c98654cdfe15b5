/*
 * Registers the building popup with its path and then, as plain components, the contents, property
 * lines, tooltip and currency conversion parts, so that the registry knows each type by the time
 * it is needed.
 */
#include "Views/Screens/Buildings/BuildingPopup.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddBuildingsComponents(engine::ComponentRegistry& registry) {
    AddPopup<BuildingPopup>(registry, "building-popup/popup");
    registry
        .Add<BuildingPopupActiveCurrencyConversionContent, BuildingPopupButtonsContent,
             BuildingPopupCurrencyConversionsContent, BuildingPopupPurchaseButtonsContent, BuildingPopupWalkerContent,
             BuildingPopupWalkerTooltip, BuildingPopupWarningContent, BuildingPropertyLineView,
             BuildingPropertyLinesLayout, CurrencyConversionButton, CurrencyConversionLine>();
}

} // namespace vtl
