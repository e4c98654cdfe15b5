/*
 * Registers the islands with what they are built from, the world map, and the objects that place
 * and sell buildings. Dependencies flow from the tile factory, the expansion costs and the one-tap
 * collect settings into IslandDependencies, from there into IslandsManager, and on to the map, the
 * builder and the BuildingsManager. One link runs backwards, as islands ask the BuildingsManager
 * what is for sale, and it is looked up only when asked. A change of island is also passed on to
 * the greeting popup.
 */
#include "Definitions/Balloons/WalkerBalloonProperties.h"
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Economy/FeatureFlagProperties.h"
#include "Definitions/Economy/GoldCostBuckets.h"
#include "Definitions/Islands/ExpansionCostProperties.h"
#include "Definitions/OneTapCollect/OneTapCollectProperties.h"
#include "Definitions/Traffic/WalkerPropertiesList.h"
#include "Definitions/Weather/WeatherManagerProperties.h"
#include "Engine/Scene/Application.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/Animations/GameAnimationQueue.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/GameplayFeatures/GameplayFeaturesUnlockManager.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Roads/RoadsManager.h"
#include "Model/Core/Time/Timing.h"
#include "Model/Core/Tutorials/TutorialIntermediary.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Features/LiveOffers/BuildingOfferManager.h"
#include "Model/Services/Ads/Ads.h"
#include "Model/Services/LiveOps/LiveOps.h"
#include "Model/Services/Notifications/LocalNotificationManager.h"
#include "Model/Session/Rows/VisitingRows.h"
#include "Model/World/Buildings/BuildingDependencies.h"
#include "Model/World/Expansions/ExpansionCostManager.h"
#include "Model/World/Islands/IslandGridTileFactory.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Model/World/Map/OverworldManager.h"
#include "Model/World/Map/WorldMap.h"
#include "Model/World/OneTapCollect/OneTapCollect.h"
#include "Model/World/Ownership/BuildingsManager.h"
#include "Model/World/Placement/BuildingBuilderRequestProcessor.h"
#include "Model/World/Trains/TrainsBuildingShopManager.h"
#include "Model/World/Visiting/VisitingManager.h"
#include "Model/World/Warehouse/BuildingWarehouseManager.h"

#include <memory>

namespace vtl {
namespace {

std::unique_ptr<IslandDependencies> MakeIslandDependencies(Game& game, StorageDictionary) {
    // Looking the shop up outside this lambda would close a circle: BuildingsManager needs
    // IslandsManager, which needs the IslandDependencies being made here. The lambda must
    // therefore not be called before the BuildingsManager exists.
    const auto isForSale = [&game](const BuildingProperties& kind) { // the shop is built later
        const auto& shop = game.Get<BuildingsManager>();
        // Both conditions must hold. A building that is for sale at a price in gold gives false;
        // one that is for sale in another currency gives true, and one that is not for sale gives
        // false whatever its price.
        return shop.GetBuildingUnlockStatus(kind).IsForSale() &&
               !shop.GetConstructionCost(kind).IsMatchingName(CurrencyType::Gold);
    };
    // The dependencies are built in three layers: this base, then the buildable layer with popups,
    // roads and the warehouse, then the full set. What a simpler kind of island needs too belongs
    // in the lower layers.
    const BaseIslandDependencies base{.runner = game.Get<RoutineRunner>(),
                                      .timing = game.Get<Timing>(),
                                      .flags = GetSection<FeatureFlagProperties>(game),
                                      .buildings = GetSection<BuildingPropertiesList>(game),
                                      .walkers = GetSection<WalkerPropertiesList>(game),
                                      .weather = GetSection<WeatherManagerProperties>(game),
                                      .xpLevel = game.Get<XPLevel>()};
    const BuildableIslandDependencies buildable{base, game.Get<PopupManager>(), game.Get<RoadsManager>(),
                                                game.Get<BuildingWarehouseManager>()};
    // These arguments go by position, so their order must follow the constructor. The live ops
    // come out of BuildingDependencies, so that islands and buildings use the same ones.
    return std::make_unique<IslandDependencies>(
        buildable, game.Get<IslandGridTileFactory>(), game.Get<Balance>(), game.Get<GameState>(), game.Get<GameStats>(),
        game.Get<LocalNotificationManager>(), game.Get<ExpansionCostManager>(),
        GetSection<GoldCostBucketsProperties>(game), game.Get<Ads>().GetRewardedAdsManager(RewardedAdSource::Island),
        GetSection<BuildingPropertiesList>(game), isForSale, GetSection<WalkerBalloonSpawnerProperties>(game),
        game.Get<TutorialIntermediary>(), game.Get<BuildingDependencies>().liveOps,
        game.Get<OneTapCollectDependencies>());
}

void AddIslands(GameRows& rows) {
    rows.Add<ExpansionCostManager>("ExpansionCostManager", [](Game& game, StorageDictionary storage) {
        // The flag is read once, when the manager is made; a later change of the section does not
        // reach the manager through this argument.
        return std::make_unique<ExpansionCostManager>(
            storage, GetSection<ExpansionCostProperties>(game),
            GetSection<FeatureFlagProperties>(game).cacheExpansionCostWhenViewedEnabled);
    });
    rows.Add<IslandGridTileFactory>("IslandGridTileFactory", [](Game& game, StorageDictionary) {
        return std::make_unique<IslandGridTileFactory>(game.Get<BuildingDependencies>());
    });
    // One-tap collecting has its own source of rewarded ads, apart from the Island source that
    // IslandDependencies uses.
    rows.Add<OneTapCollectDependencies>("OneTapCollectDependencies", [](Game& game, StorageDictionary) {
        return std::make_unique<OneTapCollectDependencies>(
            GetSection<OneTapCollectProperties>(game),
            game.Get<Ads>().GetRewardedAdsManager(RewardedAdSource::OneTapCollect), game.Get<PopupManager>(),
            game.Get<Balance>(), game.Get<XPLevel>());
    });
    rows.Add<IslandDependencies>("IslandDependencies", MakeIslandDependencies);
    rows.Add<IslandsManager>("IslandsManager", [](Game& game, StorageDictionary storage) {
        auto islands = std::make_unique<IslandsManager>(storage, game.Get<IslandDependencies>(),
                                                        GetSection<IslandPropertiesList>(game),
                                                        engine::Application::Get().GetContent());
        auto& popups = game.Get<PopupManager>();
        // The subscription is tied to the popup manager, which the lambda refers to. Of the two
        // islands in the event only the second is used.
        islands->IslandChangedEvent.Subscribe(&popups, [&popups](BaseIsland*, BaseIsland* island) {
            // The island can be null, and the greeting is then told that the player is not on an
            // event island. The null check has to come first, because the ID is read from the
            // island.
            popups.GetGreeting().SetOnEventIsland(island && IslandEnumExtensions::IsEventIsland(island->GetIslandId()));
        });
        return islands;
    });
    rows.Add<WorldMap>("WorldMap", [](Game& game, StorageDictionary storage) {
        return std::make_unique<WorldMap>(storage, game.Get<IslandsManager>(), game.Get<TutorialIntermediary>());
    });
    // Keeps no storage of its own and only joins three objects, two of them from the rows above
    // and the VisitingManager from elsewhere.
    rows.Add<OverworldManager>("OverworldManager", [](Game& game, StorageDictionary) {
        return std::make_unique<OverworldManager>(game.Get<VisitingManager>(), game.Get<WorldMap>(),
                                                  game.Get<IslandsManager>());
    });
}

// Adds what works on finished islands: the animation queue, the builder, the train shop and the
// shop for buildings.
void AddPlacement(GameRows& rows) {
    rows.Add<GameAnimationQueue>("GameAnimationQueue",
                                 [](Game&, StorageDictionary) { return std::make_unique<GameAnimationQueue>(); });
    rows.Add<BuildingBuilderRequestProcessor>("BuildingBuilderRequestProcessor", [](Game& game, StorageDictionary) {
        // IsOnAVisit is asked once, while the processor is being made, so its answer belongs to
        // this game object and is not renewed here.
        return std::make_unique<BuildingBuilderRequestProcessor>(
            game.Get<IslandsManager>(), game.Get<PopupManager>(), game.Get<Balance>(),
            game.Get<LiveOps>().GetLiveOpsEventQueryManager(), game.Get<GameAnimationQueue>(), IsOnAVisit(game));
    });
    rows.Add<TrainsBuildingShopManager>("TrainsBuildingShopManager", [](Game& game, StorageDictionary) {
        return std::make_unique<TrainsBuildingShopManager>(game.Get<GameplayFeaturesUnlockManager>(),
                                                           GetSection<BuildingPropertiesList>(game));
    });
    rows.Add<BuildingsManager>("BuildingsManager", [](Game& game, StorageDictionary storage) {
        // The shop gets only the buckets for constructing buildings, whereas IslandDependencies
        // takes the whole section. The name is a reference into the section, so nothing is copied
        // at this point.
        const auto& goldCosts = GetSection<GoldCostBucketsProperties>(game).GetBuildingConstructionBuckets();
        // Unlike isForSale above, this lambda looks its manager up at once and keeps the
        // reference. The BuildingOfferManager must therefore be available when the shop is made
        // and must live as long as the shop uses the lambda.
        const auto findStoreProduct = [&offers = game.Get<BuildingOfferManager>()](const BuildingProperties& kind) {
            return offers.TryGetIAPForBuilding(kind);
        };
        return std::make_unique<BuildingsManager>(
            storage, BuildingsManager::Dependencies{.balance = game.Get<Balance>(),
                                                    .xpLevel = game.Get<XPLevel>(),
                                                    .islands = game.Get<IslandsManager>(),
                                                    .warehouse = game.Get<BuildingWarehouseManager>(),
                                                    .buildings = GetSection<BuildingPropertiesList>(game),
                                                    .constructionGoldCosts = goldCosts,
                                                    .flags = GetSection<FeatureFlagProperties>(game),
                                                    .findStoreProduct = findStoreProduct});
    });
}

} // namespace

void AddIslandRows(GameRows& rows) {
    // The order follows the dependencies, as the placement rows take the IslandsManager that the
    // first call registers.
    AddIslands(rows);
    AddPlacement(rows);
}

} // namespace vtl
