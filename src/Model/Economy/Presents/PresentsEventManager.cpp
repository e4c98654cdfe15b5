/*
 * Creates the presents events, passes pauses on to the current one and turns the dates of tracked
 * events into notifications. The list is built anew from the current time on each call, so it
 * holds no state of its own and leaves out moments that have passed.
 */
#include "Model/Economy/Presents/PresentsEventManager.h"

#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Services/Notifications/NotificationsManager.h"

#include <utility>

namespace vtl {

PresentsEventManager::PresentsEventManager(StorageDictionary storage, const Dependencies& dependencies,
                                           const PresentsEvent::Dependencies& forEvents,
                                           NotificationsManager& notifications)
    : GameplayEventManagerOf(
          std::move(storage), dependencies,
          {.type = LiveOpsEventType::Presents,
           .context = GameContext::PresentsEvent,
           .baseIdentifier = "PresentsEvent",
           .eventCurrencies = {CurrencyType::Present, CurrencyType::Ticket},
           .create = [forEvents](const auto& setup) { return std::make_shared<PresentsEvent>(setup, forEvents); }}) {
    notifications.RegisterNotificationProvider(*this);
}

void PresentsEventManager::ApplicationPaused(bool paused) const {
    if (PresentsEvent* event = GetCurrentEvent()) {
        event->ApplicationPaused(paused);
    }
}

std::vector<NotificationData> PresentsEventManager::GetNotifications() {
    std::vector<NotificationData> notifications;
    const auto now = AntiCheatDateTime::GetUtcNow();
    for (const auto& event : GetQuery().FindTrackedEvents<PresentsEventLiveOpsEvent>()) {
        const auto& assets = event->GetAssets();
        // Without assets there are no texts to show, so the event is left out of this list.
        if (!assets) {
            continue;
        }
        const auto add = [&](engine::DateTime moment, const RemoteLocalizationAsset& text, engine::TimeSpan span) {
            // For an event that is already running the start lies in the past, and only the notice
            // before its end can remain.
            if (moment > now) {
                notifications.emplace_back(
                    NotificationId::PresentsEvent, NotificationChannelId::Events, (moment - now).GetTotalSeconds(),
                    Localization::Format(text.GetLocalization(),
                                         {Localization::TimeSpan(span, true), assets->title.GetLocalization()}));
            }
        };
        const auto start = event->GetStartDateTime(), end = event->GetEndDateTime();
        const int daysBefore = event->GetProperties()->notificationDaysBeforeEvent;
        const int daysBeforeEnd = event->GetProperties()->notificationDaysBeforeEventEnd;
        add(start, assets->startedNotificationText, end - start);
        // Counts whole days: with a lead of 3, an event 3.5 days away gives 3 and has no early
        // notice, while one 4.5 days away gives 4 and has it after 1.5 days.
        if (int((start - now).GetTotalDays()) > daysBefore) {
            add(start.AddDays(-daysBefore), assets->startingNotificationText, engine::TimeSpan::FromDays(daysBefore));
        }
        add(end.AddDays(-daysBeforeEnd), assets->endingNotificationText, engine::TimeSpan::FromDays(daysBeforeEnd));
    }
    return notifications;
}

} // namespace vtl
