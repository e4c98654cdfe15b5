/*
 * Turns LocalizedStrings into the finished text for a culture and gives the program one place to
 * ask for the current language. A text first translates itself, then Finish adapts digits, vowel
 * marks and reading direction to the flags of the culture. The functions without a culture use the
 * current one. That state lives in a LocalizationInstance, which is kept as a service of the
 * application, and the functions at the end pass their calls on to it.
 */
#include "Foundation/Localizations/Localization.h"

#include "Engine/Base/Log.h"
#include "Engine/Base/Text.h"
#include "Engine/Scene/Application.h"
#include "Foundation/Localizations/LocalizationInstance.h"
#include "Foundation/Localizations/TextTags.h"

namespace vtl {

namespace {

const std::string RightToLeftMark = "\u200F", LeftToRightMark = "\u200E";

bool IsVowelMark(char32_t letter) {
    return letter >= U'\u064B' && letter <= U'\u0652';
}

// Both languages have digits of their own. The text element joins the letters.
std::string WriteInArabic(std::string_view text, char32_t zero, bool hasVowels) {
    // Stands outside the callback so that a verbatim stretch carries over from one part of the
    // text to the next.
    bool isVerbatim = false;
    return ChangeOutsideTags(text, [&](std::string_view part) {
        std::string result;
        for (std::size_t i = 0; i < part.size();) {
            const auto letter = engine::NextCodePoint(part, i);
            // The opening mark already counts as verbatim and the closing one no longer does. In
            // between, digits and vowel marks stay as they were written.
            isVerbatim = letter == VerbatimBegin || (isVerbatim && letter != VerbatimEnd);
            if (!isVerbatim && letter >= U'0' && letter <= U'9') {
                // Works because the digits of each script follow one another: with U+0660 as zero,
                // "7" becomes U+0667.
                result += engine::ToUtf8(char32_t(zero + (letter - U'0')));
            } else if (isVerbatim || hasVowels || !IsVowelMark(letter)) {
                result += engine::ToUtf8(letter);
            }
        }
        return result;
    });
}

// The text element puts letters in order, line by line. It has to know that the text is read from the right even if
// it begins with a number or a Latin name. Only the sign of an amount stays on its left.
std::string MarkRightToLeft(std::string text, std::string_view signsOnTheLeft) {
    // An empty text has no first character to look at below, and it stays empty instead of
    // becoming a lone mark.
    if (text.empty()) {
        return text;
    }
    if (signsOnTheLeft.find(text.front()) != signsOnTheLeft.npos) {
        return LeftToRightMark + text;
    }
    // Each line gets a mark of its own: "a\nb" has one before "a" and one before "b".
    return RightToLeftMark + engine::ReplaceAll(std::move(text), "\n", "\n" + RightToLeftMark);
}

// RtlFix is asked first and wins if a culture has both flags. The two ways differ in digits, vowel
// marks and signs: "-5" gets the left-to-right mark under RtlFix, but the right-to-left mark under
// ArabicFixer, whose list has only "+".
std::string Finish(std::string text, const LocalizationCulture& culture) {
    if (culture.HasFlag(CultureFlags::RtlFix)) {
        return MarkRightToLeft(WriteInArabic(text, U'\u06F0', true), "+-");
    }
    if (culture.HasFlag(CultureFlags::ArabicFixer)) {
        return MarkRightToLeft(WriteInArabic(text, U'\u0660', false), "+");
    }
    return text;
}

} // namespace

namespace Localization {

LocalizationInstance& GetInstance() {
    auto& application = engine::Application::Get();
    if (auto* instance = application.FindService<LocalizationInstance>()) {
        return *instance;
    }
    // The instance is complete before it is registered. Its constructor must therefore not call
    // GetInstance, which would find no service yet and start making another. If the constructor
    // throws, nothing is registered and the next call tries again.
    return application.AddService(std::make_unique<LocalizationInstance>(
        application.GetContent(), GetDefaultLanguages(application.GetDevice().GetFacts())));
}

// Compares the object, not the content: a key whose translation happens to be empty doesn't count
// as empty here.
bool IsNullOrEmpty(const LocalizedString& text) {
    return !text || text.IsSameObject(LiteralEmpty());
}

std::string Translate(const LocalizedString& text) {
    return Translate(text, GetCurrentCulture());
}

std::string Translate(const LocalizedString& text, const LocalizationCulture& culture) {
    // Finish has to run once, on the whole text. A second pass would put another direction mark in
    // front.
    return Finish(text.Translate(culture), culture);
}

std::string TranslateSafely(const LocalizedString& text) {
    return TranslateSafely(text, GetCurrentCulture());
}

std::string TranslateSafely(const LocalizedString& text, const LocalizationCulture& culture) {
    try {
        return Translate(text, culture);
    } catch (const TranslationError& error) {
        engine::Log::Error("[Localizations] {}", error.what());
        // The exception left Translate before its text was finished, so the raw text still needs
        // its digits and marks. Errors of other types pass through to the caller.
        return Finish(error.GetRawText(), culture);
    }
}

const LocalizationCulture& GetCurrentCulture() {
    return GetInstance().GetCurrentCulture();
}

const LocalizationCulture& GetDefaultCulture() {
    return GetInstance().GetCultures().GetDefaultCulture();
}

const std::vector<LocalizationCulture>& GetSupportedCultures() {
    return GetInstance().GetCultures().GetSupportedCultures();
}

void SetCulture(const LocalizationCulture& culture) {
    GetInstance().SetCulture(culture);
}

void SetCulture(LanguageType language) {
    GetInstance().SetCulture(language);
}

bool ContainsCulture(std::string_view identifier) {
    return GetInstance().GetCultures().ContainsCulture(identifier);
}

// Asks for the very object in the list, so pass a reference to the stored culture and not a copy.
bool ContainsCulture(const LocalizationCulture& culture) {
    return GetInstance().GetCultures().ContainsCulture(culture);
}

bool ContainsKey(std::string_view key) {
    return GetInstance().ContainsKey(key);
}

} // namespace Localization
} // namespace vtl
