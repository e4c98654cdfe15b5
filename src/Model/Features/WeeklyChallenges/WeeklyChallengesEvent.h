/*
 * Declares the weekly event, its assets and the request for its popup. The event owns the pool and
 * the slots that draw from it, while the score stays in the balance, so progress is asked for and
 * not kept in a field. The popup and other listeners read slots, target and progress here and
 * follow the two events. Whether the reward was collected, whether attention is needed and how
 * much was shown are the event's own saved state.
 */
#pragma once

#include "Model/Features/WeeklyChallenges/WeeklyChallengeSlot.h"
#include "Model/Features/WeeklyChallenges/WeeklyChallengesPool.h"
#include "Model/Services/Ads/LimitedAdsManager.h"
#include "Model/Services/GameplayEvents/EventPopupFeature.h"
#include "Model/Services/GameplayEvents/GameplayEventPopupRequests.h"

#include <memory>
#include <vector>

namespace vtl {

class Ads;
class GameplayFeaturesCollection;
class Reward;
class RewardDistributor;
class RewardPopupRequest;

struct WeeklyChallengesEventAssets : GameplayEventAssets {
    RemoteLocalizationAsset panelThreeText;
    RemoteCurrencyAssets eventScoreCurrencyAssets;
    RemoteHelpPanelAssets panelOneAssets, panelTwoAssets;
    std::shared_ptr<const engine::Sprite> hudButton, hudButtonFront, tutorialCharacter;

    // Names the inherited title along with every field declared above.
    RECORD_FIELDS(title, panelThreeText, eventScoreCurrencyAssets, panelOneAssets, panelTwoAssets, hudButton,
                  hudButtonFront, tutorialCharacter)
};

using WeeklyChallengesLiveOpsEvent = GameplayLiveOpsEvent<LiveOpsEventType::WeeklyChallenges,
                                                          WeeklyChallengesEventAssets, WeeklyChallengesEventProperties>;

// Three challenges at a time bring a score, which lies in the wallet. Reaching the target wins a building, and ends the
// event.
class WeeklyChallengesEvent : public GameplayEventOf<WeeklyChallengesLiveOpsEvent> {
public:
    // The constructor adds slots up to this number but removes none, so lowering it does not
    // shrink a saved event.
    static constexpr std::size_t ChallengeCount = 3;
    static constexpr auto ScoreCurrency = CurrencyType::WeeklyChallengeEventScore;
    using Slots = std::vector<std::shared_ptr<WeeklyChallengeSlot>>;

    // All references: copying this copies no service, and each of them must outlive the event.
    struct Dependencies {
        RoutineRunner& runner;
        const GameStats& stats;
        const QuestFactory& questFactory;
        const Ads& ads;
        GameplayFeaturesCollection& features;
        RewardDistributor& rewards;
    };

    WeeklyChallengesEvent(const Setup& setup, const Dependencies& dependencies);
    StorageDictionary Serialize() override;

    engine::Event<> ScoreChangedEvent;
    engine::Event<bool> RequiresAttentionChangedEvent;

    const Slots& GetChallengeSlots() const { return _slots; }
    std::int64_t GetTarget() const { return GetProperties().target; }
    std::int64_t GetProgress() const;
    // Reaching the target exactly is enough: 100 points of 100 make the reward pending. It stays
    // so until the reward is collected, as long as the score stays in the wallet.
    bool HasPendingReward() const { return !_hasCollectedReward && GetProgress() >= GetTarget(); }
    std::shared_ptr<const BuildingReward> GetShownReward() const;
    void OpenEventPopup();

    // How much of the score the popup has shown. It never falls.
    std::int64_t GetLastShownProgress() const;
    // Takes a share of the target, not points: 0.25 means a quarter. A smaller share than the
    // saved one is ignored.
    void SetLastShowProgress(float shownPercentage);

    bool RequiresAttention() const { return _requiresAttention; } // something waits, or it is a new day
    // Turns the flag off even if a reward or an achieved challenge still waits. The next gain in
    // score checks again and may turn it back on.
    void ResetRequireAttention() { SetRequiresAttention(false); }

private:
    // Expiry changes nothing about the test: whoever reached the target and has not collected is
    // still owed the building.
    bool HasPendingRewardAfterExpire() const override { return HasPendingReward(); }
    engine::TimeSpan GetTimeToWin() const override { return engine::TimeSpan::FromDays(2); }
    void ApplyAssets() override;
    std::shared_ptr<InfoPanelsPopupRequest> CreateInfoPopupRequest(bool showBackground) override;
    void CollectWhatIsReady() override;
    void OnEnterState(State state) override;
    void EnterEndedState() override;
    void ReleaseFromGame() override;

    std::shared_ptr<WeeklyChallengeSlot> CreateSlot(const StorageDictionary& storage);
    void OnCurrenciesEarned(const Currencies& earned, CurrenciesEarnedReason reason);
    void TryEarnReward();
    void OnRewardCollected(const Reward& reward);
    void OnPlayClicked();
    void CheckRequiresAttention();
    void SetRequiresAttention(bool requiresAttention);

    // The order of these fields matters, as they are initialised from top to bottom. Creating the
    // slots uses _dependencies, _rewardedAds and _pool, so _slots must stay below all three.
    Dependencies _dependencies;
    std::unique_ptr<LimitedAdsManager> _rewardedAds;
    WeeklyChallengesPool _pool;
    Slots _slots;
    EventPopupFeature<WeeklyChallengesEvent> _gameplayFeature;
    std::shared_ptr<RewardPopupRequest> _rewardRequest; // once it is asked for in this session
    bool _hasCollectedReward;
    bool _requiresAttention;
    float _lastShownPercentage;
    Subscriptions _whileRunning;
};

class WeeklyChallengesEventPopupRequest : public GameplayEventPopupRequest<WeeklyChallengesEvent> {
public:
    explicit WeeklyChallengesEventPopupRequest(WeeklyChallengesEvent& event)
        : GameplayEventPopupRequest(event, {.hiddenHudRegions = HUDRegionFlags::All}) {}
};

} // namespace vtl
