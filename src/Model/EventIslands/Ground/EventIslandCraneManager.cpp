/*
 * Treats the crane currency in the player's balance as the number of cranes owned, and compares it
 * with the work in progress to tell how many are free. The total is read afresh from the balance
 * at each call, so no second count has to be kept in step. Earnings reported by the balance are
 * passed on as crane events from construction until Release. When a crane is lacking,
 * CreateQuestion builds the popup that either offers a hire or just informs.
 */
#include "Model/EventIslands/Ground/EventIslandCraneManager.h"

#include "Definitions/EventIslands/EventIslandEventBaseProperties.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/IconSettings.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/World/Cranes/CranePopupRequests.h"

#include <algorithm>
#include <utility>

namespace vtl {

EventIslandCraneManager::EventIslandCraneManager(const EventIslandEventBaseProperties& event, Balance& balance,
                                                 PopupManager& popups, GameAnimationQueue& animations)
    : CraneManagerBase(event.props.craneCurrencyType, event.craneManager.extraCraneCost, popups, animations),
      _context(event.props.gameContext),
      _balance(balance) {
    _balance.CurrenciesEarnedEvent.Subscribe(this, &EventIslandCraneManager::OnCurrenciesEarned);
}

// Ends the subscription made in the constructor; the object and method must be the same pair. The
// counts still work afterwards, since they read the balance directly.
void EventIslandCraneManager::Release() {
    _balance.CurrenciesEarnedEvent.Unsubscribe(this, &EventIslandCraneManager::OnCurrenciesEarned);
}

std::int64_t EventIslandCraneManager::GetTotalCraneCount() const {
    return _balance.GetValue(GetCraneType());
}

std::int64_t EventIslandCraneManager::GetOccupiedCraneCount() const {
    // More builds can be running than cranes are owned. With 3 at work and 2 owned this gives 2,
    // so that GetAvailableCraneCount yields 0 and not -1.
    return std::min<std::int64_t>(CountAtWork(false), GetTotalCraneCount());
}

// Each gets a card, and a damaged wallet may hold any number.
std::vector<CurrencyType> EventIslandCraneManager::GetUnoccupiedCranes() const {
    constexpr std::int64_t MostCards = 1000;
    // The parentheses choose the constructor that takes a count and a value: 3 free cranes give
    // three equal entries, 4000 give 1000. The cast to an unsigned size relies on the available
    // count not being negative.
    return std::vector(std::size_t(std::min(GetAvailableCraneCount(), MostCards)), GetCraneType());
}

std::shared_ptr<PopupRequest> EventIslandCraneManager::CreateQuestion(const Currency& price, CraneAvailableAction hire,
                                                                      engine::Callback<> cancel) {
    using namespace Localization;
    auto request = std::make_shared<GenericPopupRequest>("crane_unavailable", _context);
    request->SetIcon(IIconSettings::Currency(GetCraneType())).SetDismissable(PopupDismissableType::All, cancel);
    // Only a valid price makes a hire possible. The button's lambda copies the action and the
    // price because it runs after this method has returned. Without a price, the one button does
    // the same as dismissing: it calls cancel.
    if (price.IsValid()) {
        request->SetTexts(Key("hire_extra_crane"), Format(Key("too_many_builds"), {Integer(GetTotalCraneCount())}))
            .SetLeftButton(price, [hire, price] { hire(price); })
            .SetRightCancelButton(cancel);
    } else {
        request->SetTexts(Key("cranes"), Key("all_cranes_are_occupied")).SetLeftOkButton(cancel);
    }
    return request;
}

void EventIslandCraneManager::ShowCranesOverview() {
    GetPopups().RequestInActiveSequence(std::make_shared<CranesOverviewPopupRequest>(*this, false, _context));
}

void EventIslandCraneManager::OnCurrenciesEarned(const Currencies& earned, CurrenciesEarnedReason,
                                                 const FlyingCurrenciesData& flying) {
    // Other currencies raise nothing. The amount sent is what was just earned, not the new total.
    if (earned.Contains(GetCraneType())) {
        BuildCountChangedEvent.Raise();
        CraneCountChangedEvent.Raise(earned.GetValue(GetCraneType()), flying);
    }
}

} // namespace vtl
