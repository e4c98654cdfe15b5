/*
 * Prices the instant finish of timed work from tables of steps. The constructors read one table
 * for each kind of work through ReadBuckets; the price is worked out anew at each call. Every
 * table refers to the same multipliers, which must outlive it.
 */
#include "Definitions/Economy/GoldCostBuckets.h"

#include "Engine/Base/Error.h"
#include "Storage/Properties/PropertyDictionary.h"

#include <algorithm>

namespace vtl {
namespace {

// The order matters, since the price lookup takes the first step that fits.
GoldCostBuckets ReadBuckets(const PropertyDictionary& section, std::string_view key,
                            const MultiplierProperties& factors) {
    using namespace BalanceValidation;
    return {factors,
            section.GetPropertyList<GoldCostBuckets::Buckets::value_type>(key, {DisallowEmptyList, SortedAscending})};
}

} // namespace

GoldCostBuckets::GoldCostBuckets(const MultiplierProperties& multiplierProperties, Buckets buckets)
    : _multiplierProperties(multiplierProperties),
      _buckets(std::move(buckets)) {}

std::int64_t GoldCostBuckets::GetGoldCostForSeconds(double seconds) const {
    if (_buckets.empty()) {
        throw engine::Error("Failed to find the price of a speed-up: its table is empty.");
    }
    // A step includes its limit. With steps of 5 minutes for 1 gold and 30 minutes for 4, 300
    // seconds cost 1, 301 cost 4, and so does an hour.
    const auto found =
        std::ranges::find_if(_buckets, [seconds](const auto& bucket) { return bucket.first >= seconds / 60; });
    const std::int64_t gold = found == _buckets.end() ? _buckets.back().second : found->second;
    // The minimum is applied after the factor, so even a factor of 0 leaves a price of 1.
    return std::max<std::int64_t>(1, _multiplierProperties.MultiplyProperty(gold, MultiplierType::UpspeedGoldCost));
}

BuildingGoldCostBuckets::BuildingGoldCostBuckets(const PropertyDictionary& section,
                                                 const MultiplierProperties& multiplierProperties)
    : _buildingConstruction(ReadBuckets(section, "buildingConstruction", multiplierProperties)),
      _buildingDemolish(ReadBuckets(section, "buildingDemolish", multiplierProperties)),
      _buildingUpgrade(ReadBuckets(section, "buildingUpgrade", multiplierProperties)),
      _buildingCurrencyConversion(ReadBuckets(section, "buildingCurrencyConversion", multiplierProperties)) {}

GoldCostBucketsProperties::GoldCostBucketsProperties(const PropertyDictionary& section,
                                                     const MultiplierProperties& multiplierProperties)
    : BuildingGoldCostBuckets(section, multiplierProperties),
      _islandUnlock(ReadBuckets(section, "unlockIsland", multiplierProperties)) {}

} // namespace vtl
