#pragma once

#include "Foundation/Currencies/CurrencyEnums.h"
#include "Foundation/Utilities/GameContext.h"
#include "Model/World/ShowMe/IslandAnimationBuilders.h"

namespace vtl {

// Each leads to the building that will pay a currency in that way soonest: in the city on the island that is open, if
// one is; otherwise on the island of the context's event.
AnimationBuilder FindConstructionReward(GameContext context, CurrencyType type);
AnimationBuilder FindProfit(GameContext context, CurrencyType type);
AnimationBuilder FindUpgradeReward(GameContext context, CurrencyType type);
AnimationBuilder FindConverter(GameContext context, CurrencyType type);

// On any island of the context. One on land that is for sale is tapped.
AnimationBuilder FindExpansionChest(GameContext context, CurrencyType type);

} // namespace vtl
