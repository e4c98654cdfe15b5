#pragma once

#include <optional>
#include <string>
#include <string_view>

// Bytes as texts.
namespace engine {

// With the standard alphabet and padding, on a single line.
std::string ToBase64(std::string_view bytes);
// White space is skipped; nothing comes back for other texts.
std::optional<std::string> FromBase64(std::string_view text);

// The SHA-256 digest in 64 hexadecimal digits, in upper case.
std::string Sha256(std::string_view bytes);
std::string Sha1(std::string_view bytes); // in 40, for servers that ask for it

} // namespace engine
