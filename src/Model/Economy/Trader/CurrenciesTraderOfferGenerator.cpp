/*
 * Finds the deals that suit a wallet at a given level. Prices come from two sides: currencies of
 * which the player has too much, and currencies of which he has too little, where the one before
 * in the hierarchy pays. Each price is then turned into deals for the next currency, whole or
 * split over earlier ones, and each part is clamped, rounded and converted. Nothing is stored; the
 * caller picks from the list.
 */
#include "Model/Economy/Trader/CurrenciesTraderOfferGenerator.h"

#include "Foundation/Collections/Copies.h"

#include <algorithm>

namespace vtl {

using engine::Decimal;

std::string ToText(const CurrenciesTraderOfferCurrencies& deal) {
    return ToText(deal.fromCurrencies) + " -> " + ToText(deal.toCurrencies);
}

CurrenciesTraderOfferGenerator::Deals CurrenciesTraderOfferGenerator::CollectAvailableOffers() const {
    return QuorLinq::SelectMany(QuorLinq::Concat(GenerateExcessPrices(), GenerateMissingPrices()),
                                [this](const Currency& price) { return GenerateOffers(price); });
}

std::vector<Currency> CurrenciesTraderOfferGenerator::GenerateExcessPrices() const {
    const auto& hierarchy = _properties.currencyHierarchy;
    std::vector<Currency> prices;
    // Stops before the last currency, which has no next one to be traded for.
    for (std::size_t i = 0; i + 1 < hierarchy.size(); ++i) {
        const std::string& currency = hierarchy[i];
        // With 1000 owned, a threshold of 600, a minimum of 100 and a multiplier of 0.5, the
        // excess of 400 is enough and the price is 200.
        const Currency excess = _owned.GetCurrency(currency) - GetScaled(currency, &Entry::excessCurrencyThreshold);
        if (excess.GetValue() > GetScaled(currency, &Entry::excessCurrencyMinimumAmount)) {
            prices.push_back(excess.Multiply(_properties.excessCurrencyAmountMultiplier, RoundingMethod::Floor));
        }
    }
    return prices;
}

std::vector<Currency> CurrenciesTraderOfferGenerator::GenerateMissingPrices() const {
    const auto& hierarchy = _properties.currencyHierarchy;
    std::vector<Currency> prices;
    // Starts at the second, since the first has none before it to pay with.
    for (std::size_t i = 1; i < hierarchy.size(); ++i) {
        const std::string &currency = hierarchy[i], &previous = hierarchy[i - 1];
        const std::int64_t missing = GetScaled(currency, &Entry::missingCurrencyThreshold) - _owned.GetValue(currency);
        const Decimal worth = _properties.GetConversionMultiplier(previous);
        // If 30 are missing, the multiplier is 1 and one of the previous currency is worth 0.1,
        // the price is 300 of it. A worth of 0 can't be divided by, so it gives no price.
        if (missing > GetScaled(currency, &Entry::missingCurrencyMinimumAmount) && worth > 0) {
            prices.emplace_back(previous,
                                (missing * _properties.missingCurrencyAmountMultiplier / worth).ToInt64Saturating());
        }
    }
    return prices;
}

CurrenciesTraderOfferGenerator::Deals CurrenciesTraderOfferGenerator::GenerateOffers(const Currency& price) const {
    const std::string to = _properties.GetNextCurrencyInHierarchy(price.GetName());
    // At most one split for each earlier currency: at index 2 with 3 iterations there are 2
    // splits, so the deals have 1, 2 and 3 parts. At index 0 the price stays whole.
    const int splits =
        std::min(_properties.GetCurrencyHierarchyIndex(price.GetName()), _properties.splitFromCurrenciesIterations);
    Deals deals{CalculateOffer(price, to)};
    for (int parts = 2; parts <= splits + 1; ++parts) {
        deals.push_back(CalculateOffer(Split(price, parts), to));
    }
    return deals;
}

Currencies CurrenciesTraderOfferGenerator::Split(const Currency& price, int parts) const {
    Currencies split;
    Currency part(price.GetName(), price.GetValue() / parts);
    for (int placed = 0; placed < parts; ++placed) {
        split += part;
        const Decimal worth = _properties.GetConversionMultiplier(part.GetName());
        // Leaves the price with fewer parts, as the next amount would need a division by this.
        if (worth <= 0) {
            break;
        }
        part = {_properties.GetPreviousCurrencyInHierarchy(part.GetName()),
                (part.GetValue() / worth).ToInt64Saturating()};
    }
    return split;
}

CurrenciesTraderOfferCurrencies CurrenciesTraderOfferGenerator::CalculateOffer(const Currencies& price,
                                                                               const std::string& to) const {
    Currencies asked;
    Decimal total;
    for (const auto& [name, amount] : price) {
        // The conversion starts from the rounded part, so the player gets the worth of what is
        // really asked.
        const Currency part = Currency(name, RoundCurrencyAmount(ClampCurrencyAmount(name, amount))).MaxValue(1);
        asked += part;
        total += Convert(part, to);
    }
    return {asked, Currencies(to, RoundCurrencyAmount(total))};
}

std::int64_t CurrenciesTraderOfferGenerator::ClampCurrencyAmount(const std::string& currency,
                                                                 std::int64_t amount) const {
    const std::int64_t lowest = GetScaled(currency, &Entry::minimumOfferAmount);
    const std::int64_t highest = GetScaled(currency, &Entry::maximumOfferAmount);
    if (lowest <= 0 || highest <= 0) {
        return amount;
    }
    const Currency share = _owned.GetCurrency(currency) * _properties.fromCurrencyOwnedAmountMultiplier;
    // The lowest amount wins over the share. With limits of 50 and 500, 400 owned and a multiplier
    // of 0.5, an amount of 300 becomes 200; with 60 owned the share is 30, but the result is 50.
    return std::max(lowest, std::min({amount, share.GetValue(), highest}));
}

Decimal CurrenciesTraderOfferGenerator::Convert(const Currency& price, const std::string& to) const {
    std::string from = price.GetName();
    // The scale of the level is taken out before the steps. If 200 are left, multipliers of 0.1
    // and 0.5 on the way turn them into 10.
    Decimal amount = _properties.InverseScale(from, price.GetValue(), _level);
    for (; from != to && from != Currency::InvalidCurrency; from = _properties.GetNextCurrencyInHierarchy(from)) {
        amount *= _properties.GetConversionMultiplier(from);
    }
    return std::max<Decimal>(amount.Round(), 1);
}

// The member pointer picks the setting, so one function serves thresholds, minimums and limits
// alike.
std::int64_t CurrenciesTraderOfferGenerator::GetScaled(const std::string& currency, Entry::Amount amount) const {
    return _properties.ScaleCurrencyAmount(currency, amount, _level);
}

} // namespace vtl
