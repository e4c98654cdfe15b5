#pragma once

#include "Foundation/Currencies/Currencies.h"
#include "Model/Core/Balance/Balance.h"

#include <functional>

namespace vtl {

// What a price is asked for. It may go, or come by itself, while the player gets the money.
struct Ware {
    engine::Subscriber* owner; // once it is gone, neither of these is called
    std::function<bool()> isStillWanted;
    std::function<void()> deliver;
};

inline void SpendOn(Balance& balance, const Currencies& price, CurrenciesSpentReason reason, GameContext context,
                    const Ware& ware) {
    const Balance::Item item{price, reason};
    const auto onAnswer = [deliver = ware.deliver](bool isPaid) {
        if (isPaid) {
            deliver();
        }
    };
    balance.SpendMultipleCurrencies({&item, 1}, context, {ware.owner, onAnswer}, 0, ware.isStillWanted);
}

} // namespace vtl
