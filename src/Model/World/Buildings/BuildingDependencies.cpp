/*
 * Puts together the rules for buildings in the city and on event islands, and answers two
 * questions whose result depends on the game context. Both factories start from the same plain
 * rules, which give each kind of work its gold costs, context, spending reason and video sources,
 * and then overwrite what their own flags decide. The plain rules therefore have to come first.
 */
#include "Model/World/Buildings/BuildingDependencies.h"

#include "Definitions/Economy/FeatureFlagProperties.h"
#include "Definitions/Economy/GoldCostBuckets.h"
#include "Definitions/EventIslands/EventIslandEventBaseProperties.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Services/LiveOps/LiveOpsEventQueryManager.h"

namespace vtl {
namespace {

// All switches are off.
BuildingRules CreatePlainRules(const BuildingGoldCostBuckets& goldCosts, GameContext context) {
    using Reason = CurrenciesSpentReason;
    // The bool members of BuildingRules have no initialisers of their own. Leaving them out of
    // this braced list makes them false, whereas a plain local variable filled in step by step
    // would hold indeterminate values until each was set.
    return {
        .construction = {{.goldCostBuckets = goldCosts.GetBuildingConstructionBuckets(),
                          .context = context,
                          .speedupSpentReason = Reason::Speedup_BuildingConstruction,
                          .speedupVideoSource = VideoSource::Speedup_BuildingConstruction,
                          .halfTimeVideoSource = VideoSource::HalfTime_BuildingConstruction}},
        .upgrade = {{.goldCostBuckets = goldCosts.GetBuildingUpgradeBuckets(),
                     .context = context,
                     .speedupSpentReason = Reason::Speedup_BuildingUpgrade,
                     .speedupVideoSource = VideoSource::Speedup_BuildingUpgrade,
                     .halfTimeVideoSource = VideoSource::HalfTime_BuildingUpgrade}},
        .demolition = {{.goldCostBuckets = goldCosts.GetBuildingDemolishBuckets(),
                        .context = context,
                        .canCancel = true,
                        .speedupSpentReason = Reason::Speedup_BuildingDemolish,
                        .speedupVideoSource = VideoSource::Speedup_BuildingDemolish,
                        .halfTimeVideoSource = VideoSource::HalfTime_BuildingDemolish}},
        .conversion = {.goldCostBuckets = goldCosts.GetBuildingCurrencyConversionBuckets(),
                       .context = context,
                       .canCancel = true,
                       .losesPriceIfCancelled = true,
                       .speedupSpentReason = Reason::Speedup_CurrencyConversion,
                       .speedupVideoSource = VideoSource::Speedup_CurrencyConversion,
                       .halfTimeVideoSource = VideoSource::HalfTime_CurrencyConversion},
    };
}

} // namespace

BuildingRules BuildingRules::ForCity(const BuildingGoldCostBuckets& goldCosts, const FeatureFlagProperties& flags) {
    BuildingRules rules = CreatePlainRules(goldCosts, GameContext::Default);
    // The address is stored here and not the value, so the flags must live as long as the rules; a
    // temporary must not be passed. The popup, demolition and moving switches below are copied and
    // keep the value they have now.
    rules.construction.canHalfTimeWithVideo = &flags.cutTimeInHalfConstructingEnabled;
    rules.upgrade.canHalfTimeWithVideo = &flags.cutTimeInHalfUpgradingEnabled;
    rules.offersHalfTimeOnConstruction = flags.cutTimeInHalfConstructingPopupEnabled;
    rules.offersHalfTimeOnUpgrade = flags.cutTimeInHalfUpgradingPopupEnabled;
    rules.isDemolishEnabled = flags.buildingDemolishEnabled;
    rules.demolitionAsksForCranes = flags.buildingDemolishCraneEnabled;
    rules.isMovableWhileConstructing = flags.buildingMovableWhileConstructingEnabled;
    return rules;
}

BuildingRules BuildingRules::ForEvent(const EventIslandEventBaseProperties& event) {
    BuildingRules rules = CreatePlainRules(event.goldCostBuckets, event.props.gameContext);
    const EventIslandCutTimeInHalfProperties& halving = event.cutTimeInHalf;
    rules.construction.canHalfTimeWithVideo = &halving.constructingEnabled;
    rules.upgrade.canHalfTimeWithVideo = &halving.upgradingEnabled;
    // The limits on halving exist for events only; the city leaves both as the plain rules have
    // them. They too are addresses, here into the event's properties. Demolition and conversion
    // get neither the limits nor the video switch.
    for (auto* work : {&rules.construction, &rules.upgrade}) {
        work->maximumHalvingTimes = &halving.maximumTimesPerProcess;
        work->minimumDurationSeconds = &halving.minimumDurationSeconds;
    }
    rules.offersHalfTimeOnConstruction = halving.constructingPopupEnabled;
    rules.offersHalfTimeOnUpgrade = halving.upgradingPopupEnabled;
    rules.isDemolishEnabled = event.featureFlags.buildingDemolishEnabled;
    rules.demolitionAsksForCranes = event.featureFlags.buildingDemolishCraneEnabled;
    rules.isMovableWhileConstructing = event.featureFlags.buildingMovableWhileConstructingEnabled;
    // The one setting here that doesn't come from the event's properties. In the city it keeps the
    // false of the plain rules.
    rules.makesProfitWhileUpgrading = true;
    return rules;
}

engine::Decimal BuildingDependencies::GetProfitXPMultiplier() const {
    // Asked before the context, so that worthless XP gives 0 everywhere, even while a live event
    // would double it.
    if (balance.GetRewardWorth().IsWorthless(CurrencyType::XP)) {
        return 0;
    }
    return context == GameContext::Default ? liveOps.GetXPMultiplier() : 1;
}

bool BuildingDependencies::AcceptsCurrencies(const Currencies& currencies) const {
    return context == GameContext::Default ? balance.AreCurrenciesAvailable(currencies)
                                           : balance.AreCurrenciesRegistered(currencies);
}

} // namespace vtl
