/*
 * Runs a ladder of ticket milestones up to the final payout. The enabled state puts the conversion
 * recipes on offer, and each balance change is checked for milestones that were passed or can be
 * collected. A collected milestone reports back here, which decides whether the event is finished.
 * Once it has expired, the first unreached milestone is for sale, and each closed popup leads back
 * to that offer or to the end. The ladder must stay ascending, since the search for that milestone
 * stops at the first one above the wallet.
 */
#include "Model/Economy/Presents/PresentsEvent.h"

#include "Engine/Base/Log.h"
#include "Model/Core/Analytics/Analytics.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Balance/LatePayment.h"
#include "Model/Core/GameplayFeatures/GameplayFeaturesCollection.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Popups/PopupReservation.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Economy/Conversions/CurrencyConversionManager.h"

#include <algorithm>
#include <utility>

namespace vtl {
namespace {

// Reads the properties rather than the ladder, so a restored ladder has no influence on this list.
std::vector<Currency> GetMilestoneRewards(const PresentsEventProperties& properties) {
    std::vector<Currency> rewards;
    for (const auto& milestone : properties.allMilestoneProperties) {
        rewards.push_back(milestone.reward);
    }
    return rewards;
}

} // namespace

PresentsEvent::PresentsEvent(const Setup& setup, const Dependencies& dependencies)
    : GameplayEventOf(setup),
      _dependencies(dependencies),
      _milestones(ReadMilestones()),
      _gameplayFeature(*this, GameplayFeatureType::PresentsEvent, GetMilestoneRewards(GetProperties())),
      _popupRequest(std::make_shared<PresentsEventPopupRequest>(*this)),
      _lastShownProgress(GetStorage().Get<std::int64_t>("LastShownProgress")),
      _earlierPlayTime(GetStorage().Get("EventPlayTime", 0.0f)),
      _onScreenSince(AntiCheatDateTime::GetUtcNow()) {
    _dependencies.features.RegisterFeature(_gameplayFeature);
    for (const auto& milestone : _milestones) {
        milestone->CollectedEvent.Subscribe(this, &PresentsEvent::OnMilestoneCollected);
    }
    // The handlers capture this, and ReleaseFromGame clears them. This one also runs when another
    // currency changes, then with equal ticket amounts.
    _whileRunning.Add(GetBalance().BalanceChangedEvent, [this](const auto& before, const auto& now, const auto&) {
        OnTicketsChanged(before.GetValue(CurrencyType::Ticket), now.GetValue(CurrencyType::Ticket));
    });
    _whileRunning.AddPlain(GetPopupManager().PopupClosedEvent, [this] { ContinueLastChance(); });
    _whileRunning.AddPlain(_dependencies.conversions.GetLevelRequirement().UnlockedEvent,
                           [this] { TryShowInitialInfoPopup(); });
}

// A ladder that was begun stays, whatever the server says later.
PresentsEvent::Milestones PresentsEvent::ReadMilestones() {
    // One generic lambda serves both sources: a stored dictionary or a properties entry selects
    // the matching milestone constructor. Only a new ladder needs sorting, since a stored one was
    // written in ascending order.
    const auto make = [this](const auto& source) {
        return std::make_shared<PresentsEventMilestone>(source, GetBalance());
    };
    Milestones milestones = GetStorage().GetModels("Milestones", make);
    if (milestones.empty()) {
        std::ranges::transform(GetProperties().allMilestoneProperties, std::back_inserter(milestones), make);
        std::ranges::stable_sort(milestones, {}, &PresentsEventMilestone::GetMilestone);
    }
    return milestones;
}

StorageDictionary PresentsEvent::Serialize() {
    StorageDictionary storage = GameplayEvent::Serialize();
    storage.Set("Milestones", _milestones);
    storage.SetOrRemove("LastShownProgress", _lastShownProgress);
    // Includes the stretch still running, so a save made while the app is on screen loses no time.
    // The constructor reads it back as earlier play time.
    storage.Set("EventPlayTime", GetEventPlayTime());
    return storage;
}

void PresentsEvent::ApplicationPaused(bool paused) {
    // Banks the time before the start is moved, because the sum depends on the old start. With 100
    // seconds banked and 20 on screen, a pause stores 120 and clears the start, so a second pause
    // adds nothing and the absence isn't counted.
    _earlierPlayTime = GetEventPlayTime();
    _onScreenSince = paused ? std::nullopt : std::optional<Moment>(AntiCheatDateTime::GetUtcNow());
}

float PresentsEvent::GetEventPlayTime() const {
    return _earlierPlayTime + (_onScreenSince ? float(_onScreenSince->GetSecondsSince()) : 0);
}

void PresentsEvent::ApplyAssets() {
    const PresentsEventAssets& assets = *GetAssets();
    ApplyCurrencyAssets(CurrencyType::Present, assets.presentCurrencyAssets);
    ApplyCurrencyAssets(CurrencyType::Ticket, assets.ticketCurrencyAssets);
    ApplyCharacter(CharacterType::PresentsEvent, assets.tutorialCharacter);
    ApplyFeatureIcon(GameplayFeatureType::PresentsEvent, assets.presentCurrencyAssets.specialSprite);
}

std::shared_ptr<InfoPanelsPopupRequest> PresentsEvent::CreateInfoPopupRequest(bool showBackground) {
    using enum GradientFrameStyleType;
    const PresentsEventAssets& assets = *GetAssets();
    const auto presents = assets.presentCurrencyAssets.namePlural.GetLocalization();
    const auto tickets = assets.ticketCurrencyAssets.namePlural.GetLocalization();
    auto request = std::make_shared<InfoPanelsPopupRequest>("presents_event_help", *this, showBackground);
    request->infoPanels = {InfoPanelData::Of(InfoPanel_Green, assets.panelOneAssets, {presents}),
                           InfoPanelData::Of(InfoPanel_Gold, assets.panelTwoAssets, {presents, tickets}),
                           InfoPanelData::Of(InfoPanel_Purple, assets.panelThreeAssets, {}, true)};
    request->levelRequirement = &_dependencies.conversions.GetLevelRequirement();
    request->buttonCallback = {this, [this] {
                                   // The reservation lives until the callback returns, so it spans
                                   // both the closing of the old popups and the request for the
                                   // event's own.
                                   const PopupReservation noOther(GetPopupManager());
                                   GetPopupManager().CloseAllOpenPopups(false);
                                   OpenEventPopup();
                               }};
    return request;
}

bool PresentsEvent::IsInvitationDue() const {
    return _dependencies.conversions.GetLevelRequirement().IsUnlocked();
}

void PresentsEvent::OnEnterState(State state) {
    GameplayEvent::OnEnterState(state);
    // Any state but enabled withdraws the recipes, so they are gone before a last chance is
    // offered.
    OfferConversions(state == State::Enabled);
    if (state == State::Enabled) {
        // A restored ladder may already be collected in full, and then no further collection would
        // come to end the event.
        CheckIfFinished();
    } else if (state == State::Expired && HasParticipated() && HasPendingLastChanceRewards()) {
        OfferLastChance();
    }
}

void PresentsEvent::EnterEndedState() {
    // Pays what was reached but left unclaimed; milestones already collected are skipped.
    CollectReachedMilestones(nullptr);
    Analytics::LogEvent("presents_event_completed",
                        {{"presents_event_time_played_seconds", GetEventPlayTime()},
                         {"presents_event_id", std::to_string(GetLiveOpsEvent()->GetId())}});
}

void PresentsEvent::ReleaseFromGame() {
    // Drops the subscriptions first, so that no balance change or closed popup reaches an event
    // that is being released.
    _whileRunning.Clear();
    _dependencies.features.DeregisterFeature(_gameplayFeature);
    GameplayEvent::ReleaseFromGame();
}

void PresentsEvent::OfferConversions(bool areOffered) {
    // Acts only on a change: a first call with false removes nothing, and a repeated true doesn't
    // add the recipes twice.
    if (std::exchange(_isConversionRegistered, areOffered) != areOffered) {
        const auto& recipes = GetProperties().allCurrencyConversionProperties;
        areOffered ? _dependencies.conversions.AddCurrencyConversions(recipes)
                   : _dependencies.conversions.RemoveCurrencyConversions(recipes);
    }
}

void PresentsEvent::OnTicketsChanged(std::int64_t before, std::int64_t now) {
    if (now > before) {
        SetHasParticipated();
    }
    for (int index = 0; const auto& milestone : _milestones) {
        // Leaves out the old amount and includes the new one. From 8 to 25 tickets, milestones at
        // 10 and 20 are logged and one at 30 isn't; a rise from 20 to 30 doesn't log 20 again.
        if (before < milestone->GetMilestone() && milestone->GetMilestone() <= now) {
            LiveOpsAnalyticsEvents::MilestoneReached(GetAnalyticsData(), index);
        }
        ++index;
    }
    // Checked on every balance change, so the flag can also fall, for example when the last
    // reached milestone has been collected. Listeners hear only of a switch, not of a second
    // milestone within reach.
    if (const bool canCollect = CanCollectMilestone();
        std::exchange(_couldCollectMilestone, canCollect) != canCollect) {
        CanCollectMilestoneChangedEvent.Raise(canCollect);
    }
}

bool PresentsEvent::CanCollectMilestone() const {
    return std::ranges::any_of(_milestones, &PresentsEventMilestone::CanCollect);
}

void PresentsEvent::CollectReachedMilestones(const engine::Ref<engine::Subscriber>& earnSource) {
    for (const auto& milestone : _milestones) {
        milestone->TryCollect(earnSource);
    }
}

void PresentsEvent::OnMilestoneCollected(PresentsEventMilestone& milestone) {
    engine::Log::Warning("Missing MilestoneCollected event call due to obsolete methods.");
    MilestoneCollectedEvent.Raise(milestone);
    CheckIfFinished();
}

void PresentsEvent::CheckIfFinished() {
    // A fully collected ladder ends the event even before its time is up. An expired one can end
    // with unreached milestones, once nothing is left to claim or buy.
    if (std::ranges::all_of(_milestones, &PresentsEventMilestone::IsCollected) ||
        (HasExpired() && !HasPendingLastChanceRewards())) {
        EndEventWithAnnouncement();
    }
}

void PresentsEvent::OpenEventPopup() {
    // Matches by identity, so only this event's shared request is meant. If OfferLastChance has
    // already queued it, no second request is made.
    GetPopupManager().Hurry([this](const PopupRequest& request) { return &request == _popupRequest.get(); });
    if (!GetPopupManager().IsPopupRequested(_popupRequest)) {
        GetPopupManager().RequestSinglePopup(_popupRequest);
    }
}

// Once the player has decided, another one says that the event is over.
void PresentsEvent::OfferLastChance() {
    if (!GetPopupManager().IsPopupRequested(_popupRequest)) {
        GetPopupManager().RequestPatiently(_popupRequest, 2);
    }
}

// The popup returns after every other one, until the player has decided.
void PresentsEvent::ContinueLastChance() {
    // Runs after each closed popup, so it must do nothing while the event is in another state.
    if (GetCurrentState() == State::Expired) {
        HasPendingLastChanceRewards() ? OfferLastChance() : EndEventWithAnnouncement();
    }
}

PresentsEventMilestone* PresentsEvent::GetLastChanceMilestone() const {
    // With 12 tickets and milestones at 10, 20 and 30 this finds 20. As long as the wallet stays
    // at 12 it finds 20 even after that was bought, so callers have to check whether it is
    // collected, and 30 isn't offered next.
    const auto next = std::ranges::find_if_not(_milestones, &PresentsEventMilestone::IsReached);
    return HasExpired() && next != _milestones.end() ? next->get() : nullptr;
}

Currency PresentsEvent::GetLastChanceRewardPrice() const {
    const PresentsEventMilestone* milestone = GetLastChanceMilestone();
    // Charges only for the tickets that are lacking: at 12 of 20, the price is based on 8.
    return milestone
               ? (Currency::GoldCurrency(milestone->GetRemaining()) * GetProperties().ticketToGoldPrice).MaxValue(1)
               : Currency();
}

bool PresentsEvent::HasPendingLastChanceRewards() const {
    const PresentsEventMilestone* milestone = GetLastChanceMilestone();
    return CanCollectMilestone() || (milestone && !milestone->IsCollected());
}

void PresentsEvent::CollectLastChanceReward(const engine::Ref<engine::Subscriber>& earnSource) {
    PresentsEventMilestone* milestone = GetLastChanceMilestone();
    if (!milestone || milestone->IsCollected()) {
        return;
    }
    const Currency price = GetLastChanceRewardPrice();
    // The condition holds while the same milestone is next and uncollected; tickets that reach it
    // meanwhile make it false. Price and source are captured by value, so the payout reports the
    // price that was asked.
    SpendOn(GetBalance(), price, CurrenciesSpentReason::LastChance, GetGameContext(),
            {this, [this, &last = *milestone] { return GetLastChanceMilestone() == &last && !last.IsCollected(); },
             [=, this] { OnLastChancePaid(*milestone, price, earnSource); }});
}

void PresentsEvent::OnLastChancePaid(PresentsEventMilestone& milestone, const Currency& price,
                                     const engine::Ref<engine::Subscriber>& earnSource) {
    // Collects by force, since the tickets are still lacking, and then the reached ones. Each
    // collection leads to CheckIfFinished, which keeps the event open while a reached reward is
    // unclaimed.
    milestone.ForceCollect(earnSource);
    CollectReachedMilestones(earnSource);
    Analytics::LogEvent("presents_event_last_change_collected",
                        {{"presents_event_milestone", milestone.GetMilestone()},
                         {"presents_event_gold_price", price.GetValue()},
                         {"presents_event_id", std::to_string(GetLiveOpsEvent()->GetId())}});
}

void PresentsEvent::IgnoreLastChanceReward() {
    if (HasExpired() || HasPendingLastChanceRewards()) {
        EndEventWithAnnouncement();
    }
}

} // namespace vtl
