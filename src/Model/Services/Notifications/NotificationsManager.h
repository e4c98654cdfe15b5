#pragma once

#include "Engine/Base/Event.h"
#include "Engine/Base/Ref.h"
#include "Engine/Base/Subscriber.h"
#include "Model/Services/Notifications/NotificationData.h"
#include "Model/Services/Notifications/Notifier.h"

#include <set>
#include <string>
#include <vector>

namespace vtl {

// Nothing is scheduled while the game is on the screen. When it leaves, all providers are asked what they have to
// tell; when it comes back, all of that is cancelled.
class NotificationsManager : public engine::Subscriber {
public:
    static constexpr char LegacyNotificationChannel[] = "LocalNotificationScheduler"; // the only one of old versions

    explicit NotificationsManager(const std::vector<NotificationChannel>& channels);
    virtual ~NotificationsManager() = default;

    engine::Event<> PermissionsChangedEvent; // perhaps

    void RegisterNotificationProvider(INotificationProvider& provider);
    void UnregisterNotificationProvider(INotificationProvider& provider);

    void ApplicationPaused(bool paused);
    void ApplicationQuit() { TryScheduleNotifications(); }

    virtual bool AreNotificationsEnabled() const = 0; // by the player, within the game
    NotificationPermissionStatus GetPermissionStatus() const { return Notifier::GetPermissionStatus(); }
    engine::Routine RequestPermissionsRoutine();
    void OpenNotificationSettings();

private:
    void TryScheduleNotifications();
    std::vector<NotificationData> CollectNotifications();
    bool TryScheduleNotification(const NotificationData& notification, std::int32_t badgeCount);

    std::vector<engine::Ref<INotificationProvider>> _notificationProviders;
    std::set<std::string> _notificationChannels;
};

} // namespace vtl
