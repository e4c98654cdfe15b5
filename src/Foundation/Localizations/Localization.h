#pragma once

#include "Engine/Base/DateTime.h"
#include "Engine/Base/Decimal.h"
#include "Engine/Base/Enum.h"
#include "Engine/Base/Error.h"
#include "Engine/Base/Math.h"
#include "Foundation/Localizations/LocalizationCulture.h"
#include "Foundation/Localizations/LocalizedString.h"

#include <concepts>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace vtl {

class LocalizationInstance;

// What is added to a number: "x5", "5x", "+5", "5+", "+5%", "-5", "5-".
ENUM(NumberFormatting, None, TimesX, XTimes, PlusX, XPlus, PlusPercentage, MinusX, XMinus)

// "5/1/2024", "01 May 2024 9:30", "May 2024" or "9:30 AM", as the culture writes them.
ENUM(DateFormatting, Date, DateHourMinute, MonthYear, Time)

// How many units a duration may show: with two, "1d 5h" but no minutes.
ENUM(TimeSpanFormatting, OnePart = 1, TwoParts, ThreeParts, FourParts)

// A translation whose placeholders don't fit what the game puts into it.
class TranslationError : public engine::Error {
public:
    TranslationError(const std::string& message, std::string rawText) : Error(message), _rawText(std::move(rawText)) {}

    const std::string& GetRawText() const { return _rawText; }

private:
    std::string _rawText;
};

// Makes the texts that the player reads and puts them into words. Game code hands LocalizedStrings around; only what
// shows them translates.
//
//     Localization::Format(Localization::Key("level_x"), {Localization::Integer(level)})
namespace Localization {

LocalizedString Literal(std::string text);     // the same in every language
LocalizedString Placeholder(std::string text); // a literal that waits for its translation
LocalizedString Verbatim(std::string text);    // for what players wrote: nothing in it is read as a tag
const LocalizedString& LiteralEmpty();
const LocalizedString& LiteralSpace();
const LocalizedString& LiteralNewLine();

LocalizedString Key(std::string key);
LocalizedString PluralKey(std::string key, std::int64_t count); // the form that fits the count

// Puts the arguments in place of "{0}", "{1}" and so on; "{{" stands for a brace.
LocalizedString Format(LocalizedString format, std::vector<LocalizedString> arguments);
LocalizedString Format(std::string format, std::vector<LocalizedString> arguments);
LocalizedString Concat(std::vector<LocalizedString> parts);
LocalizedString Join(LocalizedString separator, std::vector<LocalizedString> parts);

// Whole numbers with separators between groups; fractions are rounded.
LocalizedString Integer(std::int32_t value, NumberFormatting formatting = NumberFormatting::None);
LocalizedString Integer(std::int64_t value, NumberFormatting formatting = NumberFormatting::None);
LocalizedString Integer(float value, NumberFormatting formatting = NumberFormatting::None);
LocalizedString Integer(double value, NumberFormatting formatting = NumberFormatting::None);
LocalizedString Integer(const engine::Decimal& value, NumberFormatting formatting = NumberFormatting::None);
// With trailing zeroes "1,234.50", without them "1234.5".
LocalizedString Float(float value, int decimals, bool showTrailingZeroes,
                      NumberFormatting formatting = NumberFormatting::None);
LocalizedString Float(double value, int decimals, bool showTrailingZeroes,
                      NumberFormatting formatting = NumberFormatting::None);
LocalizedString Float(const engine::Decimal& value, int decimals, bool showTrailingZeroes,
                      NumberFormatting formatting = NumberFormatting::None);
template <std::integral T>
LocalizedString Float(T value, int decimals, bool showTrailingZeroes,
                      NumberFormatting formatting = NumberFormatting::None) {
    return Float(float(value), decimals, showTrailingZeroes, formatting);
}
LocalizedString Percentage(int percent);
LocalizedString Percentage(float fraction, int decimals); // 0.25 is 25%

LocalizedString Date(engine::DateTime date, DateFormatting formatting = DateFormatting::Date);
LocalizedString TimeSpan(engine::TimeSpan duration, bool hidePartWhenZero,
                         TimeSpanFormatting formatting = TimeSpanFormatting::TwoParts);
LocalizedString Days(int count); // "3 days"
LocalizedString Hours(int count);
LocalizedString Minutes(int count);

// Styles are tags that the text element reads.
LocalizedString Bold(LocalizedString text);
LocalizedString Italic(LocalizedString text);
LocalizedString Colored(LocalizedString text, engine::Color color);
LocalizedString FontSize(LocalizedString text, int size);
LocalizedString ToUpper(LocalizedString text);
LocalizedString ToLower(LocalizedString text, bool isNoun); // nouns keep their capital where the language wants it

// Whether there is nothing to show: no text, or LiteralEmpty itself.
bool IsNullOrEmpty(const LocalizedString& text);

// The finished text. A TranslationError if a translation's placeholders don't fit.
std::string Translate(const LocalizedString& text);
std::string Translate(const LocalizedString& text, const LocalizationCulture& culture);
// For whatever shows texts: a misfit is logged and its raw text shown.
std::string TranslateSafely(const LocalizedString& text);
std::string TranslateSafely(const LocalizedString& text, const LocalizationCulture& culture);

// The state of the running application, made when it is first asked for.
LocalizationInstance& GetInstance();
const LocalizationCulture& GetCurrentCulture();
const LocalizationCulture& GetDefaultCulture();
const std::vector<LocalizationCulture>& GetSupportedCultures();
void SetCulture(const LocalizationCulture& culture); // see LocalizationInstance
void SetCulture(LanguageType language);
bool ContainsCulture(std::string_view identifier);
bool ContainsCulture(const LocalizationCulture& culture);
bool ContainsKey(std::string_view key);

} // namespace Localization
} // namespace vtl
