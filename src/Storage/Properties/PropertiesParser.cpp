#include "Storage/Properties/PropertiesParser.h"

#include "Foundation/Localizations/Localization.h"

#include <algorithm>
#include <charconv>
#include <cmath>

namespace vtl::PropertiesParser {
namespace {

bool IsDigit(char letter) {
    return letter >= '0' && letter <= '9';
}

// A number as std::from_chars reads it: "-12.5". Empty if the text is no number.
std::string ToPlainNumber(std::string_view text) {
    text = engine::Trim(text);
    std::string_view sign;
    if (text.starts_with('-') || text.starts_with('+')) {
        sign = text.substr(0, 1);
        text.remove_prefix(1);
    } else if (text.ends_with('-') || text.ends_with('+')) {
        sign = text.substr(text.size() - 1);
        text.remove_suffix(1);
    }
    std::string number(sign == "-" ? "-" : "");
    bool hasDigit = false;
    bool hasPoint = false;
    for (const char letter : text) {
        if (IsDigit(letter)) {
            hasDigit = true;
            number += letter;
        } else if (letter == '.' && !hasPoint) {
            hasPoint = true;
            number += hasDigit ? "." : "0.";
        } else if (letter != ',' || !hasDigit || hasPoint) {
            return {};
        }
    }
    return hasDigit ? number : std::string();
}

template <class T>
T ParseWhole(std::string_view text) {
    T value = 0;
    // Nearly all numbers are plain.
    if (const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
        error == std::errc() && end == text.data() + text.size()) {
        return value;
    }
    const auto number = ToPlainNumber(text);
    const auto last = number.data() + number.size();
    const auto [end, error] = std::from_chars(number.data(), last, value);
    if (error == std::errc::result_out_of_range) {
        throw ParseError("The number is out of range.");
    }
    if (error != std::errc() || !std::all_of(end, last, [](char letter) { return letter == '.' || letter == '0'; })) {
        throw ParseError("It is not a whole number.");
    }
    return value;
}

template <class T>
T ParseFraction(std::string_view text) {
    const auto number = ToPlainNumber(text);
    T value = 0;
    const auto [end, error] = std::from_chars(number.data(), number.data() + number.size(), value);
    if (error != std::errc() || number.empty()) {
        throw ParseError("It is not a number.");
    }
    return value;
}

} // namespace

bool ParseBool(std::string_view text) {
    text = engine::Trim(text);
    if (engine::EqualsIgnoringCaseAscii(text, "true")) {
        return true;
    }
    if (engine::EqualsIgnoringCaseAscii(text, "false")) {
        return false;
    }
    throw ParseError("It is neither true nor false.");
}

std::int32_t ParseInt(std::string_view text) {
    return ParseWhole<std::int32_t>(text);
}

std::int64_t ParseLong(std::string_view text) {
    return ParseWhole<std::int64_t>(text);
}

float ParseFloat(std::string_view text) {
    return ParseFraction<float>(text);
}

double ParseDouble(std::string_view text) {
    return ParseFraction<double>(text);
}

engine::DateTime ParseDateTime(std::string_view text) {
    if (const auto time = engine::DateTime::Parse(text)) {
        return time->ToUtc();
    }
    throw ParseError("It is not a date.");
}

LocalizedString ParseLocalizedString(std::string_view text) {
    return Localization::Key(std::string(text));
}

std::vector<std::string_view> SplitWithoutEmpty(std::string_view text, char separator) {
    auto parts = engine::Split(text, separator);
    std::erase(parts, std::string_view());
    return parts;
}

std::string_view TakeListContent(std::string_view text) {
    const auto open = text.find('[');
    const auto close = text.find(']');
    if (open == text.npos && close == text.npos) {
        return text;
    }
    if (open == text.npos || close == text.npos || close < open) {
        throw ParseError("Unable to parse array: " + std::string(text));
    }
    return text.substr(open + 1, close - open - 1);
}

std::string_view CutClassName(std::string_view signature) {
    const auto start = signature.find("T = ") + 4;
    const auto name = signature.substr(start, signature.rfind(']') - start);
    const auto scope = name.substr(0, name.find('<')).rfind("::");
    return scope == name.npos ? name : name.substr(scope + 2);
}

void FailEnum(std::string_view text) {
    throw ParseError("There is no member '" + std::string(text) + "'.");
}

void FailFormat() {
    throw ParseError("It has another form.");
}

void FailPair(std::string_view text, const std::string& type) {
    throw ParseError("Cannot parse '" + std::string(text) + "' into a '" + type + "'");
}

void FailParse(std::string_view text, const std::string& type) {
    throw ParseError("Failed to parse '" + std::string(text) + "' to type '" + type + "'", std::current_exception());
}

} // namespace vtl::PropertiesParser
