#pragma once

#include "Definitions/Rewards/Reward.h"
#include "Engine/Base/DateTime.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Model/Services/Notifications/NotificationData.h"

#include <memory>
#include <vector>

namespace vtl {

class DailyFirstAppOpenTracker;
class GameStats;
class IBuildingPropertiesList;
class NotificationsManager;
class PopupManager;
class PopupRequest;
struct ComeBackNotificationProperties;
struct FeatureFlagProperties;

// Calls a player who stays away: in the first weeks with gifts, which are booked together with their notifications,
// and later with reminders that get rarer. All dates are on the device's clock, as notifications are.
class ComeBackNotificationsManager : public engine::Subscriber, public IStorable, public INotificationProvider {
public:
    struct Dependencies {
        const ComeBackNotificationProperties& properties;
        const IBuildingPropertiesList& buildings;
        const FeatureFlagProperties& flags;
        const GameStats& stats;
        const DailyFirstAppOpenTracker& firstAppOpen;
        NotificationsManager& notifications;
        PopupManager& popups;
    };

    ComeBackNotificationsManager(StorageDictionary storage, const Dependencies& dependencies);
    StorageDictionary Serialize() override;
    void ApplicationPaused(bool paused);

    std::vector<NotificationData> GetNotifications() override;

private:
    struct ScheduledComeBackReward {
        StorageDictionary Serialize() const;

        engine::DateTime date;
        Reward reward;
        int days; // of its line in the balance
    };

    bool HasRewardsAhead() const;
    int GetDaysSinceFirstDay() const;
    engine::DateTime GetFirstAppOpenDateTime() const; // today's
    std::vector<NotificationData> BookRewards();
    std::vector<NotificationData> GetRepeatNotifications() const;
    void GiveEarnedRewards();
    void OnRewardClaimed(const Reward& reward);

    StorageDictionary _storage;
    Dependencies _dependencies;
    std::vector<ScheduledComeBackReward> _scheduledRewards;
    Reward _pendingReward; // due, and not collected yet
    int _lastDayGiven;     // a gift may fall due before its day has begun, and must not be booked again then
    std::shared_ptr<PopupRequest> _rewardPopupRequest;
};

} // namespace vtl
