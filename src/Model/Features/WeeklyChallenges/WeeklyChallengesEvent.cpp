/*
 * Runs an event whose score lies in the wallet and whose target wins a building. Each slot reports
 * an achieved challenge, which turns the attention flag on. Score that is earned arrives through
 * the balance's CurrenciesEarnedEvent, brings the flag up to date and asks for the reward popup
 * once the target is reached. Collecting that popup comes back through OnRewardCollected, which
 * ends the event. The same check runs at every change of state, so a building that was won but not
 * collected before a restart is asked for again.
 */
#include "Model/Features/WeeklyChallenges/WeeklyChallengesEvent.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Definitions/Rewards/BuildingReward.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/GameplayFeatures/GameplayFeaturesCollection.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Popups/PopupReservation.h"
#include "Model/Core/Rewards/ReceiveRewardPopupRequest.h"
#include "Model/Services/Ads/Ads.h"

#include <algorithm>

namespace vtl {
namespace {

// Lists the currencies the event can bring: the random rewards of every challenge, then one unit
// of the score. Nothing is merged, so two challenges with 2 and 3 random rewards give 6 entries,
// and a currency may appear more than once.
std::vector<Currency> GetChallengeRewards(const WeeklyChallengesEventProperties& properties) {
    std::vector<Currency> rewards;
    for (const auto& challenge : properties.challengeProperties) {
        std::ranges::copy(challenge.randomRewards, std::back_inserter(rewards));
    }
    rewards.emplace_back(WeeklyChallengesEvent::ScoreCurrency, 1);
    return rewards;
}

} // namespace

WeeklyChallengesEvent::WeeklyChallengesEvent(const Setup& setup, const Dependencies& dependencies)
    : GameplayEventOf(setup),
      _dependencies(dependencies),
      _rewardedAds(dependencies.ads.CreateRewardedAdsManager(GetStorage().GetStorageDict("RewardedAdsManager"),
                                                             GetProperties().rewardedAdsProperties, GetGameContext())),
      _pool(GetStorage().GetStorageDict("WeeklyChallengesPool"), GetProperties(),
            {dependencies.questFactory, GetBalance(), *GetLiveOpsEvent()}),
      _slots(GetStorage().GetModels("ChallengeSlots", [this](const auto& stored) { return CreateSlot(stored); })),
      _gameplayFeature(*this, GameplayFeatureType::WeeklyChallengesEvent, GetChallengeRewards(GetProperties())),
      _hasCollectedReward(GetStorage().Get("HasCollectedReward", false)),
      _requiresAttention(GetStorage().Get("RequiresAttention", false)),
      _lastShownPercentage(GetStorage().Get("LastShownPercentage", 0.0f)) {
    // Fills up what storage did not bring: with one stored slot two empty ones are added, in a new
    // event all three.
    while (_slots.size() < ChallengeCount) {
        _slots.push_back(CreateSlot({}));
    }
    _dependencies.features.RegisterFeature(_gameplayFeature);
    // The first session of a day asks for attention even if nothing waits. Otherwise the saved
    // flag is compared with what the slots and the score say now.
    if (_dependencies.stats.IsFirstSessionOfDay() && !_requiresAttention) {
        _requiresAttention = true;
    } else {
        CheckRequiresAttention();
    }
    // Subscribed last, so nothing earned while the slots are built reaches the handler.
    // ReleaseFromGame ends it by clearing _whileRunning.
    _whileRunning.Add(GetBalance().CurrenciesEarnedEvent,
                      [this](const auto& earned, auto reason, const auto&) { OnCurrenciesEarned(earned, reason); });
}

// Serves stored and new slots alike; a new one gets an empty dictionary. The slot refers to the ad
// manager and the pool, so both must exist before the first call.
std::shared_ptr<WeeklyChallengeSlot> WeeklyChallengesEvent::CreateSlot(const StorageDictionary& storage) {
    auto slot = std::make_shared<WeeklyChallengeSlot>(
        storage, WeeklyChallengeSlot::Dependencies{_dependencies.runner, *_rewardedAds, _pool, *GetLiveOpsEvent(),
                                                   [this] { return GetProgress() >= GetTarget(); }});
    // This only turns the flag on. It goes off through CheckRequiresAttention or
    // ResetRequireAttention.
    slot->ChallengeStateChangedEvent.Subscribe({this, [this](QuestState, QuestState now) {
                                                    if (now == QuestState::Achieved) {
                                                        SetRequiresAttention(true);
                                                    }
                                                }});
    return slot;
}

StorageDictionary WeeklyChallengesEvent::Serialize() {
    StorageDictionary storage = GameplayEvent::Serialize();
    storage.Set("RewardedAdsManager", *_rewardedAds);
    storage.Set("ChallengeSlots", _slots);
    storage.Set("WeeklyChallengesPool", _pool);
    storage.Set("RequiresAttention", _requiresAttention);
    // GetProgress reads the balance, so the score itself does not come back from this entry.
    storage.Set("CurrentProgress", GetProgress());
    storage.Set("HasCollectedReward", _hasCollectedReward);
    storage.Set("LastShownPercentage", _lastShownPercentage);
    return storage;
}

void WeeklyChallengesEvent::ApplyAssets() {
    const WeeklyChallengesEventAssets& assets = *GetAssets();
    ApplyCurrencyAssets(ScoreCurrency, assets.eventScoreCurrencyAssets);
    ApplyCharacter(CharacterType::WeeklyChallengesEvent, assets.tutorialCharacter);
    ApplyFeatureIcon(GameplayFeatureType::WeeklyChallengesEvent, assets.eventScoreCurrencyAssets.specialSprite);
}

// Builds the help popup with two illustrated panels and a third that shows the building instead of
// a picture. The button's text depends on whether the popup was shown before, but either way it
// leads to OnPlayClicked.
std::shared_ptr<InfoPanelsPopupRequest> WeeklyChallengesEvent::CreateInfoPopupRequest(bool showBackground) {
    using enum GradientFrameStyleType;
    const WeeklyChallengesEventAssets& assets = *GetAssets();
    auto request = std::make_shared<InfoPanelsPopupRequest>("weekly_challenges_event_help", *this, showBackground);
    request->infoPanels = {
        InfoPanelData::Of(InfoPanel_Green, assets.panelOneAssets),
        InfoPanelData::Of(InfoPanel_Gold, assets.panelTwoAssets),
        {InfoPanel_Purple, assets.panelThreeText.GetLocalization(), nullptr, GetShownReward(), true}};
    request->buttonText = Localization::Key(HasShownInfoPopup() ? "continue_message_simple" : "play_now");
    request->buttonCallback = {this, &WeeklyChallengesEvent::OnPlayClicked};
    return request;
}

void WeeklyChallengesEvent::OnPlayClicked() {
    // Lives until the function returns, and so spans both the closing of the open popups and the
    // request for the new one.
    const PopupReservation noOther(GetPopupManager());
    GetPopupManager().CloseAllOpenPopups(false);
    OpenEventPopup();
}

void WeeklyChallengesEvent::OpenEventPopup() {
    GetPopupManager().RequestSinglePopup(std::make_shared<WeeklyChallengesEventPopupRequest>(*this));
}

// Besides new score, this is the other way to the reward. It finishes an event that was saved
// after collecting but before it ended, and asks again for a reward that was still pending.
void WeeklyChallengesEvent::OnEnterState(State state) {
    GameplayEvent::OnEnterState(state);
    TryEarnReward();
}

void WeeklyChallengesEvent::CollectWhatIsReady() {
    std::ranges::for_each(_slots, &WeeklyChallengeSlot::TryCollectChallenge);
}

void WeeklyChallengesEvent::EnterEndedState() {
    if (_rewardRequest) {
        _rewardRequest->Collect(_dependencies.rewards); // nothing would ask for it again after a restart
    }
}

// The subscription goes first, so that nothing earned while the slots are released can ask for
// attention or a reward. The base class comes last, when the feature and the slots have let go.
void WeeklyChallengesEvent::ReleaseFromGame() {
    _whileRunning.Clear();
    _dependencies.features.DeregisterFeature(_gameplayFeature);
    std::ranges::for_each(_slots, &WeeklyChallengeSlot::Release);
    GameplayEvent::ReleaseFromGame();
}

std::int64_t WeeklyChallengesEvent::GetProgress() const {
    return GetBalance().GetValue(ScoreCurrency);
}

std::shared_ptr<const BuildingReward> WeeklyChallengesEvent::GetShownReward() const {
    return BuildingReward::WithDefaultAccessory(*GetProperties().buildingReward);
}

// Turns the saved share back into points, rounded down and capped by the real score. With a target
// of 200 and a share of 0.5 it gives 100, but only 80 if the wallet holds 80.
std::int64_t WeeklyChallengesEvent::GetLastShownProgress() const {
    return std::min(GetProgress(), std::int64_t(_lastShownPercentage * float(GetTarget())));
}

void WeeklyChallengesEvent::SetLastShowProgress(float shownPercentage) {
    _lastShownPercentage = std::max(_lastShownPercentage, shownPercentage);
}

// Reacts only to a gain in score. Listeners of ScoreChangedEvent come last, so they already find
// the new attention flag and any reward request in place.
void WeeklyChallengesEvent::OnCurrenciesEarned(const Currencies& earned, CurrenciesEarnedReason reason) {
    if (earned.GetValue(ScoreCurrency) <= 0) {
        return;
    }
    // Only score from a challenge counts as a completed one. Score from another source still moves
    // the progress on.
    if (reason == CurrenciesEarnedReason::WeeklyChallengesEventChallenge) {
        auto tracker = GetStorage().GetStorageDict("ProgressTracker");
        tracker.Set("ChallengesCompleted", tracker.Get("ChallengesCompleted", 0) + 1);
    }
    SetHasParticipated();
    CheckRequiresAttention();
    TryEarnReward();
    ScoreChangedEvent.Raise();
}

// Can be called any number of times: _rewardRequest lets the popup be requested once per session,
// and after collecting the call goes straight to ending the event.
void WeeklyChallengesEvent::TryEarnReward() {
    if (_hasCollectedReward) {
        EndEventWithAnnouncement();
    } else if (HasPendingReward() && !_rewardRequest) {
        Reward reward;
        reward.AddBuilding(*GetProperties().buildingReward);
        _rewardRequest = std::make_shared<ReceiveRewardPopupRequest>(
            reward,
            RewardEarnParameters{.context = GetGameContext(),
                                 .buildingObtainSource = BuildingObtainSource::WeeklyChallengesEvent,
                                 .currenciesEarnedReason = CurrenciesEarnedReason::WeeklyChallengesEventWeek},
            engine::Callback(this, &WeeklyChallengesEvent::OnRewardCollected), GameContext::Default);
        GetPopupManager().RequestSinglePopup(_rewardRequest);
    }
}

void WeeklyChallengesEvent::OnRewardCollected(const Reward& reward) {
    // Must be set before the event ends, because from here on HasPendingReward is false and the
    // building is no longer owed.
    _hasCollectedReward = true;
    LiveOpsAnalyticsEvents::RewardCollected(GetAnalyticsData(), ToText(reward));
    EndEventWithAnnouncement();
}

// Works the flag out afresh, so the attention of a new day also goes once score comes in and
// nothing waits. An ended event never asks for attention here. The comparison keeps listeners
// quiet when nothing changes, since SetRequiresAttention raises its event on every call.
void WeeklyChallengesEvent::CheckRequiresAttention() {
    const bool requiresAttention =
        GetCurrentState() != State::Ended &&
        (HasPendingReward() || std::ranges::any_of(_slots, &WeeklyChallengeSlot::IsAchieved));
    if (requiresAttention != _requiresAttention) {
        SetRequiresAttention(requiresAttention);
    }
}

void WeeklyChallengesEvent::SetRequiresAttention(bool requiresAttention) {
    _requiresAttention = requiresAttention;
    RequiresAttentionChangedEvent.Raise(requiresAttention);
}

} // namespace vtl
