/*
 * Calls the player back while the game is closed, with rewards booked for certain days or, when
 * none are left to give, with plain reminders. Each time notifications are collected, the bookings
 * still ahead are dropped and made anew. When the game starts or returns, GiveEarnedRewards moves
 * the due ones into _pendingReward and requests a popup, and a reward leaves _pendingReward only
 * when it is claimed. _lastDayGiven keeps a day from being booked again, and all of this state is
 * stored.
 */
#include "Model/Services/Outreach/ComeBackNotificationsManager.h"

#include "Definitions/Economy/FeatureFlagProperties.h"
#include "Definitions/Outreach/OutreachProperties.h"
#include "Definitions/Rewards/RewardStorage.h"
#include "Engine/Platform/Clock.h"
#include "Engine/Scene/Application.h"
#include "Foundation/Collections/RandomPicks.h"
#include "Foundation/Localizations/Localization.h"
#include "Foundation/Localizations/LocalizationUtils.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Rewards/ReceiveRewardPopupRequest.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Core/Trackers/DailyFirstAppOpenTracker.h"
#include "Model/Services/Notifications/NotificationsManager.h"

#include <utility>

namespace vtl {

namespace {

using engine::DateTime;

DateTime GetDeviceNow() {
    return engine::Application::Get().GetClock().GetUtcNow();
}

NotificationData CallBackAt(DateTime date, const LocalizedString& text) {
    return {NotificationId::ComeBack, NotificationChannelId::General, (date - GetDeviceNow()).GetTotalSeconds(), text};
}

} // namespace

ComeBackNotificationsManager::ComeBackNotificationsManager(StorageDictionary storage, const Dependencies& dependencies)
    : _storage(std::move(storage)),
      _dependencies(dependencies),
      _pendingReward(GetReward(_storage, "PendingReward", dependencies.buildings)),
      _lastDayGiven(_storage.Get("LastDayGiven", 0)) {
    _scheduledRewards = _storage.GetModels("ScheduledRewards", [&](const StorageDictionary& stored) {
        // A booking stored without a date gets the latest one possible, so it doesn't come due and
        // the next GetNotifications drops it.
        return ScheduledComeBackReward{stored.GetDateTime("Date", DateTime(DateTime::MaxTicks)),
                                       GetReward(stored, "Reward", dependencies.buildings), stored.Get("Days", 0)};
    });
    dependencies.notifications.RegisterNotificationProvider(*this);
    // Rewards may have come due while the game was closed, so this has to follow the loading of
    // the bookings.
    GiveEarnedRewards();
}

StorageDictionary ComeBackNotificationsManager::Serialize() {
    _storage.Set("ScheduledRewards", _scheduledRewards);
    _storage.Set("PendingReward", _pendingReward);
    _storage.Set("LastDayGiven", _lastDayGiven);
    return _storage;
}

// The keys must agree with those the constructor reads, or a stored booking loses its date, reward
// or day.
StorageDictionary ComeBackNotificationsManager::ScheduledComeBackReward::Serialize() const {
    StorageDictionary storage;
    storage.SetDateTime("Date", date);
    storage.Set("Reward", reward);
    storage.Set("Days", days);
    return storage;
}

void ComeBackNotificationsManager::ApplicationPaused(bool paused) {
    if (!paused) {
        GiveEarnedRewards();
    }
}

std::vector<NotificationData> ComeBackNotificationsManager::GetNotifications() {
    // BookRewards makes the bookings ahead anew; without this, each pause would add them once
    // more.
    std::erase_if(_scheduledRewards, [](const auto& booked) { return booked.date > GetDeviceNow(); });
    for (const ScheduledComeBackReward& due : _scheduledRewards) { // during play; they come with the next return
        // Has to happen before HasRewardsAhead and BookRewards, which could otherwise book the
        // same day a second time.
        _lastDayGiven = std::max(_lastDayGiven, due.days);
    }
    return HasRewardsAhead() ? BookRewards() : GetRepeatNotifications();
}

bool ComeBackNotificationsManager::HasRewardsAhead() const {
    // The last entry is taken for the latest day, so the list must be sorted by days. If it ends
    // with day 7, the answer is no from day 8 on, or as soon as day 7 has been given.
    const auto& rewards = _dependencies.properties.rewardProperties;
    return _dependencies.flags.comeBackRewardNotificationsEnabled && !rewards.empty() &&
           GetDaysSinceFirstDay() <= rewards.back().days && _lastDayGiven < rewards.back().days;
}

// By the calendar: who comes earlier than usual has reached the day all the same.
int ComeBackNotificationsManager::GetDaysSinceFirstDay() const {
    // The time of day is cut off first: a first game at 23:00 and a visit at 01:00 on the next
    // date are one day apart, not zero.
    return (GetDeviceNow().GetDate() - _dependencies.stats.GetFirstDateTimePlayed().GetDate()).GetDays();
}

DateTime ComeBackNotificationsManager::GetFirstAppOpenDateTime() const {
    constexpr double DefaultScheduleTime = 12; // hours after midnight
    const auto mode = _dependencies.properties.notificationMode;
    if (mode != DailyRewardsNotificationMode::Mean && mode != DailyRewardsNotificationMode::Median) {
        return AntiCheatDateTime::GetToday().AddHours(DefaultScheduleTime).ToUtc();
    }
    const DailyFirstAppOpenTracker& habit = _dependencies.firstAppOpen;
    return AntiCheatDateTime::ConvertToSystemDateTime(mode == DailyRewardsNotificationMode::Mean
                                                          ? habit.GetMeanDailyFirstAppOpenUTC()
                                                          : habit.GetMedianDailyFirstAppOpenUTC(),
                                                      engine::DateTimeKind::Utc);
}

std::vector<NotificationData> ComeBackNotificationsManager::BookRewards() {
    const auto text =
        Localization::Format(Localization::Key("come_back_reward_notification"), {LocalizationCache::GameTitle()});
    const int today = GetDaysSinceFirstDay();
    std::vector<NotificationData> notifications;
    for (const ComeBackRewardProperties& gift : _dependencies.properties.rewardProperties) {
        // With gifts for days 1, 3 and 7, on day 2 with day 1 given, the first is passed over and
        // the others are booked with offsets of one and five days. A gift for today itself still
        // counts.
        if (gift.IsEnabled() && gift.days >= today && gift.days > _lastDayGiven) {
            const DateTime date = GetFirstAppOpenDateTime().AddDays(gift.days - today);
            _scheduledRewards.push_back({date, gift.reward, gift.days});
            // If the hour has already passed today, the gift is booked without a message and
            // handed over at the next return.
            if (date > GetDeviceNow()) {
                notifications.push_back(CallBackAt(date, text));
            }
        }
    }
    return notifications;
}

std::vector<NotificationData> ComeBackNotificationsManager::GetRepeatNotifications() const {
    std::vector<int> texts{1, 2, 3, 4, 5, 6, 7};
    QuorLinq::ShuffleNonAlloc(texts);
    std::vector<NotificationData> notifications;
    for (const int days : {7, 15, 30, 60, 120, 240}) {
        // The size is the number of messages made so far, so six messages take six different texts
        // out of seven. More days than texts would read past the end.
        const auto text = Localization::Key("come_back_notification" + std::to_string(texts[notifications.size()]));
        notifications.push_back(CallBackAt(GetFirstAppOpenDateTime().AddDays(days), text));
    }
    return notifications;
}

void ComeBackNotificationsManager::GiveEarnedRewards() {
    // The predicate also hands over the reward, which works because erase_if calls it exactly once
    // for each element of a vector.
    std::erase_if(_scheduledRewards, [this](const ScheduledComeBackReward& booked) {
        const bool isDue = booked.date < GetDeviceNow();
        if (isDue) {
            _pendingReward += booked.reward;
            _lastDayGiven = std::max(_lastDayGiven, booked.days);
        }
        return isDue;
    });
    // While a popup is still requested no second one is added; the new reward just waits in
    // _pendingReward.
    if (_pendingReward.IsEmpty() ||
        (_rewardPopupRequest && _dependencies.popups.IsPopupRequested(_rewardPopupRequest))) {
        return;
    }
    const auto request = std::make_shared<ReceiveRewardPopupRequest>(
        _pendingReward,
        RewardEarnParameters{.buildingObtainSource = BuildingObtainSource::ComeBackNotification,
                             .currenciesEarnedReason = CurrenciesEarnedReason::ComeBackNotification},
        engine::Callback(this, &ComeBackNotificationsManager::OnRewardClaimed), GameContext::Default);
    request->WithBodyText(Localization::Key("welcome_back_title"));
    _rewardPopupRequest = request;
    _dependencies.popups.RequestSinglePopup(request);
}

void ComeBackNotificationsManager::OnRewardClaimed(const Reward& reward) {
    // Takes off only what was claimed, so anything added while the popup was waiting remains for a
    // later GiveEarnedRewards.
    _pendingReward -= reward;
}

} // namespace vtl
