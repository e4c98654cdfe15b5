#pragma once

#include "Model/Services/Notifications/NotificationsManager.h"

namespace vtl {

class PopupManager;
class RoutineRunner;
class Settings;

// The game's notifications: its channels, the player's switch, and asking the system for its leave.
class LocalNotificationManager : public NotificationsManager {
public:
    LocalNotificationManager(Settings& settings, RoutineRunner& routineRunner, PopupManager& popupManager);

    bool AreNotificationsEnabled() const override;
    bool IsAllowedAndEnabled() const;
    void ReportToAnalytics() const; // whether any will come; also after each change

    // Switching on also asks for the permission if it is missing.
    void ToggleNotificationsEnabled(bool enabled);
    // The system asks the player; once it won't any more, a popup leads to its settings.
    void RequestNotificationPermissions();
    // Opens the switch of a single notification, and tells of each change. One that is switched on shall also come.
    void RequestToggle(bool isOn, LocalizedString question, engine::Callback<bool> onChanged, std::string screenName);

private:
    static std::vector<NotificationChannel> CreateNotificationChannels();
    engine::Routine AskAndSwitchOn();
    void ShowWayToSettings();

    Settings& _settings;
    RoutineRunner& _routineRunner;
    PopupManager& _popupManager;
};

} // namespace vtl
