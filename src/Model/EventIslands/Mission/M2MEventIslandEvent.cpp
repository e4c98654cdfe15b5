/*
 * Runs the mission event, in which the player first works towards a rocket launch and then plays
 * on an island with a reward track. Until the launch, opening the event leads to the launch popup;
 * afterwards it leads to the island. Once the event expires, the track's popup is opened, and
 * CollectRewards hands out the chosen rewards in one sum. If the event ends before that,
 * EnterEndedState pays them directly. Both ways share _isCollected, which keeps the rewards from
 * being paid twice.
 */
#include "Model/EventIslands/Mission/M2MEventIslandEvent.h"

#include "Model/Core/Analytics/OutsideEvents.h"
#include "Model/Core/Animations/AnimationBuilders.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Rewards/ReceiveRewardPopupRequest.h"
#include "Model/Services/GameplayEvents/IEventLooks.h"

#include <utility>

namespace vtl {

void M2MEventAssets::VisitFields(engine::FieldBinder& binder) {
    EventIslandEventBaseAssets::VisitFields(binder);
    BIND_FIELDS(binder, loadingScreen, launchSceneTemplate, eventOreCurrencyAssets, eventRocketPartsCurrencyAssets);
    BIND_FIELDS(binder, eventPeopleBuildingProperty, eventEmployeesBuildingProperty);
    BIND_FIELDS(binder, planetName, panelThreeText, eventIcon, hudButtonAssets);
}

// The storage holds the opposite of _isCollected, and a new event without that key counts as not
// collected. The two popup requests are made once and reused, so that the popup manager can tell
// whether this very request is already waiting.
M2MEventIslandEvent::M2MEventIslandEvent(const Setup& setup, const EventIslandEventDependencies& dependencies,
                                         CurrencyConversionManager& cityConversions,
                                         const BuildingOwnershipCache& ownership)
    : EventIslandEventOf(setup, dependencies),
      _launchProgressor(GetStorage().GetStorageDict("LaunchProgressor"), GetProperties().launch, *setup.liveOpsEvent,
                        setup.balance, cityConversions),
      _rewardTrack(GetStorage().GetStorageDict("RewardTrack"),
                   {GetProperties(), *setup.liveOpsEvent, setup.balance, ownership}),
      _isCollected(!GetStorage().Get("HasPendingRewardAfterExpire", true)),
      _launchPopupRequest(std::make_shared<M2MLaunchPopupRequest>(*this)),
      _rewardTrackPopupRequest(std::make_shared<M2MRewardTrackPopupRequest>(*this)) {
    const AnimationBuilder showTrack =
        OpenPopupAnimationBuilder([this](Game&) { return _rewardTrackPopupRequest; }, &GetEventIsland());
    // After the launch there is no rocket left to show, so the callback is empty.
    const AnimationBuilder showRocket = TryPerformActionAnimationBuilder([this](Game&) {
        return _launchProgressor.HasLaunched() ? engine::Callback<>()
                                               : engine::Callback<>(this, [this] { OnEventButtonClicked(); });
    });
    AddEventFeature(GameplayFeatureType::M2M_Event, {}, GameAnimationBuilder({showRocket, showTrack}));

    _whileRunning.AddPlain(_launchProgressor.ProgressChangedEvent, [this] {
        // A change that leaves the progress at 0 does not count as taking part.
        if (_launchProgressor.GetCurrentProgress() > 0) {
            SetHasParticipated();
        }
        UpdateAttentionStatus();
    });
}

StorageDictionary M2MEventIslandEvent::Serialize() {
    StorageDictionary storage = EventIslandEventOf::Serialize();
    storage.Set("LaunchProgressor", _launchProgressor);
    storage.Set("RewardTrack", _rewardTrack);
    storage.Set("HasPendingRewardAfterExpire", !_isCollected);
    return storage;
}

void M2MEventIslandEvent::OnEnterState(State state) {
    EventIslandEventOf::OnEnterState(state);
    ToggleLaunchProgressor();
    // Tracking goes on in the expired state until the rewards are collected; EndCollection stops
    // it as well.
    state == State::Ended || _isCollected ? _rewardTrack.StopTracking() : _rewardTrack.StartTracking();
    if (_isCollected && state == State::Enabled) { // the game was closed before it could say so
        EndEventWithAnnouncement();
    } else if (state == State::Expired && HasPendingRewardAfterExpire()) {
        TryOpenRewardTrackPopup();
    }
}

void M2MEventIslandEvent::ToggleLaunchProgressor() {
    // Looked at again on each change of state, since both the event's activity and the level
    // requirement have to allow progress.
    _launchProgressor.SetActive(IsActive() && GetLevelRequirement().IsUnlocked());
}

// Before the launch the button asks for attention until it has been clicked once, and again as
// soon as the rocket is ready. After the launch the rule of the base applies.
bool M2MEventIslandEvent::DetermineAttentionStatus() const {
    return _launchProgressor.HasLaunched() ? EventIslandEventOf::DetermineAttentionStatus()
                                           : !HasClickedPlayNowButton() || _launchProgressor.IsReadyForLaunch();
}

void M2MEventIslandEvent::OpenEventIsland(bool closeOpenPopups) {
    if (_launchProgressor.IsReadyForLaunch() && _launchProgressor.HasLaunched()) {
        EventIslandEventOf::OpenEventIsland(closeOpenPopups);
    } else {
        TryOpenLaunchPopup();
    }
}

void M2MEventIslandEvent::TryOpenLaunchPopup() {
    if (PopupManager& popups = GetPopupManager(); !popups.IsPopupRequested(_launchPopupRequest)) {
        // Requested before the others are closed, because the request itself marks the place below
        // which popups go.
        popups.RequestInActiveSequence(_launchPopupRequest);
        popups.CloseAllPopupsBelow(_launchPopupRequest, true);
    }
}

void M2MEventIslandEvent::TryOpenRewardTrackPopup() {
    if (!GetPopupManager().IsPopupRequested(_rewardTrackPopupRequest)) {
        GetPopupManager().RequestSinglePopup(_rewardTrackPopupRequest);
    }
}

void M2MEventIslandEvent::Launch() {
    if (_launchProgressor.IsReadyForLaunch()) {
        // Set before the event is raised, so that a listener that opens the event gets to the
        // island and not back to the launch popup.
        _launchProgressor.SetLaunched();
        LaunchedEvent.Raise();
    }
}

// A step that the player reached at the last moment, and never saw, has no choice yet.
Reward M2MEventIslandEvent::GetChosenRewards() const {
    Reward sum;
    for (const auto& milestone : _rewardTrack.GetMilestones()) {
        if (milestone->IsReached()) {
            // The first choice is looked up even when the player has made one, so a reached
            // milestone must offer at least one choice.
            sum += milestone->GetRewardChoice(
                milestone->GetChosenRewardIndex().value_or(milestone->GetSwappingRewardChoices().front()));
        }
    }
    return sum;
}

// Nobody asked a player whose mission was cancelled.
void M2MEventIslandEvent::EnterEndedState() {
    EventIslandEventOf::EnterEndedState();
    // Before the launch nothing is paid and the flag stays as it is. After it, the flag is set in
    // the same step as it is read: the first call finds false and pays, a later one finds true and
    // does not. After a normal collection it is already true.
    if (_launchProgressor.HasLaunched() && !std::exchange(_isCollected, true)) {
        TryClaimReward(GetChosenRewards(), CurrenciesEarnedReason::M2M_Milestone);
    }
}

void M2MEventIslandEvent::CollectRewards() {
    if (_isCollected || GetPopupManager().IsPopupRequested(_collectionPopupRequest)) {
        return;
    }
    // Reported only past the check above, so that asking again while the popup is waiting does not
    // report the milestones twice.
    for (const auto& milestone : _rewardTrack.GetMilestones()) {
        if (milestone->IsReached()) {
            LiveOpsAnalyticsEvents::MilestoneCollected(GetAnalyticsData(), milestone->GetIndex(), false);
        }
    }
    const Reward sum = GetChosenRewards();
    // With no reward there is nothing to show, and the event ends without a popup.
    if (sum.IsEmpty()) {
        return EndCollection();
    }
    _collectionPopupRequest = std::make_shared<ReceiveRewardPopupRequest>(
        sum,
        RewardEarnParameters{.context = GetGameContext(),
                             .buildingObtainSource = GetProps().buildingObtainSource,
                             .currenciesEarnedReason = CurrenciesEarnedReason::M2M_Milestone},
        engine::Callback<const Reward&>(this, [this](const Reward&) { EndCollection(); }), GetGameContext());
    GetPopupManager().RequestInActiveSequence(_collectionPopupRequest);
}

void M2MEventIslandEvent::EndCollection() {
    // Must come before the event ends: EnterEndedState would otherwise find the flag unset and pay
    // the same rewards again.
    _isCollected = true;
    _rewardTrack.StopTracking();
    EndEventWithAnnouncement();
}

void M2MEventIslandEvent::ApplyAssets() {
    const M2MEventAssets& assets = *GetAssets();
    ApplyIslandAssets(assets.eventIcon, assets.eventIcon);
    ApplyCurrencyAssets(CurrencyType::M2M_Ore, assets.eventOreCurrencyAssets);
    ApplyCurrencyAssets(CurrencyType::M2M_RocketParts, assets.eventRocketPartsCurrencyAssets);
    // These looks are set for the game context and not for this object, so what is set here must
    // also be cleared in ReleaseFromModel.
    TellIfThere<IEventLooks>([&](IEventLooks& looks) {
        looks.SetLoadingScreen(GetGameContext(), assets.loadingScreen);
        looks.SetBuildingProperty(BuildingProperty::People, GetGameContext(), assets.eventPeopleBuildingProperty);
        looks.SetBuildingProperty(BuildingProperty::Employees, GetGameContext(), assets.eventEmployeesBuildingProperty);
    });
}

void M2MEventIslandEvent::ReleaseFromModel() {
    // Empty values take back the three looks that ApplyAssets has set, before the base lets go of
    // the event.
    TellIfThere<IEventLooks>([&](IEventLooks& looks) {
        looks.SetLoadingScreen(GetGameContext(), {});
        looks.SetBuildingProperty(BuildingProperty::People, GetGameContext(), {});
        looks.SetBuildingProperty(BuildingProperty::Employees, GetGameContext(), {});
    });
    EventIslandEventOf::ReleaseFromModel();
}

std::shared_ptr<InfoPanelsPopupRequest> M2MEventIslandEvent::CreateInfoPopupRequest(bool showBackground) {
    using enum GradientFrameStyleType;
    const M2MEventAssets& assets = *GetAssets();
    auto request = MakeInfoPopupRequest("lei_event_help", showBackground);
    request->liveOpsEvent = GetLiveOpsEvent();
    // The planet's name is handed to the second panel as an argument for its text. The prize is
    // the building from the properties, not one the player has chosen on the track.
    request->infoPanels = {
        InfoPanelData::Of(InfoPanel_Green, assets.panelOneAssets),
        InfoPanelData::Of(InfoPanel_Gold, assets.panelTwoAssets, {assets.planetName.GetLocalization()}),
        InfoPanelData::OfPrize(assets.panelThreeText.GetLocalization(), GetProperties().helpPanelRewardBuilding)};
    return request;
}

} // namespace vtl
