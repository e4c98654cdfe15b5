/*
 * Checks decimal numbers of 96 bits with up to 28 places: their arithmetic, rounding, comparison,
 * text, conversions and stored words. Most expectations are tables of text, because text also
 * shows how many places a result keeps, which a comparison by value would hide. Random products
 * and quotients are additionally checked with much wider integers, so that rounding isn't only
 * tested on picked examples.
 */
#include "Engine/Base/Decimal.h"
#include "Engine/Base/Error.h"

#include <gtest/gtest.h>

#include <limits>
#include <random>

using engine::Decimal;
using engine::Error;
using engine::ToText;
using engine::operator""_dec;

namespace {

// This is 2^96 - 1, an odd number, so a half above it rounds to the even 2^96, which no longer
// fits.
constexpr auto Largest = "79228162514264337593543950335";

Decimal Read(std::string_view text) {
    const auto value = Decimal::Parse(text);
    EXPECT_TRUE(value) << text;
    // A text that can't be read fails the test but lets it go on with zero.
    return value.value_or(Decimal());
}

// Takes the calculation as a function so that it throws in here, and a table can expect "error"
// like any other result.
std::string TryText(auto&& calculation) {
    try {
        return ToText(calculation());
    } catch (const Error&) {
        return "error";
    }
}

TEST(DecimalTest, CalculatesToTheLastDigit) {
    struct Case {
        const char *a, *b, *sum, *product, *quotient;
    };
    // Sums keep the larger number of places and products add them up, as in 1.5 * 0.50 = 0.750, as
    // long as the digits fit. Halves go to the even neighbour: Largest * 0.5 ends in 7.5 and
    // becomes 8, and half of the smallest value becomes 0, while half of three times that value
    // becomes 2.
    const Case cases[] = {
        {"1.5", "0.50", "2.00", "0.750", "3"},
        {"100", "1.15", "101.15", "115.00", "86.95652173913043478260869565"},
        {"-7", "2", "-5", "-14", "-3.5"},
        {"1", "3", "4", "3", "0.3333333333333333333333333333"},
        {"2", "-3", "-1", "-6", "-0.6666666666666666666666666667"},
        {"1.00", "2", "3.00", "2.00", "0.50"},
        {"100", "0.5", "100.5", "50.0", "200"},
        {"0", "5", "5", "0", "0"},
        {Largest, "1", "error", Largest, Largest},
        {Largest, "0.1", "79228162514264337593543950335", "7922816251426433759354395033.5", "error"},
        {Largest, "0.5", "error", "39614081257132168796771975168", "error"},
        {Largest, "-0.5", "79228162514264337593543950334", "-39614081257132168796771975168", "error"},
        {"0.0000000000000000000000000001", "0.5", "0.5000000000000000000000000001", "0.0000000000000000000000000000",
         "0.0000000000000000000000000002"},
        {"0.0000000000000000000000000003", "0.5", "0.5000000000000000000000000003", "0.0000000000000000000000000002",
         "0.0000000000000000000000000006"},
        {"1", "0", "1", "0", "error"},
    };
    for (const auto& [a, b, sum, product, quotient] : cases) {
        EXPECT_EQ(TryText([&] { return Read(a) + Read(b); }), sum) << a << " + " << b;
        EXPECT_EQ(TryText([&] { return Read(a) * Read(b); }), product) << a << " * " << b;
        EXPECT_EQ(TryText([&] { return Read(a) / Read(b); }), quotient) << a << " / " << b;
    }
}

// A level that was w points wide becomes v wide: what remains of one point depends on how the quotient was rounded.
TEST(DecimalTest, RoundsQuotientsBeforeTheyAreMultiplied) {
    // A 30-millionth is cut to 0.0000000333..., so the product stays just below 1 and ToInt64
    // drops its fraction. A 15-millionth is rounded up to end in 7, so its product is just above
    // 2.
    EXPECT_EQ((Decimal(30'000'000) * (Decimal(1) / 30'000'000)).ToInt64(), 0);
    EXPECT_EQ((Decimal(30'000'000) * (Decimal(1) / 15'000'000)).ToInt64(), 2);
}

// Every result has to be the nearest one that fits, whatever the digits.
TEST(DecimalTest, RoundsRandomProductsAndQuotientsToTheNearest) {
#pragma clang diagnostic push
#pragma clang diagnostic ignored "-Wbit-int-extension"
    using Integer = _BitInt(640);
#pragma clang diagnostic pop
    // The digits as a whole number, without the decimal point: the words hold them from low to
    // high, and the top bit of the fourth is the sign.
    const auto toInteger = [](const Decimal& value) {
        const auto words = value.ToWords();
        const Integer digits = (Integer(words[2]) << 64) | (Integer(words[1]) << 32) | words[0];
        return words[3] >> 31 ? -digits : digits;
    };
    const auto powerOfTen = [](int exponent) {
        Integer power = 1;
        while (exponent-- > 0) {
            power *= 10;
        }
        return power;
    };
    // The fixed seed makes a failure repeatable.
    std::mt19937 random(5);
    const auto pick = [&] {
        // How many bits the digits may have, from 0 to 96, so that short numbers come up as often
        // as long ones. With 40, the first word gets 32 random bits, the second 8 and the third
        // none.
        const std::uint32_t shift = random() % 97;
        std::array<std::uint32_t, 4> words{};
        for (std::uint32_t i = 0; i < 3; ++i) {
            const std::uint32_t bits = shift > 32 * i ? std::min(shift - 32 * i, 32u) : 0;
            // Zero bits need their own case, since shifting a 32-bit value by 32 is undefined.
            words[i] = bits == 0 ? 0 : std::uint32_t(random()) >> (32 - bits);
        }
        // The number of places, 0 to 28, starts at bit 16; the shift by 31 leaves one random bit
        // as the sign.
        words[3] = std::uint32_t(random() % 29) << 16 | std::uint32_t(random()) << 31;
        return Decimal::FromWords(words);
    };
    // Whether result = top / bottom up to half of its last place, and couldn't have kept one place more.
    const auto expectNearest = [&](const Decimal& result, Integer top, Integer bottom, const std::string& what) {
        // The sign moves to the top, because the checks below use the bottom as a positive bound.
        if (bottom < 0) {
            top = -top;
            bottom = -bottom;
        }
        // The error of the result, multiplied by the bottom and by its power of ten to stay whole.
        // For 2 / 3 written as 0.7 it is 2 * 10 - 7 * 3 = -1; twice that is 2, not more than 3, so
        // 0.7 is near enough.
        const Integer difference = top * powerOfTen(result.GetScale()) - toInteger(result) * bottom;
        const Integer twice = (difference < 0 ? -difference : difference) * 2;
        EXPECT_LE(twice, bottom) << what;
        // An exact half has to end in an even digit.
        EXPECT_TRUE(twice != bottom || toInteger(result) % 2 == 0) << what;
        // A result that isn't exact must have used all the places it could: either 28, or so many
        // that another digit would overflow 96 bits.
        if (difference != 0 && result.GetScale() < Decimal::MaxScale) {
            const Integer longer = (top < 0 ? -top : top) * powerOfTen(result.GetScale() + 1) / bottom;
            // The division drops its remainder, so 2^96 - 1 counts as too long as well: with a
            // rest it could round up to 2^96.
            EXPECT_GE(longer, (Integer(1) << 96) - 1) << what;
        }
    };
    int compared = 0;
    for (int i = 0; i < 5000; ++i) {
        const Decimal a = pick(), b = pick();
        const std::string what = ToText(a) + " and " + ToText(b);
        // Both scales are brought to whole numbers: a / b is the digits of a times ten to the
        // places of b, over the digits of b times ten to the places of a.
        const Integer topOfQuotient = toInteger(a) * powerOfTen(b.GetScale());
        const Integer bottomOfQuotient = toInteger(b) * powerOfTen(a.GetScale());
        try {
            expectNearest(a * b, toInteger(a) * toInteger(b), powerOfTen(a.GetScale() + b.GetScale()), what);
            expectNearest(a / b, topOfQuotient, bottomOfQuotient, what);
            // Only reached if both the product and the quotient exist; an error in the first skips
            // the second too.
            ++compared;
        } catch (const Error&) { // too large, or divided by zero
        }
    }
    // Makes sure that errors haven't swallowed most of the comparisons.
    EXPECT_GT(compared, 2000);
}

TEST(DecimalTest, ComparesByValueWhateverThePlaces) {
    EXPECT_EQ(1.50_dec, 1.5_dec);
    EXPECT_EQ(Read("-0.0"), Decimal(0));
    EXPECT_LT(Read("-2"), Read("-1.99"));
    EXPECT_LT(Read("-1"), Read("0.1"));
    EXPECT_GT(Read(Largest), Read("0.0000000000000000000000000001"));
}

TEST(DecimalTest, ReadsAndWritesText) {
    // Commas may only stand among the whole digits, and a minus may come before or after the
    // number, but not both. Digits beyond the 28th place still count for rounding: a bare half
    // goes to the even 0, but a 1 far behind it tips it upwards.
    const std::pair<const char*, const char*> cases[] = {
        {" 1,234.50 ", "1234.50"},
        {"5-", "-5"},
        {"+.5", "0.5"},
        {"5.", "5"},
        {"-0.00", "0.00"},
        {"0.00000000000000000000000000005", "0.0000000000000000000000000000"},
        {"0.0000000000000000000000000000500000000000000000000000000000000000000001", "0.0000000000000000000000000001"},
        {"79228162514264337593543950335.4", Largest},
        {"79228162514264337593543950335.5", "none"},
        {"1e3", "none"},
        {"1.2.3", "none"},
        {"1.2,3", "none"},
        {",1", "none"},
        {"- 5", "none"},
        {"-5-", "none"},
        {"", "none"},
        {".", "none"},
        {"-", "none"},
    };
    for (const auto& [text, expected] : cases) {
        const auto value = Decimal::Parse(text);
        EXPECT_EQ(value ? ToText(*value) : "none", expected) << text;
    }
    EXPECT_FALSE(Decimal::Parse(std::string(5000, '9')));
    // Surplus zeros behind the point are no overflow; 28 of them are kept.
    EXPECT_EQ(ToText(Read("1" + std::string(5000, '0').insert(0, "."))), "1.0000000000000000000000000000");
}

TEST(DecimalTest, TakesTheDigitsThatFloatsAreGoodFor) {
    EXPECT_EQ(ToText(Decimal(1.1f)), "1.1");
    // A float counts for 7 digits and a double for 15, so 16777216 becomes 16777220 and the error
    // of 0.1 + 0.2 disappears.
    EXPECT_EQ(ToText(Decimal(16777216.0f)), "16777220");
    EXPECT_EQ(ToText(Decimal(0.1 + 0.2)), "0.3");
    EXPECT_EQ(ToText(Decimal(-1234567890123456789.0)), "-1234567890123460000");
    EXPECT_EQ(ToText(Decimal(1e28)), "10000000000000000000000000000");
    EXPECT_EQ(ToText(Decimal(2.5e-28)), "0.0000000000000000000000000002");
    EXPECT_EQ(ToText(Decimal(1e-300)), "0");
    EXPECT_EQ(ToText(Decimal(0.0)), "0");
    EXPECT_THROW(Decimal(1e29), Error);
    EXPECT_THROW(Decimal(-1e300), Error);
    EXPECT_THROW(Decimal{std::numeric_limits<double>::quiet_NaN()}, Error);
    EXPECT_THROW(Decimal{std::numeric_limits<float>::infinity()}, Error);
    EXPECT_EQ(Read("-1234.5625").ToDouble(), -1234.5625);
}

TEST(DecimalTest, BecomesWholeInEveryWay) {
    struct Case {
        const char *value, *floor, *ceiling, *round, *truncate;
    };
    // Round takes halves to the even neighbour, so 2.5 becomes 2 but 3.50 becomes 4. What becomes
    // zero from below is written without a sign.
    const Case cases[] = {
        {"2.5", "2", "3", "2", "2"},    {"3.50", "3", "4", "4", "3"}, {"-2.5", "-3", "-2", "-2", "-2"},
        {"-0.6", "-1", "0", "-1", "0"}, {"7.00", "7", "7", "7", "7"}, {"-7.0", "-7", "-7", "-7", "-7"},
        {"0.51", "0", "1", "1", "0"},
    };
    for (const auto& [value, floor, ceiling, round, truncate] : cases) {
        EXPECT_EQ(ToText(Read(value).Floor()), floor) << value;
        EXPECT_EQ(ToText(Read(value).Ceiling()), ceiling) << value;
        EXPECT_EQ(ToText(Read(value).Round()), round) << value;
        EXPECT_EQ(ToText(Read(value).Truncate()), truncate) << value;
    }
}

TEST(DecimalTest, BecomesAnIntegerOrSaysThatItCannot) {
    using Limits = std::numeric_limits<std::int64_t>;
    EXPECT_EQ(Read("-2.9").ToInt64(), -2);
    EXPECT_EQ(Decimal(Limits::min()).ToInt64(), Limits::min());
    // The fraction is dropped before the range is checked, so half above the largest integer still
    // fits.
    EXPECT_EQ((Decimal(Limits::max()) + 0.5_dec).ToInt64(), Limits::max());
    EXPECT_THROW((Decimal(Limits::max()) + 1).ToInt64(), Error);
    EXPECT_EQ((Decimal(Limits::max()) + 1).ToInt64Saturating(), Limits::max());
    EXPECT_EQ((Decimal(Limits::max()) * -4).ToInt64Saturating(), Limits::min());
    EXPECT_EQ(Read("-2147483648.9").ToInt32(), -2147483647 - 1);
    EXPECT_THROW(Read("2147483648").ToInt32(), Error);
    EXPECT_EQ(ToText(Decimal(std::numeric_limits<std::uint64_t>::max())), "18446744073709551615");
}

TEST(DecimalTest, IsStoredAsFourWords) {
    EXPECT_EQ((1.5_dec).ToWords(), (std::array<std::uint32_t, 4>{15, 0, 0, 0x00010000}));
    // The last word holds the sign in its top bit and 0x1C, which is 28, as the number of places.
    const std::array<std::uint32_t, 4> words{1, 2, 3, 0x801C0000};
    EXPECT_EQ(Decimal::FromWords(words).ToWords(), words);
    // 0x1D would be 29 places, one too many. The two lines after it set bits that belong neither
    // to the sign nor to the places.
    EXPECT_THROW(Decimal::FromWords({1, 0, 0, 0x001D0000}), Error);
    EXPECT_THROW(Decimal::FromWords({1, 0, 0, 0x00000001}), Error);
    EXPECT_THROW(Decimal::FromWords({1, 0, 0, 0x01000000}), Error);
}

} // namespace
