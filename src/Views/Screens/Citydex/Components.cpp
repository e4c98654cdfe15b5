/*
 * Registers the catalogue's popups, its HUD button and the components that their templates are
 * built from.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/Screens/Citydex/CitydexPopup.h"
#include "Views/Screens/Citydex/HUDCitydexButton.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddCitydexComponents(engine::ComponentRegistry& registry) {
    AddPopup<CitydexPopup>(registry, "citydex/popup");
    AddPopup<CitydexVariationsPopup>(registry, "citydex/variations");
    AddHUDButton<HUDCitydexButton>(registry, "citydex/button");
    // CitydexCard is left out: it is abstract, and its two subclasses stand here instead.
    registry.Add<CitydexPopupBuildingView, CitydexPopupCategoryView, CitydexProgressInsetView,
                 CitydexVariationsPopupBuildingView, CitydexVariationsView>();
}

} // namespace vtl
