#include "Engine/Scene/TemplateLibrary.h"
#include "Views/Screens/Citydex/CitydexPopup.h"
#include "Views/Screens/Citydex/HUDCitydexButton.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddCitydexComponents(engine::ComponentRegistry& registry) {
    AddPopup<CitydexPopup>(registry, "CitydexPopup", "citydex/popup");
    AddPopup<CitydexVariationsPopup>(registry, "CitydexVariationsPopup", "citydex/variations");
    AddHUDButton<HUDCitydexButton>(registry, "HUDCitydexButton", "citydex/button");
    registry.Add<CitydexPopupBuildingView>("CitydexPopupBuildingView");
    registry.Add<CitydexPopupCategoryView>("CitydexPopupCategoryView");
    registry.Add<CitydexProgressInsetView>("CitydexProgressInsetView");
    registry.Add<CitydexVariationsPopupBuildingView>("CitydexVariationsPopupBuildingView");
    registry.Add<CitydexVariationsView>("CitydexVariationsView");
}

} // namespace vtl
