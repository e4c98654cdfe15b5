#pragma once

#include "Engine/Base/Decimal.h"
#include "Engine/Base/Event.h"
#include "Foundation/Buildings/BuildingEnums.h"
#include "Model/Core/Processes/CurrencyUpspeedableProcess.h"

namespace vtl {

class AccessoryIndexRegistrar;
class Balance;
class BuildingGoldCostBuckets;
class BuildingWarehouse;
class Currencies;
class CurrenciesTrader;
class CurrencyConversionManager;
class GameStats;
class IBuildingPropertiesList;
class ICraneManager;
class LiveOpsEventQueryManager;
class PopupManager;
class RewardedAdsManager;
class RoutineRunner;
class Timing;
class XPLevel;
struct EventIslandEventBaseProperties;
struct FeatureFlagProperties;
struct LegacyFeatureFlags;

// What holds for all buildings of one part of the game.
struct BuildingRules {
    // Those of the player's own islands.
    static BuildingRules ForCity(const BuildingGoldCostBuckets& goldCosts, const FeatureFlagProperties& flags);
    static BuildingRules ForEvent(const EventIslandEventBaseProperties& event);

    CurrencyUpspeedableProcessSettings construction, upgrade, demolition;
    UpspeedableProcessSettings conversion;
    bool offersHalfTimeOnConstruction; // the speed-up popup opens by itself when the work begins
    bool offersHalfTimeOnUpgrade;
    bool isDemolishEnabled;
    bool demolitionAsksForCranes; // it occupies them in any case
    bool isMovableWhileConstructing;
    bool makesProfitWhileUpgrading;
};

// What buildings work with. One record serves all buildings of a part of the game, and outlives them.
struct BuildingDependencies {
    // Whether profit and conversions may hold these. An event island keeps its own while its event is merely there.
    bool AcceptsCurrencies(const Currencies& currencies) const;
    // Live events raise it in the city only. On the last level it is 0.
    engine::Decimal GetProfitXPMultiplier() const;

    GameContext context = GameContext::Default;
    BuildingRules rules;
    RoutineRunner& runner;
    const Timing& timing;
    Balance& balance;
    const XPLevel& xpLevel;
    GameStats* stats; // null where nothing is counted
    PopupManager& popups;
    AccessoryIndexRegistrar& accessories;
    ICraneManager& cranes;
    LiveOpsEventQueryManager& liveOps;
    CurrencyConversionManager& conversions;
    RewardedAdsManager& rewardedAds;
    BuildingWarehouse& warehouse;
    CurrenciesTrader& trader;
    const IBuildingPropertiesList& buildings;
    const LegacyFeatureFlags& legacyFlags;

    // Of any of these buildings: the state has changed, or an upgrade has begun or ended.
    engine::Event<BuildingState> AnyStateChangedEvent;
};

} // namespace vtl
