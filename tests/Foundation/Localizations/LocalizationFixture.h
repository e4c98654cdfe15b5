/*
 * Gives localization tests a running application whose content folder holds a handful of cultures
 * and their texts. The constructor writes the culture descriptions, the list of cultures in use
 * and the language files; a test then writes its own texts before it translates for the first
 * time. In() translates for a given culture, while tests that call SetCulture change the current
 * one. Warnings and errors are read back from the application's log.
 */
#pragma once

#include "Foundation/Localizations/Localization.h"
#include "Foundation/Localizations/LocalizationInstance.h"
#include "Support/TestApplication.h"

#include <gtest/gtest.h>

#include <string>
#include <string_view>

namespace tests {

// A game in a few languages, of which the test writes the texts.
class LocalizationTest : public testing::Test {
protected:
    LocalizationTest() {
        // The entries differ on purpose in the case of their field names and in how flags are
        // given, as a number or as a name, so reading them has to accept both.
        Write("CulturesInfo", R"([
            {"Identifier": "English", "NativeName": "English", "Names": ["en"], "ISOCode": "en"},
            {"identifier": "German", "nativename": "Deutsch", "names": ["de-DE"], "isocode": "de", "cultureflags": 4},
            {"Identifier": "Portugese", "NativeName": "Português", "Names": ["pt_PT", "pt_BR"], "ISOCode": "pt"},
            {"Identifier": "Turkish", "NativeName": "Türkçe", "Names": ["tr"], "ISOCode": "tr"},
            {"Identifier": "Thai", "NativeName": "ไทย", "Names": ["th"], "ISOCode": "th"},
            {"Identifier": "Arabic", "NativeName": "العربية", "Names": ["ar"], "ISOCode": "ar", "CultureFlags": "ArabicFixer"},
            {"Identifier": "Farsi", "NativeName": "فارسی", "Names": ["fa"], "ISOCode": "fa", "CultureFlags": "All"},
            {"Identifier": "Korean", "NativeName": "한국어", "Names": ["ko"], "ISOCode": "ko"}])");
        // Korean is described above but not listed here.
        Write("CultureSettings", "English, German, Portugese, Turkish, Thai, Arabic, Farsi");
        // The empty files come first, so that the English texts below are not overwritten by them.
        for (const auto language : engine::EnumValues<vtl::LanguageType>()) {
            Write(engine::ToText(language), "");
        }
        Write("English", "percentage = {0}%\nday_symbol = {0}d\nhour_symbol = {0}h\nminute_symbol = {0}m\n"
                         "second_symbol = {0}s\ndays$1 = {0} day\ndays$n = {0} days\nhello = Hello\n");
    }

    void Write(const std::string& file, std::string_view text) {
        app.folder.Write("content/Localization/" + file, text);
    }

    // The text in a culture, without changing the current one.
    std::string In(vtl::LanguageType language, const vtl::LocalizedString& text) {
        return vtl::Localization::Translate(text,
                                            *vtl::Localization::GetInstance().GetCultures().FindCulture(language));
    }

    bool HasWarned(std::string_view text) { return app.log.Expect(engine::LogType::Warning, text); }

    // Owns the content folder and the log, so both last as long as one test.
    TestApplication app;
};

} // namespace tests
