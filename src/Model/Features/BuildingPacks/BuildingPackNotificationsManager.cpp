/*
 * Keeps the list of pack types the player wants to hear about, and turns it into local
 * notifications on demand. The constructor registers the object as a provider; GetNotifications
 * then goes through the list and looks for a sale event for each type. The list is loaded from
 * storage once and written back in Serialize.
 */
#include "Model/Features/BuildingPacks/BuildingPackNotificationsManager.h"

#include "Foundation/Collections/QuorLinq.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Features/BuildingPacks/BuildingPackSaleLiveOpsEvent.h"
#include "Model/Services/EventRewards/EventRewardNotifications.h"
#include "Model/Services/LiveOps/LiveOpsEventQueryManager.h"
#include "Model/Services/Notifications/LocalNotificationManager.h"

namespace vtl {

BuildingPackNotificationsManager::BuildingPackNotificationsManager(StorageDictionary storage,
                                                                   LiveOpsEventQueryManager& queries,
                                                                   LocalNotificationManager& notifications)
    : _storage(std::move(storage)),
      _notifications(notifications),
      _sales(queries.GetQuery(LiveOpsEventType::BuildingPackSale)),
      _registered(_storage.GetEnums<BuildingPackType>("RegisteredBuildingPacks")) {
    // Comes last, when the list is loaded, so that GetNotifications can be answered from here on.
    notifications.RegisterNotificationProvider(*this);
}

StorageDictionary BuildingPackNotificationsManager::Serialize() {
    _storage.SetEnums("RegisteredBuildingPacks", _registered);
    return _storage;
}

bool BuildingPackNotificationsManager::IsNotificationEnabledForBuildingPack(BuildingPackType type) const {
    return QuorLinq::Contains(_registered, type);
}

void BuildingPackNotificationsManager::ToggleNotificationForBuildingPack(BuildingPackType type, bool enabled) {
    if (!enabled) {
        // Does nothing if the type is not in the list, so switching off twice does no harm.
        std::erase(_registered, type);
    } else if (!IsNotificationEnabledForBuildingPack(type)) {
        // Reached only if the type is missing, which keeps it in the list once. A second entry
        // would give the player the same notification twice.
        _registered.push_back(type);
    }
}

void BuildingPackNotificationsManager::RequestToggleNotificationsForBuildingPack(BuildingPackType type,
                                                                                 engine::Callback<> callback) {
    // Runs with the player's answer. The list is changed before the callback, so a caller that
    // asks IsNotificationEnabledForBuildingPack in it gets the new state.
    const auto toggle = [this, type, callback = std::move(callback)](bool isOn) {
        ToggleNotificationForBuildingPack(type, isOn);
        callback();
    };
    // Passes the present state along with the question, and binds the answer to this object as
    // subscriber.
    _notifications.RequestToggle(IsNotificationEnabledForBuildingPack(type),
                                 Localization::Format(Localization::Key("notify_when_x_is_on_sale"), {GetTitle(type)}),
                                 {this, toggle}, "building_pack_sale_notification");
}

std::vector<NotificationData> BuildingPackNotificationsManager::GetNotifications() {
    std::vector<NotificationData> notifications;
    for (const BuildingPackType type : _registered) {
        // Searches the sale events for one whose pack type matches; an event without properties
        // matches none.
        const auto sale =
            _sales.TryGetEvent<BuildingPackSaleLiveOpsEvent>([type](const auto& event) { return event.IsFor(type); });
        // A type without a sale gives no notification but stays in the list, ready for a later
        // sale.
        if (!sale) {
            continue;
        }
        const auto text = Localization::Format(Localization::Key("the_x_now_on_sale"), {GetTitle(type)});
        // NotifyOfStart may return nothing, and then this type is left out.
        if (auto notification = NotifyOfStart(*sale, NotificationId::BuildingPackSale, text)) {
            notifications.push_back(std::move(*notification));
        }
    }
    return notifications;
}

} // namespace vtl
