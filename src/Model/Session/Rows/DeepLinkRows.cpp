/*
 * Registers the row for DeepLinkingManager and decides what a link's popup type opens. The manager
 * receives a callback that leads to TryOpenLinkedPopup, which looks the type up in a table of
 * plain functions and calls the match with the Game. The entries fall into three kinds: popups
 * opened under a condition, current offers shown by their manager, and events opened through a
 * member function. A second callback tells the manager whether the state of the city is still
 * open.
 */
#include "Definitions/Ads/AdsProperties.h"
#include "Definitions/Economy/FeatureFlagProperties.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/Buildings/BuildingShopPopupRequest.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Economy/AdventCalendar/AdventCalendarEvent.h"
#include "Model/Economy/Chests/TreasureChestManager.h"
#include "Model/Economy/Presents/PresentsEvent.h"
#include "Model/EventIslands/Events/EventIslandEventBase.h"
#include "Model/Features/BuildingPacks/BuildingPackManager.h"
#include "Model/Features/Citydex/CitydexManager.h"
#include "Model/Features/DeepLinks/DeepLinkingManager.h"
#include "Model/Features/LiveOffers/BuildingOfferManager.h"
#include "Model/Features/LiveOffers/BundleOfferManager.h"
#include "Model/Features/LiveOffers/URBOfferManager.h"
#include "Model/Features/Offers/OfferAnnouncer.h"
#include "Model/Features/WeeklyChallenges/WeeklyChallengesEvent.h"
#include "Model/Services/Ads/Ads.h"
#include "Model/Services/GameServer/GameServer.h"
#include "Model/Services/LiveOps/LiveOps.h"
#include "Model/Services/NoAds/NoAdsPopupRequests.h"
#include "Model/Services/Store/IAPShopPopupRequest.h"
#include "Model/World/Cranes/CraneIAPManager.h"

#include <map>
#include <memory>

namespace vtl {
namespace {

// Request is named by the caller, while the argument types are deduced. The request object is
// created only if isAllowed is true, so a refused link costs no allocation and leaves PopupManager
// untouched.
template <class Request, class... Arguments>
void OpenLinkedPopupIf(bool isAllowed, const Game& game, Arguments... arguments) {
    if (isAllowed) {
        game.Get<PopupManager>().RequestSinglePopup(std::make_shared<Request>(arguments...));
    }
}

// Works for any manager that has TryShowCurrentOffer, which lets the four offer entries share one
// template.
template <class Manager>
void TryOpenLinkedOffer(const Game& game) {
    game.Get<Manager>().TryShowCurrentOffer(false);
}

// Event is deduced from the member pointer, so the type searched for and the function called
// cannot drift apart. A null result means no matching event in that context, and then nothing is
// called.
template <class Event>
void TryCallEvent(const Game& game, GameContext context, void (Event::*open)()) {
    if (auto* event = game.Get<GameplayEventManagerCollection>().TryGetEventFromContext<Event>(context)) {
        (event->*open)();
    }
}

// Context and member function are template arguments, not parameters. Each instantiation is thus
// an ordinary function taking just a Game, which is the signature the table stores.
template <GameContext Context, auto Open>
void TryOpenLinkedEvent(const Game& game) {
    TryCallEvent(game, Context, Open);
}

// Where links lead. What isn't there at the moment opens nothing.
void TryOpenLinkedPopup(const Game& game, DeepLinkingPopupType type) {
    using Type = DeepLinkingPopupType;
    // Being constexpr, the pointer can serve as a template argument. The four island entries share
    // it and differ only in their context.
    constexpr auto OpenIsland = &EventIslandEventBase::OnEventButtonClicked;
    // The table is built once, on the first call, and kept. Its lambdas capture nothing, which
    // lets them convert to function pointers and keeps the table from holding on to the Game of
    // that first call.
    static const std::map<Type, void (*)(const Game&)> openers{
        {Type::Shop, [](const Game& game) { OpenLinkedPopupIf<IAPShopPopupRequest>(true, game); }},
        {Type::Citypedia,
         [](const Game& game) {
             // Both conditions must hold. With the flag off, the right side is skipped and
             // CitydexManager is not asked at all.
             const bool isOpen = GetSection<FeatureFlagProperties>(game).citydexEnabled &&
                                 game.Get<CitydexManager>().GetLevelRequirement().IsUnlocked();
             OpenLinkedPopupIf<CitydexPopupRequest>(isOpen, game);
         }},
        {Type::BuildingPackShop,
         [](const Game& game) {
             // The tab argument makes the shop request open for the building packs.
             OpenLinkedPopupIf<BuildingShopPopupRequest>(
                 GetSection<FeatureFlagProperties>(game).buildingPackShopTabEnabled, game,
                 BuildingShopTabs::BuildingPacks);
         }},
        {Type::NoAdsPass,
         [](const Game& game) {
             // The offer is meant for players without the pass. With hasPass false and iapEnabled
             // true the popup is requested; if hasPass is true, the setting no longer matters.
             const bool hasPass = game.Get<Ads>().GetNoAdsManager().HasNoAdsPass();
             OpenLinkedPopupIf<NoAdsOfferPopupRequest>(!hasPass && GetSection<AdsProperties>(game).noAds.iapEnabled,
                                                       game);
         }},
        {Type::EventIsland, TryOpenLinkedEvent<GameContext::EventIslandEvent, OpenIsland>},
        {Type::LeaderboardEventIsland, TryOpenLinkedEvent<GameContext::LeaderboardEventIslandEvent, OpenIsland>},
        {Type::GoldPassEventIsland, TryOpenLinkedEvent<GameContext::GoldPassEventIslandEvent, OpenIsland>},
        {Type::MissionEventIsland, TryOpenLinkedEvent<GameContext::MissionToMarsEvent, OpenIsland>},
        {Type::AdventCalendar,
         TryOpenLinkedEvent<GameContext::AdventCalendarEvent, &AdventCalendarEvent::TryOpenEventPopup>},
        {Type::PresentsEvent, TryOpenLinkedEvent<GameContext::PresentsEvent, &PresentsEvent::OpenEventPopup>},
        {Type::ChallengesEvent,
         TryOpenLinkedEvent<GameContext::ChallengesEvent, &WeeklyChallengesEvent::OpenEventPopup>},
        {Type::BuildingPackSale, TryOpenLinkedOffer<BuildingPackManager>},
        {Type::BundleOffer, TryOpenLinkedOffer<BundleOfferManager>},
        {Type::BuildingOffer, TryOpenLinkedOffer<BuildingOfferManager>},
        {Type::URBOffer, TryOpenLinkedOffer<URBOfferManager>},
    };
    // A type without an entry is ignored. Using find and not operator[] is also required here,
    // because the map is const.
    if (const auto found = openers.find(type); found != openers.end()) {
        found->second(game);
    }
}

} // namespace

void AddDeepLinkRows(GameRows& rows) {
    rows.Add<DeepLinkingManager>("DeepLinkingManager", [](Game& game, StorageDictionary storage) {
        // Bound by reference because the second callback below keeps using it after this factory
        // has returned.
        const CloudStorage& cloud = game.GetSurroundings().gameServer.GetCloudStorage();
        // Both callbacks hold references, one to the Game and one to the cloud storage, so these
        // must outlive the manager. The city counts as in question while a pull is running or the
        // standing is Disputed, and this is evaluated at each call, not fixed at construction.
        return std::make_unique<DeepLinkingManager>(
            storage, DeepLinkingManager::Dependencies{
                         .codes = GetSection<AllDeepLinkingProperties>(game),
                         .timeline = game.Get<LiveOps>().GetLiveOpsEventsManager().GetTimeline(),
                         .runner = game.Get<RoutineRunner>(),
                         .announcer = game.Get<OfferAnnouncer>(),
                         .popups = game.Get<PopupManager>(),
                         .stats = game.Get<GameStats>(),
                         .store = game.GetSurroundings().gameServer.GetIAPStore(),
                         .chests = game.Get<TreasureChestManager>(),
                         .craneProducts = game.Get<CraneIAPManager>(),
                         .noAds = game.Get<Ads>().GetNoAdsManager(),
                         .tryOpenPopup = [&game](DeepLinkingPopupType type) { TryOpenLinkedPopup(game, type); },
                         .isCityInQuestion =
                             [&cloud] { return cloud.IsPulling() || cloud.GetStanding() == Standing::Disputed; }});
    });
}

} // namespace vtl
