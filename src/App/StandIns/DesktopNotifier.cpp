/*
 * Stands in for a phone's notifications: scheduling adds an entry to a text and writes it out,
 * cancelling deletes both. The user's answer about the permission lives in the preferences; until
 * there is one, RequestPermissionsRoutine puts up the sheet and waits for it.
 */
#include "App/StandIns/DesktopNotifier.h"

#include "App/StandIns/PhoneSheet.h"
#include "Engine/Scene/Application.h"
#include "Foundation/Routines/RoutineWaits.h"
#include "Model/Services/Notifications/NotificationData.h"

#include <fmt/format.h>

namespace vtl {
namespace {

constexpr auto PermissionKey = "StandIn_NotificationsAllowed";

} // namespace

std::string DesktopNotifier::GetFilePath() {
    return engine::Application::Get().GetFiles().GetPersistentFolder() + "/notifications.txt";
}

NotificationPermissionStatus DesktopNotifier::GetPermissionStatus() const {
    using enum NotificationPermissionStatus;
    const auto& preferences = engine::Application::Get().GetPreferences();
    // A missing answer must be told apart from a no, hence Has before GetBool.
    return !preferences.Has(PermissionKey) ? NotDetermined : preferences.GetBool(PermissionKey) ? Allowed : Denied;
}

void DesktopNotifier::Ask(const std::string& title, const engine::Callback<bool>& onAnswer) {
    // Makes the action of one button. The inner lambda copies onAnswer, since the button may be
    // pressed after Ask has returned.
    const auto answer = [&onAnswer](bool allows) {
        return [onAnswer, allows] {
            // Stored before onAnswer runs, so GetPermissionStatus is already right in there.
            engine::Application::Get().GetPreferences().SetBool(PermissionKey, allows);
            onAnswer(allows);
        };
    };
    PhoneSheet::Show({title,
                      "This computer shows none. It lists them in the file notifications.txt, beside your save.",
                      {{.label = "Don't allow", .action = answer(false), .isBack = true},
                       {.label = "Allow", .action = answer(true), .name = "acceptButton"}}});
}

engine::Routine DesktopNotifier::RequestPermissionsRoutine() {
    // Once answered, the question isn't put again here; only OpenNotificationSettings still asks.
    if (GetPermissionStatus() == NotificationPermissionStatus::NotDetermined) {
        co_yield WaitUntilCallbackValue<bool>([](auto onAnswer) { Ask("Allow notifications?", onAnswer); });
    }
}

// A phone's settings are another app: the game hears of the answer by coming back from there.
void DesktopNotifier::OpenNotificationSettings() {
    Ask("System settings: notifications", [](bool) {
        engine::Application::Get().SetPaused(true);
        engine::Application::Get().SetPaused(false);
    });
}

void DesktopNotifier::ScheduleNotification(const NotificationData& notification, std::int32_t badgeCount) {
    auto& application = engine::Application::Get();
    // Counted from now: 45 seconds after 23:59:30 is listed as 00:00:15 of the next day.
    const auto due = application.GetClock().GetUtcNow().AddSeconds(notification.seconds);
    _lines +=
        fmt::format("{}-{:02}-{:02} {:02}:{:02}:{:02}, badge {}\n{}\n\n", due.GetYear(), due.GetMonth(), due.GetDay(),
                    due.GetHour(), due.GetMinute(), due.GetSecond(), badgeCount, ToText(notification));
    application.GetFiles().Write(GetFilePath(), _lines);
}

void DesktopNotifier::CancelAllNotifications() {
    // If the lines stayed, the next ScheduleNotification would write the cancelled ones again.
    _lines.clear();
    engine::Application::Get().GetFiles().Delete(GetFilePath());
}

} // namespace vtl
