/*
 * Leads a paid gold pass to the reward track in two stages. TryConsumeProduct puts the product
 * into a gift box; FindSpending and EarnReward then trade the currency from it for the pass on the
 * track. A payment that finds no fitting event is kept in _waiting and tried again whenever the
 * manager changes its state. Both stages look for the event anew through FindEvent, because it may
 * end between payment and collection.
 */
#include "Model/EventIslands/GoldPass/GPEIEventProductConsumer.h"

#include "Engine/Base/Log.h"
#include "Foundation/Localizations/Localization.h"
#include "Foundation/Utilities/PlayerProjectPref.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Rewards/GiftBoxPopupRequest.h"
#include "Model/Services/Store/StoreProduct.h"

#include <utility>

namespace vtl {
namespace {

// The store offers a payment again at every start, for weeks until the next event.
PlayerProjectPrefBool HasBeenToldThatItWaits() {
    // Set once the player has confirmed the message and cleared in EarnReward, so the message can
    // appear again for a later pass.
    return {"GoldPass_HasBeenToldThatItWaits", false};
}

} // namespace

GPEIEventProductConsumer::GPEIEventProductConsumer(GoldPassEventIslandEventManager& manager, PopupManager& popups,
                                                   const IBuildingPropertiesList& buildings)
    : _manager(manager),
      _popups(popups),
      _buildings(buildings) {
    manager.StateChangedEvent.Subscribe(this, [this](GameplayEventState) { OnStateChanged(); });
}

void GPEIEventProductConsumer::OnStateChanged() {
    SpendingChangedEvent.Raise();
    AvailabilityChangedEvent.Raise();
    // The list is emptied before the loop because TryConsumeProduct may put a payment straight
    // back. Appending to the vector being iterated could invalidate the loop's iterators.
    for (const Waiting& waiting : std::exchange(_waiting, {})) {
        TryConsumeProduct(waiting.product, waiting.onConsumed);
    }
}

bool GPEIEventProductConsumer::IsEventChanging() const {
    const GoldPassEventIslandEvent* event = _manager.GetCurrentEvent();
    // In the second case the event still calls itself active while its live ops event no longer
    // does. A payment handled now would be judged by a state that is about to change, so it waits
    // for that change.
    return event && (_manager.GetCurrentState() == GameplayEventState::LoadingAssets ||
                     (event->IsActive() && !event->GetLiveOpsEvent()->IsActive()));
}

GoldPassEventIslandEvent* GPEIEventProductConsumer::FindEvent() const {
    const GameplayEventState state = _manager.GetCurrentState();
    return state == GameplayEventState::Enabled || state == GameplayEventState::Expired ? _manager.GetCurrentEvent()
                                                                                        : nullptr;
}

GoldPassEventIslandEvent* GPEIEventProductConsumer::FindEventOnOffer() const {
    GoldPassEventIslandEvent* event = FindEvent();
    // Stricter than FindEvent: an event that is no longer active may still take a pass that was
    // paid for, but none is offered for it.
    const bool isOnOffer = event && event->IsActive() && event->GetLevelRequirement().IsUnlocked() &&
                           !event->GetRewardTrack().HasPaidGoldPass();
    return isOnOffer ? event : nullptr;
}

bool GPEIEventProductConsumer::CanConsumeProduct(const StoreProduct& product) const {
    return product.GetIdentity().category == StoreProductCategory::GoldPassEventIsland;
}

void GPEIEventProductConsumer::TryConsumeProduct(const StoreProduct& product, engine::Callback<> onConsumed) {
    if (IsEventChanging()) {
        _waiting.push_back({product, std::move(onConsumed)});
        return;
    }
    const auto content = product.GetContent().currencies.ToCurrencyList();
    const Currency pass = content.empty() ? Currency() : content.front();
    GoldPassEventIslandEvent* event = FindEvent();
    // After its end, an event takes the pass only if the player took part and has last chance
    // rewards pending. Otherwise it counts as no event at all, which makes the payment wait for
    // the next one.
    if (event && !event->IsActive() &&
        !(event->HasParticipated() && event->GetRewardTrack().HasPendingLastChanceRewards())) {
        event = nullptr; // it is about to go
    }
    if (!event || !pass.IsMatchingName(GoldPassEventIslandEvent::GoldPass)) {
        engine::Log::Error("Can't consume product '{}' because there is no active GPEI event that can consume '{}'.",
                           product.GetIdentity().identifier, pass.GetName());
        // Only a missing event is worth waiting for; with an event present, the product holds the
        // wrong currency, and a later state wouldn't change that.
        if (!event) {
            TellThatItWaits();
            _waiting.push_back({product, std::move(onConsumed)});
        }
        return;
    }
    const auto reward = ToReward(product, _buildings);
    if (!reward || reward->IsEmpty()) {
        engine::Log::Error("Product could not be converted to a valid reward: {}", product.GetIdentity().identifier);
        return;
    }
    // Passed to the gift box as its callback, and the only place that calls onConsumed, so a
    // payment isn't reported as consumed just because the box was requested. The callback outlives
    // this call, hence the copies of the name and of onConsumed.
    const auto onCollected = [this, event, pass, name = product.GetIdentity().gameProductName, onConsumed] {
        LiveOpsAnalyticsEvents::GoldPassPurchased(event->GetAnalyticsData(), name);
        LiveOpsAnalyticsEvents::EventIAPBought(event->GetAnalyticsData(), name, pass);
        onConsumed();
        // If the track still lacks the pass here, its currency remains with the player, who is
        // told that it will be used later.
        if (!event->GetRewardTrack().HasPurchasedGoldPass()) { // the event has ended and closed the box
            TellThatItWaits();
        }
    };
    const RewardEarnParameters parameters{.context = event->GetGameContext(),
                                          .buildingObtainSource = event->GetProps().buildingObtainSource,
                                          .currenciesEarnedReason = CurrenciesEarnedReason::IAP,
                                          .flyingCurrenciesData = FlyingCurrenciesData::None()};
    _popups.RequestInActiveSequence(std::make_shared<GiftBoxPopupRequest>(
        *reward, parameters, engine::Callback<>(this, onCollected), event->GetGameContext()));
}

void GPEIEventProductConsumer::TellThatItWaits() const {
    constexpr std::string_view Name = "gold_pass_waits";
    const auto isSame = [=](const GenericPopupRequest& unread) { return unread.GetAnalyticsScreenName() == Name; };
    // The flag covers a message that was confirmed, the search of the popups one that is still
    // unread. Without the second check, each retry before the confirmation would request another
    // popup.
    if (HasBeenToldThatItWaits().GetValue() || _popups.IsPopupRequested<GenericPopupRequest>(isSame)) {
        return;
    }
    const engine::Callback<> onRead = [] { HasBeenToldThatItWaits().SetValue(true); }; // this game may end before
    auto request = std::make_shared<GenericPopupRequest>(std::string(Name));
    request->SetTexts(Localization::Key("event_ended"), Localization::Key("gpei_pass_waits"))
        .SetIcon(IIconSettings::Currency(GoldPassEventIslandEvent::GoldPass))
        .SetDismissable(PopupDismissableType::None) // it also stays when the player is sent home
        .SetLeftOkButton(onRead);
    _popups.RequestSinglePopup(request);
}

std::optional<ISpecialRewards::Spending> GPEIEventProductConsumer::FindSpending(const Currency& held) const {
    GoldPassEventIslandEvent* event = held.IsMatchingName(GoldPassEventIslandEvent::GoldPass) ? FindEvent() : nullptr;
    // A track that already has the pass, or whose last chance was turned down, takes nothing, so
    // the currency is kept for a later event.
    if (!event || event->GetRewardTrack().HasPurchasedGoldPass() || event->GetRewardTrack().HasIgnoredLastChance()) {
        return std::nullopt;
    }
    return Spending{held.MinValue(1), CurrenciesSpentReason::GPEI_GoldPass, event->GetGameContext()};
}

void GPEIEventProductConsumer::EarnReward(const Currency&) {
    HasBeenToldThatItWaits().SetValue(false);
    // Relies on FindSpending having just found an event, as the pointer isn't checked here. The
    // amount spent plays no part; the track only notes that it has the pass.
    FindEvent()->GetRewardTrack().SetGoldPassPurchased();
    // Raised after the track has changed, so listeners that call FindEventOnOffer see the new
    // state.
    AvailabilityChangedEvent.Raise();
}

} // namespace vtl
