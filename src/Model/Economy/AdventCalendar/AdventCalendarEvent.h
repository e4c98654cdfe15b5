#pragma once

#include "Model/Core/Time/DailyManager.h"
#include "Model/Core/Time/Moment.h"
#include "Model/Economy/AdventCalendar/AdventCalendarLiveOpsEvent.h"
#include "Model/Economy/AdventCalendar/AdventCalendarReward.h"
#include "Model/Services/Ads/LimitedAdsManager.h"
#include "Model/Services/GameplayEvents/GameplayEventManager.h"
#include "Model/Services/GameplayEvents/GameplayEventPopupRequests.h"
#include "Model/Services/Notifications/NotificationData.h"

#include <memory>
#include <optional>
#include <vector>

namespace vtl {

class Ads;
class LocalNotificationManager;
class RewardDistributor;

ENUM(PresentColours, Blue, Green, Red, Yellow)

// As many presents as the event has days, of which the player opens one a day. Missed days are not made up.
class AdventCalendarEvent final : public GameplayEventOf<AdventCalendarLiveOpsEvent>, public INotificationProvider {
public:
    struct Dependencies {
        RoutineRunner& runner;
        const IBuildingPropertiesList& buildings;
        LocalNotificationManager& notifications;
        const Ads& ads;
        RewardDistributor& rewards;
    };

    AdventCalendarEvent(const Setup& setup, const Dependencies& dependencies);
    StorageDictionary Serialize() override;

    engine::Event<bool> CanClaimRewardChangedEvent;

    int GetTotalEventDays() const;
    int GetCurrentEventDay() const; // from 1
    std::optional<engine::DateTime> GetTimeTillNextDay() const { return _dailyManager.GetEndTimestampUTC(); }
    bool CanClaimReward() const { return !_hasClaimedRewardToday && CountClaimedRewards() < GetTotalEventDays(); }
    bool HaveAllRewardsBeenClaimed() const; // no other day will bring one

    // One that was revealed comes again until it is claimed. Null if none can be claimed.
    AdventCalendarReward* GetRandomReward() const;
    // Pays it, from the view that is named. Whether it was claimed now.
    bool ClaimReward(int popupItemIndex, AdventCalendarReward& reward, const engine::Ref<engine::Subscriber>& source);
    const AdventCalendarReward* FindClaimedReward(int popupItemIndex) const;
    const AdventCalendarEventPresentAssets& GetPresentSpriteForItemIndex(int index) const; // only with the assets

    void TryOpenEventPopup();
    std::vector<NotificationData> GetNotifications() override;

private:
    using RewardBag = std::vector<std::shared_ptr<AdventCalendarReward>>;

    struct AdventCalendarDailyManager final : DailyManager {
        using DailyManager::DailyManager;
        void OnDayLapsed(engine::TimeSpan) override { DayLapsedEvent.Raise(); }
        engine::Event<> DayLapsedEvent;
    };

    bool HasPendingRewardAfterExpire() const override { return false; }
    engine::TimeSpan GetTimeToWin() const override { return {}; } // today's present is as good as any
    void ApplyAssets() override {}
    std::shared_ptr<InfoPanelsPopupRequest> CreateInfoPopupRequest(bool showBackground) override;
    void CollectWhatIsReady() override;
    void EnterEnabledState() override;
    void OnEnterState(State state) override;
    void ReleaseFromGame() override;

    void OnDayLapsed();
    void AnnouncePresent();
    void TryAnnouncePresent();
    void TryCreateNextRewardBag();
    int CountClaimedRewards() const;
    engine::DateTime GetNoonOfNextPresent() const;

    LocalNotificationManager& _notifications;
    RewardDistributor& _rewards;
    std::unique_ptr<LimitedAdsManager> _rewardedAds;
    AdventCalendarDailyManager _dailyManager;
    std::vector<RewardBag> _rewardBags; // the last one is in use
    std::vector<PresentColours> _itemColours;
    bool _hasClaimedRewardToday;
    Moment _lastClaimed;
    bool _isPresentUnannounced = false; // its day may begin before the bundle is loaded
};

using AdventCalendarEventManager = GameplayEventManagerOf<AdventCalendarEvent>;

struct AdventCalendarEventPopupRequest : GameplayEventPopupRequest<AdventCalendarEvent> {
    explicit AdventCalendarEventPopupRequest(AdventCalendarEvent& event) : GameplayEventPopupRequest(event) {}
};

struct AdventCalendarEventClaimRewardPopupRequest : GameplayEventPopupRequest<AdventCalendarEvent> {
    AdventCalendarEventClaimRewardPopupRequest(AdventCalendarEvent& event, AdventCalendarReward& chosen, int index,
                                               engine::Callback<> onClaimed)
        : GameplayEventPopupRequest(event, {.dismissable = PopupDismissableType::None}),
          reward(chosen),
          itemIndex(index),
          onClaimedCallback(std::move(onClaimed)) {}

    bool OffersVideo() const override { return reward.CanMultiplyWithVideo(); }

    AdventCalendarReward& reward;
    int itemIndex;
    engine::Callback<> onClaimedCallback;
};

} // namespace vtl
