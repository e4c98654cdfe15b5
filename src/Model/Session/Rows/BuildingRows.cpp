/*
 * Registers what buildings need: cranes, the warehouse, currency conversion and
 * BuildingDependencies, which bundles these with other managers for the buildings. The bundle asks
 * the game for managers from three other rows of this file, and for others such as Ads and LiveOps
 * that come from elsewhere. A name that GameOrder lists has to be spelled the same in its row, or
 * CheckThatNoRowIsMissing throws.
 */
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Buildings/BuildingWarehouseProperties.h"
#include "Definitions/Buildings/CranesProperties.h"
#include "Definitions/Economy/FeatureFlagProperties.h"
#include "Definitions/Economy/GoldCostBuckets.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Buildings/AccessoryIndexRegistrar.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/Game/LegacyFeatureFlags.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/GameplayFeatures/GameplayFeaturesUnlockManager.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Economy/Conversions/CurrencyConversionManager.h"
#include "Model/Economy/Trader/CurrenciesTrader.h"
#include "Model/Services/Ads/Ads.h"
#include "Model/Services/GameServer/GameServer.h"
#include "Model/Services/LiveOps/LiveOps.h"
#include "Model/Services/Notifications/LocalNotificationManager.h"
#include "Model/World/Buildings/BuildingDependencies.h"
#include "Model/World/Cranes/CraneIAPManager.h"
#include "Model/World/Cranes/CraneManager.h"
#include "Model/World/Placement/BuildingBuilderRequestProcessor.h"
#include "Model/World/Warehouse/BuildingWarehouseBuilder.h"
#include "Model/World/Warehouse/BuildingWarehouseManager.h"

#include <memory>

namespace vtl {
namespace {

// The two crane rows are independent of each other: neither factory asks for the other's manager.
// Both read CranesProperties, but only CraneManager is given storage.
void AddCranes(GameRows& rows) {
    rows.Add<CraneIAPManager>("CraneIAPManager", [](Game& game, StorageDictionary) {
        return std::make_unique<CraneIAPManager>(GetSection<CranesProperties>(game),
                                                 game.GetSurroundings().gameServer.GetIAPStore());
    });
    // Of CranesProperties the manager receives only the hire price, so a further setting from that
    // section needs a field of its own in its Dependencies.
    rows.Add<CraneManager, ISpecialRewards>("CraneManager", [](Game& game, StorageDictionary storage) {
        return std::make_unique<CraneManager>(
            storage, CraneManager::Dependencies{.timing = game.Get<Timing>(),
                                                .popups = game.Get<PopupManager>(),
                                                .runner = game.Get<RoutineRunner>(),
                                                .notifications = game.Get<LocalNotificationManager>(),
                                                .flags = GetSection<FeatureFlagProperties>(game),
                                                .hirePrice = GetSection<CranesProperties>(game).hireCost,
                                                .animations = game.Get<GameAnimationQueue>()});
    });
}

// The warehouse is split in two: the manager is given the storage, while the builder works on that
// manager and is given none.
void AddWarehouse(GameRows& rows) {
    // The row is added under IBuildingReceivers too, so the warehouse can also be reached as a
    // receiver of buildings, without its own type.
    rows.Add<BuildingWarehouseManager, IBuildingReceivers>("BuildingWarehouseManager", [](Game& game,
                                                                                          StorageDictionary storage) {
        return std::make_unique<BuildingWarehouseManager>(
            storage, BuildingWarehouseManager::Dependencies{.properties = GetSection<BuildingWarehouseProperties>(game),
                                                            .buildings = GetSection<BuildingPropertiesList>(game),
                                                            .balance = game.Get<Balance>(),
                                                            .popups = game.Get<PopupManager>(),
                                                            .accessories = game.Get<AccessoryIndexRegistrar>()});
    });
    // Takes the warehouse manager from the game instead of making one, so that both work on the
    // same contents.
    rows.Add<BuildingWarehouseBuilder>("BuildingWarehouseBuilder", [](Game& game, StorageDictionary) {
        return std::make_unique<BuildingWarehouseBuilder>(game.Get<BuildingWarehouseManager>(),
                                                          game.Get<BuildingBuilderRequestProcessor>(),
                                                          game.Get<PopupManager>());
    });
}

std::unique_ptr<CurrencyConversionManager> MakeConversions(Game& game, StorageDictionary storage) {
    // Ads is asked for the rewarded ads of one particular source. Conversions use
    // CurrencyConversion here and buildings use Building below; with the wrong source a manager
    // would be handed the ads meant for another feature.
    auto& ads = game.Get<Ads>().GetRewardedAdsManager(RewardedAdSource::CurrencyConversion);
    return std::make_unique<CurrencyConversionManager>(
        storage, CurrencyConversionManager::Dependencies{.properties = GetSection<CurrencyConversionsProperties>(game),
                                                         .balance = game.Get<Balance>(),
                                                         .runner = game.Get<RoutineRunner>(),
                                                         .rewardedAds = ads,
                                                         .unlocks = game.Get<GameplayFeaturesUnlockManager>()});
}

// BuildingDependencies is a plain bundle of fields, not a manager with a constructor. It is
// therefore written out in braces first and then passed to make_unique, which can't take named
// fields itself. The names must stay in the order in which the struct declares them, or it won't
// compile. The storage is unused, as the bundle has nothing of its own to save.
std::unique_ptr<BuildingDependencies> MakeBuildingDependencies(Game& game, StorageDictionary) {
    return std::make_unique<BuildingDependencies>(BuildingDependencies{
        .rules = BuildingRules::ForCity(GetSection<GoldCostBucketsProperties>(game),
                                        GetSection<FeatureFlagProperties>(game)),
        .runner = game.Get<RoutineRunner>(),
        .timing = game.Get<Timing>(),
        .balance = game.Get<Balance>(),
        .xpLevel = game.Get<XPLevel>(),
        .stats = &game.Get<GameStats>(),
        .popups = game.Get<PopupManager>(),
        .accessories = game.Get<AccessoryIndexRegistrar>(),
        .cranes = game.Get<CraneManager>(),
        .liveOps = game.Get<LiveOps>().GetLiveOpsEventQueryManager(),
        .conversions = game.Get<CurrencyConversionManager>(),
        .rewardedAds = game.Get<Ads>().GetRewardedAdsManager(RewardedAdSource::Building),
        .warehouse = game.Get<BuildingWarehouseManager>(),
        .trader = game.Get<CurrenciesTrader>(),
        .buildings = GetSection<BuildingPropertiesList>(game),
        .legacyFlags = game.Get<LegacyFeatureFlags>(),
    });
}

} // namespace

// These calls only register. The order in which managers are built is listed in GameOrder, so a
// new dependency between them has to be considered there.
void AddBuildingRows(GameRows& rows) {
    AddCranes(rows);
    AddWarehouse(rows);
    rows.Add<CurrencyConversionManager>("CurrencyConversionManager", MakeConversions);
    rows.Add<BuildingDependencies>("BuildingDependencies", MakeBuildingDependencies);
}

} // namespace vtl
