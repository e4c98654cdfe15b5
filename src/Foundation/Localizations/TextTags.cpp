/*
 * Splits a text at known style tags, passes the stretches between them through a caller's function
 * and copies the tags unchanged.
 */
#include "Foundation/Localizations/TextTags.h"

#include <algorithm>
#include <array>

namespace vtl {

namespace {

constexpr std::array<std::string_view, 4> TagNames = {"b", "i", "color", "size"};

// How long the tag is that the text begins with; 0 if none.
std::size_t GetTagLength(std::string_view text) {
    const auto end = text.find('>');
    if (!text.starts_with('<') || end == std::string_view::npos) {
        return 0;
    }
    auto name = text.substr(1, end - 1);
    name.remove_prefix(name.starts_with('/') ? 1 : 0);
    // For "<color=#FF0000>" the '>' is at 14, the name before '=' is "color", and the length is
    // 15. An unknown name gives 0 and counts as ordinary text.
    return std::ranges::count(TagNames, name.substr(0, name.find('='))) ? end + 1 : 0;
}

} // namespace

std::string ChangeOutsideTags(std::string_view text, const std::function<std::string(std::string_view)>& change) {
    std::string result;
    std::size_t begin = 0;
    for (auto i = text.find('<'); i != std::string_view::npos; i = text.find('<', i)) {
        const auto length = GetTagLength(text.substr(i));
        // A lone '<', as in "a < b", stays in the current stretch; the search must step past it or
        // it would find it forever.
        if (length == 0) {
            ++i;
            continue;
        }
        // The stretch may be empty: "<b>x</b>" calls change with "", "x" and "".
        result += change(text.substr(begin, i - begin));
        result += text.substr(i, length);
        begin = i += length;
    }
    return result += change(text.substr(begin));
}

} // namespace vtl
