#pragma once

#include "Engine/Base/Math.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

struct LetterStyle {
    bool isBold = false;
    bool isItalic = false;
    float size = 0;
    std::optional<Color32> color; // none: that of the text

    bool operator==(const LetterStyle&) const = default;
};

// A text without its tags, and how its parts look.
struct RichText {
    struct Span {
        std::size_t begin = 0; // in UTF-16 units, up to the next span
        LetterStyle style;
    };
    std::u16string text;
    std::vector<Span> spans; // at least one

    const LetterStyle& GetStyle(std::size_t position) const;
};

// Understands <b>, <i>, <size=30> and <color=#ff8800>, nested as they like. Whatever else stands in angle brackets is
// text, and "<<" is one such bracket that begins no tag.
RichText ParseRichText(std::string_view text, float size, bool hasTags = true);

} // namespace engine
