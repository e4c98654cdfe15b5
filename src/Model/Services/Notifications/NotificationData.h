#pragma once

#include "Engine/Base/Enum.h"
#include "Engine/Base/Math.h"
#include "Engine/Base/Subscriber.h"
#include "Foundation/Localizations/LocalizedString.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace vtl {

// The system knows a channel by its name here.
ENUM(NotificationChannelId, General = 1, Profit, FreeRewards, Events)

// What a notification is about. Several of one kind may wait at once.
ENUM(NotificationId, Crash, CommercialBuildingsReady, ComeBack, DailyRewards, TreasureChests, CurrencyConversionReady,
     PresentsEvent, WeeklyChallengesEvent, EventReward, BuildingPackSale, AdventCalendar, UseTemporaryCrane,
     CatchingCrooks, EventIslandEvent, WelcomeBackOffer, Test = 100)

// A group of notifications that the player can switch off in the system's settings.
struct NotificationChannel {
    std::string channelId;
    std::string name;
    std::string description;
    bool isActive = true; // otherwise it is taken out of the settings
};

// A message that the device shows while the game is closed, in the language of the moment in which it is made.
struct NotificationData {
    NotificationData(NotificationId id, NotificationChannelId channel, double delay, const LocalizedString& text,
                     std::optional<engine::Color> color = {}, bool hasSound = false);

    NotificationId notificationId;
    std::string channelId;
    std::int32_t seconds; // from now; one that is due already is left out
    std::string title;
    std::string description;
    engine::Color titleColor;
    engine::Color descriptionColor;
    bool sound;
};

// Whoever has something to tell the player later. It is asked whenever the game goes to the background, from its
// registration with the LocalNotificationManager until it is unregistered or destroyed.
class INotificationProvider {
public:
    virtual ~INotificationProvider() = default;
    virtual std::vector<NotificationData> GetNotifications() = 0;

private:
    friend class NotificationsManager;
    struct Presence : engine::Subscriber {};
    Presence _presence;
};

// For the log, a line for each value.
std::string ToText(const NotificationChannel& channel);
std::string ToText(const NotificationData& notification);

namespace EmojiUtilities {

ENUM(Emoji, Calendar, Present, Clock, ChequeredFlag, MoneyBag, Construction, AlarmClock)

LocalizedString PrependEmoji(LocalizedString text, Emoji emoji);
LocalizedString AppendEmoji(LocalizedString text, Emoji emoji);

} // namespace EmojiUtilities

} // namespace vtl
