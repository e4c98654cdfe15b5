/*
 * Declares the manager of the weekly events, which is also a source of notifications: its
 * constructor registers it with the NotificationsManager, which can then ask it for the current
 * list through GetNotifications.
 */
#pragma once

#include "Model/Features/WeeklyChallenges/WeeklyChallengesEvent.h"
#include "Model/Services/GameplayEvents/GameplayEventManager.h"
#include "Model/Services/Notifications/NotificationData.h"

namespace vtl {

class NotificationsManager;

class WeeklyChallengesEventManager : public GameplayEventManagerOf<WeeklyChallengesEvent>,
                                     public INotificationProvider {
public:
    WeeklyChallengesEventManager(StorageDictionary storage, const Dependencies& dependencies,
                                 const WeeklyChallengesEvent::Dependencies& forEvents,
                                 NotificationsManager& notifications);

    std::vector<NotificationData> GetNotifications() override;
};

} // namespace vtl
