/*
 * Collects the fields of a form as text and joins them into one escaped line. The overloads for
 * numbers and truth values end in the one that stores strings.
 */
#include "Engine/Network/WebForm.h"

#include <fmt/format.h>

namespace engine {
namespace {

bool IsUnreserved(char letter) {
    return (letter >= 'a' && letter <= 'z') || (letter >= 'A' && letter <= 'Z') || (letter >= '0' && letter <= '9') ||
           letter == '-' || letter == '.' || letter == '_' || letter == '~';
}

} // namespace

void WebForm::AddField(std::string name, std::int32_t value) {
    AddField(std::move(name), fmt::to_string(value));
}
void WebForm::AddField(std::string name, std::int64_t value) {
    AddField(std::move(name), fmt::to_string(value));
}
void WebForm::AddField(std::string name, float value) {
    AddField(std::move(name), fmt::to_string(value));
}
void WebForm::AddField(std::string name, bool value) {
    AddField(std::move(name), value ? "True" : "False");
}

std::string WebForm::Encode() const {
    std::string encoded;
    for (const auto& [name, value] : _fields) {
        // Empty only before the first field, as even a field without name and value adds "=".
        encoded += encoded.empty() ? "" : "&";
        // The fields a = "1 2" and b = "x&y" give "a=1%202&b=x%26y".
        encoded += EscapeForUrl(name) + "=" + EscapeForUrl(value);
    }
    return encoded;
}

std::string EscapeForUrl(std::string_view text) {
    std::string escaped;
    for (const char letter : text) {
        if (IsUnreserved(letter)) {
            escaped += letter;
        } else {
            // Works byte by byte, so a letter of two bytes in UTF-8 becomes two escapes. Without
            // the cast, bytes from 0x80 up could be negative.
            escaped += fmt::format("%{:02X}", static_cast<unsigned char>(letter));
        }
    }
    return escaped;
}

} // namespace engine
