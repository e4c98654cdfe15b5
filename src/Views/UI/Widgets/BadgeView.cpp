/*
 * Switches its object with the amount and the font from Size24 to Size20 at 100, the first amount
 * with three digits.
 */
#include "Views/UI/Widgets/BadgeView.h"

#include "Engine/Scene/SceneObject.h"

namespace vtl {

void BadgeView::SetAmount(bool active, int amount) {
    GetObject().SetActive(active);
    _number->Initialize(amount);
    _text->ApplyFontSize(amount < 100 ? FontSize::Size24 : FontSize::Size20);
}

} // namespace vtl
