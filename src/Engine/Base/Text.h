#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

// Small helpers for UTF-8 text. Whatever depends on a language lives with the cultures.
namespace engine {

std::string ToLowerAscii(std::string_view text);
std::string ToUpperAscii(std::string_view text);
bool EqualsIgnoringCaseAscii(std::string_view a, std::string_view b);

// Without white space at both ends.
std::string_view Trim(std::string_view text);

// The parts between separators, empty ones included; an empty text has one empty part.
std::vector<std::string_view> Split(std::string_view text, char separator);

std::string Join(const std::vector<std::string>& parts, std::string_view separator);
std::string ReplaceAll(std::string text, std::string_view from, std::string_view to);

// Broken sequences become U+FFFD, so the result can always be converted back and forth.
std::u16string ToUtf16(std::string_view text);
std::string ToUtf8(std::u16string_view text);
std::string ToUtf8(char32_t letter);
bool IsValidUtf8(std::string_view text);

// Reads the code point at `position` and moves past it.
char32_t NextCodePoint(std::string_view text, std::size_t& position);

// How many UTF-16 units the text takes, the length that servers and old saves count in.
std::size_t LengthInUtf16(std::string_view text);

// The longest beginning of at most so many UTF-16 units that cuts no code point.
std::string_view PrefixInUtf16(std::string_view text, std::size_t units);

} // namespace engine
