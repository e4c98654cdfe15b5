/*
 * Plays the events of the player's day, in the city and on the event islands. Each part asks a
 * manager for its current event, passes over one that is missing or inactive, and acts on the rest
 * mostly through the model. Settle follows the steps that can open popups, so that the next step
 * finds them answered. What came of it goes into _today.events as text, where a later look
 * replaces the earlier one.
 */
#include "App/Script/Sight.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Economy/AdventCalendar/AdventCalendarEvent.h"
#include "Model/Economy/Presents/PresentsEventManager.h"
#include "Model/Economy/Presents/PresentsEventMilestone.h"
#include "Model/EventIslands/Events/EventIslandEventManagerBase.h"
#include "Model/EventIslands/League/LeaderboardEventIslandEvent.h"
#include "Model/Features/WeeklyChallenges/WeeklyChallenge.h"
#include "Model/Features/WeeklyChallenges/WeeklyChallengesEventManager.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Buildings/BuildingRoles.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Model/World/Profit/CurrencyConverter.h"
#include "Support/EventIslandPlayer.h"
#include "Support/RegularPlayer.h"

#include <fmt/format.h>

#include <algorithm>

namespace tests {

using namespace vtl;

void RegularPlayer::PlayEventsOfTheCity() {
    OpenAdventCalendar();
    PlayPresents();
    PlayChallenges();
}

void RegularPlayer::OpenAdventCalendar() {
    auto* event = _game.Get<AdventCalendarEventManager>().GetCurrentEvent();
    if (event && event->IsActive() && event->CanClaimReward()) {
        event->TryOpenEventPopup();
        Settle();
        // A reward that can still be claimed after Settle means that the popup didn't lead to it.
        _today.events["advent calendar"] = event->CanClaimReward() ? "not opened" : "opened";
    }
}

void RegularPlayer::PlayPresents() {
    auto* event = _game.Get<PresentsEventManager>().GetCurrentEvent();
    if (!event || !event->IsActive()) {
        return;
    }
    // Converting comes first, so that tickets gained by it can count for the milestones below.
    ConvertInto(CurrencyType::Ticket);
    for (const auto& milestone : event->GetMilestones()) {
        if (milestone->TryCollect({})) {
            Settle();
        }
    }
    // The last milestone serves as the goal, so the list must not be empty here.
    _today.events["presents"] = fmt::format("{} of {} tickets", _game.Get<Balance>().GetValue(CurrencyType::Ticket),
                                            event->GetMilestones().back()->GetMilestone());
}

// The player doesn't go out of their way for a challenge: one that a day hasn't moved is discarded.
void RegularPlayer::PlayChallenges() {
    auto* event = _game.Get<WeeklyChallengesEventManager>().GetCurrentEvent();
    if (!event || !event->IsActive()) {
        return;
    }
    // The entry is written further down, so it is missing only until the first look has been
    // noted. Later looks on the same diary day leave a challenge without progress alone, as it may
    // be a fresh one.
    const bool isFirstLook = !_today.events.contains("challenges");
    for (const auto& slot : WeeklyChallengesEvent::Slots(event->GetChallengeSlots())) {
        if (slot->IsAchieved()) {
            slot->TryCollectChallenge();
            Settle();
        } else if (isFirstLook && slot->GetCurrentChallenge() && slot->GetCurrentChallenge()->GetProgress() == 0) {
            slot->DiscardChallenge();
        }
    }
    // The event was active at the top, so if it isn't now, it ended while challenges were being
    // collected.
    _today.events["challenges"] =
        event->IsActive() ? fmt::format("{} of {}", event->GetProgress(), event->GetTarget()) : "won";
    if (event->HasPendingReward()) {
        event->OpenEventPopup();
        Settle();
    }
}

// The largest recipe that can be paid, in a few of the shops.
void RegularPlayer::ConvertInto(CurrencyType currency) {
    constexpr int MostShops = 4;
    int busy = 0;
    for (const AnyBuilding* building : _game.Get<IslandsManager>().FindBuildings()) {
        const auto* shop = dynamic_cast<const ICurrencyConversionBuilding*>(building);
        if (!shop || !shop->CanConvertCurrencies() ||
            !shop->GetCurrencyConverter().GetLevelRequirement().IsUnlocked()) {
            continue;
        }
        auto recipes = shop->GetCurrencyConverter().GetAvailableCurrencyConversions();
        // What remains are recipes that yield the wanted currency and can be paid. The balance is
        // read again for each shop, so it counts whatever has been spent since the one before.
        std::erase_if(recipes, [&](const CurrencyConversion& recipe) {
            return !recipe.toCurrency.IsMatchingName(currency) || !_game.Get<Balance>().CanAfford(recipe.fromCurrency);
        });
        // Shops that are already converting count as busy too. With a limit of 4, the fifth shop
        // with a payable recipe ends the search.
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
    // Ten looks of 60 seconds make a stay of about ten minutes, unless the event or the island
    // closes earlier.
    constexpr int Looks = 10, SecondsPerLook = 60;
    event.OnPlayNowClicked();
    // Only a league asks for an account, and only until the player is signed in, so later visits
    // skip the taps.
    if (const auto* league = dynamic_cast<LeaderboardEventIslandEvent*>(&event); league && !league->IsSignedIn()) {
        _game.Play("tap socialLoginButton \n tap \"I am Alex\" \n wait 3s");
    }
    Settle();
    if (Sight::FindReachable({"rewardTrackButton"})) {
        _game.Play("tap rewardTrackButton");
        Settle();
    }
    OpenLandChests(event.GetEventIsland());
    for (int look = 0; look < Looks && event.IsActive() && event.IsIslandOpen(); ++look) {
        const auto& land = event.GetEventIsland().GetExpansionManager();
        // The note is made before the player acts, so the diary keeps the land as it was at the
        // start of the last look.
        _today.events[std::string(engine::ToText(event.GetGameContext()))] = fmt::format(
            "{} of {} blocks", land.GetNumberOfUnlockedExpansions(), land.GetNumberOfExpansionsWithBuildableTiles());
        EventIslandPlayer(_game.GetStage().GetGame(), event.GetGround()).Act();
        Settle();
        OpenLandChests(event.GetEventIsland());
        Wait(SecondsPerLook);
        Settle();
    }
}

} // namespace tests
