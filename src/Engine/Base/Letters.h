#pragma once

#include <string>
#include <string_view>

// What keyboards write in different ways, written in one.
namespace engine {

// Digits of every script as 0 to 9.
std::string WithAsciiDigits(std::string_view text);

// A letter and its accents as one, wherever there is such a letter.
std::string ComposeLetters(std::string_view text);

} // namespace engine
