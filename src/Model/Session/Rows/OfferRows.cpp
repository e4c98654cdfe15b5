/*
 * Adds the rows for offers and for event rewards, where a row ties a type and a name to a factory
 * that builds the object from the Game. A factory fetches other rows with game.Get, definitions
 * with GetSection and the store through GetSurroundings, and some pass on the StorageDictionary
 * they are given. AddOfferRows is the way in. It adds OfferAnnouncer first, since the offer
 * managers receive it directly or through GetOfferDependencies, and the event rewards last, since
 * EventFinder points at managers that AddLiveOffers adds.
 */
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Rewards/RewardDistributor.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Economy/AdventCalendar/AdventCalendarEvent.h"
#include "Model/Economy/Chests/TreasureChestManager.h"
#include "Model/Economy/Presents/PresentsEventManager.h"
#include "Model/EventIslands/GoldPass/GoldPassEventIslandEvent.h"
#include "Model/EventIslands/League/LeaderboardEventIslandEvent.h"
#include "Model/EventIslands/Mission/M2MEventIslandEvent.h"
#include "Model/EventIslands/Plain/EventIslandEvent.h"
#include "Model/Features/BuildingPacks/BuildingPackManager.h"
#include "Model/Features/LiveOffers/BuildingOfferManager.h"
#include "Model/Features/LiveOffers/BundleOfferManager.h"
#include "Model/Features/LiveOffers/URBOfferManager.h"
#include "Model/Features/Offers/CraneOfferManager.h"
#include "Model/Features/Offers/OfferAnnouncer.h"
#include "Model/Features/Offers/PreOrderRewardDistributor.h"
#include "Model/Features/Offers/StarterPackManager.h"
#include "Model/Features/Offers/WelcomeBackOfferManager.h"
#include "Model/Features/OneTimeOffers/OneTimeOfferManager.h"
#include "Model/Features/WeeklyChallenges/WeeklyChallengesEventManager.h"
#include "Model/Services/EventRewards/EventRewardNotifications.h"
#include "Model/Services/GameServer/GameServer.h"
#include "Model/Services/LiveOps/LiveOps.h"
#include "Model/Services/Notifications/LocalNotificationManager.h"
#include "Model/Session/Rows/VisitingRows.h"
#include "Model/World/Cranes/CraneIAPManager.h"
#include "Model/World/Cranes/CraneManager.h"
#include "Model/World/Ownership/BuildingsManager.h"
#include "Model/World/Warehouse/BuildingWarehouseBuilder.h"
#include "Model/World/Warehouse/BuildingWarehouseManager.h"

namespace vtl {
namespace {

// Gathers what the offer managers have in common, so a new shared dependency is added here once
// and not in every factory. The struct is built anew on each call and returned by value, so each
// manager is handed its own. The designated initializers must follow the order of the fields in
// OfferDependencies, or the code doesn't compile.
OfferDependencies GetOfferDependencies(Game& game) {
    // The store is no row of the game. It belongs to the game server in the surroundings, so Get
    // can't be used for it as for the others.
    return {.store = game.GetSurroundings().gameServer.GetIAPStore(),
            .popups = game.Get<PopupManager>(),
            .announcer = game.Get<OfferAnnouncer>(),
            .runner = game.Get<RoutineRunner>(),
            .notifications = game.Get<LocalNotificationManager>(),
            .buildings = GetSection<BuildingPropertiesList>(game)};
}

// Each of these three managers has a storage, a properties section of its own and the shared
// dependencies. They differ in what else they look at: the XP level, the balance and cranes, or
// the game's stats.
void AddTimedOffers(GameRows& rows) {
    rows.Add<StarterPackManager>("StarterPackManager", [](Game& game, StorageDictionary storage) {
        return std::make_unique<StarterPackManager>(storage, GetSection<StarterPackManagerProperties>(game),
                                                    game.Get<XPLevel>(), GetOfferDependencies(game));
    });
    rows.Add<CraneOfferManager>("CraneOfferManager", [](Game& game, StorageDictionary storage) {
        // Holds what CraneOfferManager needs beyond the shared dependencies. The values are
        // matched by position, so their order must be that of the fields. The struct is a local
        // that ends with this factory, so the manager can't hold on to a reference to it.
        const CraneOfferManager::Dependencies own{GetSection<CraneOfferManagerProperties>(game), game.Get<Balance>(),
                                                  game.Get<CraneManager>(), game.Get<CraneIAPManager>()};
        return std::make_unique<CraneOfferManager>(storage, own, GetOfferDependencies(game));
    });
    rows.Add<WelcomeBackOfferManager>("WelcomeBackOfferManager", [](Game& game, StorageDictionary storage) {
        return std::make_unique<WelcomeBackOfferManager>(storage, GetSection<WelcomeBackOfferManagerProperties>(game),
                                                         game.Get<GameStats>(), GetOfferDependencies(game));
    });
}

// These managers work from live ops. BuildingPackManager gets LiveOps itself and a properties
// section, while the other three get just the event query manager and have no section.
void AddLiveOffers(GameRows& rows) {
    rows.Add<BuildingPackManager>("BuildingPackManager", [](Game& game, StorageDictionary storage) {
        return std::make_unique<BuildingPackManager>(storage, GetSection<BuildingPackManagerProperties>(game),
                                                     game.Get<LiveOps>(), GetOfferDependencies(game));
    });
    // The StorageDictionary has no name here because BundleOfferManager takes none. The parameter
    // must stay, as factories are given the same two arguments whether they use them or not.
    rows.Add<BundleOfferManager>("BundleOfferManager", [](Game& game, StorageDictionary) {
        return std::make_unique<BundleOfferManager>(game.Get<LiveOps>().GetLiveOpsEventQueryManager(),
                                                    GetOfferDependencies(game));
    });
    rows.Add<BuildingOfferManager>("BuildingOfferManager", [](Game& game, StorageDictionary) {
        return std::make_unique<BuildingOfferManager>(game.Get<LiveOps>().GetLiveOpsEventQueryManager(),
                                                      game.Get<BuildingWarehouseBuilder>(), GetOfferDependencies(game));
    });
    // IProductConsumer is named as a second type so that the row can also be found by that
    // interface: StoreRows.cpp collects such rows with FindAll<IProductConsumer>. Without it, the
    // manager would still be reached by its own type but would be left out of that collection.
    rows.Add<URBOfferManager, IProductConsumer>("URBOfferManager", [](Game& game, StorageDictionary storage) {
        return std::make_unique<URBOfferManager>(storage, game.Get<BuildingsManager>().GetBuildingOwnershipCache(),
                                                 game.Get<LiveOps>().GetLiveOpsEventQueryManager(),
                                                 GetOfferDependencies(game));
    });
}

// Builds a single manager for two sorts of one-time offer, a building and a treasure chest. Each
// sort gets its own dependencies struct, and the announcer is passed once for both.
std::unique_ptr<OneTimeOfferManager> CreateOneTimeOffers(Game& game, StorageDictionary storage) {
    // One section covers both sorts. It is held by reference, and its building and treasureChest
    // parts go to the struct that needs them.
    const auto& properties = GetSection<OneTimeOfferProperties>(game);
    // Eight values matched by position and laid out in two columns, so read them row by row. A new
    // field must be put at the same place here as in the struct.
    const OneTimeOfferBuilding::Dependencies building{
        properties.building,          GetSection<BuildingPropertiesList>(game),
        game.Get<BuildingsManager>(), game.Get<BuildingWarehouseManager>(),
        game.Get<Balance>(),          game.Get<XPLevel>(),
        game.Get<GameStats>(),        game.Get<PopupManager>()};
    const OneTimeOfferTreasureChest::Dependencies chest{properties.treasureChest, game.Get<TreasureChestManager>(),
                                                        game.GetSurroundings().gameServer.GetIAPStore(),
                                                        game.Get<GameStats>()};
    // The storage came in by value and isn't used again, so it can be moved on. Nothing may read
    // it after this line.
    return std::make_unique<OneTimeOfferManager>(std::move(storage), building, chest, game.Get<OfferAnnouncer>());
}

// A building that several of them have is shown at the first, so what is for sale comes after what can be won.
std::vector<IEventManagerWithBuildingReward*> GetEventsWithBuildings(const Game& game) {
    // The pointers own nothing: the managers belong to their rows and must outlive whoever holds
    // this list. Order decides between duplicates, so a building that both
    // WeeklyChallengesEventManager and BuildingOfferManager have is shown at the weekly challenge.
    // Put a new manager where it should win or lose such a tie.
    return {&game.Get<AdventCalendarEventManager>(),
            &game.Get<EventIslandEventManager>(),
            &game.Get<LeaderboardEventIslandEventManager>(),
            &game.Get<GoldPassEventIslandEventManager>(),
            &game.Get<M2MEventManager>(),
            &game.Get<WeeklyChallengesEventManager>(),
            &game.Get<BuildingOfferManager>(),
            &game.Get<URBOfferManager>(),
            &game.Get<PresentsEventManager>()};
}

// Adds three rows that build on each other: the registrar and the finder stand alone, and the
// provider is made from both.
void AddEventRewards(GameRows& rows) {
    rows.Add<EventRewardNotificationsRegistrar>(
        "EventRewardNotificationsRegistrar", [](Game& game, StorageDictionary storage) {
            return std::make_unique<EventRewardNotificationsRegistrar>(storage, game.Get<LocalNotificationManager>());
        });
    // Making this row gets all the managers in GetEventsWithBuildings, so none of their factories
    // may ask for EventFinder, or the two would wait on each other.
    rows.Add<EventFinder>("EventFinder", [](Game& game, StorageDictionary) {
        return std::make_unique<EventFinder>(game.Get<LiveOps>().GetLiveOpsEventQueryManager(),
                                             GetEventsWithBuildings(game));
    });
    rows.Add<EventRewardNotificationProvider>("EventRewardNotificationProvider", [](Game& game, StorageDictionary) {
        return std::make_unique<EventRewardNotificationProvider>(
            game.Get<EventRewardNotificationsRegistrar>(), game.Get<EventFinder>(),
            GetSection<BuildingPropertiesList>(game), game.Get<LocalNotificationManager>());
    });
}

} // namespace

// Has to run after nothing else in this file, but its own steps are ordered so that a row is added
// before the rows here that get it.
void AddOfferRows(GameRows& rows) {
    rows.Add<OfferAnnouncer>("OfferAnnouncer", [](Game& game, StorageDictionary) {
        // Passed as a function, so the count is read when the announcer asks and not when it is
        // made. A count of 0 or 1 gives true and 2 gives false. It captures the game by reference
        // and so must not be called once the game is gone.
        const auto isFirstVisit = [&game] { return game.Get<GameStats>().NumberOfTimesPlayed.GetValue() < 2; };
        return std::make_unique<OfferAnnouncer>(game.Get<TutorialIntermediary>(), game.Get<PopupManager>(),
                                                game.Get<RoutineRunner>(), isFirstVisit, IsOnAVisit(game));
    });
    // Also listed as an IProductConsumer, like URBOfferManager, so that ProductConsumers receives
    // it.
    rows.Add<PreOrderRewardDistributor, IProductConsumer>(
        "PreOrderRewardDistributor", [](Game& game, StorageDictionary storage) {
            return std::make_unique<PreOrderRewardDistributor>(
                storage, PreOrderRewardDistributor::Dependencies{
                             GetSection<PreOrderRewardProperties>(game), game.Get<PopupManager>(),
                             GetSection<BuildingPropertiesList>(game), game.Get<RewardDistributor>(),
                             game.Get<GameStats>(), game.Get<TutorialIntermediary>()});
        });
    // The function fits as it is, since it takes the same two parameters as the lambdas and
    // returns a unique_ptr to the row's type.
    rows.Add<OneTimeOfferManager>("OneTimeOfferManager", CreateOneTimeOffers);
    AddTimedOffers(rows);
    AddLiveOffers(rows);
    AddEventRewards(rows);
}

} // namespace vtl
