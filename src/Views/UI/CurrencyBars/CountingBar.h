#pragma once

#include "Engine/Base/Decimal.h"
#include "Engine/Scene/Component.h"
#include "Views/UI/HUD/CurrencyAnimationTarget.h"
#include "Views/UI/Text/NumberTweener.h"

#include <cstdint>

namespace vtl {

// A display that things fly to, and whose number counts to each new value.
class CountingBar : public engine::Component {
public:
    FIELDS(engine::Component, _currencyAnimationTarget, _numberTweener)

    CurrencyAnimationTarget& GetCurrencyAnimationTarget() const { return *_currencyAnimationTarget; }
    std::int64_t GetShownValue() const { return _currentValue; }

protected:
    // Shows the value at once, and follows the flights until it is stopped.
    void StartCounting();
    void StopCounting();

    // For when the model has changed.
    void CountToEndValue();
    void JumpToEndValue();

    virtual std::int64_t GetEndValue() const = 0; // what the model has, less what is under way
    virtual void ShowValue(std::int64_t value) = 0;

private:
    void OnCounted(const engine::Decimal& value);

    engine::Ref<CurrencyAnimationTarget> _currencyAnimationTarget;
    engine::Ref<NumberTweener> _numberTweener;
    std::int64_t _currentValue = 0;
    std::int64_t _endValue = 0;
};

} // namespace vtl
