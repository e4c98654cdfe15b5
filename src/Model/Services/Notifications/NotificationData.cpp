/*
 * Turns the parts of a notification into the finished values that the system gets: translated
 * text, a channel id as text, a delay in whole seconds and definite colours. The constructor
 * settles all of it at once. The helpers describe the data for the log and put an emoji before or
 * after a text.
 */
#include "Model/Services/Notifications/NotificationData.h"

#include "Foundation/Localizations/Localization.h"
#include "Foundation/Utilities/VTLGameConstants.h"
#include "Foundation/Utilities/VTLUtilities.h"

#include <fmt/format.h>

#include <algorithm>
#include <iterator>

namespace vtl {

// Fractions are cut off, so 90.7 becomes 90 and 0.9 becomes 0, as do negative delays. The upper
// bound is applied before the cast, because a double beyond the range of int32 has no defined
// conversion. descriptionColor copies titleColor and relies on being declared after it.
NotificationData::NotificationData(NotificationId id, NotificationChannelId channel, double delay,
                                   const LocalizedString& text, std::optional<engine::Color> color, bool hasSound)
    : notificationId(id),
      channelId(engine::ToText(channel)),
      seconds(delay > 0 ? std::int32_t(std::min<double>(delay, INT32_MAX)) : 0),
      title(VTLGameConstants::GameTitle),
      description(Localization::TranslateSafely(text)),
      titleColor(color.value_or(engine::Color::Black)),
      descriptionColor(titleColor),
      sound(hasSound) {}

std::string ToText(const NotificationChannel& channel) {
    return fmt::format("ChannelId: {}\nName: {}\nDescription: {}\nIsActive: {}", channel.channelId, channel.name,
                       channel.description, VTLUtilities::ToText(channel.isActive));
}

std::string ToText(const NotificationData& notification) {
    const auto describe = [](engine::Color c) {
        return fmt::format("RGBA({:.3f}, {:.3f}, {:.3f}, {:.3f})", c.r, c.g, c.b, c.a);
    };
    return fmt::format("NotificationId: {}\nChannelId: {}\nSeconds: {}\nTitle: {}\nDescription: {}\nTitleColor: {}\n"
                       "DescriptionColor: {}\nSound: {}",
                       engine::ToText(notification.notificationId), notification.channelId, notification.seconds,
                       notification.title, notification.description, describe(notification.titleColor),
                       describe(notification.descriptionColor), VTLUtilities::ToText(notification.sound));
}

namespace EmojiUtilities {
namespace {

LocalizedString FindEmoji(Emoji emoji) {
    // The order must match the Emoji enum, whose value is the index: Present is 1 and finds the
    // second sign. A value beyond the table gives an empty text, and the caller's text then stays
    // as it was, without an extra space.
    constexpr const char* EmojiLookup[] = {"📅", "🎁", "🕑", "🏁", "💰", "🏗️", "⏰"};
    const auto index = std::size_t(emoji);
    return index < std::size(EmojiLookup) ? Localization::Literal(EmojiLookup[index]) : LocalizedString();
}

} // namespace

LocalizedString PrependEmoji(LocalizedString text, Emoji emoji) {
    const auto sign = FindEmoji(emoji);
    return sign ? Localization::Concat({sign, Localization::LiteralSpace(), text}) : text;
}

LocalizedString AppendEmoji(LocalizedString text, Emoji emoji) {
    const auto sign = FindEmoji(emoji);
    return sign ? Localization::Concat({text, Localization::LiteralSpace(), sign}) : text;
}

} // namespace EmojiUtilities

} // namespace vtl
