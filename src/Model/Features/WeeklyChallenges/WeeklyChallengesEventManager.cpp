/*
 * Creates the weekly events and plans the local notifications that go with them. The base class
 * gets the event type, its currency and a function that makes an event. Notifications are worked
 * out afresh at each call from the tracked events, the current event and its slots, and whatever
 * is already due is left out.
 */
#include "Model/Features/WeeklyChallenges/WeeklyChallengesEventManager.h"

#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Services/Notifications/NotificationsManager.h"

#include <utility>

namespace vtl {

WeeklyChallengesEventManager::WeeklyChallengesEventManager(StorageDictionary storage, const Dependencies& dependencies,
                                                           const WeeklyChallengesEvent::Dependencies& forEvents,
                                                           NotificationsManager& notifications)
    : GameplayEventManagerOf(std::move(storage), dependencies,
                             {.type = LiveOpsEventType::WeeklyChallenges,
                              .context = GameContext::ChallengesEvent,
                              .baseIdentifier = "WeeklyChallengesEvent",
                              .eventCurrencies = {WeeklyChallengesEvent::ScoreCurrency},
                              .create = [forEvents](const auto& setup) {
                                  return std::make_shared<WeeklyChallengesEvent>(setup, forEvents);
                              }}) {
    notifications.RegisterNotificationProvider(*this);
}

std::vector<NotificationData> WeeklyChallengesEventManager::GetNotifications() {
    using Localization::Format, Localization::Key;
    std::vector<NotificationData> notifications;
    const auto add = [&](engine::TimeSpan delay, const LocalizedString& text) {
        // Drops moments that have passed or are now, so the callers below need not check.
        if (delay.GetTotalSeconds() > 0) {
            notifications.emplace_back(NotificationId::WeeklyChallengesEvent, NotificationChannelId::Events,
                                       delay.GetTotalSeconds(), text);
        }
    };
    const auto now = AntiCheatDateTime::GetUtcNow();
    for (const auto& event : GetQuery().FindTrackedEvents()) {
        add(event->GetStartDateTime() - now, Key("challenges_event_start_notification"));
    }
    const WeeklyChallengesEvent* event = GetCurrentEvent();
    // Without a running event whose assets are loaded, only the start notices are returned.
    if (!event || !event->HasLoadedAssets()) {
        return notifications;
    }
    const auto onDevice = [](engine::DateTime moment) {
        return AntiCheatDateTime::ConvertToSystemDateTime(moment, engine::DateTimeKind::Utc);
    };
    // Noon is meant on the player's own clock, so game time is first converted to device time. An
    // event that starts at 15:00 local time has its first noon behind it, and only the one three
    // days later is added.
    const auto firstNoon = onDevice(event->GetStartTime()).ToLocalTime().GetDate().AddHours(12);
    for (const auto noon : {firstNoon, firstNoon.AddDays(3)}) {
        add(noon.ToUtc() - onDevice(now), Format(Key("challenges_event_reminder_notification"), {event->GetTitle()}));
    }
    for (const auto& slot : event->GetChallengeSlots()) {
        // A cooldown that brings no new challenge must not call the player back. Each remaining
        // slot adds its own notice.
        if (slot->IsOnCooldown() && slot->BringsAnotherChallenge()) {
            add(slot->GetCooldownEndTime() - now,
                Format(Key("challenges_event_task_ready_notification"), {event->GetTitle()}));
        }
    }
    return notifications;
}

} // namespace vtl
