/*
 * Writes counts as text, one kind capped by its digits and the other hidden below 2.
 */
#include "Views/UI/Text/NumberViews.h"

#include "Engine/Scene/SceneObject.h"

#include <algorithm>
#include <cmath>

namespace vtl {

void NumberTextView::Initialize(int amount) {
    // Two digits give a limit of 100: 99 stays as it is, 100 becomes "99+". Ten digits would
    // overflow an int.
    const auto limit = int(std::lround(std::pow(10, std::min(_maxDigits, 9))));
    _text->SetLocalizedString(amount < limit ? Localization::Integer(amount)
                                             : Localization::Format("{0}+", {Localization::Integer(limit - 1)}));
}

void BuildingAmountText::TryShow(int amount) {
    GetObject().SetActive(amount > 1);
    _text->SetLocalizedString(Localization::Integer(amount, _numberFormatting));
}

} // namespace vtl
