#pragma once

#include "Support/Mayor.h"

namespace tests {

// Gets what the city on the open island lacks, for cash: the newest building that does it, or land, or an upgrade.
class SimplePlayer {
public:
    explicit SimplePlayer(const vtl::Game& game) : _game(game), _mayor(game) {}

    vtl::BuildingType GetWanted() const;
    bool InvestInSomething() const; // false without a free crane, or without the money

private:
    bool CanPay(const vtl::Currency& price) const;
    bool BuySomething() const;
    bool BuyLandIfNeeded() const;
    bool UpgradeSomething() const;

    const vtl::Game& _game;
    const Mayor _mayor;
};

} // namespace tests
