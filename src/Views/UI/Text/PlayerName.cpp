/*
 * Makes a short, single-line text of a player's name.
 */
#include "Views/UI/Text/PlayerName.h"

#include "Engine/Base/Text.h"
#include "Foundation/Localizations/Localization.h"

#include <algorithm>

namespace vtl {

LocalizedString ToPlayerName(std::string_view displayName) {
    constexpr std::size_t LongestName = 25; // that can be registered
    std::string name(engine::PrefixInUtf16(displayName, LongestName));
    // Control characters, line breaks among them, become spaces one for one, so the sizes compared
    // below still tell whether the name was cut.
    std::ranges::replace_if(name, [](unsigned char letter) { return letter < ' '; }, ' ');
    return Localization::Verbatim(name.size() < displayName.size() ? name + "..." : name);
}

} // namespace vtl
