/*
 * Gathers messages from the registered providers when the game is paused or quits, and passes them
 * on to the Notifier functions, earliest first. Scheduling starts by cancelling what was scheduled
 * before, so a pause followed by a quit leaves no doubles. A message gets through only if the
 * player's switch and the permission allow it, its channel was created by the constructor, and the
 * same words don't come shortly before it.
 */
#include "Model/Services/Notifications/NotificationsManager.h"

#include "Engine/Base/Log.h"

#include <algorithm>
#include <map>

namespace vtl {

NotificationsManager::NotificationsManager(const std::vector<NotificationChannel>& channels) {
    for (const auto& channel : channels) {
        if (channel.isActive) {
            _notificationChannels.insert(channel.channelId);
            Notifier::CreateNotificationChannel(channel);
        } else {
            Notifier::DeleteNotificationChannel(channel.channelId);
        }
    }
    if (!_notificationChannels.contains(LegacyNotificationChannel)) {
        Notifier::DeleteNotificationChannel(LegacyNotificationChannel);
    }
    // Messages of an earlier run may still be waiting, and the game is open now.
    Notifier::CancelAllNotifications();
}

void NotificationsManager::RegisterNotificationProvider(INotificationProvider& provider) {
    // Refs of destroyed providers have become null; clearing them keeps the list from growing as
    // providers come and go.
    std::erase(_notificationProviders, nullptr);
    const engine::Ref<INotificationProvider> added(&provider, provider._presence);
    // A second entry would have the provider asked twice on every pause.
    if (std::ranges::find(_notificationProviders, added) == _notificationProviders.end()) {
        _notificationProviders.push_back(added);
    } else {
        engine::Log::Warning("[LocalNotifications] [NotificationsManager] INotificationProvider implementation has "
                             "already been registered");
    }
}

void NotificationsManager::UnregisterNotificationProvider(INotificationProvider& provider) {
    if (std::erase_if(_notificationProviders, [&](const auto& known) { return known.Get() == &provider; }) == 0) {
        engine::Log::Warning(
            "[LocalNotifications] [NotificationsManager] INotificationProvider implementation was not registered");
    }
}

void NotificationsManager::ApplicationPaused(bool paused) {
    if (paused) {
        TryScheduleNotifications();
    } else {
        Notifier::CancelAllNotifications();
        // The player may have changed the permission in the system's settings while the game was
        // away.
        PermissionsChangedEvent.Raise();
    }
}

engine::Routine NotificationsManager::RequestPermissionsRoutine() {
    co_yield Notifier::RequestPermissionsRoutine();
    PermissionsChangedEvent.Raise();
}

void NotificationsManager::OpenNotificationSettings() {
    Notifier::OpenNotificationSettings();
    PermissionsChangedEvent.Raise();
}

void NotificationsManager::TryScheduleNotifications() {
    if (!AreNotificationsEnabled() || GetPermissionStatus() != NotificationPermissionStatus::Allowed) {
        return;
    }
    Notifier::CancelAllNotifications();
    constexpr std::int32_t SecondsBetweenSameWords = 12 * 3600;
    std::map<std::string, std::int32_t> told; // when, by the words
    std::int32_t badgeCount = 1;
    for (const auto& notification : CollectNotifications()) {
        const auto before = told.find(notification.description);
        // The same words need twelve hours, 43200 seconds, between them. After a message at 3600,
        // another at 40000 is 36400 later and is dropped, while one at 50000 is 46400 later and
        // goes out. The list is sorted, so the difference is not negative.
        const bool isRepetition =
            before != told.end() && notification.seconds - before->second < SecondsBetweenSameWords;
        if (!isRepetition && TryScheduleNotification(notification, badgeCount)) {
            // Only an accepted message counts, so a refused one neither blocks its words nor
            // leaves a gap in the badge numbers.
            told[notification.description] = notification.seconds;
            ++badgeCount;
        }
    }
}

// The earliest first. A provider that fails silences no other.
std::vector<NotificationData> NotificationsManager::CollectNotifications() {
    std::vector<NotificationData> all;
    // The loop runs over a copy, so a provider that registers or unregisters someone while it is
    // asked can't upset it.
    for (const auto& provider : std::vector(_notificationProviders)) {
        if (provider) {
            engine::Guard("NotificationsManager", [&] {
                const auto own = provider->GetNotifications();
                all.insert(all.end(), own.begin(), own.end());
            });
        }
    }
    std::ranges::stable_sort(all, {}, &NotificationData::seconds);
    return all;
}

bool NotificationsManager::TryScheduleNotification(const NotificationData& notification, std::int32_t badgeCount) {
    if (!_notificationChannels.contains(notification.channelId)) {
        engine::Log::Error("[LocalNotifications] [NotificationsManager] Failed to schedule notification, as there is "
                           "no registered INotificationChannel with id: {}",
                           notification.channelId);
        return false;
    }
    return Notifier::TryScheduleNotification(notification, badgeCount);
}

} // namespace vtl
