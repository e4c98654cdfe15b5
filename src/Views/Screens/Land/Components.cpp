#include "Engine/Scene/TemplateLibrary.h"
#include "Views/Screens/Land/BuyExpansionPopup.h"
#include "Views/Screens/Land/ExpansionChestPreviewPopup.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddLandComponents(engine::ComponentRegistry& registry) {
    AddPopup<BuyExpansionPopup>(registry, "BuyExpansionPopup", "land/buy");
    AddPopup<ExpansionChestPreviewPopup>(registry, "ExpansionChestPreviewPopup", "land/chest-preview");

    registry.Add<BuyExpansionPopupPurchaseButton>("BuyExpansionPopupPurchaseButton");
    registry.Add<ExpansionChestPreviewFrameView>("ExpansionChestPreviewFrameView");
}

} // namespace vtl
