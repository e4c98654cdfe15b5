#pragma once

#include "Definitions/Economy/MultiplierProperties.h"

#include <cstdint>
#include <string_view>
#include <utility>
#include <vector>

namespace vtl {

// What it costs to finish a timed process at once, in steps: up to so many minutes, so much gold. The last step counts
// for all longer times.
class GoldCostBuckets {
public:
    using Buckets = std::vector<std::pair<double, std::int64_t>>; // minutes and gold, ascending, at least one

    GoldCostBuckets(const MultiplierProperties& multiplierProperties, Buckets buckets);

    std::int64_t GetGoldCostForSeconds(double seconds) const; // at least 1

private:
    const MultiplierProperties& _multiplierProperties;
    Buckets _buckets;
};

// The steps of each kind of work on a building.
class BuildingGoldCostBuckets {
public:
    BuildingGoldCostBuckets(const PropertyDictionary& section, const MultiplierProperties& multiplierProperties);

    const GoldCostBuckets& GetBuildingConstructionBuckets() const { return _buildingConstruction; }
    const GoldCostBuckets& GetBuildingDemolishBuckets() const { return _buildingDemolish; }
    const GoldCostBuckets& GetBuildingUpgradeBuckets() const { return _buildingUpgrade; }
    const GoldCostBuckets& GetBuildingCurrencyConversionBuckets() const { return _buildingCurrencyConversion; }

private:
    GoldCostBuckets _buildingConstruction;
    GoldCostBuckets _buildingDemolish;
    GoldCostBuckets _buildingUpgrade;
    GoldCostBuckets _buildingCurrencyConversion;
};

// Those of the city.
class GoldCostBucketsProperties : public BuildingGoldCostBuckets {
public:
    GoldCostBucketsProperties(const PropertyDictionary& section, const MultiplierProperties& multiplierProperties);

    const GoldCostBuckets& GetIslandUnlockBuckets() const { return _islandUnlock; }

private:
    GoldCostBuckets _islandUnlock;
};

} // namespace vtl
