#pragma once

#include <array>
#include <compare>
#include <concepts>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

// An exact fraction: a whole number of 96 bits, divided by a power of ten of up to 28 digits, and a sign. It keeps the
// places it was written with ("1.50"), which don't count when numbers are compared.
//
// Results with more digits than fit are rounded to the nearest number that does, ties to even. Results that are too
// large, and a division by zero, raise an error.
class Decimal {
public:
    static constexpr int MaxScale = 28;

    constexpr Decimal() = default;
    template <std::integral T>
        requires(!std::same_as<T, bool>)
    constexpr Decimal(T value)
        : _low(value < 0 ? -std::uint64_t(value) : std::uint64_t(value)),
          _isNegative(value < 0) {}
    explicit Decimal(double value); // to 15 significant digits
    explicit Decimal(float value);  // to 7

    // White space around it, a sign in front or behind, "," between the digits before the point. No exponent.
    static std::optional<Decimal> Parse(std::string_view text);

    // The form of save files: the whole number from its lowest word up, then the scale in bits 16 to 23 and the sign
    // in bit 31. Other bits or a larger scale raise an error.
    static Decimal FromWords(const std::array<std::uint32_t, 4>& words);
    std::array<std::uint32_t, 4> ToWords() const;

    Decimal Floor() const;
    Decimal Ceiling() const;
    Decimal Round() const; // to the nearest whole number, ties to even
    Decimal Truncate() const;

    // Without the fraction. The checked ones raise an error when the number is out of range, the saturating one gives
    // the limit it passed.
    std::int32_t ToInt32() const;
    std::int64_t ToInt64() const;
    std::int64_t ToInt64Saturating() const;
    double ToDouble() const;
    float ToFloat() const { return float(ToDouble()); }

    int GetScale() const { return _scale; }

    Decimal operator-() const;
    friend Decimal operator+(const Decimal& a, const Decimal& b);
    friend Decimal operator-(const Decimal& a, const Decimal& b) { return a + -b; }
    friend Decimal operator*(const Decimal& a, const Decimal& b);
    friend Decimal operator/(const Decimal& a, const Decimal& b);
    Decimal& operator+=(const Decimal& other) { return *this = *this + other; }
    Decimal& operator-=(const Decimal& other) { return *this = *this - other; }
    Decimal& operator*=(const Decimal& other) { return *this = *this * other; }
    Decimal& operator/=(const Decimal& other) { return *this = *this / other; }

    friend std::strong_ordering operator<=>(const Decimal& a, const Decimal& b);
    friend bool operator==(const Decimal& a, const Decimal& b) { return (a <=> b) == 0; }
    friend std::string ToText(const Decimal& value);

private:
    struct Digits; // the arithmetic behind it

    std::uint64_t _low = 0;
    std::uint32_t _high = 0;
    std::uint8_t _scale = 0;
    bool _isNegative = false; // never for zero
};

// Digits with as many places as the number keeps: "-0.50".
std::string ToText(const Decimal& value);

// 1.15_dec
Decimal operator""_dec(const char* digits);

} // namespace engine
