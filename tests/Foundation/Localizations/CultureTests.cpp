/*
 * Covers how the first culture is chosen, how translation files and the list of cultures are read,
 * and what stays in place when a change fails. The fixture supplies the application and its
 * content, and the tests overwrite single files before they load them. Some tests build the
 * culture and text objects directly, while others go through the static Localization, whose
 * current culture is shared state.
 */
#include "Foundation/Localizations/LocalizationFixture.h"

#include "Engine/Platform/Content.h"

using namespace vtl;

namespace tests {

using CultureTest = LocalizationTest;

TEST_F(CultureTest, TheGameBeginsInTheLanguageOfTheDevice) {
    struct Case {
        std::vector<std::string> languages;
        std::string_view expected;
    };
    // Without an exact match the part before the dash or underscore decides, so "de-CH" alone
    // gives German. Empty entries are skipped, and English is the last resort.
    const std::vector<Case> cases = {
        {{"de", "en"}, "German"}, {{"de-CH", "en"}, "English"}, // an exact match counts more than the order
        {{"de-CH"}, "German"},    {{"pt_BR"}, "Portugese"},     {{"", "tr"}, "Turkish"},
        {{"en-US"}, "English"},   {{"ko"}, "English"}, // known but not offered
        {{"xx"}, "English"},
    };
    for (const auto& [languages, expected] : cases) {
        const LocalizationCultures cultures(app.application.GetContent(), languages);
        EXPECT_EQ(cultures.GetDefaultCulture().GetIdentifier(), expected) << languages.front();
    }
    // Just the first language counts, so "fr" is dropped. Its short form follows it, and "en"
    // closes the list.
    EXPECT_EQ(GetDefaultLanguages({.languages = {"nl-NL", "fr"}}), (std::vector<std::string>{"nl-NL", "nl", "en"}));
    EXPECT_EQ(GetDefaultLanguages({}), std::vector<std::string>{"en"});
}

TEST_F(CultureTest, ATranslationFileIsReadLineByLine) {
    // The three kinds of line ending are mixed, and \r\n counts as one. Empty lines count as well,
    // which puts the line of blanks at 5 and the second 'a' at 10.
    Write("German", "greeting =  Hallo \\t\r\na=b=c\n=x\n\n   \nlines = Zeile1\\nZeile2\rfolder = C:\\\\new\n"
                    "half = 50\\% \\ü\nend = C:\\\na = later\nlast = 1");
    const LocalizationCultures cultures(app.application.GetContent(), {"de"});
    const LoadedLocalizations texts(app.application.GetContent(), cultures.GetDefaultCulture());

    // The text after the first equals sign is the value, so "b=c" stays whole. Blanks are trimmed
    // before escapes are replaced, or the tab after "Hallo" would be lost. Unknown escapes and a
    // lone backslash at the end stay as written, and the first 'a' wins.
    const std::vector<std::pair<std::string_view, std::string_view>> expected = {
        {"greeting", "Hallo \t"}, {"a", "b=c"},          {"", "x"},       {"lines", "Zeile1\nZeile2"},
        {"folder", "C:\\new"},    {"half", "50\\% \\ü"}, {"end", "C:\\"}, {"last", "1"},
    };
    for (const auto& [key, text] : expected) {
        ASSERT_TRUE(texts.Find(key)) << key;
        EXPECT_EQ(*texts.Find(key), text);
    }
    // Equal sizes show that neither the line of blanks nor the duplicate has left an entry.
    EXPECT_EQ(texts.GetTranslations().size(), expected.size());
    EXPECT_TRUE(HasWarned("No equals character found in translation (Localization/German at line 5)"));
    EXPECT_TRUE(HasWarned("Found unknown escape sequence \\% (Localization/German at line 8)"));
    EXPECT_TRUE(HasWarned("Found unknown escape sequence \\ü (Localization/German at line 8)"));
    EXPECT_TRUE(HasWarned("Duplicate translation found for 'a' (Localization/German at line 10)"));
}

TEST_F(CultureTest, ACultureWhoseFileIsMissingLeavesTheOldOneInPlace) {
    Write("German", "hello = Hallo");
    Localization::SetCulture(LanguageType::German);
    // Turkish remains in the list of cultures, so the failure comes from loading its texts and not
    // from choosing it.
    std::remove((app.folder.GetPath() + "/content/Localization/Turkish").c_str());

    // The new texts must be loaded before the current culture is replaced. In the other order the
    // exception would leave Turkish selected without translations.
    EXPECT_THROW(Localization::SetCulture(LanguageType::Turkish), engine::Error);
    EXPECT_EQ(Localization::GetCurrentCulture().GetIdentifier(), "German");
    EXPECT_EQ(Localization::Translate(Localization::Key("hello")), "Hallo");
}

TEST_F(CultureTest, OnlySupportedCulturesCanBeChosen) {
    EXPECT_TRUE(Localization::ContainsCulture("Thai"));
    EXPECT_FALSE(Localization::ContainsCulture("Korean"));
    // A known language that is not offered is logged and ignored, whereas an unsupported culture
    // object throws further down. Both leave English in place.
    Localization::SetCulture(LanguageType::Korean);
    EXPECT_TRUE(app.log.Expect(engine::LogType::Error, "Culture is not supported: Korean"));

    // Sharing the identifier "German" with a supported culture is not enough to count as that
    // culture.
    const LocalizationCulture stranger("German", "Deutsch", {"de"}, "de");
    EXPECT_FALSE(Localization::ContainsCulture(stranger));
    EXPECT_THROW(Localization::SetCulture(stranger), engine::Error);
    EXPECT_EQ(Localization::GetCurrentCulture().GetIdentifier(), "English");
}

TEST_F(CultureTest, ABrokenListOfCulturesSaysWhatIsWrong) {
    // Writes the file, builds the cultures from it and returns the message of the error. "no
    // error" makes a missing exception show up as a failed comparison.
    const auto messageOf = [&](const std::string& file, std::string_view text) {
        Write(file, text);
        try {
            const LocalizationCultures cultures(app.application.GetContent(), {"en"});
        } catch (const std::exception& error) {
            return std::string(error.what());
        }
        return std::string("no error");
    };
    EXPECT_EQ(messageOf("CulturesInfo", ""), "Failed to load CulturesInfo asset");
    // The rest of the message comes from the JSON parser, so the test looks for a part of it.
    EXPECT_NE(messageOf("CulturesInfo", "[{").find("parse error"), std::string::npos);
    // A null value is treated like a missing one.
    EXPECT_EQ(messageOf("CulturesInfo", R"([{"Identifier": "English", "NativeName": null}])"),
              "Failed to read CulturesInfo: a culture has no 'NativeName'.");
    // Identifiers must match in case, so "english" names no language.
    EXPECT_EQ(messageOf("CulturesInfo", R"([{"Identifier": "english", "NativeName": "", "Names": [], "ISOCode": ""}])"),
              "Failed to read the culture 'english': no such language.");
    EXPECT_EQ(messageOf("CulturesInfo", R"([{"Identifier": "English", "NativeName": "", "Names": [], "ISOCode": "",
                                            "CultureFlags": "Loud"}])"),
              "Failed to read CulturesInfo: 'Loud' are no CultureFlags.");
    // An empty list is valid JSON, but English has to be there because the choice of a default
    // falls back to it.
    EXPECT_EQ(messageOf("CulturesInfo", "[]"), "Failed to load the cultures: English is not among the supported ones.");
}

} // namespace tests
