#pragma once

#include "Views/UI/CurrencyBars/CountingBar.h"
#include "Views/UI/CurrencyBars/GetMoreCurrency.h"
#include "Views/UI/LiveOps/LiveOpsEventViews.h"

namespace vtl {

class Balance;
class Currencies;
class CurrencyIconView;
class LiveOpsEventQueryManager;
class VTLText;
struct FlyingCurrenciesData;

// How much of a currency the player has; what flies in counts when it lands. Template: currencies/bar.
class CurrencyBarView : public CountingBar {
public:
    void VisitFields(engine::FieldBinder& binder) override;
    METHODS(CountingBar, OnPlusClicked)

    void Initialize(CurrencyType currencyType, Balance& balance, GetMoreCurrencyBehaviour buttonBehaviour = {});
    void Deinitialize();

    CurrencyType GetCurrencyType() const { return _currencyType; }
    void OnPlusClicked() { _buttonBehaviour(_currencyType); }

private:
    std::int64_t GetEndValue() const override;
    void ShowValue(std::int64_t value) override;
    void OnBalanceChanged(const Currencies&, const Currencies&, const FlyingCurrenciesData&) { CountToEndValue(); }

    engine::Ref<CurrencyIconView> _currencyIconView;
    engine::Ref<VTLText> _currencyLabel;
    engine::Ref<Balance> _balance;
    GetMoreCurrencyBehaviour _buttonBehaviour;
    CurrencyType _currencyType = CurrencyType::Unknown;
};

// Lets the bar of its object also tell when the store has the currency on sale. Template: hud/currency-bar.
class HUDCurrencyBar : public engine::Component {
public:
    FIELDS(engine::Component, _currencyBarView, _sale)

    void Initialize(CurrencyType currencyType, Balance& balance, LiveOpsEventQueryManager& queries,
                    GetMoreCurrencyBehaviour buttonBehaviour);
    void Deinitialize();

    CurrencyBarView& GetCurrencyBarView() const { return *_currencyBarView; }

private:
    engine::Ref<CurrencyBarView> _currencyBarView;
    engine::Ref<LiveOpsEventUIElement> _sale;
};

} // namespace vtl
