/*
 * Turns texts into numbers, or into nothing when any part of the text is left unread. The strict
 * integers go straight to std::from_chars, which knows no locale. The looser whole numbers try
 * that first and fall back on Decimal, while doubles are first brought to a plain form by
 * NormalizeNumber.
 */
#include "Engine/Base/Numbers.h"

#include "Engine/Base/Decimal.h"
#include "Engine/Base/Text.h"

#include <charconv>
#include <limits>
#include <string>

namespace engine {

namespace {

template <class T>
std::optional<T> ParseInteger(std::string_view text) {
    text = Trim(text);
    // std::from_chars takes a minus but no plus, so one plus is removed. "+-5" keeps its plus and
    // is refused; otherwise it would read as -5.
    if (text.starts_with('+') && !text.starts_with("+-")) {
        text.remove_prefix(1);
    }
    T value = 0;
    const auto [end, problem] = std::from_chars(text.data(), text.data() + text.size(), value);
    // Reading stops at the first character that doesn't fit, so "12a" is refused only because the
    // end is compared.
    return problem == std::errc() && end == text.data() + text.size() ? std::optional(value) : std::nullopt;
}

template <class T>
std::optional<T> ParseWholeNumber(std::string_view text) {
    if (const auto plain = ParseInteger<T>(text)) { // as nearly all are
        return plain;
    }
    const auto number = Decimal::Parse(text);
    // A number with a fraction differs from its truncation and is refused. The range is checked
    // before the conversion, so the cast to T can't cut off digits.
    const bool fits = number && *number == number->Truncate() && *number >= std::numeric_limits<T>::min() &&
                      *number <= std::numeric_limits<T>::max();
    return fits ? std::optional(T(number->ToInt64())) : std::nullopt;
}

} // namespace

std::optional<std::int32_t> ParseInt32(std::string_view text) {
    return ParseInteger<std::int32_t>(text);
}

std::optional<std::int64_t> ParseInt64(std::string_view text) {
    return ParseInteger<std::int64_t>(text);
}

std::optional<std::int32_t> ParseWholeNumber32(std::string_view text) {
    return ParseWholeNumber<std::int32_t>(text);
}

std::optional<std::int64_t> ParseWholeNumber64(std::string_view text) {
    return ParseWholeNumber<std::int64_t>(text);
}

std::optional<double> ParseDouble(std::string_view text, Exponent exponent) {
    // When the exponent is refused, its "e" stays in the text and makes NormalizeNumber return an
    // empty one, which fails below. When allowed, "1,000e3" is put together again as "1000e3".
    const std::size_t mark = exponent == Exponent::Allowed ? text.find_first_of("eE") : std::string_view::npos;
    std::string plain = NormalizeNumber(text.substr(0, mark));
    if (mark != std::string_view::npos) {
        plain += Trim(text.substr(mark));
    }
    double value = 0;
    const auto [end, problem] = std::from_chars(plain.data(), plain.data() + plain.size(), value);
    return problem == std::errc() && end == plain.data() + plain.size() ? std::optional(value) : std::nullopt;
}

std::string NormalizeNumber(std::string_view text) {
    const auto isSign = [](char c) { return c == '-' || c == '+'; };
    std::string plain;
    text = Trim(text);
    // A sign in front wins; only without one is a sign behind moved forward, so "5 -" becomes "-5"
    // while "-5-" fails in the loop.
    if (!text.empty() && isSign(text.front())) {
        plain = text.front();
        text.remove_prefix(1);
    } else if (!text.empty() && isSign(text.back())) {
        plain = text.back();
        text = Trim(text.substr(0, text.size() - 1));
    }
    // The comparison serves as the count: it erases one character for a plus, which
    // std::from_chars would refuse, and none otherwise.
    plain.erase(0, plain == "+");

    bool hasDigit = false, hasPoint = false;
    for (const char c : text) {
        // Commas are skipped after the first digit and before the point, wherever they stand:
        // "1,2,3" gives "123", but ",5" and "1.0,0" are refused.
        if (c == ',' && hasDigit && !hasPoint) {
            continue;
        }
        const bool isDigit = c >= '0' && c <= '9';
        if (!isDigit && (c != '.' || hasPoint)) {
            return {};
        }
        hasDigit |= isDigit;
        hasPoint |= c == '.';
        plain += c;
    }
    return hasDigit ? plain : std::string();
}

} // namespace engine
