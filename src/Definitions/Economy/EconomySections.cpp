/*
 * Lists the sections that make up the economy part of the balance. Each row ties a properties type
 * to its PropertySection value and to a section name. Where a type is built from more than its
 * section, the row names the other type as well: GoldCostBucketsProperties takes the multipliers
 * as the second argument of its constructor, so MultiplierProperties stands beside it.
 */
#include "Definitions/Chests/TreasureChestProperties.h"
#include "Definitions/DailyProgress/DailyProgressManagerProperties.h"
#include "Definitions/Economy/CurrencyConversionsProperties.h"
#include "Definitions/Economy/FeatureFlagProperties.h"
#include "Definitions/Economy/GoldCostBuckets.h"
#include "Definitions/Economy/HUDVideoButtonProperties.h"
#include "Definitions/Properties/PropertySections.h"
#include "Definitions/Start/NewsletterProperties.h"
#include "Definitions/Start/StartingCurrenciesProperties.h"
#include "Definitions/Trader/CurrenciesTraderProperties.h"
#include "Definitions/Wheel/WheelOfFortuneProperties.h"

namespace vtl {

// The span only points at the rows. They are static, so it stays valid after the return; a plain
// local array would be gone by then.
std::span<const PropertySectionRow> GetEconomySections() {
    // Being constexpr, the table is ready before any code runs, and each row must be a constant
    // expression.
    static constexpr PropertySectionRow rows[] = {
        Section<MultiplierProperties>(PropertySection::MultiplierProperties, "multipliers"),
        Section<CurrencyConversionsProperties>(PropertySection::CurrencyConversionsProperties, "currencyConversions"),
        Section<DailyProgressManagerProperties>(PropertySection::DailyProgressManagerProperties, "dailyProgress"),
        Section<TreasureChestManagerProperties>(PropertySection::TreasureChestManagerProperties, "treasureChests"),
        Section<WheelOfFortuneProperties, MultiplierProperties>(PropertySection::WheelOfFortuneProperties,
                                                                "wheelOfFortune"),
        Section<CurrenciesTraderProperties>(PropertySection::CurrenciesTraderProperties, "currenciesTrader"),
        Section<FeatureFlagProperties>(PropertySection::FeatureFlagProperties, "featureFlags"),
        Section<GoldCostBucketsProperties, MultiplierProperties>(PropertySection::GoldCostBucketsProperties,
                                                                 "speedupGoldCost"),
        Section<StartingCurrenciesProperties>(PropertySection::StartingCurrenciesProperties, "startingCurrencies"),
        Section<HUDVideoButtonProperties>(PropertySection::HUDVideoButtonProperties, "hudVideoButton"),
        Section<NewsletterProperties>(PropertySection::NewsletterProperties, "newsletter"),
    };
    return rows;
}

} // namespace vtl
