/*
 * Registers the base objects that other rows ask the Game for: popups, properties, time,
 * notifications, currencies, experience level, unlocks, roads and rewards. The rows are added in
 * four groups, from foundations through wallet and levels to rewards, and the later groups draw on
 * the earlier ones. Most factories just construct an object, but some also connect it to others,
 * as when the building distributor starts the reward distributor. Two closing steps then count the
 * session and begin watching the server's answers for a newer game.
 */
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Features/AnalyticsProperties.h"
#include "Definitions/Features/DiagnosticsProperties.h"
#include "Definitions/Levels/XPLevelsProperties.h"
#include "Engine/Scene/Application.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/Analytics/Analytics.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Buildings/AccessoryIndexRegistrar.h"
#include "Model/Core/Device/Device.h"
#include "Model/Core/Dialogs/DialogManager.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/Game/LegacyFeatureFlags.h"
#include "Model/Core/GameState/GameState.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/GameplayFeatures/GameplayFeaturesCollection.h"
#include "Model/Core/GameplayFeatures/GameplayFeaturesUnlockManager.h"
#include "Model/Core/Input/InputFilters.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Popups/StorageWarningHandler.h"
#include "Model/Core/Rewards/BuildingDistributor.h"
#include "Model/Core/Rewards/RewardDistributor.h"
#include "Model/Core/Rewards/SpecialRewardDistributor.h"
#include "Model/Core/Roads/RoadsManager.h"
#include "Model/Core/Time/CriticalProcesses.h"
#include "Model/Core/Time/Timing.h"
#include "Model/Core/Tutorials/TutorialIntermediary.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Core/XPLevel/XPLevelRequirement.h"
#include "Model/Services/Ads/Ads.h"
#include "Model/Services/Diagnostics/ExceptionReporter.h"
#include "Model/Services/Downloads/RequestableAssets.h"
#include "Model/Services/GameServer/GameServer.h"
#include "Model/Services/MobileServices/FirebaseManager.h"
#include "Model/Services/Notifications/LocalNotificationManager.h"
#include "Model/World/Islands/IslandsManager.h"

#include <algorithm>
#include <memory>

namespace vtl {
namespace {

// The balance switches reports on; without a game they are off.
class AnalyticsFlagsUser {
public:
    // Nothing is stored in the object. The three switches are copied from the properties into the
    // static state of Analytics, so the instance merely stands for the time during which they
    // apply.
    explicit AnalyticsFlagsUser(const AnalyticsProperties& properties) {
        Analytics::ApplyFeatureFlags({.sessionLength = properties.sessionLengthEnabled,
                                      .adImpression = properties.adImpressionEnabled,
                                      .videoWatched = properties.videoWatchedEnabled});
    }
    // Clears the switches for Analytics as a whole, not just for this instance. The class has no
    // destructor that does this, so destroying the object without this call leaves the switches
    // set.
    void Release() { Analytics::ClearFeatureFlags(); }
};

// These objects need little from other rows. Where they do, it is mostly PopupManager,
// RoutineRunner or TutorialIntermediary, which are added in this same group.
void AddFoundations(GameRows& rows) {
    rows.Add<TutorialIntermediary>("TutorialIntermediary", [](Game&, StorageDictionary storage) {
        return std::make_unique<TutorialIntermediary>(storage);
    });
    // The flags are derived from the first version recorded by the Game, not from storage, which
    // is why the storage parameter has no name here.
    rows.Add<LegacyFeatureFlags>("LegacyFeatureFlags", [](Game& game, StorageDictionary) {
        return std::make_unique<LegacyFeatureFlags>(game.GetFirstVersion());
    });
    rows.Add<RoutineRunner>("GameRoutineRunner", [](Game&, StorageDictionary) {
        return std::make_unique<RoutineRunner>("GameRoutineRunner");
    });
    rows.Add<CriticalProcesses>("CriticalProcesses",
                                [](Game&, StorageDictionary) { return std::make_unique<CriticalProcesses>(); });
    // Messaging comes from the process-wide FirebaseManager and is passed as a pointer, so
    // PopupManager refers to it without owning it.
    rows.Add<PopupManager>("PopupManager", [](Game&, StorageDictionary) {
        return std::make_unique<PopupManager>(&FirebaseManager::Get().GetMessaging());
    });
    rows.Add<DialogManager>("DialogManager", [](Game& game, StorageDictionary) {
        return std::make_unique<DialogManager>(game.Get<PopupManager>(), game.Get<TutorialIntermediary>());
    });
    // Combines two inputs: the content of the running application and the override providers of
    // the game server.
    rows.Add<Properties>("Properties", [](Game& game, StorageDictionary) {
        return std::make_unique<Properties>(engine::Application::Get().GetContent(),
                                            game.GetSurroundings().gameServer.GetPropertyOverrideProviders());
    });
    rows.Add<Timing>("Timing", [](Game&, StorageDictionary storage) { return std::make_unique<Timing>(storage); });
    rows.Add<AccessoryIndexRegistrar>("AccessoryIndexRegistrar", [](Game&, StorageDictionary) {
        return std::make_unique<AccessoryIndexRegistrar>();
    });
    // This row does two jobs. The flags of ExceptionReporter are applied through a static call
    // that leaves no object behind, while those of Analytics are tied to the returned
    // AnalyticsFlagsUser.
    rows.Add<AnalyticsFlagsUser>("FeatureFlagUsers", [](Game& game, StorageDictionary) {
        ExceptionReporter::ApplyFeatureFlags(GetSection<ExceptionReporterProperties>(game));
        return std::make_unique<AnalyticsFlagsUser>(GetSection<AnalyticsProperties>(game));
    });
    // The handler covers both past and future trouble: it subscribes to failures still to come and
    // then checks for a warning that already stands.
    rows.Add<StorageWarningHandler>("StorageWarningHandler", [](Game& game, StorageDictionary) {
        auto handler =
            std::make_unique<StorageWarningHandler>(game.Get<PopupManager>(), game.GetSurroundings().storageController);
        auto& downloads = game.GetSurroundings().requestableAssets.GetCache();
        // The subscription holds the raw address of the handler. Returning the unique_ptr does not
        // change that address, so the handler can be subscribed before it is returned.
        downloads.IOFailedEvent.Subscribe(handler.get(), &StorageWarningHandler::OnRequestableAssetsIOFailed);
        // A failure that happened before the subscription raises no event for this handler, so the
        // current warning is asked for once by hand.
        handler->TryShowStorageWarningPopup(downloads.GetStorageWarning());
        return handler;
    });
    rows.Add<LocalNotificationManager>("LocalNotificationManager", [](Game& game, StorageDictionary) {
        return std::make_unique<LocalNotificationManager>(game.GetSurroundings().device.GetSettings(),
                                                          game.Get<RoutineRunner>(), game.Get<PopupManager>());
    });
    rows.Add<InputFilters>("InputFilters", [](Game&, StorageDictionary) { return std::make_unique<InputFilters>(); });
}

// GameStats feeds both other rows: Balance and GameState each receive the same instance.
void AddWallet(GameRows& rows) {
    rows.Add<GameStats>("GameStats",
                        [](Game&, StorageDictionary storage) { return std::make_unique<GameStats>(storage); });
    rows.Add<Balance>("Balance", [](Game& game, StorageDictionary storage) {
        // Balance gets the whole level table and, as a separate argument, the reward at its last
        // level. Both come from this one section, so they agree with each other.
        const auto& levels = GetSection<XPLevelsProperties>(game);
        return std::make_unique<Balance>(storage, levels, levels.GetRewardAtLastLevel(), game.Get<PopupManager>(),
                                         game.Get<GameStats>());
    });
    rows.Add<GameState>("GameState", [](Game& game, StorageDictionary storage) {
        return std::make_unique<GameState>(storage, game.Get<PopupManager>(), game.Get<RoutineRunner>(),
                                           game.Get<GameStats>());
    });
}

// The rows form a chain. XPLevel feeds UnlockableFeatureXPLevelManager, and
// GameplayFeaturesUnlockManager then takes both of them along with the feature collection.
void AddLevels(GameRows& rows) {
    rows.Add<GameplayFeaturesCollection>("GameplayFeaturesCollection", [](Game& game, StorageDictionary) {
        return std::make_unique<GameplayFeaturesCollection>(GetSection<GameplayFeaturesProperties>(game));
    });
    // Also listed under ISpecialRewards, so that the search in the SpecialRewardDistributor row
    // can include it.
    rows.Add<XPLevel, ISpecialRewards>("XPLevel", [](Game& game, StorageDictionary storage) {
        auto& ads = game.Get<Ads>().GetRewardedAdsManager(RewardedAdSource::LevelUp);
        return std::make_unique<XPLevel>(storage,
                                         XPLevel::Dependencies{.properties = GetSection<XPLevelsProperties>(game),
                                                               .balance = game.Get<Balance>(),
                                                               .state = game.Get<GameState>(),
                                                               .stats = game.Get<GameStats>(),
                                                               .popups = game.Get<PopupManager>(),
                                                               .rewardedAds = ads});
    });
    rows.Add<UnlockableFeatureXPLevelManager>("UnlockableFeatureXPLevelManager", [](Game& game, StorageDictionary) {
        return std::make_unique<UnlockableFeatureXPLevelManager>(game.Get<XPLevel>());
    });
    rows.Add<GameplayFeaturesUnlockManager>("GameplayFeaturesUnlockManager", [](Game& game, StorageDictionary storage) {
        return std::make_unique<GameplayFeaturesUnlockManager>(storage, game.Get<GameplayFeaturesCollection>(),
                                                               game.Get<XPLevel>(),
                                                               game.Get<UnlockableFeatureXPLevelManager>());
    });
    rows.Add<RoadsManager>("RoadsManager", [](Game& game, StorageDictionary storage) {
        return std::make_unique<RoadsManager>(storage, GetSection<RoadsManagerProperties>(game), game.Get<XPLevel>());
    });
}

void AddRewards(GameRows& rows) {
    // Construction is only the first half. The distributor gets its working partners later,
    // through Begin in the BuildingDistributor row.
    rows.Add<RewardDistributor>("RewardDistributor", [](Game& game, StorageDictionary storage) {
        return std::make_unique<RewardDistributor>(storage, GetSection<BuildingPropertiesList>(game));
    });
    // Building this row also completes RewardDistributor. The two are split because Begin needs a
    // finished BuildingDistributor, which in turn needs the building receivers found in the Game.
    rows.Add<BuildingDistributor>("BuildingDistributor", [](Game& game, StorageDictionary) {
        auto buildings = std::make_unique<BuildingDistributor>(game.FindAll<IBuildingReceivers>());
        // Begin is given the object while the local unique_ptr still owns it. The return below
        // passes on ownership and leaves the object where it is, so the reference stays good.
        game.Get<RewardDistributor>().Begin(game.Get<Balance>(), *buildings, game.Get<RoadsManager>(),
                                            game.Get<PopupManager>());
        return buildings;
    });
    rows.Add<SpecialRewardDistributor>("SpecialRewardDistributor", [](Game& game, StorageDictionary) {
        return std::make_unique<SpecialRewardDistributor>(game.Get<Balance>(), game.FindAll<ISpecialRewards>());
    });
}

// A closing step and not a row, because it creates nothing. It records the session with the level,
// gold and building total at that moment, so XPLevel, Balance and IslandsManager must be available
// when it runs.
void CountSession(Game& game) {
    game.Get<GameStats>().CountSession(game.Get<XPLevel>().GetLevel(), game.Get<Balance>().GetValue(CurrencyType::Gold),
                                       game.Get<IslandsManager>().GetTotalBuildingCount());
}

// The game's server tells when there is a newer game.
void FollowUpdates(Game& game) {
    auto& state = game.Get<GameState>();
    // One callback serves both the present answer and later ones. It is tied to GameState, the
    // object it acts on, and captures it by reference.
    const engine::Callback<const PropertyLines&> onAnswer(&state, [&state](const PropertyLines& answer) {
        // The answer is a sequence of pairs, searched by key. If the key occurs twice, the first
        // entry counts.
        const auto found = std::ranges::find(answer, "update_available", &PropertyLines::value_type::first);
        // The end check must come first, since there is no value to read when the key is missing.
        // A missing key or a value that does not parse to true leaves the state alone.
        if (found != answer.end() && PropertiesParser::ParseBool(found->second) == true) {
            state.ShowUpdate();
        }
    });
    WebService& service = game.GetSurroundings().gameServer.GetWebService();
    // Subscribing covers answers that arrive from now on.
    service.PullRequestCompletedEvent.Subscribe(onAnswer);
    // Properties the service already holds are examined at once, because their request may have
    // completed before the subscription. ShowUpdate can therefore be called again when a later
    // answer also carries the flag.
    onAnswer(service.GetProperties());
}

} // namespace

// The closing steps are handed over after the four groups, with the session count ahead of the
// update check.
void AddCoreRows(GameRows& rows) {
    AddFoundations(rows);
    AddWallet(rows);
    AddLevels(rows);
    AddRewards(rows);
    rows.AddLastStep(CountSession);
    rows.AddLastStep(FollowUpdates);
}

} // namespace vtl
