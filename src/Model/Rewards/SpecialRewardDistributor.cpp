/*
 * Collects pending rewards into the balance and exchanges special currencies found there, by
 * spending them first and granting their counterpart in the callback. Both happen once at
 * construction and then on events: a new pending reward leads to DistributeRewards, earned
 * currencies lead to ParseCurrencies.
 */
#include "Model/Rewards/SpecialRewardDistributor.h"

#include "Model/Balance/Balance.h"
#include "Model/Rewards/RewardDistributor.h"
#include "Model/XPLevel/XPLevel.h"

namespace vtl {

using engine::Decimal;

SpecialRewardDistributor::SpecialRewardDistributor(const Dependencies& dependencies) : _dependencies(dependencies) {
    _dependencies.rewards.PendingRewardAddedEvent.Subscribe(this, &SpecialRewardDistributor::DistributeRewards);
    DistributeRewards();
    // Comes after DistributeRewards, whose earnings aren't heard yet, as CurrenciesEarnedEvent is
    // subscribed to only below. Works on a copy, since ParseCurrency spends from the wallet.
    const Currencies held = _dependencies.balance.GetCurrentBalance();
    ParseCurrencies(held);
    _dependencies.balance.CurrenciesEarnedEvent.Subscribe(this, &SpecialRewardDistributor::OnCurrenciesEarned);
}

void SpecialRewardDistributor::DistributeRewards() {
    _dependencies.rewards.ReceivePendingRewards(_dependencies.balance, _dependencies.buildings, _dependencies.roads);
}

void SpecialRewardDistributor::ParseCurrencies(const Currencies& currencies) {
    for (const auto& [name, amount] : currencies) {
        if (const auto type = TryParseCurrencyType(name)) {
            ParseCurrency(*type);
        }
    }
}

void SpecialRewardDistributor::ParseCurrency(CurrencyType type) {
    const bool isLevel = type == CurrencyType::LevelUp || type == CurrencyType::LevelPercentage;
    auto* const special = _dependencies.specialRewards;
    // The wallet may have refused some of what was earned.
    const Currency held = _dependencies.balance.GetCurrency(type);
    // The level currencies need no ISpecialRewards; the others stay in the wallet if that is null
    // or declines.
    if (held.GetValue() < 1 || (!isLevel && !(special && special->TakesReward(type)))) {
        return;
    }
    // The amount is fixed here, so the reward matches what is spent, whatever the wallet holds
    // when the callback runs.
    const engine::Callback<bool> onSpent(this, [this, type, special, amount = held.GetValue()](bool isSpent) {
        if (!isSpent) {
            return;
        }
        if (type == CurrencyType::LevelUp) {
            EarnLevels(Decimal(amount));
        } else if (type == CurrencyType::LevelPercentage) {
            // 250 percent give 2.5 levels, which EarnLevels turns into XP.
            EarnLevels(Decimal(amount) / Decimal(100));
        } else {
            special->EarnReward(type, amount);
        }
    });
    _dependencies.balance.SpendCurrencies(held, CurrenciesSpentReason::SpecialReward, GameContext::Default, onSpent);
}

void SpecialRewardDistributor::EarnLevels(const Decimal& levels) {
    _dependencies.balance.EarnCurrencies(Currency::XPCurrency(_dependencies.xpLevel.ConvertLevelsUpToXP(levels)),
                                         CurrenciesEarnedReason::LevelUpCurrency, GameContext::Default);
}

} // namespace vtl
