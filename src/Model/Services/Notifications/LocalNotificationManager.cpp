/*
 * Joins what decides whether notifications arrive: the player's switch in Settings and the
 * system's permission. A wish to switch on goes through ToggleNotificationsEnabled, which stores
 * the setting and then asks for a missing permission, by a routine if the system may still ask or
 * by a popup if it has refused. Changes on both sides come back as events, and each of them sends
 * the combined state to analytics.
 */
#include "Model/Services/Notifications/LocalNotificationManager.h"

#include "Foundation/Localizations/Localization.h"
#include "Foundation/Localizations/LocalizationUtils.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/Analytics/Analytics.h"
#include "Model/Core/Device/Settings.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Popups/TogglePopupRequest.h"

#include <memory>
#include <utility>

namespace vtl {

// The base constructor needs the channels before any member here exists, which is why
// CreateNotificationChannels is static.
LocalNotificationManager::LocalNotificationManager(Settings& settings, RoutineRunner& routineRunner,
                                                   PopupManager& popupManager)
    : NotificationsManager(CreateNotificationChannels()),
      _settings(settings),
      _routineRunner(routineRunner),
      _popupManager(popupManager) {
    PermissionsChangedEvent.Subscribe(this, &LocalNotificationManager::ReportToAnalytics);
    _settings.SettingChangedEvent.Subscribe(this, [this](SettingType type) {
        if (type == SettingType::Notifications) {
            ReportToAnalytics();
        }
    });
}

// Names and descriptions are translated once, at construction. The id is the enum value's text,
// the same that NotificationData puts into channelId; if the two differed, scheduling would find
// no channel and drop the message.
std::vector<NotificationChannel> LocalNotificationManager::CreateNotificationChannels() {
    using Localization::Key;
    const auto channel = [](NotificationChannelId id, const LocalizedString& name, const LocalizedString& description) {
        return NotificationChannel{engine::ToText(id), Localization::TranslateSafely(name),
                                   Localization::TranslateSafely(description)};
    };
    return {
        channel(NotificationChannelId::General, Key("general"),
                Localization::Format(Key("general_notifications_description"), {LocalizationCache::GameTitle()})),
        channel(NotificationChannelId::Profit, Key("profit"), Key("profit_notifications_description")),
        channel(NotificationChannelId::FreeRewards, Key("free_rewards"), Key("free_rewards_notifications_description")),
        channel(NotificationChannelId::Events, Key("events"), Key("events_notifications_description"))};
}

bool LocalNotificationManager::AreNotificationsEnabled() const {
    return _settings.AreNotificationsEnabled();
}

bool LocalNotificationManager::IsAllowedAndEnabled() const {
    return AreNotificationsEnabled() && GetPermissionStatus() == NotificationPermissionStatus::Allowed;
}

void LocalNotificationManager::ReportToAnalytics() const {
    Analytics::SetUserProperty("notifications", IsAllowedAndEnabled());
}

void LocalNotificationManager::ToggleNotificationsEnabled(bool enabled) {
    _settings.ToggleNotifications(enabled);
    if (enabled && GetPermissionStatus() != NotificationPermissionStatus::Allowed) {
        RequestNotificationPermissions();
    }
}

void LocalNotificationManager::RequestNotificationPermissions() {
    // Unknown is treated like NotDetermined: the routine asks, and changes nothing unless the
    // status is Allowed afterwards.
    if (GetPermissionStatus() == NotificationPermissionStatus::Denied) {
        ShowWayToSettings();
    } else {
        _routineRunner.StartRoutine(AskAndSwitchOn());
    }
}

void LocalNotificationManager::RequestToggle(bool isOn, LocalizedString question, engine::Callback<bool> onChanged,
                                             std::string screenName) {
    // The caller hears the answer first. If the single notification is wanted but could not
    // arrive, the general switch goes on too, and with it the question for the permission; a no
    // leaves the general switch as it is.
    const auto toggle = [this, onChanged = std::move(onChanged)](bool isWanted) {
        onChanged(isWanted);
        if (isWanted && !IsAllowedAndEnabled()) {
            ToggleNotificationsEnabled(true);
        }
    };
    _popupManager.RequestInActiveSequence(std::make_shared<TogglePopupRequest>(
        isOn, Localization::Key("receive_notifications_question"), std::move(question),
        engine::Callback<bool>(this, toggle), std::move(screenName)));
}

engine::Routine LocalNotificationManager::AskAndSwitchOn() {
    co_yield RequestPermissionsRoutine();
    // The status is read again after the wait, since the routine itself hands back no answer. This
    // also switches the setting on when the permission was asked for directly, without the toggle.
    if (GetPermissionStatus() == NotificationPermissionStatus::Allowed) {
        _settings.ToggleNotifications(true);
    }
}

void LocalNotificationManager::ShowWayToSettings() {
    auto request = std::make_shared<GenericPopupRequest>("open_notification_settings");
    request
        ->SetTexts(Localization::Key("settings_notifications"),
                   Localization::Key("please_enable_notification_permissions"))
        .SetLeftButton({.text = Localization::Key("open_app_settings"),
                        .action = {this, &LocalNotificationManager::OpenNotificationSettings},
                        .icon = UISpriteType::LeaveApp})
        .SetRightCancelButton()
        .SetIcon(IIconSettings::Sprite(UISpriteType::Notifications));
    _popupManager.RequestInActiveSequence(request);
}

} // namespace vtl
