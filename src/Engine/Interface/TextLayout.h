#pragma once

#include "Engine/Interface/FontLibrary.h"
#include "Engine/Interface/RichText.h"

#include <vector>

namespace engine {

// A text broken into lines, each letter at its place. Places are in units from the upper left corner of the text, with
// y going up, so they are negative.
struct TextLayout {
    struct Letter {
        int file = -1; // of the font library
        std::uint32_t glyph = 0;
        Vector2 pen;
        LetterStyle style;
    };
    struct Line {
        std::size_t firstLetter = 0;
        float width = 0;
    };

    std::vector<Letter> letters; // line by line, each from left to right
    std::vector<Line> lines;
    Vector2 size;
    bool hasBrokenWords = false; // a word was longer than a line
    int brokenPhrases = 0;       // of Thai

    // The height of a line as a share of the font size.
    static constexpr float LineHeight = 1.3f;
};

// Without a width, lines end only where the text says so.
TextLayout LayOutText(FontLibrary& fonts, const RichText& text, const Font& font, float maxWidth = 0,
                      float lineSpacing = 1);

} // namespace engine
