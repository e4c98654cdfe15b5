#pragma once

#include "Engine/Base/Decimal.h"
#include "Foundation/Buildings/BuildingEnums.h"
#include "Foundation/Currencies/CurrencyEnums.h"
#include "Foundation/Utilities/VTLUtilities.h"

#include <concepts>
#include <cstdint>
#include <string>
#include <string_view>

namespace vtl {

// Names a currency, by its name or its type.
class CurrencyName {
public:
    CurrencyName(CurrencyType type) : _text(ToCurrencyString(type)) {}
    template <std::convertible_to<std::string_view> Text>
    CurrencyName(const Text& text) : _text(std::string_view(text)) {}

    const std::string& GetText() const { return _text; }
    bool operator==(const CurrencyName&) const = default;

private:
    std::string _text;
};

// One amount of one currency. Amounts may be negative. Calculating keeps the name.
class Currency {
public:
    static constexpr std::string_view InvalidCurrency = "Invalid";

    Currency() : Currency(InvalidCurrency, 0) {} // invalid
    Currency(const CurrencyName& name, std::int64_t value) : _name(name.GetText()), _value(value) {}

    static Currency GoldCurrency(std::int64_t value) { return {CurrencyType::Gold, value}; }
    static Currency CashCurrency(std::int64_t value) { return {CurrencyType::Cash, value}; }
    static Currency XPCurrency(std::int64_t value) { return {CurrencyType::XP, value}; }
    static Currency SilverKeyCurrency(std::int64_t value) { return {CurrencyType::SilverKey, value}; }
    static Currency GoldKeyCurrency(std::int64_t value) { return {CurrencyType::GoldKey, value}; }
    static Currency TokenCurrency(std::int64_t value) { return {CurrencyType::Token, value}; }
    static Currency PresentCurrency(std::int64_t value) { return {CurrencyType::Present, value}; }
    static Currency TicketCurrency(std::int64_t value) { return {CurrencyType::Ticket, value}; }
    static Currency DiamondKeyCurrency(std::int64_t value) { return {CurrencyType::DiamondKey, value}; }
    static Currency ShovelCurrency(std::int64_t value) { return {CurrencyType::Shovel, value}; }

    // "Gold,5"; nothing or "empty" gives the invalid currency. An error for other texts.
    static Currency Parse(std::string_view text);

    const std::string& GetName() const { return _name; }
    std::int64_t GetValue() const { return _value; }

    bool IsValid() const { return !_name.empty() && _name != InvalidCurrency; }
    bool IsMatchingName(const CurrencyName& name) const { return _name == name.GetText(); }
    CurrencyType ToCurrencyType() const { return vtl::ToCurrencyType(_name); }

    // Results beyond 64 bits become the largest or smallest amount.
    static std::int64_t Multiply(std::int64_t amount, const engine::Decimal& factor, RoundingMethod method);
    static std::int64_t Divide(std::int64_t amount, const engine::Decimal& divisor); // rounded down
    Currency Multiply(const engine::Decimal& factor, RoundingMethod method) const {
        return {_name, Multiply(_value, factor, method)};
    }

    // Raised to at least the minimum, lowered to at most the maximum.
    Currency MaxValue(std::int64_t minimum) const { return {_name, std::max(_value, minimum)}; }
    Currency MinValue(std::int64_t maximum) const { return {_name, std::min(_value, maximum)}; }

    bool operator==(const Currency&) const = default;
    Currency operator-() const { return {_name, -_value}; }
    Currency operator+(std::int64_t value) const { return {_name, _value + value}; }
    Currency operator-(std::int64_t value) const { return {_name, _value - value}; }
    // To the nearest whole number, ties to even. Floats are turned into a Decimal by the caller.
    Currency operator*(const engine::Decimal& factor) const { return Multiply(factor, RoundingMethod::Nearest); }
    Currency operator/(const engine::Decimal& divisor) const { return {_name, Divide(_value, divisor)}; }

private:
    std::string _name;
    std::int64_t _value;
};

std::string ToText(const Currency& currency); // "Cash:150"

// Never below 1.
Currency ApplyDiscount(const Currency& price, const engine::Decimal& multiplier);

// How a building was obtained that was bought in the shop for this price.
BuildingObtainSource GetShopObtainSource(const Currency& price);

// Whether it is at least 1 of that type.
bool IsRewardOfType(const Currency& reward, CurrencyType type);

} // namespace vtl
