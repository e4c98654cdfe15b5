#include "Model/World/Buildings/BuildingDependencies.h"

#include "Definitions/Economy/FeatureFlagProperties.h"
#include "Definitions/Economy/GoldCostBuckets.h"
#include "Model/Core/Balance/Balance.h"

namespace vtl {

BuildingRules BuildingRules::ForCity(const GoldCostBucketsProperties& goldCosts, const FeatureFlagProperties& flags) {
    using Reason = CurrenciesSpentReason;
    return {
        .construction = {{.goldCostBuckets = goldCosts.GetBuildingConstructionBuckets(),
                          .speedupSpentReason = Reason::Speedup_BuildingConstruction,
                          .speedupVideoSource = VideoSource::Speedup_BuildingConstruction,
                          .halfTimeVideoSource = VideoSource::HalfTime_BuildingConstruction},
                         &flags.cutTimeInHalfConstructingEnabled},
        .upgrade = {{.goldCostBuckets = goldCosts.GetBuildingUpgradeBuckets(),
                     .speedupSpentReason = Reason::Speedup_BuildingUpgrade,
                     .speedupVideoSource = VideoSource::Speedup_BuildingUpgrade,
                     .halfTimeVideoSource = VideoSource::HalfTime_BuildingUpgrade},
                    &flags.cutTimeInHalfUpgradingEnabled},
        .demolition = {{.goldCostBuckets = goldCosts.GetBuildingDemolishBuckets(),
                        .canCancel = true,
                        .speedupSpentReason = Reason::Speedup_BuildingDemolish,
                        .speedupVideoSource = VideoSource::Speedup_BuildingDemolish,
                        .halfTimeVideoSource = VideoSource::HalfTime_BuildingDemolish}},
        .conversion = {.goldCostBuckets = goldCosts.GetBuildingCurrencyConversionBuckets(),
                       .canCancel = true,
                       .speedupSpentReason = Reason::Speedup_CurrencyConversion,
                       .speedupVideoSource = VideoSource::Speedup_CurrencyConversion,
                       .halfTimeVideoSource = VideoSource::HalfTime_CurrencyConversion},
        .offersHalfTimeOnConstruction = flags.cutTimeInHalfConstructingPopupEnabled,
        .offersHalfTimeOnUpgrade = flags.cutTimeInHalfUpgradingPopupEnabled,
        .isDemolishEnabled = flags.buildingDemolishEnabled,
        .demolitionAsksForCranes = flags.buildingDemolishCraneEnabled,
        .isMovableWhileConstructing = flags.buildingMovableWhileConstructingEnabled,
    };
}

bool BuildingDependencies::AcceptsCurrencies(const Currencies& currencies) const {
    return context == GameContext::Default ? balance.AreCurrenciesAvailable(currencies)
                                           : balance.AreCurrenciesRegistered(currencies);
}

} // namespace vtl
