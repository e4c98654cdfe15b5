#pragma once

#include "Foundation/Currencies/Currency.h"

#include <optional>
#include <vector>

namespace vtl {

class Balance;
class CurrencyShopProductBundle;
class ShopManager;

// What is offered to a player who lacks a currency.

// Up to three packs, the cheapest first: the first that is enough, the popular one and the best value if these are
// enough too. If none is enough it is the largest, unless there is another way to get the rest. None if the shop
// doesn't sell the currency.
std::vector<const CurrencyShopProductBundle*> FindPacksFor(const Currency& missing, const ShopManager& shop,
                                                           bool hasOtherWay = false);

struct CurrencyExchangeData {
    Currency fromCurrency; // is paid
    Currency toCurrency;
};

// The cash that is missing for a price, for the same share of what the whole would cost in gold. It is offered whether
// the player has that gold or not, since gold costs less money than late prices in cash.
std::optional<CurrencyExchangeData> FindExchangeFor(const Currency& price, std::int64_t maxGoldCost,
                                                    const Balance& balance);

} // namespace vtl
