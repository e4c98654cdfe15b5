#pragma once

#include "Engine/Base/Event.h"
#include "Engine/Scene/Component.h"
#include "Foundation/Currencies/Currency.h"
#include "Foundation/SceneObjects/InstancePool.h"

#include <cstdint>
#include <functional>
#include <vector>

namespace vtl {

class Balance;
class Currencies;
struct FlyingCurrenciesData;

// Shows one side of an amount of a currency, with the text, image or frame of its own object.
class CurrencyViewComponent : public engine::Component {
public:
    virtual void Initialize(CurrencyType currencyType, std::int64_t value) = 0;
    virtual void SetAmount(std::int64_t value) {}

protected:
    template <class T>
    T& GetOwn() const {
        return *engine::Ref<T>(GetObject().GetComponent<T>());
    }
};

// An amount of a currency, shown by whatever currency components lie on and below its object; those of another
// CurrencyView among them are left to that one. The templates stand in content/templates/currencies.
class CurrencyView : public engine::Component, public IObjectPoolElement {
public:
    engine::Event<> AmountChangedEvent; // by SetAmount only

    void Initialize(CurrencyType currencyType, std::int64_t value);
    void Initialize(const Currency& currency) { Initialize(currency.ToCurrencyType(), currency.GetValue()); }
    void SetAmount(std::int64_t value);
    void Deinitialize() override {}

    CurrencyType GetCurrencyType() const { return _currencyType; }
    std::int64_t GetAmount() const { return _amount; }

    // Null if none fits.
    template <class T>
    T* GetCurrencyComponent(const std::function<bool(const T&)>& fits = {}) {
        for (const auto& component : GetComponents()) {
            if (T* typed = dynamic_cast<T*>(component.Get()); typed && (!fits || fits(*typed))) {
                return typed;
            }
        }
        return nullptr;
    }

private:
    const std::vector<engine::Ref<CurrencyViewComponent>>& GetComponents();

    std::vector<engine::Ref<CurrencyViewComponent>> _currencyComponents;
    CurrencyType _currencyType = CurrencyType::Unknown;
    std::int64_t _amount = 0;
};

// Lets the currency view of its object show what the wallet holds.
class BalanceCurrencyView : public engine::Component {
public:
    FIELDS(engine::Component, _currencyType)

    void Initialize(Balance& balance);
    void Deinitialize();

private:
    void OnBalanceChanged(const Currencies& before, const Currencies& now, const FlyingCurrenciesData& flying);

    CurrencyType _currencyType = CurrencyType::Cash;
    engine::Ref<CurrencyView> _currencyView;
    engine::Ref<Balance> _balance;
};

// A price beside what it was before.
class ComparisonCurrencyViews : public engine::Component, public IObjectPoolElement {
public:
    FIELDS(engine::Component, _newCurrencyView, _oldCurrencyView)

    void Initialize(const Currency& newCurrency, const Currency& oldCurrency);
    void Deinitialize() override {}

    CurrencyView& GetNewCurrencyView() const { return *_newCurrencyView; }
    CurrencyView& GetOldCurrencyView() const { return *_oldCurrencyView; }

private:
    engine::Ref<CurrencyView> _newCurrencyView, _oldCurrencyView;
};

// What the player has, and what it takes.
class MissingCurrencyView : public engine::Component, public IObjectPoolElement {
public:
    FIELDS(engine::Component, _currentCurrencyView, _requiredAmountView)

    void Initialize(const Currency& required, std::int64_t currentAmount);
    void Deinitialize() override {}

private:
    engine::Ref<CurrencyView> _currentCurrencyView;
    engine::Ref<CurrencyViewComponent> _requiredAmountView;
};

} // namespace vtl
