/*
 * Does decimal arithmetic on a whole number of up to 96 bits, a count of decimal places and a
 * sign. Operations bring their operands to a common scale or multiply them in 256 bits, then pass
 * the result to Fit, which drops places until it fits and rounds ties to the even digit. Make is
 * the last step that packs the parts into a value. Floating-point numbers come in by way of their
 * scientific text, and other text through Parse, which reports failure by an empty result instead
 * of an error.
 */
#include "Engine/Base/Decimal.h"

#include "Engine/Base/Error.h"
#include "Engine/Base/Numbers.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <limits>

namespace engine {

struct Decimal::Digits {
    using Whole = unsigned __int128;
    static constexpr Whole Largest = (Whole(1) << 96) - 1;

    static constexpr auto PowersOfTen = [] {
        std::array<Whole, MaxScale + 1> powers{1};
        for (std::size_t i = 1; i < powers.size(); ++i) {
            powers[i] = powers[i - 1] * 10;
        }
        return powers;
    }();

    // Room for the product of two whole numbers of 96 bits.
    struct Wide {
        Whole high = 0, low = 0;

        auto operator<=>(const Wide&) const = default;
        Wide operator+(const Wide& other) const {
            const Whole sum = low + other.low;
            // An unsigned sum smaller than one of its parts has wrapped, which is the carry into
            // the high half.
            return {high + other.high + (sum < low), sum};
        }
        Wide operator-(const Wide& other) const { return {high - other.high - (low < other.low), low - other.low}; }
        int DivideByTen(); // returns the last digit
    };

    static Whole Of(const Decimal& value) { return Whole(value._high) << 64 | value._low; }
    static Wide Multiply(Whole a, Whole b);
    // The scale must not be below the value's own, or the index into the powers of ten would be
    // negative.
    static Wide OfAtScale(const Decimal& value, int scale) {
        return Multiply(Of(value), PowersOfTen[std::size_t(scale - value._scale)]);
    }

    static Decimal Make(Whole digits, int scale, bool isNegative);
    // Drops as few places as possible. Fails if the number is too large.
    static std::optional<Decimal> TryFit(Wide digits, int scale, bool isNegative, bool hasRest = false);
    static Decimal Fit(Wide digits, int scale, bool isNegative);
    static Decimal FromScientific(const char* begin, const char* end);
};

static_assert(sizeof(Decimal) == 16);

// Long division in words of 64 bits, with the remainder of each step put in front of the next
// word. That remainder is below 10, so each quotient fits its word again.
int Decimal::Digits::Wide::DivideByTen() {
    const auto step = [](Whole rest, std::uint64_t word) { return rest << 64 | word; };
    const Whole upper = step(high % 10, std::uint64_t(low >> 64));
    const Whole lower = step(upper % 10, std::uint64_t(low));
    high /= 10;
    low = upper / 10 << 64 | lower / 10;
    return int(lower % 10);
}

// Multiplies by halves of 64 bits. Both numbers must fit in 96 bits: each middle product then
// stays below 2^96, so their sum can't overflow.
Decimal::Digits::Wide Decimal::Digits::Multiply(Whole a, Whole b) {
    const Whole aHigh = a >> 64, aLow = std::uint64_t(a), bHigh = b >> 64, bLow = std::uint64_t(b);
    const Whole middle = aHigh * bLow + aLow * bHigh;
    return Wide{aHigh * bHigh + (middle >> 64), middle << 64} + Wide{0, aLow * bLow};
}

// Keeps the low 96 bits without checking, so callers have to pass digits that fit. Zero loses its
// sign here, which lets comparison settle different signs without looking at the digits.
Decimal Decimal::Digits::Make(Whole digits, int scale, bool isNegative) {
    Decimal result;
    result._low = std::uint64_t(digits);
    result._high = std::uint32_t(digits >> 64);
    result._scale = std::uint8_t(scale);
    result._isNegative = isNegative && digits != 0;
    return result;
}

// The last dropped digit decides the rounding, and hasRest remembers whether anything but zeros
// was dropped below it. If one place has to go, 25 becomes 2 and 35 becomes 4, but 25 with a rest
// becomes 3.
std::optional<Decimal> Decimal::Digits::TryFit(Wide digits, int scale, bool isNegative, bool hasRest) {
    int last = 0;
    while (scale > MaxScale || digits > Wide{0, Largest}) {
        if (scale == 0) {
            return std::nullopt;
        }
        hasRest |= last != 0;
        last = digits.DivideByTen();
        --scale;
    }
    if (last > 5 || (last == 5 && (hasRest || digits.low % 2 == 1))) {
        // Adding one can step past Largest, so the sum is fitted again, and that fails if no place
        // is left to drop.
        return TryFit(digits + Wide{0, 1}, scale, isNegative);
    }
    return Make(digits.low, scale, isNegative);
}

Decimal Decimal::Digits::Fit(Wide digits, int scale, bool isNegative) {
    if (const auto result = TryFit(digits, scale, isNegative)) {
        return *result;
    }
    throw Error("A number is too large for a decimal.");
}

// Reads "-1.234e+05", as std::to_chars writes it, without zeros at the end.
Decimal Decimal::Digits::FromScientific(const char* begin, const char* end) {
    const bool isNegative = *begin == '-';
    const char* const exponentMark = std::find(begin, end, 'e');
    // Infinity and NaN are written without an exponent.
    if (exponentMark == end) {
        throw Error("A decimal can't be made of a value that is not a number.");
    }
    Whole digits = 0;
    // Starts at -1 so that the digit before the point brings it to 0. For 123400 as a double, the
    // 15 digits give scale 14, the exponent 5 makes it 9, and stripping 11 zeros leaves 1234 at
    // scale -2, which is multiplied by 100 below.
    int scale = -1;
    for (const char* c = begin + isNegative; c != exponentMark; ++c) {
        if (*c != '.') {
            digits = digits * 10 + unsigned(*c - '0');
            ++scale;
        }
    }
    int exponent = 0;
    // std::from_chars takes a minus but no plus, so the plus is stepped over.
    std::from_chars(exponentMark + (exponentMark[1] == '+' ? 2 : 1), end, exponent);
    scale -= exponent;
    while (digits != 0 && digits % 10 == 0) {
        digits /= 10;
        --scale;
    }
    if (digits == 0 || scale > 2 * MaxScale) {
        return {};
    }
    // Also keeps the index into the powers of ten within the table.
    if (scale < -MaxScale) {
        throw Error("A number is too large for a decimal.");
    }
    return scale < 0 ? Fit(Multiply(digits, PowersOfTen[std::size_t(-scale)]), 0, isNegative)
                     : Fit({0, digits}, scale, isNegative);
}

Decimal::Decimal(double value) {
    char text[32];
    // Fourteen places after the point make 15 significant digits, few enough that 0.1 becomes
    // exactly 0.1 and not the long binary fraction behind it.
    const auto end = std::to_chars(text, text + sizeof text, value, std::chars_format::scientific, 14).ptr;
    *this = Digits::FromScientific(text, end);
}

Decimal::Decimal(float value) {
    char text[32];
    // Seven significant digits, for the same reason as with a double.
    const auto end = std::to_chars(text, text + sizeof text, value, std::chars_format::scientific, 6).ptr;
    *this = Digits::FromScientific(text, end);
}

std::optional<Decimal> Decimal::Parse(std::string_view text) {
    const std::string plain = NormalizeNumber(text);
    // More digits than can ever be kept only matter where they decide a tie.
    constexpr Digits::Whole Enough = Digits::Largest * 100'000'000;
    Digits::Whole digits = 0;
    int scale = 0;
    bool hasPoint = false, hasRest = false;
    for (const char c : plain) {
        if (c == '.') {
            hasPoint = true;
        } else if (c != '-' && digits < Enough) {
            // Enough lies below 2^123, so ten times digits plus another digit still fits in 128
            // bits.
            digits = digits * 10 + unsigned(c - '0');
            scale += hasPoint;
        } else if (c != '-') {
            // Before the point, one more digit means a number far above Largest. After it, the
            // digit is dropped and only noted if it isn't zero.
            if (!hasPoint) {
                return std::nullopt;
            }
            hasRest |= c != '0';
        }
    }
    return plain.empty() ? std::nullopt : Digits::TryFit({0, digits}, scale, plain.front() == '-', hasRest);
}

// A raw literal: it receives the characters as written, so the number never passes through a
// double. Text that can't be parsed makes value() throw.
Decimal operator""_dec(const char* digits) {
    return Decimal::Parse(digits).value();
}

Decimal Decimal::FromWords(const std::array<std::uint32_t, 4>& words) {
    const std::uint32_t flags = words[3];
    const std::uint32_t scale = flags >> 16 & 0xFF;
    // Only the sign in bit 31 and the scale in bits 16 to 23 may be set.
    if ((flags & 0x7F00FFFF) != 0 || scale > MaxScale) {
        throw Error("The bytes of a decimal are damaged.");
    }
    const auto digits = Digits::Whole(words[2]) << 64 | Digits::Whole(words[1]) << 32 | words[0];
    return Digits::Make(digits, int(scale), flags >> 31 != 0);
}

std::array<std::uint32_t, 4> Decimal::ToWords() const {
    return {std::uint32_t(_low), std::uint32_t(_low >> 32), _high,
            std::uint32_t(_scale) << 16 | std::uint32_t(_isNegative) << 31};
}

Decimal Decimal::Truncate() const {
    return Digits::Make(Digits::Of(*this) / Digits::PowersOfTen[_scale], 0, _isNegative);
}

Decimal Decimal::Floor() const {
    const Decimal whole = Truncate();
    // Truncating goes toward zero, so -2.5 gives -2 and needs one less, while -2.0 equals its
    // whole part and stays.
    return _isNegative && whole != *this ? whole - 1 : whole;
}

Decimal Decimal::Ceiling() const {
    return -(-*this).Floor();
}

Decimal Decimal::Round() const {
    const Digits::Whole unit = Digits::PowersOfTen[_scale], whole = Digits::Of(*this) / unit;
    const Digits::Whole twiceRest = Digits::Of(*this) % unit * 2;
    // Twice the rest is compared with the unit to avoid fractions: 2.5 has 10 against 10, a tie,
    // and stays at the even 2, while 3.5 goes up to 4.
    const bool goesUp = twiceRest > unit || (twiceRest == unit && whole % 2 == 1);
    return Digits::Make(whole + goesUp, 0, _isNegative);
}

std::int64_t Decimal::ToInt64Saturating() const {
    using Limits = std::numeric_limits<std::int64_t>;
    const Decimal whole = Truncate();
    // The smallest integer, -2^63, has a magnitude above max() and so takes this way too, which
    // returns exactly that value.
    if (whole._high != 0 || whole._low > std::uint64_t(Limits::max())) {
        return _isNegative ? Limits::min() : Limits::max();
    }
    return _isNegative ? -std::int64_t(whole._low) : std::int64_t(whole._low);
}

std::int64_t Decimal::ToInt64() const {
    const std::int64_t result = ToInt64Saturating();
    // A saturated result differs from the whole part, which shows the overflow.
    if (Truncate() != Decimal(result)) {
        throw Error("A decimal is too large for an integer.");
    }
    return result;
}

std::int32_t Decimal::ToInt32() const {
    const std::int64_t result = ToInt64();
    if (result != std::int32_t(result)) {
        throw Error("A decimal is too large for an integer.");
    }
    return std::int32_t(result);
}

double Decimal::ToDouble() const {
    const double value = double(Digits::Of(*this)) / double(Digits::PowersOfTen[_scale]);
    return _isNegative ? -value : value;
}

Decimal Decimal::operator-() const {
    return Digits::Make(Digits::Of(*this), _scale, !_isNegative);
}

Decimal operator+(const Decimal& a, const Decimal& b) {
    using Digits = Decimal::Digits;
    const int scale = std::max(a._scale, b._scale);
    const Digits::Wide x = Digits::OfAtScale(a, scale), y = Digits::OfAtScale(b, scale);
    if (a._isNegative == b._isNegative) {
        return Digits::Fit(x + y, scale, a._isNegative);
    }
    // With different signs the smaller magnitude is taken from the larger, as Wide is unsigned,
    // and the larger gives the sign: 1.50 + -2.25 is 225 - 150 with b's sign, or -0.75.
    return x > y ? Digits::Fit(x - y, scale, a._isNegative) : Digits::Fit(y - x, scale, b._isNegative);
}

Decimal operator*(const Decimal& a, const Decimal& b) {
    using Digits = Decimal::Digits;
    return Digits::Fit(Digits::Multiply(Digits::Of(a), Digits::Of(b)), a._scale + b._scale,
                       a._isNegative != b._isNegative);
}

Decimal operator/(const Decimal& a, const Decimal& b) {
    using Digits = Decimal::Digits;
    const Digits::Whole divisor = Digits::Of(b);
    if (divisor == 0) {
        throw Error("A decimal was divided by zero.");
    }
    // The scale may start below zero, and the loop then goes on even without a rest. For 1 / 0.25
    // it is 1 / 25 at scale -2: quotient 0, rest 1, then 0, rest 10, then 4, rest 0 at scale 0.
    Digits::Whole quotient = Digits::Of(a) / divisor;
    Digits::Whole rest = Digits::Of(a) % divisor;
    int scale = a._scale - b._scale;
    // One place after the other, as on paper.
    while (scale < 0 || (rest != 0 && scale < Decimal::MaxScale)) {
        const Digits::Whole longer = quotient * 10 + rest * 10 / divisor;
        if (longer > Digits::Largest) {
            // The next digit wouldn't fit in 96 bits. The rest is kept for rounding, unless the
            // scale is still negative, in which case the result is too large.
            break;
        }
        quotient = longer;
        rest = rest * 10 % divisor;
        ++scale;
    }
    if (scale < 0) {
        throw Error("A number is too large for a decimal.");
    }
    const bool goesUp = rest * 2 > divisor || (rest * 2 == divisor && quotient % 2 == 1);
    return Digits::Fit({0, quotient + goesUp}, scale, a._isNegative != b._isNegative);
}

std::strong_ordering operator<=>(const Decimal& a, const Decimal& b) {
    using Digits = Decimal::Digits;
    if (a._isNegative != b._isNegative) {
        return b._isNegative <=> a._isNegative;
    }
    // At a common scale 1.5 and 1.50 have the same digits and are equal. For two negative numbers
    // the larger magnitude is the smaller number, hence the swap.
    const int scale = std::max(a._scale, b._scale);
    const Digits::Wide x = Digits::OfAtScale(a, scale), y = Digits::OfAtScale(b, scale);
    return a._isNegative ? y <=> x : x <=> y;
}

std::string ToText(const Decimal& value) {
    std::string text;
    auto digits = Decimal::Digits::Of(value);
    // Writes the digits from the last to the first and reverses them at the end. Going on up to
    // the scale itself supplies the zeros in front: 5 at scale 2 is written as "50.0" and becomes
    // "0.05".
    for (int place = 0; digits != 0 || place <= value._scale; ++place) {
        if (place == value._scale && place > 0) {
            text += '.';
        }
        text += char('0' + int(digits % 10));
        digits /= 10;
    }
    if (value._isNegative) {
        text += '-';
    }
    std::ranges::reverse(text);
    return text;
}

} // namespace engine
