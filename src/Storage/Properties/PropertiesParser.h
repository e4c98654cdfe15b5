#pragma once

#include "Engine/Base/DateTime.h"
#include "Engine/Base/Enum.h"
#include "Engine/Base/Error.h"
#include "Engine/Base/Text.h"
#include "Foundation/Localizations/LocalizedString.h"

#include <concepts>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace vtl {

class Currency;
class Currencies;

// Turns the value texts of the balance file into typed values: texts, flags, numbers, enumerations, dates, pairs
// "a,b", and every type with a static `Parse` that takes a text (currencies, tile indices, versions).
namespace PropertiesParser {

class ParseError : public engine::Error {
public:
    using Error::Error;
};

bool ParseBool(std::string_view text);
// Numbers may have white space around, one sign in front or behind, and "," between groups of digits. Whole ones may
// have a fraction of zeros: "1,000.00".
std::int32_t ParseInt(std::string_view text);
std::int64_t ParseLong(std::string_view text);
float ParseFloat(std::string_view text);
double ParseDouble(std::string_view text);
// In universal time; a text without a zone is taken for it.
engine::DateTime ParseDateTime(std::string_view text);
// The text is a translation key; nothing is looked up yet.
LocalizedString ParseLocalizedString(std::string_view text);

// Any failure becomes a ParseError that names text and type and keeps its cause.
template <class T>
T Parse(std::string_view text);

// The items between separators, optionally in "[" and "]"; empty ones are dropped.
template <class T>
std::vector<T> ParseList(std::string_view text);

// For messages: "int", "Currencies", "pair<CurrencyType,int>".
template <class T>
std::string GetTypeName();

// What joins the items of a list: "|" for types whose own text holds commas.
template <class T>
inline constexpr char ListSeparator = ',';
template <>
inline constexpr char ListSeparator<Currency> = '|';
template <>
inline constexpr char ListSeparator<Currencies> = '|';
template <class A, class B>
inline constexpr char ListSeparator<std::pair<A, B>> = '|';

// --- How it is done ---

std::vector<std::string_view> SplitWithoutEmpty(std::string_view text, char separator);
std::string_view TakeListContent(std::string_view text); // without the brackets
std::string_view CutClassName(std::string_view signature);
[[noreturn]] void FailEnum(std::string_view text);
[[noreturn]] void FailFormat();
[[noreturn]] void FailPair(std::string_view text, const std::string& type);
[[noreturn]] void FailParse(std::string_view text, const std::string& type); // inside a handler

template <class T>
inline constexpr bool IsPair = false;
template <class A, class B>
inline constexpr bool IsPair<std::pair<A, B>> = true;

template <class T>
T ParseEnum(std::string_view text) {
    if (const auto value = engine::TryParseEnum<T>(text)) {
        return *value;
    }
    FailEnum(text);
}

template <class T>
T ParsePair(std::string_view text) {
    const auto parts = SplitWithoutEmpty(text, ',');
    if (parts.size() != 2) {
        FailPair(text, GetTypeName<T>());
    }
    return T(Parse<typename T::first_type>(parts[0]), Parse<typename T::second_type>(parts[1]));
}

// Types of the engine give nothing for a text they can't read, those of the game raise an error of their own.
template <class T>
T Unwrap(T value) {
    return value;
}
template <class T>
T Unwrap(std::optional<T> value) {
    return value ? std::move(*value) : (FailFormat(), T());
}

template <class T>
T ReadValue(std::string_view text) {
    if constexpr (std::same_as<T, std::string>) {
        return std::string(text);
    } else if constexpr (std::same_as<T, bool>) {
        return ParseBool(text);
    } else if constexpr (std::same_as<T, std::int32_t>) {
        return ParseInt(text);
    } else if constexpr (std::same_as<T, std::int64_t>) {
        return ParseLong(text);
    } else if constexpr (std::same_as<T, float>) {
        return ParseFloat(text);
    } else if constexpr (std::same_as<T, double>) {
        return ParseDouble(text);
    } else if constexpr (std::same_as<T, engine::DateTime>) {
        return ParseDateTime(text);
    } else if constexpr (std::same_as<T, LocalizedString>) {
        return ParseLocalizedString(text);
    } else if constexpr (engine::NamedEnum<T>) {
        return ParseEnum<T>(text);
    } else if constexpr (IsPair<T>) {
        return ParsePair<T>(text);
    } else {
        return Unwrap(T::Parse(text));
    }
}

template <class T>
T Parse(std::string_view text) {
    try {
        return ReadValue<T>(text);
    } catch (const std::exception&) {
        FailParse(text, GetTypeName<T>());
    }
}

template <class T>
std::vector<T> ParseList(std::string_view text) {
    std::vector<T> items;
    for (const auto part : SplitWithoutEmpty(TakeListContent(text), ListSeparator<T>)) {
        items.push_back(Parse<T>(engine::Trim(part)));
    }
    return items;
}

template <class T>
std::string GetTypeName() {
    if constexpr (std::same_as<T, std::string>) {
        return "text";
    } else if constexpr (std::same_as<T, std::int64_t>) {
        return "long";
    } else if constexpr (IsPair<T>) {
        return "pair<" + GetTypeName<typename T::first_type>() + "," + GetTypeName<typename T::second_type>() + ">";
    } else {
        return std::string(CutClassName(__PRETTY_FUNCTION__));
    }
}

} // namespace PropertiesParser
} // namespace vtl
