/*
 * Stands between the game and the INotifier service, which is looked up anew for each call and may
 * be absent. Calls that finish at once run inside Try, so a missing service does nothing and an
 * exception ends up in the log. Scheduling and cancelling check the permission first, and
 * breadcrumbs record the calls that change or ask something through the plugin.
 */
#include "Model/Services/Notifications/Notifier.h"

#include "Engine/Base/Error.h"
#include "Engine/Base/Log.h"
#include "Engine/Scene/Application.h"
#include "Foundation/Diagnostics/PluginBreadcrumbs.h"
#include "Model/Core/Device/SystemQuestions.h"
#include "Model/Services/Notifications/NotificationData.h"

#include <fmt/format.h>

namespace vtl::Notifier {
namespace {

INotifier* FindNotifier() {
    return engine::Application::Get().FindService<INotifier>();
}

// The caller builds the failure text in advance, even when nothing goes wrong. Exceptions that
// don't derive from std::exception pass through.
template <class Function>
void Try(std::string_view failure, Function function) {
    try {
        if (INotifier* notifier = FindNotifier()) {
            function(*notifier);
        }
    } catch (const std::exception& error) {
        engine::Log::Error("[LocalNotifications] [Notifier] {}:\n{}", failure, engine::Describe(error));
    }
}

// The callers keep the returned object in a local, so it lives until the call to the notifier is
// over.
PluginBreadcrumbs::Call Begin(const std::string& call) {
    return PluginBreadcrumbs::AddBreadcrumb("local_notification_scheduler_" + call);
}

bool IsAllowed() {
    return GetPermissionStatus() == NotificationPermissionStatus::Allowed;
}

} // namespace

NotificationPermissionStatus GetPermissionStatus() {
    // Stays Unknown if there is no notifier or it throws, and IsAllowed takes that as a no.
    auto status = NotificationPermissionStatus::Unknown;
    Try("Failed to determine PermissionStatus", [&](INotifier& notifier) { status = notifier.GetPermissionStatus(); });
    return status;
}

void CreateNotificationChannel(const NotificationChannel& channel) {
    const auto call = Begin("create_notification_channel");
    Try(fmt::format("Failed to create notification channel '{}'", ToText(channel)),
        [&](INotifier& notifier) { notifier.CreateNotificationChannel(channel); });
}

void DeleteNotificationChannel(const std::string& channelId) {
    const auto call = Begin("delete_notification_channel");
    Try(fmt::format("Failed to delete notification channel '{}'", channelId),
        [&](INotifier& notifier) { notifier.DeleteNotificationChannel(channelId); });
}

engine::Routine RequestPermissionsRoutine() {
    const auto call = Begin("request_permissions");
    // A co_yield has to stand in the routine itself and not in a function handed to Try, so the
    // notifier is looked up here. The two events enclose the wait for the player; without a
    // notifier neither is raised.
    if (INotifier* notifier = FindNotifier()) {
        SystemQuestions::Get().AskedEvent.Raise();
        co_yield notifier->RequestPermissionsRoutine();
        SystemQuestions::Get().AnsweredEvent.Raise();
    }
}

void OpenNotificationSettings() {
    Try("Failed to open the notification settings", [](INotifier& notifier) { notifier.OpenNotificationSettings(); });
    SystemQuestions::Get().AnsweredEvent.Raise(); // nobody tells when
}

bool TryScheduleNotification(const NotificationData& notification, std::int32_t badgeCount) {
    // NotificationData turns a delay that has passed into 0, so a message that is already due ends
    // here.
    if (!IsAllowed() || notification.seconds < 1) {
        return false;
    }
    const auto call = Begin("schedule_notifcation"); // as the reports are sorted by
    Try(fmt::format("Failed to schedule notification '{}'", int(notification.notificationId)),
        [&](INotifier& notifier) { notifier.ScheduleNotification(notification, badgeCount); });
    return true;
}

void CancelAllNotifications() {
    if (IsAllowed()) {
        const auto call = Begin("cancel_all_notifications");
        Try("Failed to cancel scheduled notifications", [](INotifier& notifier) { notifier.CancelAllNotifications(); });
    }
}

} // namespace vtl::Notifier
