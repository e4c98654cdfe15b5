/*
 * Plays the live events for RegularPlayer and keeps the calendar's diary of them. Rewards are
 * booked by listeners, which tell the kind of event from the reason or source given with each
 * reward; progress is noted mainly by the methods that play. The events of the city get their turn
 * in every round of a visit, the event islands once at its end. An event can end while it is being
 * played, so the challenges and the islands ask for its state again as they go.
 */
#include "App/Script/Sight.h"
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Economy/AdventCalendar/AdventCalendarEvent.h"
#include "Model/Economy/Presents/PresentsEventManager.h"
#include "Model/Economy/Presents/PresentsEventMilestone.h"
#include "Model/EventIslands/Events/EventIslandEventManagerBase.h"
#include "Model/EventIslands/League/LeaderboardEventIslandEvent.h"
#include "Model/EventIslands/Plain/EventIslandEvent.h"
#include "Model/Features/BuildingPacks/BuildingPackManager.h"
#include "Model/Features/BuildingPacks/BuildingPackSaleLiveOpsEvent.h"
#include "Model/Features/LiveOffers/BuildingOfferManager.h"
#include "Model/Features/LiveOffers/BundleOfferManager.h"
#include "Model/Features/LiveOffers/URBOfferManager.h"
#include "Model/Features/WeeklyChallenges/WeeklyChallenge.h"
#include "Model/Features/WeeklyChallenges/WeeklyChallengesEventManager.h"
#include "Model/Services/LiveOps/LiveOps.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Buildings/BuildingRoles.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Model/World/Ownership/BuildingsManager.h"
#include "Model/World/Profit/CurrencyConverter.h"
#include "Model/World/Warehouse/BuildingWarehouseManager.h"
#include "ScreenSupport/RegularPlayer.h"
#include "Support/EventIslandPlayer.h"

#include <fmt/format.h>

#include <algorithm>
#include <ranges>
#include <utility>

namespace tests {
namespace {

using namespace vtl;

// How the rewards of a kind of event are booked. Those of a plain island come from the chests of its land.
struct EventRewardSource {
    LiveOpsEventType type;
    CurrenciesEarnedReason ofCurrencies;
    BuildingObtainSource ofBuildings;
};
using Earned = CurrenciesEarnedReason;
using Obtained = BuildingObtainSource;
// The first row that matches in a column is taken, so a value should stand there once. For
// buildings, the source Unknown leads to the row of the presents.
constexpr EventRewardSource EventRewardSources[] = {
    {LiveOpsEventType::AdventCalendar, Earned::AdventCalendarEvent, Obtained::AdventCalendarEvent},
    {LiveOpsEventType::Presents, Earned::PresentsEvent_Milestone, Obtained::Unknown},
    {LiveOpsEventType::WeeklyChallenges, Earned::WeeklyChallengesEventChallenge, Obtained::WeeklyChallengesEvent},
    {LiveOpsEventType::DeepLink, Earned::DeepLink, Obtained::DeepLink},
    {LiveOpsEventType::EventIsland, Earned::ExpansionChest, Obtained::ExpansionChest},
    {LiveOpsEventType::GoldPassEventIsland, Earned::GPEI_Milestone, Obtained::GoldPassEventIslandEvent},
    {LiveOpsEventType::LeaderboardEventIsland, Earned::LEI_LeagueReward, Obtained::LeaderboardEventIslandEvent},
    {LiveOpsEventType::MissionToMars, Earned::M2M_Milestone, Obtained::MissionToMarsEvent}};

// Searches the column that member points to, so currencies and buildings share the table. A chest
// of land belongs to the event while a plain event island is open, and to the city otherwise: the
// same ExpansionChest gives EventIsland in the first case and Unknown in the second, as does a
// value without a row.
template <class Member>
LiveOpsEventType FindRewardingEvent(const Game& game, Member EventRewardSource::* member, Member value) {
    const auto source = std::ranges::find(EventRewardSources, value, member);
    if (source == std::end(EventRewardSources)) {
        return LiveOpsEventType::Unknown;
    }
    const auto* plain = game.Get<EventIslandEventManager>().GetCurrentEvent();
    const bool isOfTheCity = source->type == LiveOpsEventType::EventIsland && !(plain && plain->IsIslandOpen());
    return isOfTheCity ? LiveOpsEventType::Unknown : source->type;
}

std::shared_ptr<LiveOpsEvent> FindActiveEvent(const Game& game, LiveOpsEventType type) {
    return game.Get<LiveOps>().GetLiveOpsEventQueryManager().GetQuery(type).GetActiveEvent();
}

// Looks at the landmarks that come from chests, not at all landmarks; with none of them defined it
// is true.
bool OwnsAllLandmarks(const Game& game) {
    auto& ownership = game.Get<BuildingsManager>().GetBuildingOwnershipCache();
    return std::ranges::all_of(
        GetSection<BuildingPropertiesList>(game).GetBuildings(BuildingAvailability::Chest, BuildingType::Landmark),
        [&](const auto* kind) { return ownership.GetOwnershipStats(*kind).IsOwned(); });
}

} // namespace

void RegularPlayer::FollowRewardsOfEvents(const Game& game) {
    _ofTheGame.Add(game.Get<Balance>().CurrenciesEarnedEvent,
                   [this, &game](const Currencies& earned, Earned reason, const auto&) {
                       // A reward of no event is passed on as Unknown, not dropped.
                       const auto type = FindRewardingEvent(game, &EventRewardSource::ofCurrencies, reason);
                       for (const Currency& currency : earned.ToCurrencyList()) {
                           if (Balance::IsDefaultCurrency(currency.ToCurrencyType())) {
                               _calendar.NoteReward(type, currency.GetName(), currency.GetValue());
                           }
                       }
                       // During this event the XP of a construction is booked for it too, all that
                       // was earned and not just an extra part. BuildingConstruction has no row in
                       // the table, so the loop above can't assign it to an event.
                       if (const auto event = FindActiveEvent(game, LiveOpsEventType::ExtraXP);
                           event && reason == Earned::BuildingConstruction) {
                           _calendar.NoteProgress(*event, "built");
                           _calendar.NoteReward(LiveOpsEventType::ExtraXP, "XP", earned.GetValue(CurrencyType::XP));
                       }
                   });
    _ofTheGame.Add(game.Get<BuildingWarehouseManager>().WarehouseBuildingAddedEvent,
                   [this, &game](const auto& entry, const auto&, const auto&) {
                       const auto type = FindRewardingEvent(game, &EventRewardSource::ofBuildings, entry->GetSource());
                       _calendar.NoteReward(type, entry->GetName(), 1);
                   });
}

void RegularPlayer::PlayEventsOfTheCity() {
    LookAtOffers();
    FollowLink();
    OpenAdventCalendar();
    PlayPresents();
    PlayChallenges();
}

void RegularPlayer::LookAtOffers() {
    using enum LiveOpsEventType;
    const Game& game = _game.GetStage().GetGame();
    for (const auto* pack : _game.Get<BuildingPackManager>().GetBuildingPackCollection().GetBuildingPacksOnSale()) {
        _calendar.NoteProgress(*pack->GetSaleEvent(), "offered");
    }
    const OfferManager* const managers[] = {&_game.Get<BundleOfferManager>(), &_game.Get<BuildingOfferManager>(),
                                            &_game.Get<URBOfferManager>()};
    for (const OfferManager* manager : managers) {
        if (manager->HasOffer()) {
            _calendar.NoteProgress(*manager->GetSaleEvent(), "offered");
        }
    }
    if (const auto sale = FindActiveEvent(game, URBOfferSale); sale && OwnsAllLandmarks(game)) {
        _calendar.NoteProgress(*sale, "the player owns all that it could offer");
    }
    // The sale ends itself once the last island is open, which may be before anybody has seen it.
    if (std::ranges::all_of(_game.Get<IslandsManager>().GetIslands(),
                            [](const auto& island) { return island->GetLockState() >= IslandLockState::Unlocking; })) {
        // Islands still being unlocked count as well; the comparison relies on the order of the
        // lock states.
        NoteSoldOut(LiveOpsEventType::Island);
    }
    if (_game.Get<IslandsManager>().HasUnlockedAllExpansions()) {
        NoteSoldOut(Expansion);
    }
    // For these an active sale counts as offered, without asking a manager for its offer.
    for (const auto type : {SingleIAP, MultiCurrencyIAP, NoAdsSale, LiveOpsEventType::Island}) {
        if (const auto sale = FindActiveEvent(game, type)) {
            _calendar.NoteProgress(*sale, "offered");
        }
    }
}

void RegularPlayer::NoteSoldOut(LiveOpsEventType sale) {
    // Goes through the tracked events, not just the active one, since the sale may have ended
    // itself already. LookAtOffers comes by in every round, so the same event can be noted
    // repeatedly.
    for (const auto& event : _game.Get<LiveOps>().GetLiveOpsEventQueryManager().GetQuery(sale).FindTrackedEvents()) {
        _calendar.NoteSoldOut(*event);
    }
}

// The code goes round among the players.
void RegularPlayer::FollowLink() {
    const auto event = FindActiveEvent(_game.GetStage().GetGame(), LiveOpsEventType::DeepLink);
    // Remembers the last event, so a link is followed once although every round comes by: with 0
    // stored, event 7 is followed and 7 is kept, and the next round does nothing.
    if (event && std::exchange(_followedLinkId, event->GetId()) != event->GetId()) {
        _calendar.NoteProgress(*event, "followed");
        _game.Play(fmt::format("link https://link.vantreel.example/?code=WEEKEND{} \n wait 2s", event->GetId()));
        Settle();
    }
}

void RegularPlayer::OpenAdventCalendar() {
    auto* event = _game.Get<AdventCalendarEventManager>().GetCurrentEvent();
    if (!event || !event->IsActive()) {
        return;
    }
    if (event->CanClaimReward()) {
        // The present isn't claimed here: this asks for the popup, and Settle answers it.
        event->TryOpenEventPopup();
        Settle();
    }
    const auto isOpened = [&](int index) { return event->FindClaimedReward(index) != nullptr; };
    // Counted from the model, so presents of earlier days are included; the indices begin at 0.
    // Three opened out of 24 give "3 of 24 presents", none gives no note.
    if (const auto opened = std::ranges::count_if(std::views::iota(0, event->GetTotalEventDays()), isOpened)) {
        _calendar.NoteProgress(*event->GetLiveOpsEvent(),
                               fmt::format("{} of {} presents", opened, event->GetTotalEventDays()));
    }
}

void RegularPlayer::PlayPresents() {
    auto* event = _game.Get<PresentsEventManager>().GetCurrentEvent();
    if (!event || !event->IsActive()) {
        return;
    }
    ConvertInto(CurrencyType::Ticket);
    // The last milestone is taken as the goal, so the list must not be empty. Without tickets
    // there is no note.
    if (const auto tickets = _game.Get<Balance>().GetValue(CurrencyType::Ticket)) {
        _calendar.NoteProgress(*event->GetLiveOpsEvent(),
                               fmt::format("{} of {} tickets", tickets, event->GetMilestones().back()->GetMilestone()));
    }
    for (const auto& milestone : event->GetMilestones()) {
        if (milestone->TryCollect({})) {
            Settle();
        }
    }
}

// The player doesn't go out of their way for a challenge: one that a day hasn't moved is discarded.
void RegularPlayer::PlayChallenges() {
    auto* event = _game.Get<WeeklyChallengesEventManager>().GetCurrentEvent();
    if (!event || !event->IsActive()) {
        return;
    }
    // True in the first round of a day that finds the event active, as day numbers start at 1 and
    // the field at 0. A challenge drawn later that day is then kept at least until the next day
    // with a visit.
    const bool isFirstLook = std::exchange(_dayOfLastChallenges, _today.number) != _today.number;
    const auto note = [&] {
        const auto score = event->IsActive() ? event->GetProgress() : event->GetTarget(); // winning ends it
        _calendar.NoteProgress(*event->GetLiveOpsEvent(), fmt::format("{} of {} points", score, event->GetTarget()));
    };
    // A copy, since collecting or discarding may change the slots of the event. IsActive is asked
    // again before collecting, as an earlier slot may have won the event.
    for (const auto& slot : WeeklyChallengesEvent::Slots(event->GetChallengeSlots())) {
        if (slot->IsAchieved() && event->IsActive()) {
            note();
            slot->TryCollectChallenge();
            Settle();
            note();
        } else if (isFirstLook && slot->GetCurrentChallenge() && slot->GetCurrentChallenge()->GetProgress() == 0) {
            slot->DiscardChallenge();
        }
    }
}

// The largest recipe that can be paid, in a few of the shops.
void RegularPlayer::ConvertInto(CurrencyType currency) {
    constexpr int MostShops = 4;
    // Counts shops with an affordable recipe, those already converting included, so later calls
    // don't spread to a fifth while the first four are at work.
    int busy = 0;
    for (const AnyBuilding* building : _game.Get<IslandsManager>().FindBuildings()) {
        const auto* shop = dynamic_cast<const ICurrencyConversionBuilding*>(building);
        if (!shop || !shop->CanConvertCurrencies() ||
            !shop->GetCurrencyConverter().GetLevelRequirement().IsUnlocked()) {
            continue;
        }
        auto recipes = shop->GetCurrencyConverter().GetAvailableCurrencyConversions();
        std::erase_if(recipes, [&](const CurrencyConversion& recipe) {
            return !recipe.toCurrency.IsMatchingName(currency) || !_game.Get<Balance>().CanAfford(recipe.fromCurrency);
        });
        // Ends the whole search, not just this shop. Below, the recipe at the back is taken as the
        // largest, which relies on the converter listing them in rising order.
        if (recipes.empty() || ++busy > MostShops) {
            return;
        }
        if (!shop->GetCurrencyConverter().IsConverting()) {
            shop->GetCurrencyConverter().StartCurrencyConversion(recipes.back());
            Settle();
        }
    }
}

void RegularPlayer::PlayEventIslands() {
    for (const auto* manager : _game.GetStage().GetGame().FindAll<EventIslandEventManagerBase>()) {
        auto* event = manager->GetCurrentEvent();
        if (event && event->IsActive() && event->GetLevelRequirement().IsUnlocked()) {
            PlayEventIsland(*event);
        }
    }
}

void RegularPlayer::PlayEventIsland(EventIslandEventBase& event) {
    constexpr int Looks = 10, SecondsPerLook = 60;
    event.OnPlayNowClicked();
    // Other kinds of event island give null here and skip the sign-in, as does a league whose
    // player is signed in.
    if (const auto* league = dynamic_cast<LeaderboardEventIslandEvent*>(&event); league && !league->IsSignedIn()) {
        _game.Play("tap socialLoginButton \n tap \"I am Alex\" \n wait 3s");
    }
    Settle();
    // Once on arrival for what was earned before, and once more at the end for the points of this
    // visit.
    OpenRewardTrack();
    OpenLandChests(event.GetEventIsland());
    // Ten looks with a minute's wait each make at least ten minutes. Both conditions are asked
    // again each time, since the event may end or the island close during a wait.
    for (int look = 0; look < Looks && event.IsActive() && event.IsIslandOpen(); ++look) {
        EventIslandPlayer player(_game.GetStage().GetGame(), event.GetGround());
        if (event.GetTimeLeftInDays() == 1) { // more land would hardly pay any more
            player.MakePoints();
        }
        player.Act();
        Settle();
        NoteProgress(event);
        OpenLandChests(event.GetEventIsland());
        Wait(SecondsPerLook);
        Settle();
    }
    OpenRewardTrack();
}

void RegularPlayer::OpenRewardTrack() {
    // The button is looked for on the screen, so the event's island must have settled first; where
    // there is none, nothing happens.
    if (Sight::FindReachable({"rewardTrackButton"})) {
        _game.Play("tap rewardTrackButton \n wait 3s"); // its bar runs up to the new rewards
        Settle();
    }
}

void RegularPlayer::NoteProgress(EventIslandEventBase& event) {
    using enum CurrencyType;
    const auto& land = event.GetEventIsland().GetExpansionManager();
    // Without bought land the event counts as not taken up and gets no note, even if some blocks
    // are unlocked.
    if (land.GetNumberOfBoughtExpansions() == 0) {
        return;
    }
    std::string progress = fmt::format("{} of {} blocks", land.GetNumberOfUnlockedExpansions(),
                                       land.GetNumberOfExpansionsWithBuildableTiles());
    // The kinds of island have different currencies for points; those at 0 are left out. With 5 of
    // 20 blocks and 340 points the note is "5 of 20 blocks, 340 points".
    for (const CurrencyType points : {GoldPassEventIsland_Points, LeaderboardEventIsland_Points, M2M_Ore}) {
        if (const auto amount = _game.Get<Balance>().GetValue(points)) {
            progress += fmt::format(", {} points", amount);
        }
    }
    _calendar.NoteProgress(*event.GetLiveOpsEvent(), std::move(progress));
}

} // namespace tests
