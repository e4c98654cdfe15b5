#pragma once

#include "Engine/Base/Decimal.h"
#include "Foundation/Currencies/Currency.h"

#include <algorithm>

namespace vtl {

// A live event that lowers a price.
class IDiscountEvent {
public:
    virtual ~IDiscountEvent() = default;
    virtual engine::Decimal GetDiscountMultiplier() const = 0; // of the full price

protected:
    // Whatever a server says, nothing gets dearer, or cheaper than a tenth.
    static engine::Decimal LimitMultiplier(const engine::Decimal& multiplier) {
        return std::clamp(multiplier, engine::Decimal(1) / 10, engine::Decimal(1));
    }
};

// The full price without an event.
inline Currency ApplyDiscount(const Currency& price, const IDiscountEvent* event) {
    return event ? ApplyDiscount(price, event->GetDiscountMultiplier()) : price;
}

} // namespace vtl
