#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

// Texts to numbers, read alike in every language. Nothing comes back for other texts and for numbers out of range.
namespace engine {

// Digits with an optional sign in front and white space around them.
std::optional<std::int32_t> ParseInt32(std::string_view text);
std::optional<std::int64_t> ParseInt64(std::string_view text);

// The looser style of tables: the sign may stand behind, "," may group the digits, and a point may be followed by
// zeros (" 1,000.00 ").
std::optional<std::int32_t> ParseWholeNumber32(std::string_view text);
std::optional<std::int64_t> ParseWholeNumber64(std::string_view text);

enum class Exponent { Refused, Allowed };

// The same style with any digits behind the point.
std::optional<double> ParseDouble(std::string_view text, Exponent exponent = Exponent::Refused);

// Brings a number of the looser style to the form "-1234.50". Empty if the text is none.
std::string NormalizeNumber(std::string_view text);

} // namespace engine
