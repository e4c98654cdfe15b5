#pragma once

#include "Definitions/DailyProgress/DailyProgressManagerProperties.h"
#include "Model/Core/GameplayFeatures/GameplayFeature.h"
#include "Model/Core/Popups/PopupRequest.h"
#include "Model/Core/Time/DailyManager.h"
#include "Model/Core/XPLevel/XPLevelRequirement.h"
#include "Model/Economy/DailyProgress/DailyProgressReward.h"
#include "Model/Services/Notifications/NotificationData.h"

#include <functional>
#include <memory>
#include <utility>
#include <vector>

namespace vtl {

class DailyFirstAppOpenTracker;
class GameplayFeaturesCollection;
class GameplayFeaturesUnlockManager;
class NotificationsManager;

class DailyProgressPopupRequest : public PopupRequest {
public:
    DailyProgressPopupRequest() : PopupRequest({.dismissable = PopupDismissableType::None}) {}
};

// Counts the days on which the player came, and has a reward for some of them, without end. A day that was missed
// loses nothing: it just doesn't count.
class DailyProgressManager : public DailyManager,
                             public INotificationProvider,
                             public IGameplayFeatureWithCurrency,
                             public IHasLevelRequirement {
public:
    static constexpr int MaxRewardCount = 5;       // in the list
    static constexpr int CollectedRewardCount = 2; // of those, at most
    static constexpr int Multiplier = 2;           // for a video

    struct Dependencies {
        const DailyProgressManagerProperties& properties;
        RoutineRunner& runner;
        Balance& balance;
        PopupManager& popups;
        RewardedAdsManager& rewardedAds;
        const DailyFirstAppOpenTracker& firstAppOpen;
        NotificationsManager& notifications;
        GameplayFeaturesCollection& features;
        const GameplayFeaturesUnlockManager& unlocks;
        std::function<bool()> isPlayerAway; // visiting somebody
    };
    using Rewards = std::vector<std::shared_ptr<DailyProgressReward>>;

    DailyProgressManager(StorageDictionary storage, const Dependencies& dependencies);

    engine::Event<> RewardCollectedEvent;

    int GetCurrentDay() const { return _currentDay; }
    const Rewards& GetRewards() const { return _rewards; } // the oldest first
    bool HasPendingReward() const;
    const DailyProgressReward* GetNextReward() const; // today's or a later one; null if there is none
    int GetNextUpcomingTarget() const;                // its day, or 0
    int GetProgressRemaining() const { return GetNextUpcomingTarget() - _currentDay; }

    void TryOpenPopup();
    void IncrementDay();

    std::vector<NotificationData> GetNotifications() override;
    XPLevelRequirement& GetLevelRequirement() const override { return *_requirement; }
    GameplayFeatureType GetGameplayFeatureType() const override { return GameplayFeatureType::DailyRewards; }
    bool IsAvailable() const override { return true; }
    std::vector<CurrencyType> GetEarnableCurrencies() const override { return _earnableCurrencies; }
    AnimationBuilder CallToAction(CurrencyType type) override;

protected:
    void OnDayLapsed(engine::TimeSpan timeSinceLapse) override;
    bool MayBeginDay() const override { return !_dependencies.isPlayerAway(); } // it opens a popup
    void SerializeTo(StorageDictionary& storage) override;

private:
    VideoMultipliedRewardSettings GetVideoSettings() const;
    void StartRewards();
    void UpdateRewards();
    std::shared_ptr<DailyProgressReward> CreateNewReward() const;
    void Add(std::shared_ptr<DailyProgressReward> reward);
    void OnRewardCollected();

    // On the device's clock.
    std::pair<engine::DateTime, engine::DateTime> GetReminderTimes() const;
    engine::DateTime ToReminderTime(engine::DateTime time) const;

    Dependencies _dependencies;
    std::unique_ptr<XPLevelRequirement> _requirement;
    std::vector<CurrencyType> _earnableCurrencies;
    Rewards _rewards;
    int _currentDay;
    bool _hasCollected;               // today
    bool _hasLapsedMeanwhile = false; // while yesterday's reward was being collected
};

} // namespace vtl
