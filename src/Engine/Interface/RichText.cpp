/*
 * Turns a text with tags into plain UTF-16 text and a list of spans that say from which position a
 * style counts. ParseRichText walks through the text from bracket to bracket and hands each
 * possible tag to a StyleStack, which opens or closes a style or refuses the tag. What is refused
 * stays in the text as it was written. Readers then look up a letter's style by its position with
 * RichText::GetStyle.
 */
#include "Engine/Interface/RichText.h"

#include "Engine/Base/Text.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <utility>

namespace engine {
namespace {

// Gives the colour as red, green, blue and alpha from the highest byte down, or nothing if the
// text is neither a listed name nor # with six or eight hex digits. Names count in lower case
// only.
std::optional<Color32> ParseColor(std::string_view text) {
    constexpr std::array<std::pair<std::string_view, std::uint32_t>, 8> Names{{{"white", 0xffffffff},
                                                                               {"black", 0x000000ff},
                                                                               {"red", 0xff0000ff},
                                                                               {"green", 0x008000ff},
                                                                               {"blue", 0x0000ffff},
                                                                               {"yellow", 0xffff00ff},
                                                                               {"orange", 0xffa500ff},
                                                                               {"grey", 0x808080ff}}};
    std::uint32_t value = 0;
    if (text.starts_with('#') && (text.size() == 7 || text.size() == 9)) {
        const auto [end, error] = std::from_chars(text.data() + 1, text.data() + text.size(), value, 16);
        if (error != std::errc() || end != text.data() + text.size()) {
            return std::nullopt;
        }
        // Six digits leave out the alpha, so they move up a byte and become opaque: ff8800 turns
        // into ff8800ff.
        value = text.size() == 7 ? value << 8 | 0xff : value;
    } else {
        const auto* name = std::ranges::find(Names, text, &std::pair<std::string_view, std::uint32_t>::first);
        if (name == Names.end()) {
            return std::nullopt;
        }
        value = name->second;
    }
    return Color32(std::uint8_t(value >> 24), std::uint8_t(value >> 16), std::uint8_t(value >> 8), std::uint8_t(value));
}

// The styles that are open at one place of the text.
class StyleStack {
public:
    explicit StyleStack(float size) { _open.push_back({"", {.size = size}}); }

    const LetterStyle& GetStyle() const { return _open.back().second; }

    // Whether the tag, without its brackets, is one.
    bool Apply(std::string_view tag) {
        if (tag.starts_with('/')) {
            return Close(tag.substr(1));
        }
        const auto equals = tag.find('=');
        const auto name = tag.substr(0, equals);
        auto value = equals == std::string_view::npos ? std::string_view() : tag.substr(equals + 1);
        if (value.size() > 1 && value.front() == '"' && value.back() == '"') {
            value = value.substr(1, value.size() - 2);
        }
        // Change may write to the style before it finds the value wrong, so it works on a copy and
        // a refused tag leaves the open styles as they were.
        LetterStyle style = GetStyle();
        if (!Change(style, name, value)) {
            return false;
        }
        _open.emplace_back(name, style);
        return true;
    }

private:
    static bool Change(LetterStyle& style, std::string_view name, std::string_view value) {
        if (name == "b" || name == "i") {
            (name == "b" ? style.isBold : style.isItalic) = true;
            return value.empty();
        }
        if (name == "size") {
            const auto [end, error] = std::from_chars(value.data(), value.data() + value.size(), style.size);
            return error == std::errc() && style.size > 0 && style.size < 1000;
        }
        if (name == "color") {
            style.color = ParseColor(value);
            return style.color.has_value();
        }
        return false;
    }

    // Only the innermost tag can be closed: in "<b><i>x</b>" the "</b>" is refused and ends up as
    // text. The check of the size keeps the base style, which GetStyle() relies on.
    bool Close(std::string_view name) {
        if (_open.size() < 2 || _open.back().first != name) {
            return false;
        }
        _open.pop_back();
        return true;
    }

    std::vector<std::pair<std::string_view, LetterStyle>> _open;
};

} // namespace

const LetterStyle& RichText::GetStyle(std::size_t position) const {
    // Finds the first span that begins after the position; the one before it holds the position.
    // With spans at 0, 3 and 5, position 3 gives the second. The first must begin at 0, as
    // ParseRichText sees to.
    const auto next = std::ranges::upper_bound(spans, position, {}, &Span::begin);
    return std::prev(next)->style;
}

RichText ParseRichText(std::string_view text, float size, bool hasTags) {
    StyleStack styles(size);
    RichText rich{{}, {{0, styles.GetStyle()}}};
    while (!text.empty()) {
        const auto bracket = hasTags ? text.find('<') : std::string_view::npos;
        rich.text += ToUtf16(text.substr(0, bracket));
        if (bracket == std::string_view::npos) {
            break;
        }
        text.remove_prefix(bracket);
        const auto end = text.find('>');
        // Comes before the search for tags, as "<<b>" would otherwise give a bracket and then a
        // bold tag. This way it gives the text "<b>".
        if (text.starts_with("<<")) {
            rich.text += u'<';
            text.remove_prefix(2);
        } else if (end != std::string_view::npos && styles.Apply(text.substr(1, end - 1))) {
            text.remove_prefix(end + 1);
            // Tags without text between them would leave empty spans, so the newer style replaces
            // the older at the same place. "a<b>c</b>" gives "ac" with spans at 0, 1 and 2.
            if (rich.spans.back().begin == rich.text.size()) {
                rich.spans.pop_back();
            }
            rich.spans.push_back({rich.text.size(), styles.GetStyle()});
        } else {
            // Passes over the bracket alone, so that a tag further on is still found: in "a < b
            // <b>c" the first bracket is text and the c is bold.
            rich.text += u'<';
            text.remove_prefix(1);
        }
    }
    return rich;
}

} // namespace engine
