/*
 * Registers the row that builds CitydexManager and enrolls the new manager as a gameplay feature.
 * The factory works in three steps: it gathers the dependencies, constructs the manager from
 * storage, properties and those dependencies, and registers it with GameplayFeaturesCollection
 * before handing it back.
 */
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Citydex/CitydexManagerProperties.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Game/GameRows.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/GameplayFeatures/GameplayFeaturesCollection.h"
#include "Model/Core/GameplayFeatures/GameplayFeaturesUnlockManager.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Economy/Chests/TreasureChestManager.h"
#include "Model/Features/BuildingPacks/BuildingPackManager.h"
#include "Model/Features/Citydex/CitydexManager.h"
#include "Model/Services/Ads/Ads.h"
#include "Model/Services/EventRewards/EventFinder.h"
#include "Model/Services/EventRewards/EventRewardNotifications.h"
#include "Model/World/Ownership/BuildingsManager.h"

namespace vtl {

void AddCitydexRows(GameRows& rows) {
    rows.Add<CitydexManager>("CitydexManager", [](Game& game, StorageDictionary storage) {
        // Two entries are parts of larger objects: the ownership cache belongs to
        // BuildingsManager, and the ad manager is the one Ads gives out for the Citydex source.
        const CitydexDependencies dependencies{.buildings = GetSection<BuildingPropertiesList>(game),
                                               .popups = game.Get<PopupManager>(),
                                               .xpLevel = game.Get<XPLevel>(),
                                               .balance = game.Get<Balance>(),
                                               .ownership = game.Get<BuildingsManager>().GetBuildingOwnershipCache(),
                                               .rewardedAds =
                                                   game.Get<Ads>().GetRewardedAdsManager(RewardedAdSource::Citydex),
                                               .chests = game.Get<TreasureChestManager>(),
                                               .packs = game.Get<BuildingPackManager>(),
                                               .eventNotifications = game.Get<EventRewardNotificationsRegistrar>(),
                                               .events = game.Get<EventFinder>(),
                                               .unlocks = game.Get<GameplayFeaturesUnlockManager>()};
        // The manager is held in a local variable because it has to be registered before it is
        // returned.
        auto citydex =
            std::make_unique<CitydexManager>(storage, GetSection<CitydexManagerProperties>(game), dependencies);
        // Registration needs a finished object, so it follows construction.
        game.Get<GameplayFeaturesCollection>().RegisterFeature(*citydex);
        // Returning moves the unique_ptr but not the manager on the heap, so the object registered
        // above keeps its address.
        return citydex;
    });
}

} // namespace vtl
