/*
 * Reads typed values out of texts and writes floating-point numbers as texts. Most readers fetch
 * the text with GetString, where a missing key gives an empty text, then parse it and fall back to
 * the default if that fails, so missing and unreadable end alike.
 */
#include "Model/Services/Backend/Records/StringDictionary.h"

#include "Engine/Base/Error.h"
#include "Engine/Base/Numbers.h"
#include "Engine/Base/Text.h"

#include <fmt/format.h>

namespace vtl {

std::string StringDictionaryReader::GetString(std::string_view key, const std::string& defaultValue) const {
    const std::string* text = TryGetString(key);
    return text ? *text : defaultValue;
}

std::int32_t StringDictionaryReader::GetInt(std::string_view key, std::int32_t defaultValue) const {
    return engine::ParseWholeNumber32(GetString(key)).value_or(defaultValue);
}

std::int64_t StringDictionaryReader::GetLong(std::string_view key, std::int64_t defaultValue) const {
    return engine::ParseWholeNumber64(GetString(key)).value_or(defaultValue);
}

// Exponents are allowed because ToFieldText writes large numbers with them, such as 1e+20.
double StringDictionaryReader::GetDouble(std::string_view key, double defaultValue) const {
    return engine::ParseDouble(GetString(key), engine::Exponent::Allowed).value_or(defaultValue);
}

engine::Decimal StringDictionaryReader::GetDecimal(std::string_view key, engine::Decimal defaultValue) const {
    return engine::Decimal::Parse(engine::NormalizeNumber(GetString(key))).value_or(defaultValue);
}

bool StringDictionaryReader::GetBool(std::string_view key, bool defaultValue) const {
    const std::string word = engine::ToLowerAscii(engine::Trim(GetString(key)));
    // Only the two words decide, whatever their case or the spaces around them. " True " gives
    // true and "FALSE" gives false, but "1" or "yes" gives the default.
    return word == "true" || (word != "false" && defaultValue);
}

engine::DateTime StringDictionaryReader::GetDateTime(std::string_view key, engine::DateTime defaultValue) const {
    try {
        const auto binary = engine::ParseWholeNumber64(GetString(key));
        // The number is the binary form that the builder writes with ToBinary(), not a Unix time
        // stamp.
        return binary ? engine::DateTime::FromBinary(*binary) : defaultValue;
    } catch (const engine::Error&) { // beyond the calendar
        return defaultValue;
    }
}

StringDictionaryBuilder::StringDictionaryBuilder(std::initializer_list<Field> fields) {
    for (const Field& field : fields) {
        _texts.Set(field.key, field.text);
    }
}

// Has its own overload because 0.1f gives "0.1" here, but "0.10000000149011612" once widened to
// double.
std::string StringDictionaryBuilder::ToFieldText(float value) {
    return fmt::to_string(value);
}

std::string StringDictionaryBuilder::ToFieldText(double value) {
    return fmt::to_string(value);
}

} // namespace vtl
