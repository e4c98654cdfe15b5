/*
 * Turns an amount into text and decides whether its object shows. Initialize and SetAmount store
 * the amount, set the visibility and hand over to the virtual UpdateAmount. The plain view writes
 * the number at once, and the animated one counts on from the value last shown. The strikethrough
 * one checks its visibility again whenever another CurrencyView raises AmountChangedEvent.
 */
#include "Views/UI/Currencies/CurrencyAmountView.h"

#include "Views/UI/Text/NumberTweener.h"
#include "Views/UI/Text/VTLText.h"

namespace vtl {

void CurrencyAmountView::Initialize(CurrencyType currencyType, std::int64_t value) {
    _currencyType = currencyType;
    SetAmount(value);
}

// Visible first, since a number can only count on an active object.
void CurrencyAmountView::SetAmount(std::int64_t value) {
    _amount = value;
    UpdateVisibility();
    UpdateAmount(value);
}

VTLText& CurrencyAmountView::GetAmountText() const {
    return GetOwn<VTLText>();
}

void CurrencyAmountView::ShowNumber(std::int64_t value) {
    GetAmountText().SetLocalizedString(GetText(value));
}

void CurrencyAmountView::UpdateVisibility() {
    GetObject().SetActive(IsVisible());
}

// Zero is settled before the currency type is looked at, so 0 with Free reads "free" even for
// LevelPercentage, and with Hide it gives an empty text.
LocalizedString CurrencyAmountView::GetText(std::int64_t value) const {
    if (value == 0 && _zeroHandling != CurrencyZeroHandling::Number) {
        return _zeroHandling == CurrencyZeroHandling::Free ? Localization::Key("free") : Localization::LiteralEmpty();
    }
    if (_currencyType == CurrencyType::LevelPercentage) {
        return Localization::Integer(value, NumberFormatting::PlusPercentage);
    }
    if (_currencyType == CurrencyType::LevelUp && _textHandling == CurrencyTextHandling::Full) {
        return Localization::Format(Localization::PluralKey("iap.title.levels", value), {Localization::Integer(value)});
    }
    return Localization::Integer(value, _numberFormatting);
}

void AnimatedCurrencyAmountView::Initialize(CurrencyType currencyType, std::int64_t value) {
    // Set before the base call, which ends in UpdateAmount and reads it there. When it equals
    // value, the number just appears without a count.
    _fromValue = _tweenToInitialValue ? 0 : value;
    CurrencyAmountView::Initialize(currencyType, value);
}

bool AnimatedCurrencyAmountView::IsAnimating() const {
    return GetOwn<NumberTweener>().IsTweening();
}

void AnimatedCurrencyAmountView::StopAnimating() {
    GetOwn<NumberTweener>().StopTweening();
}

void AnimatedCurrencyAmountView::UpdateAmount(std::int64_t amount) {
    // An interrupted count goes on from where it stood: on the way from 100 to 200, a new amount
    // of 300 at 150 counts from 150 to 300.
    StopAnimating();
    ShowNumber(_fromValue);
    if (amount == _fromValue) {
        return;
    }
    GetOwn<NumberTweener>().StartTweening(_fromValue, amount, {this, &AnimatedCurrencyAmountView::OnTweened});
}

void AnimatedCurrencyAmountView::OnTweened(const engine::Decimal& value) {
    _fromValue = value.ToInt64Saturating();
    ShowNumber(_fromValue);
}

void CurrencyAmountStrikethroughView::VisitFields(engine::FieldBinder& binder) {
    CurrencyAmountView::VisitFields(binder);
    BIND_FIELDS(binder, _newCurrencyView);
    if (!_newCurrencyView) {
        const engine::Ref<CurrencyView> oldPrice = GetObject().GetComponentInParents<CurrencyView>();
        // The search starts one object higher, or it would find the old price's own view again.
        _newCurrencyView = oldPrice->GetObject().GetParent()->GetComponentInParents<CurrencyView>();
    }
    _newCurrencyView->AmountChangedEvent.Subscribe(this, &CurrencyAmountStrikethroughView::UpdateVisibility);
}

bool CurrencyAmountStrikethroughView::IsVisible() const {
    return CurrencyAmountView::IsVisible() && GetAmount() != _newCurrencyView->GetAmount();
}

} // namespace vtl
