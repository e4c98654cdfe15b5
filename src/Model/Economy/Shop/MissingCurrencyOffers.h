#pragma once

#include "Foundation/Currencies/Currency.h"

#include <optional>
#include <vector>

namespace vtl {

class Balance;
class CurrencyShopProductBundle;
class ShopManager;

// What is offered to a player who lacks a currency.

// Up to three packs, the cheapest first: the first that is enough (or else the largest), the popular one and the best
// value if these are enough too. None if the shop doesn't sell the currency.
std::vector<const CurrencyShopProductBundle*> FindPacksFor(const Currency& missing, const ShopManager& shop);

struct CurrencyExchangeData {
    Currency fromCurrency; // is paid
    Currency toCurrency;
};

// The cash that is missing for a price, for the same share of what the whole would cost in gold. Nothing if that is no
// gold, or more than the player has.
std::optional<CurrencyExchangeData> FindExchangeFor(const Currency& price, std::int64_t maxGoldCost,
                                                    const Balance& balance);

} // namespace vtl
