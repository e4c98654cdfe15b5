/*
 * Counts a shown number towards the end value that a derived class supplies. StartCounting jumps
 * there and subscribes to the flights; each later change starts a tween that reports back through
 * OnCounted.
 */
#include "Views/UI/CurrencyBars/CountingBar.h"

#include "Views/UI/Flights/Flights.h"

#include <algorithm>
#include <utility>

namespace vtl {

void CountingBar::StartCounting() {
    StopCounting();
    Flights::Get().UnderWayChangedEvent.Subscribe(this, &CountingBar::CountToEndValue);
    JumpToEndValue();
}

void CountingBar::StopCounting() {
    Flights::Get().UnderWayChangedEvent.Unsubscribe(this, &CountingBar::CountToEndValue);
    if (_numberTweener) {
        _numberTweener->StopTweening();
    }
}

void CountingBar::CountToEndValue() {
    const std::int64_t endValue = GetEndValue();
    // An unchanged end value leaves a running count alone instead of starting it anew.
    if (std::exchange(_endValue, endValue) != endValue) {
        _numberTweener->StartTweening(_currentValue, endValue, {this, &CountingBar::OnCounted});
    }
}

void CountingBar::JumpToEndValue() {
    _numberTweener->StopTweening();
    _currentValue = _endValue = GetEndValue();
    // Only the display stops at 0; _currentValue keeps a negative value, so counting goes on from
    // the true one.
    ShowValue(std::max<std::int64_t>(_currentValue, 0));
}

void CountingBar::OnCounted(const engine::Decimal& value) {
    const std::int64_t whole = value.Round().ToInt64Saturating();
    if (std::exchange(_currentValue, whole) != whole) {
        ShowValue(std::max<std::int64_t>(whole, 0));
    }
}

} // namespace vtl
