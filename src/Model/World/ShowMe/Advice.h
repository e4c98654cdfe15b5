#pragma once

#include "Foundation/Buildings/BuildingEnums.h"
#include "Foundation/Currencies/Currency.h"
#include "Foundation/Grid/GridIndex.h"
#include "Foundation/Utilities/GameContext.h"
#include "Model/Core/Animations/GameAnimationQueue.h"

#include <functional>
#include <memory>
#include <optional>
#include <vector>

namespace vtl {

class AnyBuilding;
class CurrencyConversionManager;
class ExpansionBlock;
class StoredBuilding;
struct AnyBuildingProperties;
struct BuildingProperties;

// What the player seeks. Each kind of building brings it, or doesn't.
struct Wish {
    // People, work, happiness, power or air: by the buildings that give it.
    static Wish ForMore(BuildingType givers);
    // Where it is missing at one place, as power is, the upgrade of the nearest one helps.
    static Wish ForMoreAt(GridPoint place, BuildingType givers);
    static Wish ForProfit(CurrencyType type);
    static Wish ForConstructionReward(CurrencyType type);
    static Wish ForExchange(CurrencyType type, const CurrencyConversionManager& recipes);
    static Wish ForWorkOfCranes(BuildingType types = BuildingType::All);

    std::function<bool(const AnyBuildingProperties&)> isBroughtBy;
    bool growsWithLevel = true;  // an upgrade brings more of it
    bool isBroughtByWork = true; // and not only once, when it is finished
    bool isBroughtByHand = true; // what only waits for the player's own hand counts, too
    std::optional<GridPoint> place = {};
};

// In the order in which they help.
ENUM(AdviceStep, Finish, Repair, Place, Buy, OpenChest, BuyLand, Upgrade)

// The one rule of all who advise, in the city and on the islands of events: what can be had now, and brings what the
// player seeks? What is free comes first, then what can be paid, and what costs gold last.
//
// It needs no screen: who plays by the advice reads the members.
struct Advice {
    // None if the player has all there is. A step leaves out all others.
    static std::optional<Advice> Find(Game& game, GameContext context, const Wish& wish,
                                      std::optional<AdviceStep> step = {});
    // For a crane that has nothing to do: a new shop, or else anything that can be paid now.
    static std::optional<Advice> FindForCrane(Game& game, GameContext context);

    AnimationBuilder Show() const;

    AdviceStep step = AdviceStep::Finish;
    Currency price = {};                         // in all, until the building stands; invalid if it is free
    AnyBuilding* building = nullptr;             // for all that is done to one that stands; it may be for sale there
    const AnyBuildingProperties* kind = nullptr; // to place or to buy
    std::shared_ptr<StoredBuilding> stored = {}; // to place
    ExpansionBlock* land = nullptr;              // to buy, or with the chest to open
};

// Finds the advice when its turn has come.
AnimationBuilder ShowAdvice(GameContext context, Wish wish, std::optional<AdviceStep> step = {});
AnimationBuilder ShowWorkForCrane(GameContext context);

// One of the city's shop that the player can have with the least trouble: on land that they have, and without gold.
// Where there is nothing to buy yet it is the next to come, whose card says from which level on. Null for an empty
// list.
const BuildingProperties* PickForSale(const Game& game, const std::vector<const BuildingProperties*>& kinds);

} // namespace vtl
