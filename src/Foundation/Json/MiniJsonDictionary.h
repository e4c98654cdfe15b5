#pragma once

#include "Engine/Base/Enum.h"
#include "Engine/Base/ValueNode.h"

#include <concepts>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace vtl {

// Typed reads from a JSON object of a server. Whatever is missing or of another kind reads as nothing.
class MiniJsonDictionary {
public:
    explicit MiniJsonDictionary(engine::Shared<engine::ValueNode> object) : _jsonDictionary(std::move(object)) {}

    // Nothing for an empty text and other roots than an object; malformed texts are logged too.
    static std::optional<MiniJsonDictionary> TryParseJson(std::string_view text);
    static std::optional<MiniJsonDictionary> TryCastObject(const engine::Value& value);

    const engine::Shared<engine::ValueNode>& GetDictionary() const { return _jsonDictionary; }

    // Texts, flags and numbers. Integers are only read from numbers without point and exponent, the smaller ones from
    // the low 32 bits; fractions from any number.
    template <class T>
    std::optional<T> TryGetValue(std::string_view key) const;
    template <class T>
    T GetValue(std::string_view key, T defaultValue = {}) const {
        return TryGetValue<T>(key).value_or(defaultValue);
    }

    // A member's name in any letter case.
    template <engine::NamedEnum T>
    std::optional<T> TryGetEnum(std::string_view key) const {
        const auto text = TryGetValue<std::string>(key);
        return text ? engine::TryParseEnum<T>(*text) : std::nullopt;
    }
    template <engine::NamedEnum T>
    T GetEnum(std::string_view key, T defaultValue = {}) const {
        return TryGetEnum<T>(key).value_or(defaultValue);
    }

    std::optional<MiniJsonDictionary> TryGetNestedDictionary(std::string_view key) const;
    // Valid as long as the object. Empty if there is no list.
    const std::vector<engine::Value>* TryGetList(std::string_view key) const;
    // Nothing if an element is no text.
    std::optional<std::vector<std::string>> TryGetTextList(std::string_view key) const;

private:
    engine::Shared<engine::ValueNode> _jsonDictionary;
};

template <>
std::optional<std::string> MiniJsonDictionary::TryGetValue(std::string_view key) const;
template <>
std::optional<bool> MiniJsonDictionary::TryGetValue(std::string_view key) const;
template <>
std::optional<double> MiniJsonDictionary::TryGetValue(std::string_view key) const;
template <>
std::optional<float> MiniJsonDictionary::TryGetValue(std::string_view key) const;
template <>
std::optional<engine::Decimal> MiniJsonDictionary::TryGetValue(std::string_view key) const;
template <>
std::optional<std::int64_t> MiniJsonDictionary::TryGetValue(std::string_view key) const;
template <>
std::optional<std::int32_t> MiniJsonDictionary::TryGetValue(std::string_view key) const;

} // namespace vtl
