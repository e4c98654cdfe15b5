/*
 * Connects the reward track of a gold-pass event to its popups, its messages and the moment it
 * ends. The constructor subscribes to the track and to the closing of popups. While the event is
 * active, a collected reward may bring up a completion message; after expiry it may end the event
 * instead. Until then the player is led back to the track for as long as something is pending
 * there, and what was reached but not collected is claimed on entering the ended state.
 */
#include "Model/EventIslands/GoldPass/GoldPassEventIslandEvent.h"

#include "Definitions/Rewards/BuildingReward.h"
#include "Foundation/Collections/Queries.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Animations/AnimationBuilders.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/EventIslands/GoldPass/GPEIPopupRequests.h"

#include <utility>

namespace vtl {

void GoldPassEventIslandEventAssets::VisitFields(engine::FieldBinder& binder) {
    EventIslandEventBaseAssets::VisitFields(binder);
    BIND_FIELDS(binder, eventPointsCurrencyAssets, goldPassCurrencyAssets, freePassSingular, hudButtonGoldPass,
                iapShopFrame);
    BIND_FIELDS(binder, infoBodyText, panelThreeBuildingText, panelThreeGenericAssets);
    BIND_FIELDS(binder, freePassBackgroundImage, freePassRewardBackgroundImage, isDarkFreePassRewardBackgroundImage);
}

GoldPassEventIslandEvent::GoldPassEventIslandEvent(const Setup& setup, const EventIslandEventDependencies& dependencies,
                                                   IAPStore& store)
    : EventIslandEventOf(setup, dependencies),
      _rewardTrack(GetStorage().GetStorageDict("RewardTrack"),
                   {*this, GetProperties(), GetBalance(), dependencies.rewards, store}),
      _rewardTrackPopupRequest(std::make_shared<GPEIRewardTrackPopupRequest>(*this)),
      _goldPassPopupRequest(std::make_shared<GPEIGoldPassPopupRequest>(*this)),
      _lastChancePopupRequest(std::make_shared<GPEILastChancePopupRequest>(*this)) {
    AddEventFeature(
        GameplayFeatureType::GPEI_Event, [this] { return _rewardTrack.GetUncollectedCurrencies(); },
        LeadToRewardTrack());
    _whileRunning.Add(_rewardTrack.GoldPassPurchasedEvent, [this] { OnGoldPassPurchased(); });
    _whileRunning.AddPlain(_rewardTrack.MilestoneIsCollectedChangedEvent, [this] { OnMilestoneCollected(); });
    _whileRunning.Add(_rewardTrack.LastChanceChangedEvent, [this] { TryEndEvent(); });
    // The closed popup isn't passed on, so ContinueLastChance has to go by the state of the event
    // alone.
    _whileRunning.AddPlain(GetPopupManager().PopupClosedEvent, [this] { ContinueLastChance(); });
}

StorageDictionary GoldPassEventIslandEvent::Serialize() {
    StorageDictionary storage = EventIslandEventOf::Serialize();
    storage.Set("RewardTrack", _rewardTrack.Serialize());
    return storage;
}

LocalizedString GoldPassEventIslandEvent::GetGoldPassName() const {
    return GetAssets()->goldPassCurrencyAssets.nameSingular.GetLocalization();
}

void GoldPassEventIslandEvent::ApplyAssets() {
    const RemoteCurrencyAssets& points = GetAssets()->eventPointsCurrencyAssets;
    ApplyIslandAssets(points.defaultSprite, points.specialSprite);
    ApplyCurrencyAssets(Points, points);
    ApplyCurrencyAssets(GoldPass, GetAssets()->goldPassCurrencyAssets);
}

std::shared_ptr<InfoPanelsPopupRequest> GoldPassEventIslandEvent::CreateInfoPopupRequest(bool showBackground) {
    using enum GradientFrameStyleType;
    const GoldPassEventIslandEventAssets& assets = *GetAssets();
    auto request = MakeInfoPopupRequest("lei_event_help", showBackground);
    request->liveOpsEvent = GetLiveOpsEvent();
    request->bodyText = Localization::Format(assets.infoBodyText.GetLocalization(), {GetGoldPassName()});
    request->infoPanels = {
        InfoPanelData::Of(InfoPanel_Green, assets.panelOneAssets),
        InfoPanelData::Of(InfoPanel_Gold, assets.panelTwoAssets, GetNamesToExchange(assets.eventPointsCurrencyAssets)),
        InfoPanelData::Of(InfoPanel_Purple, assets.panelThreeGenericAssets)};
    // If the pass reward of the last milestone holds a building, a panel about its first building
    // takes the place of the generic third one.
    if (const Reward& prize = GetProperties().milestones.back().goldPassReward; prize.HasBuildings()) {
        const auto& building = prize.GetBuildings().front();
        request->infoPanels.back() = {.text = WithRarityOf(building->buildingProperties, assets.panelThreeBuildingText),
                                      .buildingReward = building};
    }
    return request;
}

bool GoldPassEventIslandEvent::DetermineAttentionStatus() const {
    // Rewards of the pass count as uncollected even for a player without it, so finishing the free
    // ones alone doesn't settle this unless the others are empty.
    return EventIslandEventOf::DetermineAttentionStatus() || !_rewardTrack.HasCollectedAllRewards();
}

AnimationBuilder GoldPassEventIslandEvent::LeadToRewardTrack() {
    return [this](Game&) -> std::optional<AnimationData> {
        // Checked when the animation is built and not when this builder is made, because the
        // constructor already hands one over.
        if (!_rewardTrackPopupRequest->IsValid()) {
            return std::nullopt;
        }
        return AnimationData{.island = &GetEventIsland(),
                             .action = {this, &GoldPassEventIslandEvent::TryOpenRewardTrackPopup}};
    };
}

void GoldPassEventIslandEvent::TryOpenRewardTrackPopup() {
    if (!GetPopupManager().IsPopupRequested(_rewardTrackPopupRequest)) {
        GetPopupManager().RequestSinglePopup(_rewardTrackPopupRequest);
        // Tied to a new request, so asking again for a track that is already requested doesn't
        // repeat the message.
        TryShowFreePassCompletedMessage();
    }
}

void GoldPassEventIslandEvent::TryOpenGoldPassPopup() {
    const auto& offer = HasExpired() ? _lastChancePopupRequest : _goldPassPopupRequest;
    // A pass that is paid for but not yet applied stops the offer too, before expiry as well as
    // after it.
    if (!_rewardTrack.HasPaidGoldPass() && !GetPopupManager().IsPopupRequested(offer)) {
        GetPopupManager().RequestInActiveSequence(offer);
    }
}

void GoldPassEventIslandEvent::OnGoldPassPurchased() {
    SetHasParticipated();
    // If the track is already requested, it is enough to close what lies on top of it; otherwise
    // the player is led there.
    if (GetPopupManager().IsPopupRequested(_rewardTrackPopupRequest)) {
        GetPopupManager().CloseAllPopupsOnTopOf(_rewardTrackPopupRequest, false);
    } else if (_rewardTrack.IsEligibleToParticipate()) { // a pass that was left over may come before the level
        GetDependencies().ground.animations.PlayAnimation(LeadToRewardTrack());
    }
}

void GoldPassEventIslandEvent::OnMilestoneCollected() {
    UpdateAttentionStatus();
    // After expiry any payout may be the last thing that the event was waiting for.
    HasExpired() ? TryEndEvent() : TryShowEventCompletedMessage();
}

bool GoldPassEventIslandEvent::HasPendingRewardAfterExpire() const {
    return EventIslandEventOf::HasPendingRewardAfterExpire() || _rewardTrack.HasPendingLastChanceRewards();
}

void GoldPassEventIslandEvent::EnterExpiredState() {
    EventIslandEventOf::EnterExpiredState();
    // Reached rewards that can still be collected count as pending, so they are left for the
    // player to collect and aren't claimed here.
    _rewardTrack.HasPendingLastChanceRewards() ? TryOpenLastChancePopups() : _rewardTrack.ClaimUnclaimedRewards();
}

// Whoever gave up the last chance keeps what was reached before.
void GoldPassEventIslandEvent::EnterEndedState() {
    // Each reward checks itself, so what is already collected isn't paid twice, and the milestone
    // of the last chance gives nothing because it wasn't reached.
    _rewardTrack.ClaimUnclaimedRewards();
    EventIslandEventOf::EnterEndedState();
}

void GoldPassEventIslandEvent::OnEnterState(State state) {
    EventIslandEventOf::OnEnterState(state);
    // This runs for every state, and the call returns at once unless the event has expired.
    // EnterExpiredState can make the same call, so popups already requested have to be skipped
    // there.
    TryOpenLastChancePopups();
}

void GoldPassEventIslandEvent::TryOpenLastChancePopups() {
    if (GetCurrentState() != State::Expired || !HasParticipated() || !_rewardTrack.HasPendingLastChanceRewards()) {
        return;
    }
    const auto sequence = std::make_shared<PopupSequence>();
    // The track comes before the offer. A player who has paid for the pass gets the track alone,
    // as the offer's IsValid is then false.
    for (const auto& request : {_rewardTrackPopupRequest, _lastChancePopupRequest}) {
        if (!GetPopupManager().IsPopupRequested(request) && request->IsValid()) {
            sequence->AddRequest(request);
        }
    }
    if (QuorLinq::Contains(GetPopupManager().GetOpenedPopupRequests(), _rewardTrackPopupRequest)) {
        GetPopupManager().RequestInActiveSequence(sequence->Pop()); // the track can't be left any more
    } else if (sequence->HasNextRequest()) {
        GetPopupManager().RequestSequence(sequence);
    }
}

void GoldPassEventIslandEvent::ContinueLastChance() {
    if (GetCurrentState() == State::Expired) {
        // While something is pending, closing a popup brings the track back. Once the last chance
        // is given up nothing counts as pending, so closing a popup ends the event even if reached
        // rewards weren't collected; EnterEndedState claims those.
        _rewardTrack.HasPendingLastChanceRewards() ? TryOpenRewardTrackPopup() : EndEventWithAnnouncement();
    }
}

void GoldPassEventIslandEvent::TryEndEvent() {
    const GPEIMilestone* lastChance = _rewardTrack.GetLastChanceMilestone();
    // Any one of three things will do: the last-chance milestone is collected as far as the
    // player's pass goes, all rewards are collected, or nothing is pending. The pointer is null
    // once every milestone is reached, and then the other two decide.
    const bool isDone = (lastChance && lastChance->IsCollected(false)) || _rewardTrack.HasCollectedAllRewards() ||
                        !_rewardTrack.HasPendingLastChanceRewards();
    // When ClaimUnclaimedRewards pays several rewards after expiry, each payout leads back here,
    // and the check for pending ones keeps the event from ending before the last.
    if (isDone && HasExpired() && !_rewardTrack.HasPendingRewards()) {
        EndEventWithAnnouncement();
    }
}

void GoldPassEventIslandEvent::TryShowFreePassCompletedMessage() {
    using Localization::Format, Localization::Key;
    // Asks for HasPaidGoldPass, so that a player whose pass is bought but not yet applied isn't
    // pointed to the offer.
    if (!IsActive() || _rewardTrack.HasPaidGoldPass() || !_rewardTrack.HasCollectedAllFreePassRewards()) {
        return;
    }
    const auto message = MakeCompletedMessage(
        "gpei_free_completion", Format(Key("earned_all_x_rewards"), {GetAssets()->freePassSingular.GetLocalization()}),
        Format(Key("tutorial_earn_more_rewards_gold_pass"), {GetGoldPassName()}));
    message->SetLeftButton({.text = Key("show_me"), .action = {this, &GoldPassEventIslandEvent::TryOpenGoldPassPopup}})
        .SetRightButton(Key("confirmspend.no_thanks"));
    GetPopupManager().RequestInActiveSequence(message);
}

void GoldPassEventIslandEvent::TryShowEventCompletedMessage() {
    using Localization::Format, Localization::Key;
    // The purchase is checked as well, since HasCollectedAllRewards is also true without the pass
    // if its rewards are all empty. Whoever fails here may still qualify for the message about the
    // free rewards.
    if (!IsActive() || !_rewardTrack.HasPurchasedGoldPass() || !_rewardTrack.HasCollectedAllRewards()) {
        return TryShowFreePassCompletedMessage();
    }
    const auto message = MakeCompletedMessage("gpei_full_completion", Format(Key("completed_event_x"), {GetTitle()}),
                                              Key("continue_event_or_leave_for_new_challenge"));
    message->SetLeftButton({.text = Key("continue_message_simple")})
        .SetRightButton(Key("button_leave"), {this, &GoldPassEventIslandEvent::Leave});
    GetPopupManager().RequestInActiveSequence(message);
}

std::shared_ptr<GenericPopupRequest> GoldPassEventIslandEvent::MakeCompletedMessage(std::string screenName,
                                                                                    LocalizedString firstLine,
                                                                                    LocalizedString secondLine) const {
    using namespace Localization;
    // Carries the game context of the event, by which Leave finds the popups to remove.
    auto message = std::make_shared<GenericPopupRequest>(std::move(screenName), GetGameContext());
    message->SetHeaderStyle(PopupHeaderStyleType::Square_Event)
        .SetTexts(Key("reward_congratulations"),
                  Concat({std::move(firstLine), LiteralNewLine(), LiteralNewLine(), std::move(secondLine)}))
        .SetIcon(IIconSettings::Currency(CurrencyName(Points)));
    return message;
}

void GoldPassEventIslandEvent::Leave() {
    // Clears the event's own popups before trying to close the island they belong to.
    GetPopupManager().RemovePopupsWithContext(GetGameContext());
    TryCloseEventIsland();
}

} // namespace vtl
