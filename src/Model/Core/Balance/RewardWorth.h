#pragma once

#include "Engine/Base/Event.h"
#include "Engine/Base/Subscriber.h"
#include "Foundation/Currencies/Currencies.h"

namespace vtl {

class Balance;
class Reward;
class XPLevelsProperties;

// Knows what the player has no use for any more: experience and levels on the last level, shovels once there is nothing
// left to dig up. Whoever gives something away asks here, and gives gold in its place.
class RewardWorth : public engine::Subscriber {
public:
    RewardWorth(Balance& balance, const XPLevelsProperties& levels, Currency rewardAtLastLevel);

    engine::Event<> ChangedEvent;

    bool IsWorthless(CurrencyType type) const;
    Currency Exchange(const Currency& reward) const; // as it is, if the player can use it
    Currencies Exchange(const Currencies& rewards) const;
    Reward Exchange(Reward reward) const;

    void SetNeedsShovels(bool needsShovels); // whoever sells the decorations knows

private:
    bool IsOnLastLevel(const Currencies& wallet) const;

    const Balance& _balance;
    const XPLevelsProperties& _levels;
    Currency _rewardAtLastLevel;
    bool _needsShovels = true;
};

} // namespace vtl
