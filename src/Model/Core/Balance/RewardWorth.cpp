/*
 * Replaces rewards the player has no use for, judged by the wallet's current XP and by a flag for
 * shovels. The Exchange for a list and the one for a whole Reward both come down to the one for a
 * single currency. ChangedEvent tells listeners that an earlier answer may no longer hold.
 */
#include "Model/Core/Balance/RewardWorth.h"

#include "Definitions/Levels/XPLevelsProperties.h"
#include "Definitions/Rewards/Reward.h"
#include "Foundation/Currencies/CurrencyCategories.h"
#include "Model/Core/Balance/Balance.h"

#include <utility>

namespace vtl {

RewardWorth::RewardWorth(Balance& balance, const XPLevelsProperties& levels, Currency rewardAtLastLevel)
    : _balance(balance),
      _levels(levels),
      _rewardAtLastLevel(std::move(rewardAtLastLevel)) {
    // Only crossing the maximum counts, in either direction: with a maximum of 1000, going from
    // 990 to 1000 raises the event, going from 1000 to 1200 doesn't.
    balance.BalanceChangedEvent.Subscribe(this, [this](const Currencies& before, const Currencies& now, const auto&) {
        if (IsOnLastLevel(before) != IsOnLastLevel(now)) {
            ChangedEvent.Raise();
        }
    });
}

bool RewardWorth::IsOnLastLevel(const Currencies& wallet) const {
    return wallet.GetValue(CurrencyType::XP) >= _levels.GetMaxXP();
}

bool RewardWorth::IsWorthless(CurrencyType type) const {
    if (type == CurrencyType::Shovel) {
        return !_needsShovels;
    }
    const bool liftsLevel = type == CurrencyType::XP || ToCurrencyCategoryType(type) == CurrencyCategoryType::LevelUp;
    return liftsLevel && IsOnLastLevel(_balance.GetCurrentBalance());
}

Currency RewardWorth::Exchange(const Currency& reward) const {
    const CurrencyType type = reward.ToCurrencyType();
    if (!IsWorthless(type)) {
        return reward;
    }
    // Shovels become gold one for one, so 3 shovels give 3 gold. XP and level-ups give the same
    // fixed reward, whatever their amount.
    return type == CurrencyType::Shovel ? Currency::GoldCurrency(reward.GetValue()) : _rewardAtLastLevel;
}

Currencies RewardWorth::Exchange(const Currencies& rewards) const {
    Currencies exchanged;
    for (const Currency& reward : rewards.ToCurrencyList()) {
        exchanged += Exchange(reward);
    }
    return exchanged;
}

Reward RewardWorth::Exchange(Reward reward) const {
    reward.SetCurrencies(Exchange(reward.GetCurrencies()));
    return reward;
}

void RewardWorth::SetNeedsShovels(bool needsShovels) {
    // The new value is stored before the event is raised, so listeners that ask again already get
    // the new answer.
    if (std::exchange(_needsShovels, needsShovels) != needsShovels) {
        ChangedEvent.Raise();
    }
}

} // namespace vtl
