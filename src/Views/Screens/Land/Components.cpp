/*
 * Registers the two land popups under their paths, and the card of the chest preview as a plain
 * component without one.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/Screens/Land/BuyExpansionPopup.h"
#include "Views/Screens/Land/ExpansionChestPreviewPopup.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddLandComponents(engine::ComponentRegistry& registry) {
    AddPopup<BuyExpansionPopup>(registry, "land/buy");
    AddPopup<ExpansionChestPreviewPopup>(registry, "land/chest-preview");
    registry.Add<ExpansionChestPreviewFrameView>();
}

} // namespace vtl
