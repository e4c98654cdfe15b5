/*
 * Checks that the game's fonts can draw the text of each language: a localization file is reduced
 * to its set of distinct code points, and those without a glyph are gathered into a string that
 * must stay empty.
 */
#include "Engine/Base/Text.h"
#include "Engine/Interface/FontLibrary.h"
#include "Engine/Platform/Content.h"
#include "Foundation/Localizations/LocalizationCulture.h"

#include <gtest/gtest.h>

#include <set>

namespace {

std::string FindLettersWithoutGlyph(engine::FontLibrary& fonts, const std::string& language, std::string_view texts) {
    std::set<char32_t> letters;
    for (std::size_t position = 0; position < texts.size();) {
        letters.insert(engine::NextCodePoint(texts, position));
    }
    std::string missing;
    for (const char32_t letter : letters) {
        // The space and the control characters below it, such as line breaks, need no glyph.
        if (letter > U' ' && !fonts.HasLetter(fonts.FindFile(letter, {.culture = language}), letter)) {
            missing += engine::ToUtf8(letter);
        }
    }
    return missing;
}

TEST(TranslationTest, TheFontsHaveEveryLetterOfEveryLanguage) {
    const engine::Content content(VTL_CONTENT);
    engine::FontLibrary fonts(content);
    // The rune is a letter the fonts lack, which proves that the search can report a miss.
    ASSERT_EQ(FindLettersWithoutGlyph(fonts, "English", "Runes: ᚠ"), "ᚠ");
    for (const vtl::LanguageType type : engine::EnumValues<vtl::LanguageType>()) {
        const std::string language = engine::ToText(type);
        EXPECT_EQ(FindLettersWithoutGlyph(fonts, language, content.Read("Localization/" + language)), "") << language;
    }
}

} // namespace
