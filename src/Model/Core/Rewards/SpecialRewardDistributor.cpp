/*
 * Watches the wallet and passes special currencies on to whoever takes them. Earned currencies, a
 * change in what a taker accepts and the start itself all lead to ParseCurrency, which asks the
 * takers in turn. Spend removes the amount from the wallet first and grants its meaning only if
 * that worked.
 */
#include "Model/Core/Rewards/SpecialRewardDistributor.h"

#include "Model/Core/Balance/Balance.h"

#include <utility>

namespace vtl {

SpecialRewardDistributor::SpecialRewardDistributor(Balance& balance, std::vector<ISpecialRewards*> specialRewards)
    : _balance(balance),
      _specialRewards(std::move(specialRewards)) {
    // Picks up what was in the wallet already, for which no event will come.
    ParseBalance();
    _balance.CurrenciesEarnedEvent.Subscribe(this, &SpecialRewardDistributor::OnCurrenciesEarned);
    for (ISpecialRewards* rewards : _specialRewards) {
        rewards->SpendingChangedEvent.Subscribe(this, &SpecialRewardDistributor::ParseBalance);
    }
}

void SpecialRewardDistributor::ParseBalance() {
    const Currencies held = _balance.GetCurrentBalance(); // changes meanwhile
    ParseCurrencies(held);
}

void SpecialRewardDistributor::ParseCurrencies(const Currencies& currencies) {
    for (const auto& [name, amount] : currencies) {
        ParseCurrency(name);
    }
}

void SpecialRewardDistributor::ParseCurrency(const CurrencyName& name) {
    // Not what was earned: the wallet may have refused some of it.
    const Currency held = _balance.GetCurrency(name);
    // Less than one whole unit is left to accumulate.
    if (held.GetValue() < 1) {
        return;
    }
    for (ISpecialRewards* rewards : _specialRewards) {
        if (const auto spending = rewards->FindSpending(held)) {
            // The first taker in the list that wants the currency gets it, and the others are not
            // asked.
            return Spend(*spending, *rewards);
        }
    }
}

void SpecialRewardDistributor::Spend(const ISpecialRewards::Spending& spending, ISpecialRewards& rewards) {
    // The callback holds its own copy of the currency, since `spending` ends with the caller's
    // loop.
    const engine::Callback<bool> onSpent(this, [&rewards, currency = spending.currency](bool isSpent) {
        if (isSpent) {
            rewards.EarnReward(currency);
        }
    });
    _balance.SpendCurrencies(spending.currency, spending.reason, spending.context, onSpent);
}

} // namespace vtl
