#pragma once

#include "Engine/Base/Subscriber.h"
#include "Foundation/Currencies/Currencies.h"
#include "Model/Balance/FlyingCurrenciesData.h"

#include <cstdint>

namespace vtl {

class Balance;
class BuildingDistributor;
class RewardDistributor;
class RoadsManager;
class XPLevel;

// What some currencies turn into as soon as the player has them. Each is implemented by the feature it belongs to.
class ISpecialRewards {
public:
    virtual ~ISpecialRewards() = default;
    // Whether the feature is there and takes the currency now. If not, it stays in the wallet for later.
    virtual bool TakesReward(CurrencyType type) const = 0;
    virtual void EarnReward(CurrencyType type, std::int64_t amount) = 0;
};

// Hands out rewards as soon as they are won, and turns currencies that are no money into what they stand for: levels,
// cranes, treasure chests, passes.
class SpecialRewardDistributor : public engine::Subscriber {
public:
    struct Dependencies {
        Balance& balance;
        XPLevel& xpLevel;
        RewardDistributor& rewards;
        BuildingDistributor* buildings; // null as long as nobody takes buildings
        RoadsManager& roads;
        ISpecialRewards* specialRewards; // null as long as there is none
    };

    // Also hands out what was left over when the game was closed.
    explicit SpecialRewardDistributor(const Dependencies& dependencies);

    void DistributeRewards();
    // Turns what the wallet holds of these currencies.
    void ParseCurrencies(const Currencies& currencies);

private:
    void ParseCurrency(CurrencyType type);
    void EarnLevels(const engine::Decimal& levels);
    void OnCurrenciesEarned(const Currencies& currencies, CurrenciesEarnedReason, const FlyingCurrenciesData&) {
        ParseCurrencies(currencies);
    }

    Dependencies _dependencies;
};

} // namespace vtl
