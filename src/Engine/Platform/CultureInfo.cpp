/*
 * Formats numbers and dates and changes the case of letters through ICU, by the locale that the
 * constructor builds from the name. Text comes in as UTF-8, is worked on as UTF-16 and goes out as
 * UTF-8 again. Formatters for numbers are kept by pattern, while those for dates are built anew at
 * each call.
 */
#include "Engine/Platform/CultureInfo.h"

#include "Engine/Base/Error.h"
#include "Engine/Base/Text.h"

#include <fmt/format.h>
#include <unicode/dtptngen.h>
#include <unicode/numberformatter.h>
#include <unicode/smpdtfmt.h>

#include <algorithm>
#include <map>

namespace engine {

namespace {

using icu::number::LocalizedNumberFormatter;
using icu::number::Precision;

// ICU functions do nothing once status holds a failure, so one check after a chain of calls is
// enough. Mere warnings pass.
void CheckIcu(UErrorCode status, std::string_view what, std::string_view value) {
    if (U_FAILURE(status)) {
        throw Error(fmt::format("Failed to write {} '{}': {}.", what, value, u_errorName(status)));
    }
}

std::string ToText(const icu::UnicodeString& text) {
    std::string result;
    text.toUTF8String(result);
    return result;
}

// Few fonts have the narrow one.
std::string ToTextOfKnownBlanks(icu::UnicodeString text) {
    return ToText(text.findAndReplace(u"\u202F", u"\u00A0"));
}

icu::UnicodeString FromText(std::string_view text) {
    return icu::UnicodeString::fromUTF8(icu::StringPiece(text.data(), std::int32_t(text.size())));
}

// "N0" gives exactly 0 decimals, "N" 2 and "N3" 3. Otherwise the '#' signs are counted: "0.##"
// allows up to 2, "0" none.
Precision ToPrecision(std::string_view pattern) {
    if (pattern.starts_with('N')) {
        const auto digits = pattern.substr(1);
        return Precision::fixedFraction(digits.empty() ? 2 : std::stoi(std::string(digits)));
    }
    return Precision::maxFraction(std::int32_t(std::ranges::count(pattern, '#')));
}

} // namespace

struct CultureInfo::Rules {
    icu::Locale locale;
    std::map<std::string, LocalizedNumberFormatter, std::less<>> numbers; // by pattern

    // Fills the map even from const methods of CultureInfo and without a lock, hence the one
    // thread. References into a std::map stay valid when others are added.
    const LocalizedNumberFormatter& GetNumbers(std::string_view pattern) {
        const auto known = numbers.find(pattern);
        if (known != numbers.end()) {
            return known->second;
        }
        // ON_ALIGNED groups even four digits where a language would leave them alone: Spanish gets
        // 1.234, not 1234.
        const auto grouping = pattern.starts_with('N') ? UNUM_GROUPING_ON_ALIGNED : UNUM_GROUPING_OFF;
        // Under "N2" 2.345 becomes 2.35, where ICU's default rounding gives 2.34, and -0.001
        // becomes 0.00 without a minus.
        return numbers
            .emplace(pattern, icu::number::NumberFormatter::withLocale(locale)
                                  .precision(ToPrecision(pattern))
                                  .grouping(grouping)
                                  .roundingMode(UNUM_ROUND_HALFUP)
                                  .sign(UNUM_SIGN_NEGATIVE))
            .first->second;
    }
};

CultureInfo::CultureInfo(std::string_view name) : _name(name), _rules(std::make_unique<Rules>()) {
    // All cultures write the digits 0 to 9 here; texts in Arabic get theirs when they are finished.
    _rules->locale = icu::Locale::createFromName((_name + "@numbers=latn").c_str());
}

CultureInfo::~CultureInfo() = default;
CultureInfo::CultureInfo(CultureInfo&&) noexcept = default;
CultureInfo& CultureInfo::operator=(CultureInfo&&) noexcept = default;

bool CultureInfo::IsRightToLeft() const {
    return _rules->locale.isRightToLeft();
}

std::string CultureInfo::FormatNumber(std::string_view number, std::string_view pattern) const {
    UErrorCode status = U_ZERO_ERROR;
    const icu::StringPiece digits(number.data(), std::int32_t(number.size()));
    auto text = _rules->GetNumbers(pattern).formatDecimal(digits, status).toString(status);
    CheckIcu(status, "the number", number);
    return ToTextOfKnownBlanks(text);
}

std::string CultureInfo::FormatDate(DateTime date, std::string_view pattern) const {
    UErrorCode status = U_ZERO_ERROR;
    icu::UnicodeString letters = FromText(pattern);
    // English uses a written pattern as it stands. For other languages only its parts count, and
    // ICU picks their order and signs: "dd MMM yyyy" becomes "d MMM yyyy", then a skeleton of
    // year, month and day, then the language's own pattern.
    if (pattern.size() == 1 || _rules->locale.getLanguage() != std::string_view("en")) {
        const std::unique_ptr<icu::DateTimePatternGenerator> patterns(
            icu::DateTimePatternGenerator::createInstance(_rules->locale, status));
        CheckIcu(status, "a date like", pattern);
        letters.findAndReplace("dd", "d"); // zeros in front are a matter of the language
        // The j in "jm" asks for the hour as the locale prefers it, of 12 or of 24.
        letters = patterns->getBestPattern(pattern == "d"   ? icu::UnicodeString("yMd")
                                           : pattern == "t" ? icu::UnicodeString("jm")
                                                            : patterns->getSkeleton(letters, status),
                                           status);
    }
    icu::SimpleDateFormat format(letters, _rules->locale, status);
    CheckIcu(status, "a date like", pattern);
    // Without this the device's time zone would shift the hours, and perhaps the day.
    format.setTimeZone(*icu::TimeZone::getGMT());
    icu::UnicodeString text;
    return ToTextOfKnownBlanks(format.format(UDate(date.GetUnixMilliseconds()), text));
}

std::string CultureInfo::ToUpper(std::string_view text) const {
    // The locale matters, as a Turkish i becomes İ. The text can also grow: ß becomes SS.
    return ToText(FromText(text).toUpper(_rules->locale));
}

std::string CultureInfo::ToLower(std::string_view text) const {
    return ToText(FromText(text).toLower(_rules->locale));
}

} // namespace engine
