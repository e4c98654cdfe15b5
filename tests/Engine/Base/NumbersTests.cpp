/*
 * Checks by example which texts the number parsers accept, from spaces and group commas to a minus
 * at the end, and which give an empty result.
 */
#include "Engine/Base/Numbers.h"

#include <gtest/gtest.h>

using engine::Exponent;

namespace {

TEST(NumbersTest, ReadsIntegers) {
    EXPECT_EQ(engine::ParseInt32(" +12 "), 12);
    // The literal 2147483648 is too large for a 32-bit int, so the lowest value has to be written
    // as a subtraction.
    EXPECT_EQ(engine::ParseInt32("-2147483648"), -2147483647 - 1);
    for (const char* text : {"2147483648", "1,000", "5-", "5.0", "+-5", "- 5", "", "five"}) {
        EXPECT_FALSE(engine::ParseInt32(text)) << text;
    }
}

TEST(NumbersTest, ReadsWholeNumbersOfTables) {
    EXPECT_EQ(engine::ParseWholeNumber64(" 1,000.00 "), 1000);
    EXPECT_EQ(engine::ParseWholeNumber64("9223372036854775807-"), -9223372036854775807);
    EXPECT_FALSE(engine::ParseWholeNumber64("9223372036854775808"));
    EXPECT_FALSE(engine::ParseWholeNumber32("1.5"));
}

TEST(NumbersTest, ReadsDoubles) {
    EXPECT_EQ(engine::ParseDouble(" 1,234.5- "), -1234.5);
    EXPECT_EQ(engine::ParseDouble("-1.5e3", Exponent::Allowed), -1500);
    for (const char* text : {"1e3", "nan", "inf", "0x10", "--1", "."}) {
        EXPECT_FALSE(engine::ParseDouble(text)) << text;
    }
}

} // namespace
