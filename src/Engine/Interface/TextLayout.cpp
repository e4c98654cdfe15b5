/*
 * Breaks rich text into lines and gives each glyph its place. LayOutText cuts the text at line
 * feeds and makes a Paragraph of each part; its constructor orders the directions, splits the part
 * into runs and shapes them, which fills a table of advances. AppendLines then finds line ends by
 * adding up these advances, without shaping again, and puts the glyphs of each line into visual
 * order. The paragraphs share one TextLayout, whose growing height tells where the next line goes.
 */
#include "Engine/Interface/TextLayout.h"

#include "Engine/Base/Error.h"

#include <unicode/ubidi.h>
#include <unicode/ubrk.h>
#include <unicode/uchar.h>
#include <unicode/uscript.h>
#include <unicode/utf16.h>

#include <algorithm>
#include <memory>

namespace engine {
namespace {

// Frees ICU's object through its C function, also when the constructor of Paragraph throws after
// opening it.
struct CloseBidi {
    void operator()(UBiDi* bidi) const { ubidi_close(bidi); }
};
struct CloseBreaks {
    void operator()(UBreakIterator* breaks) const { ubrk_close(breaks); }
};
using Bidi = std::unique_ptr<UBiDi, CloseBidi>;
using Breaks = std::unique_ptr<UBreakIterator, CloseBreaks>;

// Letters of one font file, style, script and direction.
struct ShapedRun {
    // Units of the paragraph's text; end is one past the last.
    std::size_t begin = 0, end = 0;
    int file = -1;
    UScriptCode script = USCRIPT_COMMON;
    bool isRightToLeft = false;
    LetterStyle style;
    std::vector<ShapedGlyph> glyphs; // from left to right
};

// Spaces, digits, punctuation and accents belong to no single script, so they need not split a
// run.
bool IsShared(UScriptCode script) {
    return script == USCRIPT_COMMON || script == USCRIPT_INHERITED || script == USCRIPT_UNKNOWN;
}

bool IsSpace(char16_t unit) {
    return unit == u' ' || unit == u'\t' || unit == 0x3000 || unit == 0x200B;
}

bool IsKorean(char16_t unit) {
    // Only whole syllables; single jamo lie outside this range.
    return unit >= 0xAC00 && unit <= 0xD7A3;
}

bool IsThai(char16_t unit) {
    return unit >= 0x0E00 && unit <= 0x0E7F;
}

bool IsHiragana(char16_t unit) {
    return unit >= 0x3041 && unit <= 0x3096;
}

bool IsKanji(char16_t unit) {
    return (unit >= 0x4E00 && unit <= 0x9FFF) || unit == u'々';
}

bool IsDigit(char16_t unit) {
    return unit >= u'0' && unit <= u'9';
}

// Of "お店" and "ご案内".
bool IsJapanesePrefix(std::u16string_view text, std::size_t place) {
    return (text[place] == u'お' || text[place] == u'ご') && place + 1 < text.size() && IsKanji(text[place + 1]);
}

// Japanese writes the ends of its words in hiragana ("始まりました"). So a word is over before a letter that is none,
// unless the last one joins two verbs ("取り出す"), and before a further hiragana only behind a particle.
bool IsInJapaneseWord(char16_t last, char16_t next) {
    const auto isOneOf = [last](std::u16string_view letters) { return letters.find(last) != letters.npos; };
    if (IsHiragana(next)) {
        // Punctuation before a hiragana ends the word, as does a particle: "水は" holds together,
        // but a break may follow its は.
        return u_isalnum(last) && !isOneOf(u"はがにもを");
    }
    if (IsHiragana(last)) {
        // In "取り出す" the last is り and the next 出, so the verb stays whole.
        return IsKanji(next) && isOneOf(u"きぎちびみりえけげせべめれっ");
    }
    return (IsKanji(last) && IsKanji(next)) || (u_isalnum(last) && IsDigit(next));
}

// Of "30분", "30分" and "6時間".
bool IsInAmount(std::u16string_view text, std::size_t place) {
    const char16_t last = text[place - 1], next = text[place];
    // In "6時間" before 間, the last is 時 and the one before it 6, so the unit's second kanji still
    // belongs to the amount. The check for place > 1 keeps the look two units back inside the
    // text.
    const bool isLastInUnit = IsKanji(last) && place > 1 && IsDigit(text[place - 2]);
    return (IsDigit(last) && IsKorean(next)) || ((IsDigit(last) || isLastInUnit) && IsKanji(next));
}

// A text without line ends. Places are counted from its own begin.
class Paragraph {
public:
    // Keeps references and a view into the rich text, so fonts, text and font must outlive the
    // paragraph. The order of steps matters: FindRuns reads the levels that ubidi_setPara works
    // out, and ShapeRun needs finished runs, as it shapes their whole range at once.
    Paragraph(FontLibrary& fonts, const RichText& rich, const Font& font, std::size_t begin, std::size_t end)
        : _fonts(fonts),
          _rich(rich),
          _font(font),
          _offset(begin),
          _text(std::u16string_view(rich.text).substr(begin, end - begin)),
          _bidi(ubidi_open()),
          _advances(_text.size()) {
        UErrorCode error = U_ZERO_ERROR;
        ubidi_setPara(_bidi.get(), _text.data(), std::int32_t(_text.size()), UBIDI_DEFAULT_LTR, nullptr, &error);
        if (U_FAILURE(error)) {
            throw Error(std::string("Failed to order a text: ") + u_errorName(error) + ".");
        }
        FindRuns();
        std::ranges::for_each(_runs, [this](ShapedRun& run) { ShapeRun(run); });
    }

    // No width, or one that the whole paragraph fits in, gives a single line without opening a
    // break iterator. An empty paragraph also comes this way and gives a line with height but no
    // letters. The loop ends because FindLineEnd returns a place beyond begin each time.
    void AppendLines(TextLayout& layout, float maxWidth, float lineSpacing) {
        const float width = Measure(0, _text.size());
        if (maxWidth <= 0 || width <= maxWidth) {
            AppendLine(layout, 0, _text.size(), lineSpacing);
            return;
        }
        std::size_t begin = 0;
        while (begin < _text.size()) {
            const std::size_t end = FindLineEnd(begin, maxWidth, layout);
            AppendLine(layout, begin, end, lineSpacing);
            begin = end;
        }
    }

private:
    // Walks the text by whole code points and either extends the last run or begins a new one,
    // whenever script, direction, style or font file changes.
    void FindRuns() {
        const UBiDiLevel* levels = _text.empty() ? nullptr : GetLevels();
        std::size_t position = 0;
        while (position < _text.size()) {
            const std::size_t start = position;
            UChar32 letter = 0;
            // Moves position past one or two units, so start stays at the first unit of a
            // surrogate pair, where level and style are looked up.
            U16_NEXT(_text.data(), position, _text.size(), letter);
            UErrorCode error = U_ZERO_ERROR;
            const UScriptCode script = uscript_getScript(letter, &error);
            // Odd levels run from right to left in the bidirectional algorithm.
            const bool isRightToLeft = levels[start] % 2 == 1;
            const LetterStyle& style = _rich.GetStyle(_offset + start);

            ShapedRun* last = _runs.empty() ? nullptr : &_runs.back();
            const bool fitsScript = last && (IsShared(script) || IsShared(last->script) || script == last->script);
            const bool fits = fitsScript && last->isRightToLeft == isRightToLeft && last->style == style;
            // Spaces, digits and the like stay with letters, but not with emoji. Accents and joiners always stay.
            const bool stays = script == USCRIPT_INHERITED || (IsShared(script) && last && !IsShared(last->script));
            // A space after Latin letters keeps their file if that has a space, so the words are
            // not cut into many runs. fits implies that there is a last run, so last is not null
            // here.
            const bool keepsFile = fits && stays && _fonts.HasLetter(last->file, char32_t(letter));
            const int file = keepsFile ? last->file : _fonts.FindFile(char32_t(letter), GetFont(style));
            if (!fits || file != last->file) {
                last = &_runs.emplace_back(ShapedRun{start, start, file, script, isRightToLeft, style, {}});
            }
            last->end = position;
            // A run that begins with shared letters takes the first real script it meets: "(a"
            // starts as common and becomes Latin.
            last->script = IsShared(last->script) ? script : last->script;
        }
    }

    // One level for each unit; the array belongs to _bidi.
    const UBiDiLevel* GetLevels() const {
        UErrorCode error = U_ZERO_ERROR;
        return ubidi_getLevels(_bidi.get(), &error);
    }

    Font GetFont(const LetterStyle& style) const {
        Font font = _font;
        font.weight += style.isBold ? 100 : 0;
        return font;
    }

    // Glyph advances are shares of the font size, so they are scaled here. Glyphs of one cluster
    // add up at its first unit, and the cluster's other units keep 0, which BreakWord relies on.
    void ShapeRun(ShapedRun& run) {
        run.glyphs = _fonts.Shape(run.file, _text, run.begin, run.end, run.isRightToLeft);
        for (const ShapedGlyph& glyph : run.glyphs) {
            _advances[glyph.cluster] += glyph.advance * run.style.size;
        }
    }

    // Spaces at the end don't count, so a line may end in spaces that would reach beyond the
    // width.
    float Measure(std::size_t begin, std::size_t end) const {
        while (end > begin && IsSpace(_text[end - 1])) {
            --end;
        }
        float width = 0;
        for (std::size_t i = begin; i < end; ++i) {
            width += _advances[i];
        }
        return width;
    }

    // Kanji alone don't decide it, since Chinese uses them too; it takes kana.
    bool IsJapanese() const {
        return std::ranges::any_of(_runs, [](const ShapedRun& run) {
            return run.script == USCRIPT_HIRAGANA || run.script == USCRIPT_KATAKANA;
        });
    }

    // The rules would let Korean and Japanese break inside their words.
    bool IsInWord(std::size_t place) const {
        if (place == _text.size()) {
            return false;
        }
        const char16_t last = _text[place - 1], next = _text[place];
        return IsInAmount(_text, place) || (IsKorean(last) && IsKorean(next)) ||
               (IsJapanese() && IsInJapaneseWord(last, next));
    }

    // Thai has spaces only between phrases. Where its words end has to be guessed.
    bool IsInPhrase(std::size_t place) const {
        return place < _text.size() && IsThai(_text[place - 1]) && IsThai(_text[place]);
    }

    // Returns the last place after begin where a line may end within the width. It prefers a place
    // outside words and Thai phrases, then one inside a phrase, and cuts a word only when neither
    // exists.
    std::size_t FindLineEnd(std::size_t begin, float maxWidth, TextLayout& layout) {
        // Opened for the first line that needs it and kept for the rest of the paragraph, since
        // ICU has to analyse the text for it.
        if (!_breaks) {
            UErrorCode error = U_ZERO_ERROR;
            _breaks.reset(ubrk_open(UBRK_LINE, IsJapanese() ? "ja@lw=phrase" : "", _text.data(),
                                    std::int32_t(_text.size()), &error));
            if (U_FAILURE(error)) {
                throw Error(std::string("Failed to break a text: ") + u_errorName(error) + ".");
            }
        }
        // Both start at begin, which stands for nothing found.
        std::size_t end = begin, endInPhrase = begin;
        auto next = std::int32_t(begin);
        while ((next = ubrk_following(_breaks.get(), next)) != UBRK_DONE &&
               Measure(begin, std::size_t(next)) <= maxWidth) {
            // A break offered behind お in "このお店" moves from 3 to 2, so that the prefix goes to the
            // next line with its noun. If the prefix opens the line, place equals begin and is
            // ignored below.
            const std::size_t place = std::size_t(next) - (IsJapanesePrefix(_text, std::size_t(next) - 1) ? 1 : 0);
            if (place > begin && !IsInWord(place)) {
                (IsInPhrase(place) ? endInPhrase : end) = place;
            }
        }
        // Wins even when a place inside a phrase lies further right, as breaking at a space is
        // sure and a Thai word end is a guess.
        if (end > begin) {
            return end;
        }
        if (endInPhrase > begin) {
            // UIText::Break compares this count to refuse narrower widths that cut more phrases.
            ++layout.brokenPhrases;
            return endInPhrase;
        }
        layout.hasBrokenWords = true;
        return BreakWord(begin, maxWidth);
    }

    // As many letters as fit, at least one.
    std::size_t BreakWord(std::size_t begin, float maxWidth) const {
        // The first letter is taken without a check, or a width smaller than it would never let
        // AppendLines move on.
        float width = _advances[begin];
        std::size_t end = begin + 1;
        // Units without an advance, such as the second half of a surrogate pair, stay with the
        // letter before them. With advances of 10 and a width of 25, two letters fit.
        while (end < _text.size() && (_advances[end] == 0 || width + _advances[end] <= maxWidth)) {
            width += _advances[end++];
        }
        return end;
    }

    // Reserves the line's height and width first and adds its letters afterwards, since the line
    // must note the letter count from before them.
    void AppendLine(TextLayout& layout, std::size_t begin, std::size_t end, float lineSpacing) {
        const float width = Measure(begin, end);
        const float size = GetLargestSize(begin, end);
        const float height = size * TextLayout::LineHeight * lineSpacing;
        // Centres the capitals in the line's height. Size 20 at spacing 1 gives a height of 26;
        // with a CapitalHeight of 0.7 the first baseline would be at -20, leaving 6 above and 6
        // below the capitals.
        const float baseline = -layout.size.y - (height + size * FontLibrary::CapitalHeight) / 2;
        layout.lines.push_back({layout.letters.size(), width});
        layout.size = {std::max(layout.size.x, width), layout.size.y + height};
        // Spaces at a break are dropped, so that they can't push the letters of a right-to-left
        // line aside. Those at the paragraph's end stay as letters.
        while (end > begin && end < _text.size() && IsSpace(_text[end - 1])) {
            --end;
        }
        if (begin < end) {
            AppendLetters(layout, begin, end, baseline);
        }
    }

    float GetLargestSize(std::size_t begin, std::size_t end) const {
        // An empty paragraph has no runs, so the style at its place in the whole text gives the
        // height.
        float size = _text.empty() ? _rich.GetStyle(_offset).size : 0;
        for (const ShapedRun& run : _runs) {
            size = run.begin < end && run.end > begin ? std::max(size, run.style.size) : size;
        }
        return size;
    }

    // Orders the line's parts from left to right and moves one pen through them. Visual runs count
    // from the line's begin, hence the addition of begin below. If ICU fails, the line stays
    // without letters.
    void AppendLetters(TextLayout& layout, std::size_t begin, std::size_t end, float baseline) {
        UErrorCode error = U_ZERO_ERROR;
        const Bidi line(ubidi_open());
        ubidi_setLine(_bidi.get(), std::int32_t(begin), std::int32_t(end), line.get(), &error);
        const std::int32_t count = ubidi_countRuns(line.get(), &error);
        Vector2 pen{0, baseline};
        for (std::int32_t i = 0; U_SUCCESS(error) && i < count; ++i) {
            std::int32_t start = 0, length = 0;
            const bool isRightToLeft = ubidi_getVisualRun(line.get(), i, &start, &length) == UBIDI_RTL;
            const std::size_t from = begin + std::size_t(start), to = from + std::size_t(length);
            const auto append = [&](const ShapedRun& run) { AppendGlyphs(layout, run, from, to, pen); };
            // Later runs stand further left here, so they are taken backwards; the glyphs inside
            // each run are already from left to right.
            if (isRightToLeft) {
                std::for_each(_runs.rbegin(), _runs.rend(), append);
            } else {
                std::ranges::for_each(_runs, append);
            }
        }
    }

    static void AppendGlyphs(TextLayout& layout, const ShapedRun& run, std::size_t from, std::size_t to, Vector2& pen) {
        if (run.end <= from || run.begin >= to) {
            return;
        }
        for (const ShapedGlyph& glyph : run.glyphs) {
            // A shaped run may span several lines or visual runs, so only glyphs whose cluster
            // lies in the asked range are taken.
            if (glyph.cluster >= from && glyph.cluster < to) {
                layout.letters.push_back({run.file, glyph.index, pen + glyph.offset * run.style.size, run.style});
                pen.x += glyph.advance * run.style.size;
            }
        }
    }

    FontLibrary& _fonts;
    const RichText& _rich;
    const Font& _font;
    // Where the paragraph begins in the rich text; styles are looked up from there.
    std::size_t _offset;
    // Must stay declared before _advances, which takes its length in the constructor.
    std::u16string_view _text;
    Bidi _bidi;
    Breaks _breaks;
    std::vector<ShapedRun> _runs;
    std::vector<float> _advances; // of each letter, at its first unit
};

} // namespace

TextLayout LayOutText(FontLibrary& fonts, const RichText& text, const Font& font, float maxWidth, float lineSpacing) {
    TextLayout layout;
    std::size_t begin = 0;
    // An empty text gives no lines at all. The comparison includes the size, so "a\n" gives a
    // second, empty line: begin becomes 2, the size of the text.
    while (begin <= text.text.size() && !text.text.empty()) {
        const auto end = std::min(text.text.find(u'\n', begin), text.text.size());
        Paragraph(fonts, text, font, begin, end).AppendLines(layout, maxWidth, lineSpacing);
        begin = end + 1;
    }
    return layout;
}

} // namespace engine
