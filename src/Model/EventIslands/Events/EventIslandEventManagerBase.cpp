/*
 * Passes pauses, building lookups and popup requests on to the current event, and lists the
 * notifications for events that are about to start or end. GetNotifications takes starts from the
 * tracked events and the end from the current one. Both go through one EventIslandNotices, whose
 * Add drops whatever has already passed. The lookups by game context answer null without a
 * matching event, while GetWarehouse and GetBuildingsForSale need a current event to be there.
 */
#include "Model/EventIslands/Events/EventIslandEventManagerBase.h"

#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Services/LiveOps/LiveOpsEventQuery.h"

#include <utility>

namespace vtl {
namespace {

// Collects what is still to come.
struct EventIslandNotices {
    // A moment equal to now is dropped as well. With now at 10:00, a moment at 12:00 is stored as
    // a delay of 7200 seconds, and one at 09:00 leaves no trace.
    void Add(engine::DateTime moment, EmojiUtilities::Emoji emoji, const RemoteLocalizationAsset& text,
             std::vector<LocalizedString> arguments) {
        if (const engine::DateTime now = AntiCheatDateTime::GetUtcNow(); moment > now) {
            notifications.emplace_back(NotificationId::EventIslandEvent, NotificationChannelId::Events,
                                       (moment - now).GetTotalSeconds(),
                                       EmojiUtilities::PrependEmoji(
                                           Localization::Format(text.GetLocalization(), std::move(arguments)), emoji));
        }
    }

    // An hour count of zero or less turns off the early notice, but not the one at the start. For
    // a start at 18:00 and a count of 3 they fall at 18:00 and 15:00; asked for at 16:00, only the
    // first is left.
    void AddStart(engine::DateTime start, const EventIslandEventBaseEventProperties& hours,
                  const EventIslandEventBaseAssets& texts) {
        const LocalizedString title = texts.title.GetLocalization();
        Add(start, EmojiUtilities::Emoji::Present, texts.startedNotificationText, {title});
        if (const int before = hours.notificationHoursBeforeEvent; before > 0) {
            Add(start.AddHours(-before), EmojiUtilities::Emoji::Calendar, texts.startingNotificationText,
                {title, Localization::Hours(before)});
        }
    }

    // Both notices precede the end, and each has its own switch. With an end at 20:00 and counts
    // of 24 and 2, they fall at 20:00 the day before and at 18:00.
    void AddEnd(engine::DateTime end, const EventIslandEventBaseEventProperties& hours,
                const EventIslandEventBaseAssets& texts) {
        const LocalizedString title = texts.title.GetLocalization();
        if (const int before = hours.notification1HoursBeforeEventEnd; before > 0) {
            Add(end.AddHours(-before), EmojiUtilities::Emoji::Clock, texts.ending1NotificationText, {title});
        }
        if (const int before = hours.notification2HoursBeforeEventEnd; before > 0) {
            Add(end.AddHours(-before), EmojiUtilities::Emoji::ChequeredFlag, texts.ending2NotificationText,
                {title, Localization::Hours(before)});
        }
    }

    std::vector<NotificationData> notifications;
};

} // namespace

void EventIslandEventManagerBase::ApplicationPaused(bool paused) const {
    if (EventIslandEventBase* event = GetCurrentEvent()) {
        event->ApplicationPaused(paused);
    }
}

IBuildingReceiver* EventIslandEventManagerBase::FindReceiver(GameContext context) {
    return context == GetGameContext() && GetCurrentEvent() ? &GetCurrentEvent()->GetGround() : nullptr;
}

BaseIsland* EventIslandEventManagerBase::FindRunningEventIsland(GameContext context) const {
    return context == GetGameContext() && GetCurrentEvent() ? &GetCurrentEvent()->GetEventIsland() : nullptr;
}

const BuildingWarehouse& EventIslandEventManagerBase::GetWarehouse() const {
    return GetCurrentEvent()->GetGround().GetBuildingWarehouseManager();
}

std::vector<const AnyBuildingProperties*> EventIslandEventManagerBase::GetBuildingsForSale() const {
    std::vector<const AnyBuildingProperties*> kinds;
    const auto& shop = GetCurrentEvent()->GetGround().GetBuildingsManager();
    for (const auto& [kind, count] : shop.GetPurchasableBuildings(BuildingType::All)) {
        kinds.push_back(kind);
    }
    return kinds;
}

void EventIslandEventManagerBase::ShowBuildPopup(BuildingType type) {
    if (EventIslandEventBase* event = GetCurrentEvent()) {
        event->ShowBuildPopup(ToEventIslandShopMenuTab(type));
    }
}

// For players who may enter.
std::vector<NotificationData> EventIslandEventManagerBase::GetNotifications() {
    EventIslandNotices notices;
    for (const auto& announced : GetQuery().FindTrackedEvents()) {
        const auto& properties = GetPropertiesOf(*announced).event;
        const auto* assets = dynamic_cast<const IGameplayLiveOpsEvent&>(*announced).GetGameplayAssets();
        // The texts come from the assets, so an event without them gets no notice of its start,
        // whatever the player's level.
        if (assets && _xpLevel.GetLevel() >= properties.unlockLevel) {
            notices.AddStart(announced->GetStartDateTime(), properties,
                             static_cast<const EventIslandEventBaseAssets&>(*assets));
        }
    }
    const EventIslandEventBase* event = GetCurrentEvent();
    // The check for loaded assets has to come before GetIslandAssets is dereferenced below.
    if (event && event->HasLoadedAssets() && event->GetLevelRequirement().IsUnlocked()) {
        notices.AddEnd(event->GetEndTime(), event->GetProperties().event, *event->GetIslandAssets());
    }
    // A member of a local isn't moved on return by itself, so without std::move the whole list
    // would be copied.
    return std::move(notices.notifications);
}

} // namespace vtl
