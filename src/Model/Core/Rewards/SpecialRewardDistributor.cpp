#include "Model/Core/Rewards/SpecialRewardDistributor.h"

#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Rewards/RewardDistributor.h"

#include <utility>

namespace vtl {

SpecialRewardDistributor::SpecialRewardDistributor(Dependencies dependencies) : _dependencies(std::move(dependencies)) {
    _dependencies.rewards.PendingRewardAddedEvent.Subscribe(this, &SpecialRewardDistributor::DistributeRewards);
    DistributeRewards();
    ParseBalance();
    _dependencies.balance.CurrenciesEarnedEvent.Subscribe(this, &SpecialRewardDistributor::OnCurrenciesEarned);
    for (ISpecialRewards* rewards : _dependencies.specialRewards) {
        rewards->SpendingChangedEvent.Subscribe(this, &SpecialRewardDistributor::ParseBalance);
    }
}

void SpecialRewardDistributor::DistributeRewards() {
    _dependencies.rewards.ReceivePendingRewards(_dependencies.balance, _dependencies.buildings, _dependencies.roads);
}

void SpecialRewardDistributor::ParseBalance() {
    const Currencies held = _dependencies.balance.GetCurrentBalance(); // changes meanwhile
    ParseCurrencies(held);
}

void SpecialRewardDistributor::ParseCurrencies(const Currencies& currencies) {
    for (const auto& [name, amount] : currencies) {
        ParseCurrency(name);
    }
}

void SpecialRewardDistributor::ParseCurrency(const CurrencyName& name) {
    // Not what was earned: the wallet may have refused some of it.
    const Currency held = _dependencies.balance.GetCurrency(name);
    if (held.GetValue() < 1) {
        return;
    }
    for (ISpecialRewards* rewards : _dependencies.specialRewards) {
        if (const auto spending = rewards->FindSpending(held)) {
            return Spend(*spending, *rewards);
        }
    }
}

void SpecialRewardDistributor::Spend(const ISpecialRewards::Spending& spending, ISpecialRewards& rewards) {
    const engine::Callback<bool> onSpent(this, [&rewards, currency = spending.currency](bool isSpent) {
        if (isSpent) {
            rewards.EarnReward(currency);
        }
    });
    _dependencies.balance.SpendCurrencies(spending.currency, spending.reason, spending.context, onSpent);
}

} // namespace vtl
