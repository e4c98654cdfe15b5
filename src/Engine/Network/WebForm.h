#pragma once

#include "Engine/Base/Enum.h"

#include <concepts>
#include <cstdint>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {

// The fields of a form in the order in which they are sent.
class WebForm {
public:
    void AddField(std::string name, std::string value) { _fields.emplace_back(std::move(name), std::move(value)); }
    void AddField(std::string name, const char* value) { AddField(std::move(name), std::string(value)); }
    void AddField(std::string name, std::int32_t value);
    void AddField(std::string name, std::int64_t value);
    void AddField(std::string name, float value);
    void AddField(std::string name, bool value); // "True" or "False"
    template <NamedEnum T>
    void AddField(std::string name, T value) {
        AddField(std::move(name), ToText(value));
    }

    // As application/x-www-form-urlencoded.
    std::string Encode() const;

private:
    std::vector<std::pair<std::string, std::string>> _fields;
};

// Escapes everything that has a meaning in a web address.
std::string EscapeForUrl(std::string_view text);

} // namespace engine
