#pragma once

#include "Foundation/Currencies/Currency.h"
#include "Foundation/Utilities/GameContext.h"
#include "Model/Core/Animations/GameAnimationQueue.h"
#include "Model/World/ShowMe/Wish.h"

#include <memory>
#include <optional>

namespace vtl {

class ExpansionBlock;
class StoredBuilding;

// The one rule of all who advise, in the city and on the islands of events: what can be had now, and brings what the
// player seeks? What is free comes first, then what can be paid, and what costs gold last.
//
// It needs no screen: who plays by the advice reads the members.
struct Advice {
    // None if nothing helps.
    static std::optional<Advice> Find(Game& game, GameContext context, const Wish& wish);
    // For a crane that has nothing to do: a new shop, or else anything that can be paid now.
    static std::optional<Advice> FindForCrane(Game& game, GameContext context);

    AnimationBuilder Show() const;

    AdviceStep step = AdviceStep::Use;
    int turn = 0;                                // among equal steps, as the wish ranks them
    Currency price = {};                         // in all, until the building stands; invalid if it is free
    AnyBuilding* building = nullptr;             // for all that is done to one that stands; it may be for sale there
    const AnyBuildingProperties* kind = nullptr; // to place or to buy
    std::shared_ptr<StoredBuilding> stored = {}; // to place
    ExpansionBlock* land = nullptr;              // to buy, or with the chest to open
    CurrencyType recipe = CurrencyType::Unknown; // to begin there
};

std::optional<AnimationData> ShowIfAny(const std::optional<Advice>& advice, Game& game);
// Finds the advice when its turn has come.
AnimationBuilder ShowAdvice(GameContext context, Wish wish);
AnimationBuilder ShowWorkForCrane(GameContext context);

} // namespace vtl
