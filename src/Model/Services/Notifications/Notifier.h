#pragma once

#include "Engine/Base/Enum.h"
#include "Engine/Scene/Routine.h"

#include <cstdint>
#include <string>

namespace vtl {

struct NotificationChannel;
struct NotificationData;

// Denied: the system won't ask again. Unknown: it can't tell.
ENUM(NotificationPermissionStatus, Allowed, Denied, NotDetermined, Unknown)

// The part of the system that shows notifications. A service of the application.
class INotifier {
public:
    virtual ~INotifier() = default;

    virtual NotificationPermissionStatus GetPermissionStatus() const = 0;
    virtual void CreateNotificationChannel(const NotificationChannel& channel) = 0;
    virtual void DeleteNotificationChannel(const std::string& channelId) = 0;
    // Asks the player if that is still possible, and ends with the answer.
    virtual engine::Routine RequestPermissionsRoutine() = 0;
    virtual void OpenNotificationSettings() = 0;
    // The count is what the game's icon shows once this one was delivered.
    virtual void ScheduleNotification(const NotificationData& notification, std::int32_t badgeCount) = 0;
    virtual void CancelAllNotifications() = 0;
};

// The way to the notifier. Its failures are logged; without one the status is unknown and nothing happens.
namespace Notifier {

NotificationPermissionStatus GetPermissionStatus();
void CreateNotificationChannel(const NotificationChannel& channel);
void DeleteNotificationChannel(const std::string& channelId);
engine::Routine RequestPermissionsRoutine();
void OpenNotificationSettings();

// Both need the player's permission.
bool TryScheduleNotification(const NotificationData& notification, std::int32_t badgeCount);
void CancelAllNotifications();

} // namespace Notifier

} // namespace vtl
