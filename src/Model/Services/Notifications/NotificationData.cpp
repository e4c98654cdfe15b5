#include "Model/Services/Notifications/NotificationData.h"

#include "Foundation/Localizations/Localization.h"
#include "Foundation/Utilities/VTLGameConstants.h"

#include <algorithm>
#include <iterator>

namespace vtl {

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

namespace EmojiUtilities {
namespace {

LocalizedString FindEmoji(Emoji emoji) {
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
