#pragma once

#include "Engine/Base/Callback.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Model/Services/Notifications/NotificationData.h"

#include <optional>
#include <set>

namespace vtl {

class BuildingPropertiesList;
class EventFinder;
class LiveOpsEvent;
class LocalNotificationManager;
class NotificationsManager;

struct BuildingProperties;

// For the moment in which an event begins; nothing once it has.
std::optional<NotificationData> NotifyOfStart(const LiveOpsEvent& event, NotificationId id,
                                              const LocalizedString& text);

// The buildings of which the player wants to hear when an event has them to give.
class EventRewardNotificationsRegistrar : public engine::Subscriber, public IStorable {
public:
    EventRewardNotificationsRegistrar(StorageDictionary storage, LocalNotificationManager& notifications);
    StorageDictionary Serialize() override;

    const std::set<std::string>& GetRegisteredBuildings() const { return _registeredBuildings; } // base keys
    bool IsNotificationEnabledForBuilding(const BuildingProperties& building) const;
    // Asks the player, and calls back after every change.
    void RequestToggleNotificationsForBuilding(const BuildingProperties& building, engine::Callback<> callback);

private:
    StorageDictionary _storage;
    LocalNotificationManager& _notifications;
    std::set<std::string> _registeredBuildings;
};

class EventRewardNotificationProvider : public INotificationProvider {
public:
    EventRewardNotificationProvider(const EventRewardNotificationsRegistrar& registrar, const EventFinder& finder,
                                    const BuildingPropertiesList& buildings, NotificationsManager& notifications);

    std::vector<NotificationData> GetNotifications() override;

private:
    const EventRewardNotificationsRegistrar& _registrar;
    const EventFinder& _finder;
    const BuildingPropertiesList& _buildings;
};

} // namespace vtl
