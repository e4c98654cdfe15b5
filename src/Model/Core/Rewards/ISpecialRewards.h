#pragma once

#include "Engine/Base/Event.h"
#include "Foundation/Currencies/Currency.h"
#include "Foundation/Utilities/GameContext.h"

#include <optional>

namespace vtl {

// Some currencies are no money but stand for something: levels, cranes, chests, passes. As soon as the player has them,
// the manager of that something takes them. Its row in the game names this interface.
class ISpecialRewards {
public:
    struct Spending {
        Currency currency;
        CurrenciesSpentReason reason = CurrenciesSpentReason::SpecialReward;
        GameContext context = GameContext::Default;
    };

    virtual ~ISpecialRewards() = default;
    // What it takes now of a currency that the player holds. The rest stays in the wallet for later.
    virtual std::optional<Spending> FindSpending(const Currency& held) const = 0;
    virtual void EarnReward(const Currency& spent) = 0;

    engine::Event<> SpendingChangedEvent; // it may take now what it left before
};

} // namespace vtl
