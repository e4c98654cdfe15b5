#include "Views/UI/Layout/CultureHorizontalLayoutGroup.h"

#include "Foundation/Localizations/Localization.h"
#include "Foundation/Localizations/LocalizationCulture.h"

namespace vtl {

void CultureHorizontalLayoutGroup::OnEnabled() {
    SetReversed(Localization::GetCurrentCulture().GetInfo().IsRightToLeft());
    HorizontalLayoutGroup::OnEnabled();
}

} // namespace vtl
