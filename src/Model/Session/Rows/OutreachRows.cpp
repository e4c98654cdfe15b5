/*
 * Adds the rows for features that reach out to the player: come-back notifications, the request
 * for notification permission, the rating request, photo mode and cross promotion. The factories
 * with many dependencies are functions of their own, which fill a Dependencies struct by field
 * name, and the two short ones are lambdas in AddOutreachRows. Rows come from game.Get,
 * definitions from GetSection, and the web service and cross promotion from the game server in the
 * surroundings. PopupManager goes to five of the six, and the download watcher is the one without
 * it.
 */
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Economy/FeatureFlagProperties.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/GameState/GameState.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/Tutorials/TutorialIntermediary.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Economy/Chests/TreasureChestManager.h"
#include "Model/Economy/DailyProgress/DailyProgressManager.h"
#include "Model/Features/Outreach/CrossPromoPopupScheduler.h"
#include "Model/Features/Outreach/LocalNotificationPermissionRequester.h"
#include "Model/Services/Ads/Ads.h"
#include "Model/Services/CrossPromo/CrossPromo.h"
#include "Model/Services/CrossPromo/CrossPromoDownloadPermissionWatcher.h"
#include "Model/Services/Diagnostics/Trackers.h"
#include "Model/Services/GameServer/GameServer.h"
#include "Model/Services/Notifications/LocalNotificationManager.h"
#include "Model/Services/Outreach/ComeBackNotificationsManager.h"
#include "Model/Services/Outreach/PhotoModeManager.h"
#include "Model/Services/Outreach/RatingRequester.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Model/World/Map/OverworldManager.h"

#include <memory>

namespace vtl {

namespace {

// The return type is deduced, so this function and the three like it must be defined above
// AddOutreachRows, where they are used. A declaration alone wouldn't do.
auto MakeComeBackNotifications(Game& game, StorageDictionary storage) {
    // The first-open tracker is one part of Trackers and is passed alone, so the manager doesn't
    // depend on the other trackers. As in the structs below, the named fields must keep the order
    // in which Dependencies declares them, or the code doesn't compile.
    return std::make_unique<ComeBackNotificationsManager>(
        storage,
        ComeBackNotificationsManager::Dependencies{.properties = GetSection<ComeBackNotificationProperties>(game),
                                                   .buildings = GetSection<BuildingPropertiesList>(game),
                                                   .flags = GetSection<FeatureFlagProperties>(game),
                                                   .stats = game.Get<GameStats>(),
                                                   .firstAppOpen = game.Get<Trackers>().GetDailyFirstAppOpenTracker(),
                                                   .notifications = game.Get<LocalNotificationManager>(),
                                                   .popups = game.Get<PopupManager>()});
}

// Unlike the other three Make functions, this one reads no definitions section. What it is given
// is the live state of daily progress, chests and islands, beside notifications and popups.
auto MakePermissionRequester(Game& game, StorageDictionary storage) {
    return std::make_unique<LocalNotificationPermissionRequester>(
        storage,
        LocalNotificationPermissionRequester::Dependencies{.notifications = game.Get<LocalNotificationManager>(),
                                                           .popups = game.Get<PopupManager>(),
                                                           .dailyProgress = game.Get<DailyProgressManager>(),
                                                           .chests = game.Get<TreasureChestManager>(),
                                                           .islands = game.Get<IslandsManager>()});
}

// Takes the feature flags as well as its own properties, as the come-back notifications do, so a
// change to FeatureFlagProperties can affect both.
auto MakeRatingRequester(Game& game, StorageDictionary storage) {
    // The web service comes from the game server and not from a row, so it must be ready in the
    // surroundings by the time this row is made.
    return std::make_unique<RatingRequester>(
        storage, RatingRequester::Dependencies{.properties = GetSection<RatingRequesterProperties>(game),
                                               .flags = GetSection<FeatureFlagProperties>(game),
                                               .state = game.Get<GameState>(),
                                               .xpLevel = game.Get<XPLevel>(),
                                               .tutorials = game.Get<TutorialIntermediary>(),
                                               .webService = game.GetSurroundings().gameServer.GetWebService(),
                                               .popups = game.Get<PopupManager>()});
}

// Gets the tutorials through TutorialIntermediary and not TutorialManager. The latter is built
// from a wide set of rows, and going through the intermediary keeps this row from depending on all
// of them.
auto MakeCrossPromoScheduler(Game& game, StorageDictionary storage) {
    // Of Ads, just the no-ads manager is handed over. The scheduler gets the whole cross promotion
    // object, whereas the download watcher below gets only its downloader.
    return std::make_unique<CrossPromoPopupScheduler>(
        storage, CrossPromoPopupScheduler::Dependencies{.properties = GetSection<CrossPromoProperties>(game),
                                                        .overworld = game.Get<OverworldManager>(),
                                                        .xpLevel = game.Get<XPLevel>(),
                                                        .tutorials = game.Get<TutorialIntermediary>(),
                                                        .noAds = game.Get<Ads>().GetNoAdsManager(),
                                                        .crossPromo = game.GetSurroundings().gameServer.GetCrossPromo(),
                                                        .popups = game.Get<PopupManager>()});
}

} // namespace

// None of these six factories gets another of the six, so their order here isn't set by a
// dependency. If one comes to need another, add the one it needs first.
void AddOutreachRows(GameRows& rows) {
    rows.Add<ComeBackNotificationsManager>("ComeBackNotificationsManager", MakeComeBackNotifications);
    rows.Add<LocalNotificationPermissionRequester>("LocalNotificationPermissionRequester", MakePermissionRequester);
    rows.Add<RatingRequester>("RatingRequester", MakeRatingRequester);
    // Photo mode takes no storage, so the StorageDictionary is left unnamed and nothing is handed
    // over to keep state in.
    rows.Add<PhotoModeManager>("PhotoModeManager", [](Game& game, StorageDictionary) {
        return std::make_unique<PhotoModeManager>(GetSection<PhotoModeProperties>(game), game.Get<PopupManager>());
    });
    rows.Add<CrossPromoPopupScheduler>("CrossPromoPopupScheduler", MakeCrossPromoScheduler);
    // Reads the same CrossPromoProperties section as the scheduler but doesn't use the scheduler
    // itself. It ties the download permission to the downloader, so it needs no popups and no
    // storage.
    rows.Add<CrossPromoDownloadPermissionWatcher>(
        "CrossPromoDownloadPermissionWatcher", [](Game& game, StorageDictionary) {
            return std::make_unique<CrossPromoDownloadPermissionWatcher>(
                GetSection<CrossPromoProperties>(game), game.Get<DownloadPermissionManager>(),
                game.GetSurroundings().gameServer.GetCrossPromo().GetDownloader());
        });
}

} // namespace vtl
