/*
 * Holds the trader's balance: an ordered hierarchy of currency names and, apart from it, an entry
 * of amounts per currency. Neighbours in the hierarchy are found by index, entries by name through
 * Find, so the order of the entries doesn't decide what is traded for what. Amounts are scaled by
 * an exponential of the level and then rounded by RoundCurrencyAmount, so results are round
 * numbers and not exact products.
 */
#include "Definitions/Trader/CurrenciesTraderProperties.h"

#include "Foundation/Collections/Queries.h"
#include "Foundation/Currencies/Currency.h"
#include "Storage/Properties/PropertyDictionary.h"

#include <algorithm>
#include <cmath>

namespace vtl {

using engine::Decimal;

std::int64_t RoundCurrencyAmount(const Decimal& amount) {
    const int digits = int(std::to_string(amount.Round().ToInt64Saturating()).size());
    // From three digits on, two leading digits are kept. For shorter numbers digits / 2 is the
    // larger: 7 has step 1 and stays 7, where digits - 2 would give a step of 0.1. 12345 has step
    // 1000 and becomes 12000.
    const Decimal step(std::pow(10.0, std::max(digits - 2, digits / 2)));
    return ((amount / step).Round() * step).ToInt64Saturating();
}

// Every amount may be left out and is then 0. Without a scaleFactor the scale is exp(0) = 1, so
// the amounts stay the same at each level.
CurrenciesTraderCurencyProperties::CurrenciesTraderCurencyProperties(const PropertyDictionary& section)
    : currency(section.GetBaseKey()),
      conversionMultiplier(section.GetOptionalProperty<Decimal>("conversionMultiplier", 0)),
      missingCurrencyThreshold(section.GetOptionalProperty<Decimal>("missingCurrencyThreshold", 0)),
      missingCurrencyMinimumAmount(section.GetOptionalProperty<Decimal>("missingCurrencyMinimumAmount", 0)),
      excessCurrencyThreshold(section.GetOptionalProperty<Decimal>("excessCurrencyThreshold", 0)),
      excessCurrencyMinimumAmount(section.GetOptionalProperty<Decimal>("excessCurrencyMinimumAmount", 0)),
      minimumOfferAmount(section.GetOptionalProperty<Decimal>("minimumOfferAmount", 0)),
      maximumOfferAmount(section.GetOptionalProperty<Decimal>("maximumOfferAmount", 0)),
      scaleFactor(section.GetOptionalProperty<Decimal>("scaleFactor", 0)),
      maxScaleFactorLevel(section.GetOptionalProperty("maxScaleFactorLevel", 0)) {}

// The level is capped before the exponential. With a scaleFactor of 0.1 and a maxScaleFactorLevel
// of 20, level 10 gives e^1, about 2.72, and level 30 counts as 20 and gives e^2, about 7.39.
Decimal CurrenciesTraderCurencyProperties::GetExponentialScale(int level) const {
    return Decimal(std::exp((scaleFactor * std::min(level, maxScaleFactorLevel)).ToDouble()));
}

// Equal names in currencyHierarchy are disallowed because a currency's place is looked up by name
// and must be unique.
CurrenciesTraderProperties::CurrenciesTraderProperties(const PropertyDictionary& section)
    : unlockLevel(section.GetProperty<int>("unlockLevel")),
      currencyHierarchy(
          section.GetPropertyList<std::string>("currencyHierarchy", {BalanceValidation::DisallowEqualValuesInList})),
      missingCurrencyAmountMultiplier(section.GetProperty<Decimal>("missingCurrencyAmountMultiplier")),
      excessCurrencyAmountMultiplier(section.GetProperty<Decimal>("excessCurrencyAmountMultiplier")),
      fromCurrencyOwnedAmountMultiplier(section.GetProperty<Decimal>("fromCurrencyOwnedAmountMultiplier")),
      offerDurationSeconds(section.GetProperty<double>("offerDurationSeconds")),
      refreshIntervalSecondsMin(section.GetProperty<double>("refreshIntervalSecondsMin")),
      refreshIntervalSecondsMax(section.GetProperty<double>("refreshIntervalSecondsMax")),
      splitFromCurrenciesIterations(section.GetProperty<int>("splitFromCurrenciesIterations")) {
    for (const PropertyDictionary* currency : section.GetAllNestedWithType("currenciesTraderCurrency")) {
        currencies.emplace_back(*currency);
    }
}

int CurrenciesTraderProperties::GetCurrencyHierarchyIndex(std::string_view currency) const {
    return QuorLinq::IndexOf(currencyHierarchy, currency);
}

std::string CurrenciesTraderProperties::GetNextCurrencyInHierarchy(std::string_view currency) const {
    return GetCurrencyAt(GetCurrencyHierarchyIndex(currency) + 1);
}

std::string CurrenciesTraderProperties::GetPreviousCurrencyInHierarchy(std::string_view currency) const {
    return GetCurrencyAt(GetCurrencyHierarchyIndex(currency) - 1);
}

Decimal CurrenciesTraderProperties::GetConversionMultiplier(std::string_view currency) const {
    const auto* entry = Find(currency);
    return entry ? entry->conversionMultiplier : 1;
}

// The caller picks the amount by a pointer to member, such as minimumOfferAmount. If that is 100
// and the scale 2.72, the product 272 is rounded to 270.
std::int64_t CurrenciesTraderProperties::ScaleCurrencyAmount(std::string_view currency,
                                                             CurrenciesTraderCurencyProperties::Amount amount,
                                                             int level) const {
    const auto* entry = Find(currency);
    return entry ? RoundCurrencyAmount(entry->*amount * entry->GetExponentialScale(level)) : 0;
}

// Leads back from a scaled amount to the level-free one, but only roughly, because both ways
// round: 270 at a scale of 2.72 is about 99.3 and becomes 100.
std::int64_t CurrenciesTraderProperties::InverseScale(std::string_view currency, const Decimal& amount,
                                                      int level) const {
    const auto* entry = Find(currency);
    return entry ? RoundCurrencyAmount(amount / entry->GetExponentialScale(level)) : 0;
}

const CurrenciesTraderCurencyProperties* CurrenciesTraderProperties::Find(std::string_view currency) const {
    return QuorLinq::FindBy(currencies, &CurrenciesTraderCurencyProperties::currency, currency);
}

// Takes any index, so the neighbour lookups can add or subtract 1 unchecked. In a hierarchy of
// three, the one after index 2 and the one before index 0 are both the invalid currency.
std::string CurrenciesTraderProperties::GetCurrencyAt(int index) const {
    const bool isThere = index >= 0 && index < std::ssize(currencyHierarchy);
    return isThere ? currencyHierarchy[std::size_t(index)] : std::string(Currency::InvalidCurrency);
}

} // namespace vtl
