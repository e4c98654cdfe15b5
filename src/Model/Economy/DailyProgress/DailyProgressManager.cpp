/*
 * Runs a row of rewards, each with a target day, and plans the reminders for them. Once the level
 * requirement is unlocked, a lapsed day raises the count, and UpdateRewards brings the states up
 * to date, drops old collected rewards and adds new ones at the end. Collecting a reward leads
 * back into UpdateRewards through its event. The day, the collected flag and the rewards are
 * saved, so a restart goes on with the same row.
 */
#include "Model/Economy/DailyProgress/DailyProgressManager.h"

#include "Engine/Base/Log.h"
#include "Engine/Scene/Application.h"
#include "Foundation/Collections/QuorLinq.h"
#include "Foundation/Localizations/Localization.h"
#include "Foundation/Utilities/VTLUtilities.h"
#include "Model/Core/Ads/AdEnums.h"
#include "Model/Core/Animations/AnimationBuilders.h"
#include "Model/Core/GameplayFeatures/GameplayFeaturesCollection.h"
#include "Model/Core/GameplayFeatures/GameplayFeaturesUnlockManager.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Core/Trackers/DailyFirstAppOpenTracker.h"
#include "Model/Services/Notifications/NotificationsManager.h"

#include <algorithm>
#include <cmath>

namespace vtl {

using engine::DateTime;

namespace {

DateTime GetDeviceUtcNow() {
    return engine::Application::Get().GetClock().GetUtcNow();
}

// A currency is listed once, even if several days or both lists pay it.
std::vector<CurrencyType> GetDailyCurrencies(const DailyProgressManagerProperties& properties) {
    const auto determined = QuorLinq::Select(properties.determinedRewards, &DailyProgressRewardProperties::reward);
    return QuorLinq::Distinct(
        QuorLinq::Select(QuorLinq::Concat(determined, properties.randomStreakRewards), &Currency::ToCurrencyType));
}

} // namespace

// The storage is passed on without a move, because the members and the loop below still read from
// it.
DailyProgressManager::DailyProgressManager(StorageDictionary storage, const Dependencies& dependencies)
    : DailyManager(storage, dependencies.runner, 0),
      _dependencies(dependencies),
      _requirement(dependencies.unlocks.GetXPLevelRequirement(GameplayFeatureType::DailyRewards,
                                                              dependencies.properties.unlockLevel)),
      _earnableCurrencies(GetDailyCurrencies(dependencies.properties)),
      _currentDay(storage.Get("Day", 0)),
      _hasCollected(storage.Get("HasCollected", false)) {
    for (const auto& stored : storage.GetModels("Rewards", [](StorageDictionary reward) { return reward; })) {
        Add(std::make_shared<DailyProgressReward>(stored, GetVideoSettings(), _dependencies.popups));
    }
    _dependencies.notifications.RegisterNotificationProvider(*this);
    _dependencies.features.RegisterFeature(*this);
    // The saved rewards must be in the list by now, since StartRewards fills it up from the target
    // of the last one.
    if (_requirement->IsUnlocked()) {
        StartRewards();
        if (HasPendingReward()) {
            TryOpenPopup();
        }
    }
    _requirement->UnlockedEvent.Subscribe(this, &DailyProgressManager::StartRewards);
}

void DailyProgressManager::SerializeTo(StorageDictionary& storage) {
    DailyManager::SerializeTo(storage);
    storage.Set("HasCollected", _hasCollected);
    storage.Set("Day", _currentDay);
    storage.Set("Rewards", _rewards);
}

bool DailyProgressManager::HasPendingReward() const {
    return QuorLinq::Any(_rewards, &DailyProgressReward::IsPending);
}

// Passes over a reward whose day has gone by, even if it still waits. On day 5 with targets 3, 5
// and 8 this is the 5, and the 8 once that is collected. Null if none is left.
const DailyProgressReward* DailyProgressManager::GetNextReward() const {
    const auto isNext = [this](const auto& reward) {
        return !reward->IsCollected() && reward->GetTarget() >= _currentDay;
    };
    return QuorLinq::Find(_rewards, isNext).get();
}

int DailyProgressManager::GetNextUpcomingTarget() const {
    const DailyProgressReward* next = GetNextReward();
    return next ? next->GetTarget() : 0;
}

void DailyProgressManager::TryOpenPopup() {
    if (_requirement->IsUnlocked() && !_dependencies.popups.IsPopupRequested<DailyProgressPopupRequest>()) {
        _dependencies.popups.RequestPatiently(std::make_shared<DailyProgressPopupRequest>());
    }
}

void DailyProgressManager::IncrementDay() {
    _hasCollected = false;
    ++_currentDay;
    UpdateRewards();
    // TryOpenPopup does nothing while a popup is already requested, so a day that changes during a
    // collection is remembered here, and OnRewardCollected tries again.
    _hasLapsedMeanwhile = QuorLinq::Any(_rewards, &DailyProgressReward::IsBeingCollected);
    if (_currentDay == 1 || HasPendingReward()) { // the first one explains it
        TryOpenPopup();
    }
}

AnimationBuilder DailyProgressManager::CallToAction(CurrencyType) {
    return PerformActionAnimationBuilder([this](Game&) {
        TryOpenPopup();
        _dependencies.popups.Hurry(PopupsOfType<DailyProgressPopupRequest>());
    });
}

// The time span is ignored: one call adds a single day, however long it was. Before the unlock the
// count stays as it is.
void DailyProgressManager::OnDayLapsed(engine::TimeSpan) {
    if (_requirement->IsUnlocked()) {
        IncrementDay();
    }
}

VideoMultipliedRewardSettings DailyProgressManager::GetVideoSettings() const {
    return {_dependencies.rewardedAds, _dependencies.balance, VideoSource::DoubleDailyReward, Multiplier};
}

void DailyProgressManager::StartRewards() {
    // Needed even if no day lapses below, as the list must be filled and its states must match the
    // current day.
    UpdateRewards();
    TryLapseDay();
    StartLapseDayRoutine();
}

void DailyProgressManager::UpdateRewards() {
    for (const auto& reward : Rewards(_rewards)) { // one that is collected brings us here again
        reward->UpdateState(_currentDay);
        reward->TryAutoCollect(_currentDay);
    }
    // Only the oldest collected rewards beyond the limit go. Each is unsubscribed, so that one
    // still held elsewhere no longer calls back.
    while (QuorLinq::Count(_rewards, &DailyProgressReward::IsCollected) > CollectedRewardCount) {
        const int oldest = QuorLinq::FindIndex(_rewards, &DailyProgressReward::IsCollected);
        QuorLinq::Pop(_rewards, oldest)->CollectedEvent.Unsubscribe(this, &DailyProgressManager::OnRewardCollected);
    }
    while (std::ssize(_rewards) < MaxRewardCount) {
        Add(CreateNewReward());
        // The loop at the top has already run, so a new reward needs its state set here.
        _rewards.back()->UpdateState(_currentDay);
    }
}

std::shared_ptr<DailyProgressReward> DailyProgressManager::CreateNewReward() const {
    const DailyProgressManagerProperties& properties = _dependencies.properties;
    // Each reward starts at the target of the one before. With fixed targets 1, 3 and 7, a start
    // of 3 leads to 7.
    const int start = _rewards.empty() ? 0 : _rewards.back()->GetTarget();
    auto next = QuorLinq::Find(properties.determinedRewards, [start](const auto& day) { return day.target > start; });
    // A target of 0 means that no fixed day is left. From 7 with an increment of 3, the next
    // targets are 10 and 13, each with a random reward. The sum is made in 64 bits, so it cannot
    // overflow before ToInt.
    if (next.target == 0) {
        next = {VTLUtilities::ToInt(std::int64_t(start) + properties.randomStreakTargetIncrement),
                QuorLinq::PickRandom(properties.randomStreakRewards)};
    }
    return std::make_shared<DailyProgressReward>(next.reward, start, next.target, GetVideoSettings(),
                                                 _dependencies.popups);
}

void DailyProgressManager::Add(std::shared_ptr<DailyProgressReward> reward) {
    reward->CollectedEvent.Subscribe(this, &DailyProgressManager::OnRewardCollected);
    _rewards.push_back(std::move(reward));
}

void DailyProgressManager::OnRewardCollected() {
    // The flag and the list are brought up to date before the event, so that its listeners see the
    // new state.
    _hasCollected = true;
    UpdateRewards();
    RewardCollectedEvent.Raise();
    if (std::exchange(_hasLapsedMeanwhile, false)) {
        TryOpenPopup(); // yesterday's has closed now
    }
}

std::vector<NotificationData> DailyProgressManager::GetNotifications() {
    // ToReminderTime reads the end timestamp without checking it, so an empty one must stop here.
    if (!_requirement->IsUnlocked() || !GetEndTimestampUTC()) {
        return {};
    }
    std::vector<NotificationData> notifications;
    const auto add = [&](DateTime time, const LocalizedString& text) {
        // The delay is measured on the device's clock, the same one that ToReminderTime converts
        // to.
        notifications.emplace_back(NotificationId::DailyRewards, NotificationChannelId::FreeRewards,
                                   (time - GetDeviceUtcNow()).GetTotalSeconds(), text);
    };
    const auto [first, second] = GetReminderTimes();
    add(first, Localization::Key("notification_progress_reward1"));
    add(second, Localization::Key("notification_progress_reward2"));
    return notifications;
}

std::pair<DateTime, DateTime> DailyProgressManager::GetReminderTimes() const {
    using enum DailyRewardsNotificationMode;
    const auto at = [this](double hour) {
        return ToReminderTime(AntiCheatDateTime::GetToday().AddHours(hour).ToUtc());
    };
    const DateTime noon = at(12), evening = at(18);
    const auto mode = _dependencies.properties.notificationMode;
    if (mode == Mean || mode == Median) {
        const DateTime usual = mode == Mean ? _dependencies.firstAppOpen.GetMeanDailyFirstAppOpenUTC()
                                            : _dependencies.firstAppOpen.GetMedianDailyFirstAppOpenUTC();
        // The seconds are added, so it takes a negative value to remind the player before the
        // usual opening.
        const DateTime appOpen = ToReminderTime(usual.AddSeconds(_dependencies.properties.notificationPreSeconds));
        return std::minmax(evening, appOpen);
    }
    if (mode != Default) {
        engine::Log::Error("Invalid {}: '{}'. Falling back to {}", "DailyRewardsNotificationMode", engine::ToText(mode),
                           engine::ToText(Default));
    }
    // Each time moves to a later day on its own, so noon may come second: at 15:00 with a reward
    // pending, noon means tomorrow and evening still today. The returned pair copies the values,
    // as minmax itself only refers to the locals.
    return std::minmax(noon, evening);
}

// The first day on which something new waits at that time. On the player's clock, a day of rewards ends at any hour.
DateTime DailyProgressManager::ToReminderTime(DateTime time) const {
    const auto onDevice = [](DateTime moment) {
        return AntiCheatDateTime::ConvertToSystemDateTime(moment, engine::DateTimeKind::Utc);
    };
    // With nothing left to collect today, the reminder has to wait for the end of the current day
    // of rewards. Otherwise any time from now on will do.
    const bool isDoneForToday = _hasCollected || !HasPendingReward();
    const DateTime tooEarly = isDoneForToday ? onDevice(*GetEndTimestampUTC()) : GetDeviceUtcNow();
    // Whole days are added, which keeps the hour. If the limit lies 2.25 days after the time, 3
    // days are added. At a difference of exactly 0 one day is added, so the result is later than
    // the limit.
    const double daysTooEarly = (tooEarly - onDevice(time)).GetTotalDays();
    return daysTooEarly < 0 ? onDevice(time) : onDevice(time).AddDays(std::floor(daysTooEarly) + 1);
}

} // namespace vtl
