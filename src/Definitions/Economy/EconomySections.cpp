#include "Definitions/Economy/FeatureFlagProperties.h"
#include "Definitions/Economy/GoldCostBuckets.h"
#include "Definitions/Economy/XPLevelsProperties.h"
#include "Definitions/Properties/PropertySections.h"

namespace vtl {

std::span<const PropertySectionRow> GetEconomySections() {
    static constexpr PropertySectionRow rows[] = {
        BuildSection<MultiplierProperties>(PropertySection::MultiplierProperties),
        BuildSection<FeatureFlagProperties>(PropertySection::FeatureFlagProperties),
        BuildSection<GoldCostBucketsProperties, MultiplierProperties>(PropertySection::GoldCostBucketsProperties),
    };
    return rows;
}

} // namespace vtl
