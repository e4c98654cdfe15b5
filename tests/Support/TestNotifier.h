/*
 * Collects notifications in memory, where a test can read them. The test sets the permission the
 * app finds at first and the answer that replaces it once permission is requested. Scheduling
 * fills two lists in step, and cancelling empties both.
 */
#pragma once

#include "Engine/Scene/Application.h"
#include "Model/Services/Notifications/NotificationData.h"
#include "Model/Services/Notifications/Notifier.h"

#include <memory>
#include <set>
#include <string>
#include <vector>

namespace tests {

// Keeps what the system would show later.
class TestNotifier : public vtl::INotifier {
public:
    using Status = vtl::NotificationPermissionStatus;

    static TestNotifier& Install() {
        return static_cast<TestNotifier&>(
            engine::Application::Get().AddService<vtl::INotifier>(std::make_unique<TestNotifier>()));
    }

    Status status = Status::Allowed;
    Status answer = Status::Allowed; // of the player, when asked
    std::set<std::string> channels;
    std::vector<vtl::NotificationData> scheduled;
    std::vector<int> badgeCounts;
    int timesSettingsOpened = 0;

    Status GetPermissionStatus() const override { return status; }
    // In a set, a channel created twice is there once, and deleting an unknown one changes
    // nothing.
    void CreateNotificationChannel(const vtl::NotificationChannel& made) override { channels.insert(made.channelId); }
    void DeleteNotificationChannel(const std::string& channelId) override { channels.erase(channelId); }
    engine::Routine RequestPermissionsRoutine() override {
        // There is no wait in this coroutine: when it ends, status is the player's answer.
        status = answer;
        co_return;
    }
    void OpenNotificationSettings() override { ++timesSettingsOpened; }
    void ScheduleNotification(const vtl::NotificationData& notification, std::int32_t badgeCount) override {
        // Neither the status nor the channels are checked here. Entry i of badgeCounts belongs to
        // entry i of scheduled.
        scheduled.push_back(notification);
        badgeCounts.push_back(badgeCount);
    }
    void CancelAllNotifications() override {
        scheduled.clear();
        badgeCounts.clear();
    }
};

} // namespace tests
