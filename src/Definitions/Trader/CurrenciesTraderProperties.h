#pragma once

#include "Engine/Base/Decimal.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace vtl {

class PropertyDictionary;

// Keeps about two significant digits: 47 is 50, 1234 is 1200.
std::int64_t RoundCurrencyAmount(const engine::Decimal& amount);

// How the trader deals in one currency. Thresholds and limits grow with the player's level.
struct CurrenciesTraderCurencyProperties {
    using Amount = engine::Decimal CurrenciesTraderCurencyProperties::*;

    explicit CurrenciesTraderCurencyProperties(const PropertyDictionary& section);

    engine::Decimal GetExponentialScale(int level) const;

    std::string currency;
    engine::Decimal conversionMultiplier; // what one unit is worth in the next currency
    engine::Decimal missingCurrencyThreshold, missingCurrencyMinimumAmount;
    engine::Decimal excessCurrencyThreshold, excessCurrencyMinimumAmount;
    engine::Decimal minimumOfferAmount, maximumOfferAmount; // of a price
    engine::Decimal scaleFactor;
    int maxScaleFactorLevel; // from here on nothing grows any more
};

struct CurrenciesTraderProperties {
    explicit CurrenciesTraderProperties(const PropertyDictionary& section);

    int GetCurrencyHierarchyIndex(std::string_view currency) const; // -1 if it isn't there
    // The name of the invalid currency beyond the ends.
    std::string GetNextCurrencyInHierarchy(std::string_view currency) const;
    std::string GetPreviousCurrencyInHierarchy(std::string_view currency) const;

    // For a currency without an entry the multiplier is 1 and all amounts are 0.
    engine::Decimal GetConversionMultiplier(std::string_view currency) const;
    std::int64_t ScaleCurrencyAmount(std::string_view currency, CurrenciesTraderCurencyProperties::Amount amount,
                                     int level) const;
    std::int64_t InverseScale(std::string_view currency, const engine::Decimal& amount, int level) const;

    int unlockLevel;
    std::vector<std::string> currencyHierarchy;        // he takes one and gives the next
    engine::Decimal missingCurrencyAmountMultiplier;   // how much of what is missing a deal brings
    engine::Decimal excessCurrencyAmountMultiplier;    // how much of what is too much a deal asks for
    engine::Decimal fromCurrencyOwnedAmountMultiplier; // how much of what the player has it may ask for
    double offerDurationSeconds;
    double refreshIntervalSecondsMin, refreshIntervalSecondsMax;
    int splitFromCurrenciesIterations;
    std::vector<CurrenciesTraderCurencyProperties> currencies;

private:
    const CurrenciesTraderCurencyProperties* Find(std::string_view currency) const;
    std::string GetCurrencyAt(int index) const;
};

} // namespace vtl
