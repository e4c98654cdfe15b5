/*
 * Registers four managers: the currencies trader, daily progress, the wheel of fortune and the
 * treasure chests. Each is built by its own factory function, which takes the Game and a storage
 * dictionary, looks up property sections and shared objects, and returns the manager in a
 * unique_ptr. The factories do not call one another. What the four managers have in common, such
 * as Balance, PopupManager, RoutineRunner and the unlock manager, they get by asking the same
 * Game.
 */
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Economy/FeatureFlagProperties.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/GameplayFeatures/GameplayFeaturesCollection.h"
#include "Model/Core/GameplayFeatures/GameplayFeaturesUnlockManager.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Rewards/RewardDistributor.h"
#include "Model/Core/Tutorials/TutorialIntermediary.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Economy/Chests/TreasureChestManager.h"
#include "Model/Economy/DailyProgress/DailyProgressManager.h"
#include "Model/Economy/Presents/PresentsEventManager.h"
#include "Model/Economy/Trader/CurrenciesTrader.h"
#include "Model/Economy/Wheel/WheelOfFortune.h"
#include "Model/Services/Ads/Ads.h"
#include "Model/Services/Diagnostics/Trackers.h"
#include "Model/Services/GameServer/GameServer.h"
#include "Model/Services/LiveOps/LiveOps.h"
#include "Model/Services/Notifications/LocalNotificationManager.h"
#include "Model/Session/Rows/VisitingRows.h"

#include <memory>

namespace vtl {
namespace {

// Has the parameter list that the row factories share, a Game reference and a storage dictionary,
// so it can be passed to rows.Add by name without a lambda around it. The trader reads two
// sections: its own properties and the feature flags.
std::unique_ptr<CurrenciesTrader> MakeTrader(Game& game, StorageDictionary storage) {
    return std::make_unique<CurrenciesTrader>(
        storage, CurrenciesTrader::Dependencies{.properties = GetSection<CurrenciesTraderProperties>(game),
                                                .flags = GetSection<FeatureFlagProperties>(game),
                                                .popups = game.Get<PopupManager>(),
                                                .balance = game.Get<Balance>(),
                                                .xpLevel = game.Get<XPLevel>(),
                                                .runner = game.Get<RoutineRunner>(),
                                                .unlocks = game.Get<GameplayFeaturesUnlockManager>()});
}

// Besides the usual shared objects, this manager gets the collection of gameplay features and the
// tracker for the first app opening of a day, which is fetched from Trackers and not from a row of
// its own.
std::unique_ptr<DailyProgressManager> MakeDailyProgress(Game& game, StorageDictionary storage) {
    // The reference matters: it binds to the manager that Ads returns. A plain auto would ask for
    // a local copy, which would be gone once this function returns.
    auto& ads = game.Get<Ads>().GetRewardedAdsManager(RewardedAdSource::DailyProgress);
    return std::make_unique<DailyProgressManager>(
        storage, DailyProgressManager::Dependencies{.properties = GetSection<DailyProgressManagerProperties>(game),
                                                    .runner = game.Get<RoutineRunner>(),
                                                    .balance = game.Get<Balance>(),
                                                    .popups = game.Get<PopupManager>(),
                                                    .rewardedAds = ads,
                                                    .firstAppOpen = game.Get<Trackers>().GetDailyFirstAppOpenTracker(),
                                                    .notifications = game.Get<LocalNotificationManager>(),
                                                    .features = game.Get<GameplayFeaturesCollection>(),
                                                    .unlocks = game.Get<GameplayFeaturesUnlockManager>(),
                                                    .isPlayerAway = IsOnAVisit(game)});
}

// The wheel is the one manager here with two ad managers and with a callback that asks about
// another event. All three are prepared first, so that the dependency list below stays a plain
// list of names.
std::unique_ptr<WheelOfFortune> MakeWheel(Game& game, StorageDictionary storage) {
    // The wheel shows ads from two sources, and each source has its own manager. Both variables
    // have the same type, so swapping them in the dependency list would still compile and would
    // send video requests to the interstitial source.
    auto& videos = game.Get<Ads>().GetRewardedAdsManager(RewardedAdSource::WheelOfFortuneVideo);
    auto& interstitials = game.Get<Ads>().GetRewardedAdsManager(RewardedAdSource::WheelOfFortuneInterstitial);
    // PresentsEventManager is looked up once, here, and captured by reference, but its state is
    // read anew at each call. If the event is Enabled while the wheel is built and leaves that
    // state later, the next call returns false without the wheel being rebuilt. The manager must
    // outlive the callback.
    const auto hasPresents = [&presents = game.Get<PresentsEventManager>()] {
        return presents.GetCurrentState() == GameplayEventState::Enabled;
    };
    // The callback itself is passed as isPresentsEventEnabled, not its result, which keeps the
    // answer current.
    return std::make_unique<WheelOfFortune>(
        storage, WheelOfFortune::Dependencies{.properties = GetSection<WheelOfFortuneProperties>(game),
                                              .flags = GetSection<FeatureFlagProperties>(game),
                                              .balance = game.Get<Balance>(),
                                              .xpLevel = game.Get<XPLevel>(),
                                              .liveOps = game.Get<LiveOps>().GetLiveOpsEventQueryManager(),
                                              .runner = game.Get<RoutineRunner>(),
                                              .popups = game.Get<PopupManager>(),
                                              .videoAds = videos,
                                              .interstitialAds = interstitials,
                                              .features = game.Get<GameplayFeaturesCollection>(),
                                              .unlocks = game.Get<GameplayFeaturesUnlockManager>(),
                                              .isPresentsEventEnabled = hasPresents});
}

// The dependencies come from three places: property sections, objects held by the Game, and the
// in-app purchase store, which is reached through the game server in the surroundings and not
// through game.Get.
std::unique_ptr<TreasureChestManager> MakeChests(Game& game, StorageDictionary storage) {
    // Looked up by the TreasureChest source, so the chests do not share the lookup key used by
    // daily progress or the wheel.
    auto& ads = game.Get<Ads>().GetRewardedAdsManager(RewardedAdSource::TreasureChest);
    return std::make_unique<TreasureChestManager>(
        storage, TreasureChestManager::Dependencies{.properties = GetSection<TreasureChestManagerProperties>(game),
                                                    .buildings = GetSection<BuildingPropertiesList>(game),
                                                    .balance = game.Get<Balance>(),
                                                    .xpLevel = game.Get<XPLevel>(),
                                                    .stats = game.Get<GameStats>(),
                                                    .popups = game.Get<PopupManager>(),
                                                    .runner = game.Get<RoutineRunner>(),
                                                    .notifications = game.Get<LocalNotificationManager>(),
                                                    .rewardedAds = ads,
                                                    .tutorial = game.Get<TutorialIntermediary>(),
                                                    .liveOps = game.Get<LiveOps>().GetLiveOpsEventQueryManager(),
                                                    .store = game.GetSurroundings().gameServer.GetIAPStore(),
                                                    .rewards = game.Get<RewardDistributor>(),
                                                    .features = game.Get<GameplayFeaturesCollection>(),
                                                    .unlocks = game.Get<GameplayFeaturesUnlockManager>()});
}

} // namespace

// The reasons to come back.
void AddComebackRows(GameRows& rows) {
    // The type argument says what the row holds, and the factory's return type has to agree with
    // it.
    rows.Add<CurrenciesTrader>("CurrenciesTrader", MakeTrader);
    rows.Add<DailyProgressManager>("DailyProgressManager", MakeDailyProgress);
    rows.Add<WheelOfFortune>("WheelOfFortune", MakeWheel);
    // The second type adds the ISpecialRewards interface to the row. SpecialRewardDistributor
    // gathers its receivers with FindAll on that interface, so dropping it here would take the
    // chests out of what that search is meant to find.
    rows.Add<TreasureChestManager, ISpecialRewards>("TreasureChestManager", MakeChests);
}

} // namespace vtl
