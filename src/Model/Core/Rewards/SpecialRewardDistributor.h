/*
 * Declares the link between the wallet and the takers of special currencies. Its private methods
 * narrow the work down from the whole wallet to one currency and one spending.
 */
#pragma once

#include "Engine/Base/Subscriber.h"
#include "Foundation/Currencies/Currencies.h"
#include "Model/Core/Balance/FlyingCurrenciesData.h"
#include "Model/Core/Rewards/ISpecialRewards.h"

#include <vector>

namespace vtl {

class Balance;

// Turns currencies that are no money into what they stand for.
class SpecialRewardDistributor : public engine::Subscriber {
public:
    SpecialRewardDistributor(Balance& balance, std::vector<ISpecialRewards*> specialRewards);

private:
    void ParseBalance();
    void ParseCurrencies(const Currencies& currencies);
    void ParseCurrency(const CurrencyName& name);
    void Spend(const ISpecialRewards::Spending& spending, ISpecialRewards& rewards);
    // Only the names matter here; the amounts are read from the wallet again.
    void OnCurrenciesEarned(const Currencies& currencies, CurrenciesEarnedReason, const FlyingCurrenciesData&) {
        ParseCurrencies(currencies);
    }

    Balance& _balance;
    // Not owned, so they have to outlive this object. Their order decides who is asked first.
    std::vector<ISpecialRewards*> _specialRewards;
};

} // namespace vtl
