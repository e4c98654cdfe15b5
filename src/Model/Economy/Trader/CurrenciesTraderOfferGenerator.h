#pragma once

#include "Definitions/Trader/CurrenciesTraderProperties.h"
#include "Foundation/Currencies/Currencies.h"

#include <string>
#include <vector>

namespace vtl {

// A deal that the trader could offer.
struct CurrenciesTraderOfferCurrencies {
    Currencies fromCurrencies; // the price
    Currencies toCurrencies;

    bool operator==(const CurrenciesTraderOfferCurrencies&) const = default;
};

std::string ToText(const CurrenciesTraderOfferCurrencies& deal);

// Works out deals from what a player of some level has too much or too little of. For one look at the wallet.
class CurrenciesTraderOfferGenerator {
public:
    using Deals = std::vector<CurrenciesTraderOfferCurrencies>;

    CurrenciesTraderOfferGenerator(const CurrenciesTraderProperties& properties, const Currencies& owned, int level)
        : _properties(properties),
          _owned(owned),
          _level(level) {}

    Deals CollectAvailableOffers() const;

private:
    using Entry = CurrenciesTraderCurencyProperties;

    std::vector<Currency> GenerateExcessPrices() const;
    std::vector<Currency> GenerateMissingPrices() const;
    // The price as it is, and spread over more and more of the currencies below it.
    Deals GenerateOffers(const Currency& price) const;
    Currencies Split(const Currency& price, int parts) const;
    CurrenciesTraderOfferCurrencies CalculateOffer(const Currencies& price, const std::string& to) const;
    std::int64_t ClampCurrencyAmount(const std::string& currency, std::int64_t amount) const;
    engine::Decimal Convert(const Currency& price, const std::string& to) const;
    std::int64_t GetScaled(const std::string& currency, Entry::Amount amount) const;

    const CurrenciesTraderProperties& _properties;
    const Currencies& _owned;
    int _level;
};

} // namespace vtl
