#pragma once

#include "Engine/Base/Callback.h"
#include "Foundation/Currencies/Currencies.h"
#include "Model/Core/Balance/Balance.h"

#include <functional>

namespace vtl {

// What a price is asked for. A player who has to get the money first may pay when it is gone or can't be had any more.
struct Ware {
    engine::Ref<engine::Subscriber> owner;
    std::function<bool()> isStillWanted; // neither is called once the owner is gone
    std::function<void()> deliver;

    bool IsWanted() const { return owner && isStillWanted(); }
};

// For a price that has just been paid: delivers, or else gives the money back.
inline void DeliverOrRefund(Balance& balance, const Currencies& paid, GameContext context, const Ware& ware) {
    if (ware.IsWanted()) {
        ware.deliver();
    } else {
        balance.EarnCurrencies(paid, CurrenciesEarnedReason::Unknown, context);
    }
}

inline void SpendOn(Balance& balance, const Currencies& price, CurrenciesSpentReason reason, GameContext context,
                    const Ware& ware) {
    const auto onAnswer = [&balance, price, context, ware](bool isPaid) {
        if (isPaid) {
            DeliverOrRefund(balance, price, context, ware);
        }
    };
    balance.SpendCurrencies(price, reason, context, onAnswer, 0, [ware] { return ware.IsWanted(); });
}

} // namespace vtl
