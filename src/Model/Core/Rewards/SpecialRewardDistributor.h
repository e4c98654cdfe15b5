#pragma once

#include "Engine/Base/Subscriber.h"
#include "Foundation/Currencies/Currencies.h"
#include "Model/Core/Balance/FlyingCurrenciesData.h"
#include "Model/Core/Rewards/ISpecialRewards.h"

#include <vector>

namespace vtl {

class Balance;
class BuildingDistributor;
class RewardDistributor;
class RoadsManager;

// Hands out rewards as soon as they are won, and turns currencies that are no money into what they stand for.
class SpecialRewardDistributor : public engine::Subscriber {
public:
    struct Dependencies {
        Balance& balance;
        RewardDistributor& rewards;
        BuildingDistributor& buildings;
        RoadsManager& roads;
        std::vector<ISpecialRewards*> specialRewards;
    };
    // Also hands out what was left over when the game was closed.
    explicit SpecialRewardDistributor(Dependencies dependencies);

private:
    void DistributeRewards();
    void ParseBalance();
    void ParseCurrencies(const Currencies& currencies);
    void ParseCurrency(const CurrencyName& name);
    void Spend(const ISpecialRewards::Spending& spending, ISpecialRewards& rewards);
    void OnCurrenciesEarned(const Currencies& currencies, CurrenciesEarnedReason, const FlyingCurrenciesData&) {
        ParseCurrencies(currencies);
    }

    Dependencies _dependencies;
};

} // namespace vtl
