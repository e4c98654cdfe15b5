/*
 * Keeps the set of buildings whose event rewards the player wants to hear of, and makes timed
 * notifications from it. The registrar loads the set from storage, changes it when the player
 * answers a toggle request, and writes it back in Serialize. The provider holds no copy: at each
 * request it reads the registrar's set, looks up the events that give those buildings, and has
 * NotifyOfStart drop the ones that have begun. The registrar must therefore outlive the provider.
 */
#include "Model/Services/EventRewards/EventRewardNotifications.h"

#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Services/EventRewards/EventFinder.h"
#include "Model/Services/Notifications/LocalNotificationManager.h"

namespace vtl {

std::optional<NotificationData> NotifyOfStart(const LiveOpsEvent& event, NotificationId id,
                                              const LocalizedString& text) {
    // One reading of the clock serves both the test and the delay, so the delay is above zero: an
    // event at 18:00 seen at 17:30 gives 1800 seconds.
    const auto now = AntiCheatDateTime::GetUtcNow();
    if (event.GetStartDateTime() <= now) {
        return std::nullopt;
    }
    const double delay = (event.GetStartDateTime() - now).GetTotalSeconds();
    return NotificationData(id, NotificationChannelId::Events, delay, text);
}

EventRewardNotificationsRegistrar::EventRewardNotificationsRegistrar(StorageDictionary storage,
                                                                     LocalNotificationManager& notifications)
    : _storage(std::move(storage)),
      _notifications(notifications) {
    const auto stored = _storage.GetHashSet<std::string>("RegisteredBuildings");
    _registeredBuildings.insert(stored.begin(), stored.end());
}

StorageDictionary EventRewardNotificationsRegistrar::Serialize() {
    _storage.Set("RegisteredBuildings", _registeredBuildings);
    return _storage;
}

bool EventRewardNotificationsRegistrar::IsNotificationEnabledForBuilding(const BuildingProperties& building) const {
    return _registeredBuildings.contains(building.baseKey);
}

void EventRewardNotificationsRegistrar::RequestToggleNotificationsForBuilding(const BuildingProperties& building,
                                                                              engine::Callback<> callback) {
    // The building is held by reference until the player answers, so it has to live that long. The
    // callback comes last and finds the set already changed.
    const auto toggle = [this, &building, callback = std::move(callback)](bool isOn) {
        if (isOn) {
            _registeredBuildings.insert(building.baseKey);
        } else {
            _registeredBuildings.erase(building.baseKey);
        }
        callback();
    };
    _notifications.RequestToggle(
        IsNotificationEnabledForBuilding(building),
        Localization::Format(Localization::Key("notify_when_x_can_be_earned_during_event"), {building.localizedName}),
        {this, toggle}, "building_event_reward_notification");
}

EventRewardNotificationProvider::EventRewardNotificationProvider(const EventRewardNotificationsRegistrar& registrar,
                                                                 const EventFinder& finder,
                                                                 const BuildingPropertiesList& buildings,
                                                                 NotificationsManager& notifications)
    : _registrar(registrar),
      _finder(finder),
      _buildings(buildings) {
    notifications.RegisterNotificationProvider(*this);
}

std::vector<NotificationData> EventRewardNotificationProvider::GetNotifications() {
    std::vector<NotificationData> notifications;
    for (const auto& baseKey : _registrar.GetRegisteredBuildings()) {
        const BuildingProperties* building = _buildings.GetBuildingProperties(baseKey);
        // A saved key may belong to a building that the list doesn't know; it yields nothing but
        // stays registered.
        if (!building) {
            continue;
        }
        for (const auto& event : _finder.GetLiveOpsEventsWithBuildingReward(*building)) {
            // A reference cast throws std::bad_cast on a mismatch, so the finder has to return
            // only events that implement this interface.
            const auto text = dynamic_cast<ILiveOpsEventWithBuildingReward&>(*event).GetNotificationText(*building);
            if (auto notification = NotifyOfStart(*event, NotificationId::EventReward, text)) {
                notifications.push_back(std::move(*notification));
            }
        }
    }
    return notifications;
}

} // namespace vtl
