#pragma once

#include "Engine/Base/Callback.h"
#include "Model/Services/Notifications/Notifier.h"

#include <string>

namespace vtl {

// Shows no notifications, but lists in a file what a phone would show, and when (UTC). The permission is asked for on a
// sheet and kept in the preferences.
class DesktopNotifier : public INotifier {
public:
    static std::string GetFilePath();

    NotificationPermissionStatus GetPermissionStatus() const override;
    void CreateNotificationChannel(const NotificationChannel&) override {} // there are no settings that list them
    void DeleteNotificationChannel(const std::string&) override {}
    engine::Routine RequestPermissionsRoutine() override;
    void OpenNotificationSettings() override;
    void ScheduleNotification(const NotificationData& notification, std::int32_t badgeCount) override;
    void CancelAllNotifications() override;

private:
    static void Ask(const std::string& title, const engine::Callback<bool>& onAnswer);

    std::string _lines;
};

} // namespace vtl
