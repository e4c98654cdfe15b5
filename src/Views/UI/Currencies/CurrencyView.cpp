/*
 * Passes a currency and its amount on to the components that show them. CurrencyView gathers its
 * components on first use and calls each in turn; BalanceCurrencyView feeds such a view from a
 * Balance, and the last two classes fill a pair of displays.
 */
#include "Views/UI/Currencies/CurrencyView.h"

#include "Model/Core/Balance/Balance.h"

namespace vtl {

const std::vector<engine::Ref<CurrencyViewComponent>>& CurrencyView::GetComponents() {
    if (_currencyComponents.empty()) {
        std::vector<CurrencyViewComponent*> below;
        GetObject().CollectComponents(below);
        for (CurrencyViewComponent* component : below) {
            // Keeps only components whose nearest view is this one. The list is kept once it has
            // an entry, so components added later aren't picked up.
            if (component->GetObject().GetComponentInParents<CurrencyView>() == this) {
                _currencyComponents.emplace_back(component);
            }
        }
    }
    return _currencyComponents;
}

void CurrencyView::Initialize(CurrencyType currencyType, std::int64_t value) {
    _currencyType = currencyType;
    _amount = value;
    for (const auto& component : GetComponents()) {
        component->Initialize(currencyType, value);
    }
}

void CurrencyView::SetAmount(std::int64_t value) {
    _amount = value;
    for (const auto& component : GetComponents()) {
        component->SetAmount(value);
    }
    // Raised last, so that subscribers already read the new amount from GetAmount.
    AmountChangedEvent.Raise();
}

void BalanceCurrencyView::Initialize(Balance& balance) {
    // Leaves the former balance first, so that a repeated call doesn't subscribe twice.
    Deinitialize();
    _balance = &balance;
    _currencyView = GetObject().GetComponent<CurrencyView>();
    balance.BalanceChangedEvent.Subscribe(this, &BalanceCurrencyView::OnBalanceChanged);
    _currencyView->Initialize(_currencyType, balance.GetValue(_currencyType));
}

void BalanceCurrencyView::Deinitialize() {
    if (const auto balance = std::exchange(_balance, nullptr)) {
        balance->BalanceChangedEvent.Unsubscribe(this, &BalanceCurrencyView::OnBalanceChanged);
    }
}

void BalanceCurrencyView::OnBalanceChanged(const Currencies&, const Currencies&, const FlyingCurrenciesData&) {
    if (_balance) {
        _currencyView->SetAmount(_balance->GetValue(_currencyType));
    }
}

// The new price goes first: a CurrencyAmountStrikethroughView in the old one compares itself with
// it during Initialize, and no event follows to correct a stale comparison.
void ComparisonCurrencyViews::Initialize(const Currency& newCurrency, const Currency& oldCurrency) {
    _newCurrencyView->Initialize(newCurrency);
    _oldCurrencyView->Initialize(oldCurrency);
}

void MissingCurrencyView::Initialize(const Currency& required, std::int64_t currentAmount) {
    _currentCurrencyView->Initialize(required.ToCurrencyType(), currentAmount);
    _requiredAmountView->Initialize(required.ToCurrencyType(), required.GetValue());
}

} // namespace vtl
