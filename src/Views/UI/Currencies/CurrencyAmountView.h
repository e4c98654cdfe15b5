#pragma once

#include "Foundation/Localizations/Localization.h"
#include "Views/UI/Currencies/CurrencyView.h"

namespace vtl {

class VTLText;

ENUM(CurrencyTextHandling, Full, Short) // "3 levels" or "3"
ENUM(CurrencyZeroHandling, Number, Free, Hide)

// The number.
class CurrencyAmountView : public CurrencyViewComponent {
public:
    FIELDS(CurrencyViewComponent, _numberFormatting, _textHandling, _zeroHandling)

    void Initialize(CurrencyType currencyType, std::int64_t value) override;
    void SetAmount(std::int64_t value) override;

    std::int64_t GetAmount() const { return _amount; }
    VTLText& GetAmountText() const;

protected:
    virtual void UpdateAmount(std::int64_t amount) { ShowNumber(amount); }
    virtual bool IsVisible() const { return _amount != 0 || _zeroHandling != CurrencyZeroHandling::Hide; }
    void ShowNumber(std::int64_t value);
    void UpdateVisibility();

private:
    LocalizedString GetText(std::int64_t value) const;

    NumberFormatting _numberFormatting = NumberFormatting::None;
    CurrencyTextHandling _textHandling = CurrencyTextHandling::Full;
    CurrencyZeroHandling _zeroHandling = CurrencyZeroHandling::Number;
    CurrencyType _currencyType = CurrencyType::Unknown;
    std::int64_t _amount = 0;
};

// A number that counts to each new amount, with the NumberTweener of its object.
class AnimatedCurrencyAmountView : public CurrencyAmountView {
public:
    FIELDS(CurrencyAmountView, _tweenToInitialValue)

    void Initialize(CurrencyType currencyType, std::int64_t value) override;
    bool IsAnimating() const;
    void StopAnimating(); // where it is

protected:
    void UpdateAmount(std::int64_t amount) override;

private:
    void OnTweened(const engine::Decimal& value);

    bool _tweenToInitialValue = false; // at first it counts up from 0
    std::int64_t _fromValue = 0;
};

// A former price, which shows only while the new one is another.
class CurrencyAmountStrikethroughView : public CurrencyAmountView {
public:
    void VisitFields(engine::FieldBinder& binder) override;

protected:
    bool IsVisible() const override;

private:
    engine::OptionalRef<CurrencyView> _newCurrencyView; // by default the next one above its own
};

} // namespace vtl
