/*
 * Gives tests of live events a game with one served event, and short ways to its event, balance
 * and popups. A test fills in `served`, calls Start and acts on the event; it may then change
 * `served` and call Start again to come back later to what the server now says.
 */
#pragma once

#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Rewards/RewardPopupRequest.h"
#include "Model/Services/GameplayEvents/GameplayEventPopupRequests.h"
#include "Support/EventGame.h"

#include <gtest/gtest.h>

namespace vtl {

// An online game with one kind of gameplay event.
template <class Manager>
class LiveEventTest : public testing::Test {
protected:
    using Event = typename Manager::Event;

    // Null while there is no event, which tests check for; GetEvent is for places where there must
    // be one.
    Event* FindEvent() const { return game.Get<Manager>().GetCurrentEvent(); }
    Event& GetEvent() const { return *engine::Ref<Event>(FindEvent()); }
    PopupManager& GetPopups() const { return game.Get<PopupManager>(); }
    std::int64_t Count(CurrencyType type) const { return game.Get<Balance>().GetValue(type); }
    void Earn(CurrencyType type, std::int64_t amount) const {
        game.Get<Balance>().EarnCurrencies(Currency(type, amount), CurrenciesEarnedReason::Quest, GameContext::Default);
    }
    template <class Request>
    bool IsRequested() const {
        return GetPopups().template IsPopupRequested<Request>();
    }
    template <class Request>
    void Close() const {
        GetPopups().template RemovePopupRequestsOfType<Request>(true);
    }
    // Only this event's popups are left.
    void Start(double hoursAway = 0) {
        // The time away is given in hours and may be a fraction: 0.1 is 360 seconds.
        game.StartWith(served, hoursAway * 3600);
        GetPopups().RemovePopupRequests(
            [](const PopupRequest& request) {
                return request.GetContext() == GameContext::Default &&
                       !dynamic_cast<const EndOfEventPopupRequest*>(&request) && !IsPrize(request);
            },
            true);
    }

    tests::EventGame game;
    tests::ServedEvent served;

private:
    // Looks at the reward's own context, because the request around it may carry the default one
    // and would otherwise be removed by Start.
    static bool IsPrize(const PopupRequest& request) {
        const auto* reward = dynamic_cast<const RewardPopupRequest*>(&request);
        return reward && reward->GetParameters().context != GameContext::Default;
    }
};

} // namespace vtl
