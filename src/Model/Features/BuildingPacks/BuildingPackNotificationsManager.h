#pragma once

#include "Definitions/Offers/BuildingPackProperties.h"
#include "Engine/Base/Callback.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Model/Services/Notifications/NotificationData.h"

namespace vtl {

class LiveOpsEventQuery;
class LiveOpsEventQueryManager;
class LocalNotificationManager;

// The packs of which the player wants to hear when their sale begins.
class BuildingPackNotificationsManager : public engine::Subscriber, public IStorable, public INotificationProvider {
public:
    BuildingPackNotificationsManager(StorageDictionary storage, LiveOpsEventQueryManager& queries,
                                     LocalNotificationManager& notifications);
    StorageDictionary Serialize() override;

    bool IsNotificationEnabledForBuildingPack(BuildingPackType type) const;
    void ToggleNotificationForBuildingPack(BuildingPackType type, bool enabled);
    // Asks the player, and calls back after every change.
    void RequestToggleNotificationsForBuildingPack(BuildingPackType type, engine::Callback<> callback);
    std::vector<NotificationData> GetNotifications() override;

private:
    StorageDictionary _storage;
    LocalNotificationManager& _notifications;
    const LiveOpsEventQuery& _sales;
    std::vector<BuildingPackType> _registered;
};

} // namespace vtl
