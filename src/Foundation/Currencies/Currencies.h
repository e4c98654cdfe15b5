#pragma once

#include "Engine/Base/OrderedMap.h"
#include "Foundation/Currencies/Currency.h"

#include <cstddef>
#include <initializer_list>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace vtl {

// Amounts of several currencies, in the order in which they were added: a balance, a price, a reward. Amounts may be
// zero or negative and stay until they are removed; for equality zero is as good as missing.
//
//     for (const auto& [name, amount] : price)
class Currencies {
public:
    using CurrencyNames = std::vector<CurrencyName>;

    Currencies() = default;
    Currencies(const Currency& currency);
    Currencies(const CurrencyName& name, std::int64_t value);
    Currencies(std::initializer_list<Currency> currencies); // amounts of one name add up
    explicit Currencies(const std::vector<Currency>& currencies);

    // "[Cash,100,Gold,5]", with or without brackets; nothing or "empty" gives an empty set. An error for other texts.
    static Currencies Parse(std::string_view text);
    // "Cash=500&Gold=20", the form of store products. Nothing, with an error in the log, for other texts.
    static std::optional<Currencies> TryParseStoreProductString(std::string_view text);

    auto begin() const { return _amounts.begin(); }
    auto end() const { return _amounts.end(); }
    std::size_t GetKeyCount() const { return _amounts.size(); }

    // 0 for a currency that is not in the set.
    std::int64_t GetValue(const CurrencyName& name) const;
    Currency GetCurrency(const CurrencyName& name) const { return {name, GetValue(name)}; }
    // In order; the invalid currency if there is none at that place.
    Currency GetCurrencyAt(std::ptrdiff_t index) const;
    std::vector<Currency> ToCurrencyList() const;

    std::int64_t SumValues() const;
    std::int64_t SumValuesOfTypes(const CurrencyNames& names) const; // a name given twice counts twice

    bool IsEmpty() const; // whether every amount is 0
    bool Contains(const CurrencyName& name) const { return _amounts.Contains(name.GetText()); }
    bool ContainsPositive(const CurrencyName& name) const { return GetValue(name) > 0; }
    bool ContainsNegative() const;
    bool ContainsInvalid() const { return Contains(Currency::InvalidCurrency); }
    bool ContainsOnly(const CurrencyNames& names) const;

    // The first currency for which the function holds, otherwise the invalid one.
    template <class Predicate>
    Currency FindCurrency(Predicate&& isWanted) const {
        for (const auto& [name, value] : _amounts) {
            if (Currency currency(name, value); isWanted(currency)) {
                return currency;
            }
        }
        return {};
    }

    Currencies OnlyPositive() const;
    Currencies WithoutEmpty() const;
    Currencies Filter(const CurrencyNames& names) const;        // without the named ones
    Currencies InverseFilter(const CurrencyNames& names) const; // only the named ones, in the order of the names
    Currencies Multiply(const CurrencyName& name, const engine::Decimal& factor) const; // that one only

    // What is missing here to pay the price: empty if it can be paid.
    Currencies MissingCurrencies(const Currencies& price) const;
    // Zero or negative if there is enough.
    Currency MissingCurrency(const Currency& price) const;
    // Limits the input to the amounts of this set, 0 for missing ones. Negative amounts stand for unknown limits:
    // they let the input pass, or nothing of it.
    Currencies Cap(const Currencies& input, bool capUnknownWithZero) const;

    // An empty name raises an error.
    void SetValue(const CurrencyName& name, std::int64_t value);
    void AddValue(const CurrencyName& name, std::int64_t value) { SetValue(name, GetValue(name) + value); }
    void Remove(const CurrencyName& name) { _amounts.Remove(name.GetText()); }
    template <class Predicate>
    void RemoveAll(Predicate&& isUnwanted) {
        _amounts.RemoveIf(
            [&](const std::string& name, std::int64_t value) { return isUnwanted(Currency(name, value)); });
    }

    // Sums and differences keep zero and negative amounts.
    Currencies& operator+=(const Currencies& other);
    Currencies& operator-=(const Currencies& other);
    friend Currencies operator+(Currencies a, const Currencies& b) { return a += b; }
    friend Currencies operator-(Currencies a, const Currencies& b) { return a -= b; }
    Currencies operator-() const { return Currencies() - *this; }
    Currencies operator*(const engine::Decimal& factor) const;  // each to the nearest whole number, ties to even
    Currencies operator/(const engine::Decimal& divisor) const; // each rounded down

    bool operator==(const Currencies& other) const;

private:
    engine::OrderedMap<std::string, std::int64_t> _amounts;
};

std::string ToText(const Currencies& currencies); // "{[Cash, 100],[Gold, 5]}"

} // namespace vtl
