/*
 * Shows how much of one currency a Balance holds, less what is still flying to the bar. Changes of
 * the balance and of the flights both lead to a new end value, which CountingBar counts to and
 * hands back through ShowValue. HUDCurrencyBar pairs such a bar with a sale display.
 */
#include "Views/UI/CurrencyBars/CurrencyBarView.h"

#include "Engine/Scene/SceneObject.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Services/LiveOps/LiveOpsEventQueryManager.h"
#include "Views/UI/Currencies/CurrencyViewComponents.h"
#include "Views/UI/Flights/Flights.h"
#include "Views/UI/Text/VTLText.h"

namespace vtl {

void CurrencyBarView::VisitFields(engine::FieldBinder& binder) {
    CountingBar::VisitFields(binder);
    BIND_FIELDS(binder, _currencyIconView, _currencyLabel);
}

void CurrencyBarView::Initialize(CurrencyType currencyType, Balance& balance,
                                 GetMoreCurrencyBehaviour buttonBehaviour) {
    Deinitialize();
    _currencyType = currencyType;
    _balance = &balance;
    _buttonBehaviour = std::move(buttonBehaviour);
    _currencyIconView->Initialize(currencyType);
    balance.BalanceChangedEvent.Subscribe(this, &CurrencyBarView::OnBalanceChanged);
    // Comes last, as it calls GetEndValue and ShowValue at once, which need the balance and the
    // currency set above.
    StartCounting();
}

void CurrencyBarView::Deinitialize() {
    if (_balance) {
        _balance->BalanceChangedEvent.Unsubscribe(this, &CurrencyBarView::OnBalanceChanged);
    }
    _balance = nullptr;
    // Needed even without a balance: a flight event arriving later would call GetEndValue, which
    // uses _balance.
    StopCounting();
}

std::int64_t CurrencyBarView::GetEndValue() const {
    // With 500 held and 120 under way this gives 380, and the bar counts up as they land.
    return _balance->GetValue(_currencyType) - Flights::Get().GetAmountUnderWay(_currencyType);
}

void CurrencyBarView::ShowValue(std::int64_t value) {
    _currencyLabel->SetLocalizedString(Localization::Integer(value));
}

void HUDCurrencyBar::Initialize(CurrencyType currencyType, Balance& balance, LiveOpsEventQueryManager& queries,
                                GetMoreCurrencyBehaviour buttonBehaviour) {
    _currencyBarView->Initialize(currencyType, balance, std::move(buttonBehaviour));
    _sale->Initialize(queries.GetQuery(currencyType));
    _sale->Show();
}

void HUDCurrencyBar::Deinitialize() {
    _currencyBarView->Deinitialize();
    _sale->Deinitialize();
}

} // namespace vtl
