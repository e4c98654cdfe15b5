/*
 * Holds the parts of the value parser that need no template: cutting lists, reading currencies and
 * raising errors. Errors raised while Parse reads a value are caught there and wrapped by
 * FailParse, so the first reason remains as the cause of the final message.
 */
#include "Storage/Properties/PropertiesParser.h"

#include "Foundation/Currencies/Currencies.h"
#include "Foundation/Localizations/Localization.h"

namespace vtl::PropertiesParser {
namespace {

void CheckName(const std::string& currency) {
    const auto type = engine::TryParseEnum<CurrencyType>(currency);
    // Converting the type back to text and comparing demands the exact spelling, since enumeration
    // names are read in any letter case.
    if (!type || *type == CurrencyType::Unknown || ToCurrencyString(*type) != currency) {
        throw ParseError("There is no currency '" + currency + "'");
    }
}

} // namespace

std::vector<std::string_view> SplitWithoutEmpty(std::string_view text, char separator) {
    auto parts = engine::Split(text, separator);
    // "1,,2," gives "1" and "2". A piece of blanks is not empty and stays.
    std::erase(parts, std::string_view());
    return parts;
}

std::string_view TakeListContent(std::string_view text) {
    const auto open = text.find('[');
    const auto close = text.find(']');
    if (open == text.npos && close == text.npos) {
        return text;
    }
    // Brackets must come as a pair and in order: "[1,2]" gives "1,2", while "[1,2" and "]1["
    // throw.
    if (open == text.npos || close == text.npos || close < open) {
        throw ParseError("Unable to parse array: " + std::string(text));
    }
    return text.substr(open + 1, close - open - 1);
}

LocalizedString ParseLocalizedString(std::string_view text) {
    return Localization::Key(std::string(text));
}

template <>
Currency ParseCurrencies(std::string_view text) {
    Currency currency = Currency::Parse(text);
    // Only a valid currency has its name checked; another one is returned as it was parsed.
    if (currency.IsValid()) {
        CheckName(currency.GetName());
    }
    return currency;
}

template <>
Currencies ParseCurrencies(std::string_view text) {
    Currencies currencies = Currencies::Parse(text);
    for (const auto& [name, amount] : currencies) {
        CheckName(name);
    }
    return currencies;
}

void FailValue() {
    throw ParseError("The text has another form.");
}

void FailParts(std::string_view text, const std::string& type) {
    throw ParseError("Cannot parse '" + std::string(text) + "' into a '" + type + "'");
}

void FailParse(std::string_view text, const std::string& type) {
    // current_exception is empty outside a handler, so this must be called from within a catch
    // block.
    throw ParseError("Failed to parse '" + std::string(text) + "' to type '" + type + "'", std::current_exception());
}

} // namespace vtl::PropertiesParser
