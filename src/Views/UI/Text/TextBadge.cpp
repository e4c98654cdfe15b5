/*
 * Shows a badge with a discount, a bonus or another short text, or hides it when there is nothing
 * to tell. The TryShow methods turn their input into a text and end in the basic TryShow, where an
 * empty text means Hide and the result says whether the badge is shown.
 */
#include "Views/UI/Text/TextBadge.h"

#include "Engine/Scene/SceneObject.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Services/LiveOps/LiveOpsEvent.h"
#include "Model/Services/Sales/IDiscountEvent.h"
#include "Model/Services/Store/StoreProduct.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/UI/Tweens/Tweener.h"

namespace vtl {

using engine::Decimal;

void TextBadge::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _saleBadgeRoot, _saleBadgeText, _showTweener, _scaleTweener);
}

void TextBadge::Show(LocalizedString text, bool animated) {
    _saleBadgeRoot->SetActive(true);
    _saleBadgeText->SetLocalizedString(std::move(text));
    animated ? _showTweener->PlayFromStart() : _showTweener->StopAndReset(true);
}

void TextBadge::Hide() {
    _saleBadgeRoot->SetActive(false);
    _showTweener->StopAndReset();
    _scaleTweener->StopAndReset();
}

bool TextBadge::TryShow(LocalizedString text, bool animated) {
    // Asked before the move, after which the text can't be relied on.
    const bool hasText = bool(text);
    hasText ? Show(std::move(text), animated) : Hide();
    return hasText;
}

// Takes the share that comes off, so a discount multiplier of 0.7 arrives as 0.3 and is written as
// -0.3 in percent. A share of 1 or more hides the badge.
bool TextBadge::TryShowSalePercentage(float percentage, bool animated) {
    return TryShow(percentage < 1 ? Localization::Percentage(-percentage, 0) : nullptr, animated);
}

bool TextBadge::TryShowSalePercentage(const IDiscountEvent& event, bool animated) {
    return TryShowSalePercentage((1 - event.GetDiscountMultiplier()).ToFloat(), animated);
}

bool TextBadge::TryShowSalePercentage(const StoreProduct* normal, const StoreProduct* sale, bool animated) {
    // Dollar prices alone decide whether there is a sale; the local ones only affect its size.
    if (!normal || !sale || normal->GetPrice().dollarPrice <= sale->GetPrice().dollarPrice) {
        return TryShow(nullptr, animated);
    }
    const StoreProductPrice &before = normal->GetPrice(), &now = sale->GetPrice();
    // Local prices are used if they can be divided and differ. Equal ones would give a share of 1
    // and so no discount, and the dollar prices step in.
    const bool hasLocalPrices = before.price > 0 && before.price != now.price;
    const Decimal share = hasLocalPrices ? now.price / before.price : now.dollarPrice / before.dollarPrice;
    // Rounded to whole percent: 6.99 / 9.99 is about 0.6997, becomes 0.70 and leaves 0.3 off.
    return TryShowSalePercentage((1 - (share * 100).Round() / 100).ToFloat(), animated);
}

void TextBadge::ShowSalePercentage(const LiveOpsEvent& event, bool animated) {
    // A sale that is no discount event has no number to give, so it gets a plain word instead.
    if (const auto* discount = dynamic_cast<const IDiscountEvent*>(&event)) {
        TryShowSalePercentage(*discount, animated);
    } else {
        Show(Localization::Key("sale"), animated);
    }
}

// The factor is written whole: 1.5 is passed on as 1.5, not as the 0.5 on top. At 1 or less there
// is no bonus and the badge hides.
bool TextBadge::TryShowBonusPercentage(const Decimal& value, bool animated) {
    return TryShow(value > 1 ? Localization::Percentage(value.ToFloat(), 0) : nullptr, animated);
}

void TextBadge::ShowMultiplier(const Decimal& multiplier, bool animated) {
    Show(Localization::Integer(multiplier, NumberFormatting::TimesX), animated);
}

void TextBadge::ToggleScaleTweener(bool active) {
    _scaleTweener->PlayOrStop(active);
}

} // namespace vtl
