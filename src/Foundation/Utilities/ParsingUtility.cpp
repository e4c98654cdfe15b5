/*
 * Looks up a key among text properties and converts what it finds to the type of the default. The
 * overload is chosen by the default's type, and all but the string ones go through GetParsed with
 * a parser that returns an optional. A missing key and a failed parse therefore end alike, in the
 * default.
 */
#include "Foundation/Utilities/ParsingUtility.h"

#include "Engine/Base/Numbers.h"
#include "Engine/Base/Text.h"

namespace vtl::ParsingUtility {

namespace {

template <class T, class Parser>
T GetParsed(const Properties& properties, std::string_view key, const T& defaultValue, Parser parse) {
    const std::string* const text = properties.Find(key);
    return text ? parse(*text).value_or(defaultValue) : defaultValue;
}

} // namespace

std::optional<bool> ParseBool(std::string_view text) {
    text = engine::Trim(text);
    const bool isTrue = engine::EqualsIgnoringCaseAscii(text, "true");
    // An optional holding false means the text said "false"; an empty one means it was neither
    // word, which lets GetParsed fall back to the default.
    return isTrue || engine::EqualsIgnoringCaseAscii(text, "false") ? std::optional(isTrue) : std::nullopt;
}

std::string Get(const Properties& properties, std::string_view key, const char* defaultValue) {
    // Without this overload a literal default would pick the bool one, because a pointer converts
    // to bool by a standard conversion, which ranks before the one to std::string.
    return Get(properties, key, std::string(defaultValue));
}

std::string Get(const Properties& properties, std::string_view key, const std::string& defaultValue) {
    const std::string* const text = properties.Find(key);
    // A key that is present with an empty text gives that empty text, not the default.
    return text ? *text : defaultValue;
}

bool Get(const Properties& properties, std::string_view key, bool defaultValue) {
    return GetParsed(properties, key, defaultValue, ParseBool);
}

std::int32_t Get(const Properties& properties, std::string_view key, std::int32_t defaultValue) {
    return GetParsed(properties, key, defaultValue, engine::ParseInt32);
}

std::int64_t Get(const Properties& properties, std::string_view key, std::int64_t defaultValue) {
    return GetParsed(properties, key, defaultValue, engine::ParseInt64);
}

double Get(const Properties& properties, std::string_view key, double defaultValue) {
    // The lambda fixes the second argument, as GetParsed calls its parser with the text alone;
    // exponents such as "1.5e3" are accepted.
    return GetParsed(properties, key, defaultValue,
                     [](std::string_view text) { return engine::ParseDouble(text, engine::Exponent::Allowed); });
}

engine::Decimal Get(const Properties& properties, std::string_view key, const engine::Decimal& defaultValue) {
    return GetParsed(properties, key, defaultValue, engine::Decimal::Parse);
}

} // namespace vtl::ParsingUtility
