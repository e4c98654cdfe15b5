#include "Definitions/Economy/CurrencyConversionsProperties.h"
#include "Definitions/Economy/FeatureFlagProperties.h"
#include "Definitions/Economy/GoldCostBuckets.h"
#include "Definitions/Properties/PropertySections.h"

namespace vtl {

std::span<const PropertySectionRow> GetEconomySections() {
    static constexpr PropertySectionRow rows[] = {
        Section<MultiplierProperties>(PropertySection::MultiplierProperties, "multipliers"),
        Section<CurrencyConversionsProperties>(PropertySection::CurrencyConversionsProperties, "currencyConversions"),
        Section<FeatureFlagProperties>(PropertySection::FeatureFlagProperties, "featureFlags"),
        Section<GoldCostBucketsProperties, MultiplierProperties>(PropertySection::GoldCostBucketsProperties,
                                                                 "speedupGoldCost"),
    };
    return rows;
}

} // namespace vtl
