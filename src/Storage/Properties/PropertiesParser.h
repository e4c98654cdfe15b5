#pragma once

#include "Engine/Base/DateTime.h"
#include "Engine/Base/Enum.h"
#include "Engine/Base/Error.h"
#include "Engine/Base/Numbers.h"
#include "Engine/Base/Text.h"
#include "Foundation/Localizations/LocalizedString.h"
#include "Foundation/Utilities/ParsingUtility.h"
#include "Foundation/Utilities/Range.h"
#include "Foundation/Utilities/TypeExtensions.h"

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

// Turns the value texts of the balance file into typed values:
//
// - texts as they are, flags "true" and "false", names of enumerations in any letter case, dates in universal time
// - numbers in the loose style of tables: " 1,000.00 " or "5-" are whole numbers too
// - pairs "a,b", ranges "a~b" or "a" for a single value
// - translation keys as texts that are looked up when they are shown
// - currencies, which the game has to know, and every other type with a static `Parse` that takes a text
namespace PropertiesParser {

class ParseError : public engine::Error {
public:
    using Error::Error;
};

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
using ParsingUtility::ParseBool;
LocalizedString ParseLocalizedString(std::string_view text);
template <class T>
T ParseCurrencies(std::string_view text);
template <>
Currency ParseCurrencies(std::string_view text);
template <>
Currencies ParseCurrencies(std::string_view text);
[[noreturn]] void FailValue(); // of a type that gives nothing for a text it can't read
[[noreturn]] void FailParts(std::string_view text, const std::string& type);
[[noreturn]] void FailParse(std::string_view text, const std::string& type); // while its cause is handled

template <class T>
inline constexpr bool IsList = false;
template <class T>
inline constexpr bool IsList<std::vector<T>> = true;

template <class T>
inline constexpr bool IsPair = false;
template <class A, class B>
inline constexpr bool IsPair<std::pair<A, B>> = true;

template <class T>
inline constexpr bool IsRange = false;
template <class T>
inline constexpr bool IsRange<Range<T>> = true;

template <class T>
T Take(std::optional<T> value) {
    if (!value) {
        FailValue();
    }
    return std::move(*value);
}
template <class T>
T Take(T value) {
    return value;
}

template <class T>
T ParsePair(std::string_view text) {
    const auto parts = SplitWithoutEmpty(text, ',');
    if (parts.size() != 2) {
        FailParts(text, GetTypeName<T>());
    }
    return T(Parse<typename T::first_type>(parts[0]), Parse<typename T::second_type>(parts[1]));
}

template <class T>
T ParseRange(std::string_view text) {
    using Bound = decltype(T::minimum);
    const auto parts = SplitWithoutEmpty(text, '~');
    if (parts.empty() || parts.size() > 2) {
        FailParts(text, GetTypeName<T>());
    }
    return {Parse<Bound>(parts.front()), Parse<Bound>(parts.back())};
}

template <class T>
T ReadValue(std::string_view text) {
    if constexpr (std::same_as<T, std::string>) {
        return std::string(text);
    } else if constexpr (std::same_as<T, bool>) {
        return Take(ParseBool(text));
    } else if constexpr (std::same_as<T, std::int32_t>) {
        return Take(engine::ParseWholeNumber32(text));
    } else if constexpr (std::same_as<T, std::int64_t>) {
        return Take(engine::ParseWholeNumber64(text));
    } else if constexpr (std::floating_point<T>) {
        return T(Take(engine::ParseDouble(text)));
    } else if constexpr (std::same_as<T, engine::DateTime>) {
        return Take(engine::DateTime::Parse(text)).ToUtc();
    } else if constexpr (std::same_as<T, LocalizedString>) {
        return ParseLocalizedString(text);
    } else if constexpr (std::same_as<T, Currency> || std::same_as<T, Currencies>) {
        return ParseCurrencies<T>(text);
    } else if constexpr (engine::NamedEnum<T>) {
        return Take(engine::TryParseEnum<T>(text));
    } else if constexpr (IsPair<T>) {
        return ParsePair<T>(text);
    } else if constexpr (IsRange<T>) {
        return ParseRange<T>(text);
    } else {
        return Take<T>(T::Parse(text));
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
    } else if constexpr (IsList<T>) {
        return "list of " + GetTypeName<typename T::value_type>();
    } else {
        return GetFriendlyName<T>();
    }
}

} // namespace PropertiesParser
} // namespace vtl
