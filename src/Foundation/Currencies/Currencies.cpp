/*
 * Keeps named whole-number amounts and does the parsing, filtering and arithmetic on them. New
 * names enter through SetValue, directly or by way of AddValue, and it turns empty ones away;
 * InverseFilter adds entries itself, but only for names that are already held. The const
 * operations that yield a set build a new one and leave this one as it was. Reading a missing name
 * gives 0, and the comparisons with prices, limits and other sets rely on that.
 */
#include "Foundation/Currencies/Currencies.h"

#include "Engine/Base/Error.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/Numbers.h"
#include "Engine/Base/Text.h"

#include <fmt/format.h>

#include <algorithm>
#include <utility>

namespace vtl {

using engine::Decimal;

Currencies::Currencies(const Currency& currency) : Currencies(currency.GetName(), currency.GetValue()) {}

Currencies::Currencies(const CurrencyName& name, std::int64_t value) {
    SetValue(name, value);
}

Currencies::Currencies(std::initializer_list<Currency> currencies) : Currencies(std::vector(currencies)) {}

// Goes through AddValue, so Cash 5 and Cash 7 in the list become Cash 12. An amount of 0 still
// makes an entry.
Currencies::Currencies(const std::vector<Currency>& currencies) {
    for (const Currency& currency : currencies) {
        AddValue(currency.GetName(), currency.GetValue());
    }
}

Currencies Currencies::Parse(std::string_view text) {
    // If there is nothing but opening brackets, the search finds no position and the minimum
    // limits the cut to the whole text.
    text.remove_prefix(std::min(text.find_first_not_of('['), text.size()));
    // For a text without any other character the search gives npos, and adding 1 wraps it to 0,
    // which leaves an empty text.
    text = text.substr(0, text.find_last_not_of(']') + 1);
    if (text.empty() || text == "empty") {
        return {};
    }
    const auto parts = engine::Split(text, ',');
    if (parts.size() % 2 != 0) {
        throw engine::Error(fmt::format("Input string '{}' does not contain an even amount of entries.", text));
    }
    Currencies result;
    for (std::size_t i = 0; i < parts.size(); i += 2) {
        const auto value = engine::ParseWholeNumber64(parts[i + 1]);
        if (!value) {
            throw engine::Error(
                fmt::format("The second value of an entry could not be parsed to long: {}.", parts[i + 1]));
        }
        // Setting instead of adding means that the last entry of a repeated name wins:
        // "Cash,1,Cash,2" gives Cash 2. A name that is blank after trimming raises the error of
        // SetValue.
        result.SetValue(engine::Trim(parts[i]), *value);
    }
    return result;
}

std::optional<Currencies> Currencies::TryParseStoreProductString(std::string_view text) {
    Currencies result;
    for (const std::string_view piece : engine::Split(text, '&')) {
        const auto parts = engine::Split(piece, '=');
        const auto value = parts.size() == 2 ? engine::ParseWholeNumber64(parts[1]) : std::nullopt;
        // A piece without exactly two parts has no value, so the first test also keeps the second
        // from reading a part that isn't there. One bad piece discards the whole result, including
        // the pieces already read.
        if (!value || parts[0].empty()) {
            engine::Log::Error("Failed to parse {} to Currencies!", text);
            return std::nullopt;
        }
        result.SetValue(parts[0], *value);
    }
    return result;
}

std::int64_t Currencies::GetValue(const CurrencyName& name) const {
    const std::int64_t* const value = _amounts.Find(name.GetText());
    return value ? *value : 0;
}

Currency Currencies::GetCurrencyAt(std::ptrdiff_t index) const {
    // The sign is tested first, since a negative index would become a huge number in the unsigned
    // comparison.
    if (index < 0 || std::size_t(index) >= _amounts.size()) {
        return {};
    }
    const auto& [name, value] = begin()[index];
    return {name, value};
}

std::vector<Currency> Currencies::ToCurrencyList() const {
    std::vector<Currency> list;
    for (const auto& [name, value] : _amounts) {
        list.emplace_back(name, value);
    }
    return list;
}

std::int64_t Currencies::SumValues() const {
    std::int64_t sum = 0;
    for (const auto& [name, value] : _amounts) {
        sum += value;
    }
    return sum;
}

std::int64_t Currencies::SumValuesOfTypes(const CurrencyNames& names) const {
    std::int64_t sum = 0;
    for (const CurrencyName& name : names) {
        sum += GetValue(name);
    }
    return sum;
}

bool Currencies::IsEmpty() const {
    // Also true without any entries. A set that holds only Cash 0 is empty here although its key
    // count is 1.
    return std::ranges::all_of(_amounts, [](const auto& entry) { return entry.GetValue() == 0; });
}

bool Currencies::ContainsNegative() const {
    return std::ranges::any_of(_amounts, [](const auto& entry) { return entry.GetValue() < 0; });
}

// Goes by names and not by amounts: an entry of 0 under another name makes this false, while a set
// without entries passes.
bool Currencies::ContainsOnly(const CurrencyNames& names) const {
    return std::ranges::all_of(
        _amounts, [&](const auto& entry) { return std::ranges::find(names, entry.GetKey()) != names.end(); });
}

Currencies Currencies::OnlyPositive() const {
    Currencies result = *this;
    result.RemoveAll([](const Currency& currency) { return currency.GetValue() <= 0; });
    return result;
}

Currencies Currencies::WithoutEmpty() const {
    Currencies result = *this;
    result.RemoveAll([](const Currency& currency) { return currency.GetValue() == 0; });
    return result;
}

Currencies Currencies::Filter(const CurrencyNames& names) const {
    Currencies result = *this;
    for (const CurrencyName& name : names) {
        result.Remove(name);
    }
    return result;
}

Currencies Currencies::InverseFilter(const CurrencyNames& names) const {
    Currencies result;
    for (const CurrencyName& name : names) {
        // Without this test names that aren't held would appear with 0. An amount of 0 that is
        // held is carried over.
        if (Contains(name)) {
            result._amounts.Add(name.GetText(), GetValue(name));
        }
    }
    return result;
}

Currencies Currencies::Multiply(const CurrencyName& name, const Decimal& factor) const {
    Currencies result = *this;
    // A currency that isn't held is not added, and the copy is returned unchanged.
    if (std::int64_t* const value = result._amounts.Find(name.GetText())) {
        *value = Currency::Multiply(*value, factor, RoundingMethod::Nearest);
    }
    return result;
}

Currencies Currencies::MissingCurrencies(const Currencies& price) const {
    Currencies missing;
    for (const auto& [name, value] : price) {
        // For a price of Cash 100 and Gold 5 against Cash 30 and Gold 8, only Cash 70 is missing.
        // A currency that isn't held counts as 0, so its full price is missing.
        if (const std::int64_t held = GetValue(name); value > held) {
            missing.SetValue(name, value - held);
        }
    }
    return missing;
}

Currency Currencies::MissingCurrency(const Currency& price) const {
    // The difference isn't cut off at 0: a price of 100 gives 70 with 30 held, and -20 with 120
    // held.
    return price - GetValue(price.GetName());
}

Currencies Currencies::Cap(const Currencies& input, bool capUnknownWithZero) const {
    Currencies result = input;
    for (auto& [name, value] : result._amounts) {
        const std::int64_t limit = GetValue(name);
        // With limits of Cash 50 and Gold -1, an input of Cash 80, Gold 7 and XP 3 becomes Cash 50
        // and XP 0, while Gold stays 7 or becomes 0 depending on the flag. Negative inputs under a
        // known limit stay negative, as only the upper side is limited.
        if (limit >= 0) {
            value = std::min(value, limit);
        } else if (capUnknownWithZero) {
            value = 0;
        }
    }
    return result;
}

void Currencies::SetValue(const CurrencyName& name, std::int64_t value) {
    // The name of the invalid currency isn't empty and is accepted, which is why ContainsInvalid
    // can find it.
    if (name.GetText().empty()) {
        throw engine::Error("Currency can't be null or empty.");
    }
    _amounts.Set(name.GetText(), value);
}

Currencies& Currencies::operator+=(const Currencies& other) {
    for (const auto& [name, value] : other) {
        AddValue(name, value);
    }
    return *this;
}

Currencies& Currencies::operator-=(const Currencies& other) {
    for (const auto& [name, value] : other) {
        // A name that is only in the other set starts from 0 and ends up with the opposite sign.
        // The unary minus uses this by subtracting from an empty set.
        AddValue(name, -value);
    }
    return *this;
}

Currencies Currencies::operator*(const Decimal& factor) const {
    Currencies result = *this;
    for (auto& [name, value] : result._amounts) {
        // Rounded one by one: 5 and 7 times 0.5 give 2 and 4. Amounts that become 0 keep their
        // entry.
        value = Currency::Multiply(value, factor, RoundingMethod::Nearest);
    }
    return result;
}

Currencies Currencies::operator/(const Decimal& divisor) const {
    Currencies result = *this;
    for (auto& [name, value] : result._amounts) {
        // Down means towards the smaller number for negative amounts too: -7 divided by 2 gives
        // -4.
        value = Currency::Divide(value, divisor);
    }
    return result;
}

bool Currencies::operator==(const Currencies& other) const {
    const auto isContainedIn = [](const Currencies& a, const Currencies& b) {
        return std::ranges::all_of(a,
                                   [&](const auto& entry) { return b.GetValue(entry.GetKey()) == entry.GetValue(); });
    };
    // Each direction only looks at the entries of its first set, so both are needed: Cash 5 is
    // contained in Cash 5 with Gold 3, but not the other way round. Gold 0 instead of Gold 3 would
    // make them equal. The order of entries doesn't matter.
    return isContainedIn(*this, other) && isContainedIn(other, *this);
}

std::string ToText(const Currencies& currencies) {
    std::string text = "{";
    for (const auto& [name, value] : currencies) {
        // A length above 1 means that an entry already follows the opening brace, so a comma is
        // due.
        text += fmt::format("{}[{}, {}]", text.size() > 1 ? "," : "", name, value);
    }
    return text + "}";
}

} // namespace vtl
