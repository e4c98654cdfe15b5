/*
 * Sets up live events: a fixed table pairs event classes with their names on the server, and
 * LiveOps is built with this table and with the dependencies that events may need. The trigger of
 * store sales and the two managers of land sales work on top of LiveOps, the managers through its
 * query manager. The same table can be read from elsewhere without a game, as a span.
 */
#include "Model/Session/Rows/LiveOpsRows.h"

#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Store/MultiCurrencyIAPSaleEventTriggerProperties.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Device/Device.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/Tutorials/TutorialIntermediary.h"
#include "Model/Economy/AdventCalendar/AdventCalendarLiveOpsEvent.h"
#include "Model/Economy/Presents/PresentsEvent.h"
#include "Model/EventIslands/GoldPass/GoldPassEventIslandEvent.h"
#include "Model/EventIslands/League/LeaderboardEventIslandLiveOpsEvent.h"
#include "Model/EventIslands/Mission/M2MEventIslandEvent.h"
#include "Model/EventIslands/Plain/EventIslandEvent.h"
#include "Model/Features/BuildingPacks/BuildingPackSaleLiveOpsEvent.h"
#include "Model/Features/DeepLinks/DeepLinkLiveOpsEvent.h"
#include "Model/Features/LiveOffers/BuildingOfferManager.h"
#include "Model/Features/LiveOffers/BundleOfferManager.h"
#include "Model/Features/LiveOffers/URBOffer.h"
#include "Model/Features/Sales/LandSaleManagers.h"
#include "Model/Features/WeeklyChallenges/WeeklyChallengesEvent.h"
#include "Model/Services/GameServer/GameServer.h"
#include "Model/Services/LiveOps/LiveOps.h"
#include "Model/Services/NoAds/NoAdsSaleLiveOpsEvent.h"
#include "Model/Services/Sales/AnnouncementLiveOpsEvent.h"
#include "Model/Services/Sales/BuildingSaleEvent.h"
#include "Model/Services/Sales/CurrencyExchangeLiveOpsEvent.h"
#include "Model/Services/Sales/ExpansionSaleEvent.h"
#include "Model/Services/Sales/ExtraXPEvent.h"
#include "Model/Services/Sales/IAPSaleEvents.h"
#include "Model/Services/Sales/IslandSaleEvent.h"
#include "Model/Services/Sales/OstrinServerIAPSaleEventTrigger.h"
#include "Model/World/Islands/IslandsManager.h"

namespace vtl {
namespace {

// Every class of live events, by the name that servers give it.
constexpr LiveOpsEventKind LiveOpsEventKinds[] = {
    LiveOpsEventKind::Named<SingleIAPSaleEvent>("SingleIAPSaleEvent"),
    LiveOpsEventKind::Named<MultiCurrencyIAPSaleEvent>("MultiCurrencyIAPSaleEvent"),
    LiveOpsEventKind::Named<ExpansionSaleEvent>("ExpansionSaleEvent"),
    LiveOpsEventKind::Named<IslandSaleEvent>("IslandSaleEvent"),
    LiveOpsEventKind::Named<BuildingSaleEvent>("BuildingSaleEvent"),
    LiveOpsEventKind::Named<ExtraXPEvent>("MultipliedXPEvent"),
    LiveOpsEventKind::Named<UpgradeSaleEvent>("UpgradeSaleEvent"),
    LiveOpsEventKind::Named<EventIslandLiveOpsEvent>("EventIslandV1Event"),
    LiveOpsEventKind::Named<LeaderboardEventIslandLiveOpsEvent>("LeaderboardEventIsland"),
    LiveOpsEventKind::Named<M2MLiveOpsEvent>("MissionToMarsEvent"),
    LiveOpsEventKind::Named<GoldPassEventIslandLiveOpsEvent>("GoldPassEventIsland"),
    LiveOpsEventKind::Named<NoAdsSaleLiveOpsEvent>("NoAdsSale"),
    LiveOpsEventKind::Named<AdventCalendarLiveOpsEvent>("AdventCalendar"),
    LiveOpsEventKind::Named<DeepLinkLiveOpsEvent>("DeepLink"),
    LiveOpsEventKind::Stored<CurrencyExchangeLiveOpsEvent>(),
    LiveOpsEventKind::Named<PresentsEventLiveOpsEvent>("PresentsEvent"),
    LiveOpsEventKind::Named<WeeklyChallengesLiveOpsEvent>("WeeklyChallengesEvent"),
    LiveOpsEventKind::Named<AnnouncementLiveOpsEvent>("Announcement"),
    LiveOpsEventKind::Named<BuildingPackSaleLiveOpsEvent>("BuildingPackSaleEvent"),
    LiveOpsEventKind::Named<BundleOfferSaleLiveOpsEvent>("BundleOfferSale"),
    LiveOpsEventKind::Named<BuildingOfferSaleLiveOpsEvent>("BuildingOfferSale"),
    LiveOpsEventKind::Named<URBOfferSaleLiveOpsEvent>("URBOfferSale"),
};

// Works for a sale manager whose constructor takes the islands and the event query manager, in
// this order. The storage goes unused, so such a manager saves nothing through its row.
template <class T>
void AddLandSaleManager(GameRows& rows, std::string_view name) {
    rows.Add<T>(name, [](Game& game, StorageDictionary) {
        return std::make_unique<T>(game.Get<IslandsManager>(), game.Get<LiveOps>().GetLiveOpsEventQueryManager());
    });
}

} // namespace

// The table is a constant with static storage, so the span stays valid for the whole run and can
// be kept. The names in it need not match the classes: ExtraXPEvent, for one, is listed as
// "MultipliedXPEvent". Renaming a class is therefore harmless, while changing a string would stop
// events sent under the old name from being matched. The currency exchange entry is made by Stored
// and is given no name here.
std::span<const LiveOpsEventKind> GetLiveOpsEventKinds() {
    return LiveOpsEventKinds;
}

// The rows run from the dependencies to LiveOps and then to its users, each taking what an earlier
// one provides.
void AddLiveOpsRows(GameRows& rows) {
    rows.Add<LiveOpsEventDependencies>("LiveOpsEventDependencies", [](Game& game, StorageDictionary) {
        // The aggregate is built first and then passed in, because make_unique forwards its
        // arguments in parentheses and cannot take designated initializers itself. The fields have
        // to keep their declared order. What an event class needs from the game has to be added
        // here, as this object is what LiveOps is given.
        return std::make_unique<LiveOpsEventDependencies>(LiveOpsEventDependencies{
            .iapStore = game.GetSurroundings().gameServer.GetIAPStore(),
            .requestableAssets = game.GetSurroundings().requestableAssets,
            .routineRunner = game.Get<RoutineRunner>(),
            .balance = game.Get<Balance>(),
            .gameStats = game.Get<GameStats>(),
            .properties = game.Get<Properties>(),
            .tutorialIntermediary = game.Get<TutorialIntermediary>(),
            .multiCurrencyIAPSaleEventTriggerProperties = GetSection<MultiCurrencyIAPSaleEventTriggerProperties>(game),
            .buildingPropertiesList = GetSection<BuildingPropertiesList>(game)});
    });
    rows.Add<LiveOps>("LiveOps", [](Game& game, StorageDictionary storage) {
        // The surroundings hold what exists outside the rows, such as the device and the game
        // server, so these are not looked up with Get.
        const GameSurroundings& around = game.GetSurroundings();
        // LiveOps gets the user and the cloud storage besides its own storage, and the same table
        // that GetLiveOpsEventKinds returns, so both always agree on the known kinds.
        return std::make_unique<LiveOps>(storage, around.device.GetUser(), around.gameServer.GetCloudStorage(),
                                         game.Get<LiveOpsEventDependencies>(), LiveOpsEventKinds);
    });
    // The trigger gets the very dependencies that LiveOps holds, so events from either side work
    // with the same store, balance and tutorials.
    rows.Add<OstrinServerIAPSaleEventTrigger>("OstrinServerIAPSaleEventTrigger", [](Game& game, StorageDictionary) {
        return std::make_unique<OstrinServerIAPSaleEventTrigger>(game.GetSurroundings().gameServer.GetWebService(),
                                                                 game.Get<LiveOps>(),
                                                                 game.Get<LiveOpsEventDependencies>());
    });
    // Both managers share one template and differ only in type and name. They need the LiveOps row
    // above and the IslandsManager, which is registered with the island rows.
    AddLandSaleManager<ExpansionSaleManager>(rows, "ExpansionSaleManager");
    AddLandSaleManager<IslandSaleManager>(rows, "IslandSaleManager");
}

} // namespace vtl
