#pragma once

#include "Engine/Scene/Component.h"
#include "Foundation/Currencies/Currencies.h"

#include <vector>

namespace vtl {

class Balance;
class ISpecialRewards;

// Lets the player hear that something was paid. Rewards that leave the wallet for what they stand for cost nothing.
class BalanceView : public engine::Component {
public:
    void Initialize(Balance& balance, std::vector<ISpecialRewards*> specialRewards);

private:
    void OnCurrenciesSpent(const Currencies& price);
    bool IsSpecial(const Currency& currency) const;

    std::vector<ISpecialRewards*> _specialRewards;
};

} // namespace vtl
