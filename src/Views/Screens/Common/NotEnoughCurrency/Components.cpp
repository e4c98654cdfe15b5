/*
 * Registers the popup for missing currency together with its template, and the two kinds of rows
 * that it fills its lists with.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/Screens/Common/NotEnoughCurrency/NotEnoughCurrencyPopup.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddNotEnoughCurrencyComponents(engine::ComponentRegistry& registry) {
    AddPopup<NotEnoughCurrencyPopup>(registry, "NotEnoughCurrencyPopup", "not-enough-currency/popup");

    registry.Add<GameplayFeatureItemView>("GameplayFeatureItemView");
    registry.Add<NotEnoughCurrencyFrameView>("NotEnoughCurrencyFrameView");
}

} // namespace vtl
