/*
 * Ties the presents event to two outside needs: the pause signal, from which the current event
 * measures its play time, and the notifications, which are provided here for all tracked events.
 */
#pragma once

#include "Model/Economy/Presents/PresentsEvent.h"
#include "Model/Services/GameplayEvents/GameplayEventManager.h"
#include "Model/Services/Notifications/NotificationData.h"

namespace vtl {

class NotificationsManager;

class PresentsEventManager : public GameplayEventManagerOf<PresentsEvent>, public INotificationProvider {
public:
    PresentsEventManager(StorageDictionary storage, const Dependencies& dependencies,
                         const PresentsEvent::Dependencies& forEvents, NotificationsManager& notifications);
    void ApplicationPaused(bool paused) const;

    std::vector<NotificationData> GetNotifications() override;
};

} // namespace vtl
