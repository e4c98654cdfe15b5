#pragma once

#include "Definitions/Presents/PresentsEventProperties.h"
#include "Foundation/Utilities/Subscriptions.h"
#include "Model/Core/Time/Moment.h"
#include "Model/Economy/Presents/PresentsEventMilestone.h"
#include "Model/Services/GameplayEvents/EventPopupFeature.h"
#include "Model/Services/GameplayEvents/GameplayEventPopupRequests.h"

#include <memory>
#include <optional>
#include <vector>

namespace vtl {

class Currencies;
class CurrencyConversionManager;
class GameplayFeaturesCollection;

struct PresentsEventAssets : GameplayEventAssets {
    RemoteLocalizationAsset startingNotificationText, startedNotificationText, endingNotificationText;
    RemoteCurrencyAssets presentCurrencyAssets, ticketCurrencyAssets;
    RemoteHelpPanelAssets panelOneAssets, panelTwoAssets, panelThreeAssets;
    std::shared_ptr<const engine::Sprite> hudIcon, buildingIcon, tutorialCharacter;

    RECORD_FIELDS(title, startingNotificationText, startedNotificationText, endingNotificationText,
                  presentCurrencyAssets, ticketCurrencyAssets, panelOneAssets, panelTwoAssets, panelThreeAssets,
                  hudIcon, buildingIcon, tutorialCharacter)
};

using PresentsEventLiveOpsEvent =
    GameplayLiveOpsEvent<LiveOpsEventType::Presents, PresentsEventAssets, PresentsEventProperties>;

// The player gathers presents, shops turn them into tickets, and the tickets climb a ladder of rewards. After its time
// the next milestone can be bought, as a last chance. What is reached is the player's however the event ends.
class PresentsEvent : public GameplayEventOf<PresentsEventLiveOpsEvent> {
public:
    using Milestones = std::vector<std::shared_ptr<PresentsEventMilestone>>;

    struct Dependencies {
        CurrencyConversionManager& conversions;
        GameplayFeaturesCollection& features;
    };

    PresentsEvent(const Setup& setup, const Dependencies& dependencies);
    StorageDictionary Serialize() override;
    void ApplicationPaused(bool paused);

    engine::Event<bool> CanCollectMilestoneChangedEvent;
    engine::Event<PresentsEventMilestone&> MilestoneCollectedEvent;

    const Milestones& GetMilestones() const { return _milestones; } // ascending
    bool CanCollectMilestone() const;
    void OpenEventPopup();

    // Up to which amount of tickets the popup has animated the ladder.
    const std::optional<std::int64_t>& GetLastShownProgress() const { return _lastShownProgress; }
    void OnProgressShown(std::int64_t progress) { _lastShownProgress = progress; }

    PresentsEventMilestone* GetLastChanceMilestone() const; // null unless it has expired with one out of reach
    Currency GetLastChanceRewardPrice() const;              // invalid without one
    bool HasPendingLastChanceRewards() const;
    void CollectLastChanceReward(const engine::Ref<engine::Subscriber>& earnSource);
    void IgnoreLastChanceReward();

private:
    bool HasPendingRewardAfterExpire() const override { return HasPendingLastChanceRewards(); }
    void ApplyAssets() override;
    std::shared_ptr<InfoPanelsPopupRequest> CreateInfoPopupRequest(bool showBackground) override;
    void OnEnterState(State state) override;
    bool IsInvitationDue() const override; // once the shops can do what it tells of
    void EnterEndedState() override;
    void ReleaseFromGame() override;

    Milestones ReadMilestones();
    void OnTicketsChanged(std::int64_t before, std::int64_t now);
    void OnMilestoneCollected(PresentsEventMilestone& milestone);
    void OnLastChancePaid(PresentsEventMilestone& milestone, const Currency& price,
                          const engine::Ref<engine::Subscriber>& earnSource);
    void CollectReachedMilestones(const engine::Ref<engine::Subscriber>& earnSource);
    void OfferLastChance();
    void ContinueLastChance();
    void CheckIfFinished();
    void OfferConversions(bool areOffered);
    float GetEventPlayTime() const; // seconds, over all sessions, without absences

    Dependencies _dependencies;
    Milestones _milestones;
    EventPopupFeature<PresentsEvent> _gameplayFeature;
    std::shared_ptr<PopupRequest> _popupRequest;
    std::optional<std::int64_t> _lastShownProgress;
    float _earlierPlayTime;
    std::optional<Moment> _onScreenSince;
    bool _couldCollectMilestone = false;
    bool _isConversionRegistered = false;
    Subscriptions _whileRunning;
};

class PresentsEventPopupRequest : public GameplayEventPopupRequest<PresentsEvent> {
public:
    explicit PresentsEventPopupRequest(PresentsEvent& event) : GameplayEventPopupRequest(event) {}

private:
    bool IsValidWhenExpired() const override { return true; }
};

} // namespace vtl
