#include "Views/UI/Widgets/BadgeView.h"

#include "Engine/Scene/SceneObject.h"
#include "Foundation/Localizations/Localization.h"

namespace vtl {

void BadgeView::SetAmount(bool active, int amount) {
    GetObject().SetActive(active);
    _text->SetLocalizedString(Localization::Integer(amount));
    _text->ApplyFontSize(amount < 100 ? FontSize::Size24 : FontSize::Size20);
}

} // namespace vtl
