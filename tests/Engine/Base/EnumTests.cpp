/*
 * Checks that an enum declared with ENUM knows its members' names and values and can be written as
 * text and read back from it.
 */
#include "Engine/Base/Enum.h"

#include <gtest/gtest.h>

using engine::LetterCase;
using engine::ToText;
using engine::TryParseEnum;

namespace {

// East follows North and is 2; NorthSouth is 1 | 4 = 5.
ENUM(Side, None = 0, North = 1, East, South = 4, NorthSouth = North | South, All = ~0, negative = -5)

TEST(EnumTest, KnowsItsMembersInOrder) {
    const auto sides = engine::EnumValues<Side>();
    ASSERT_EQ(sides.size(), 7u);
    EXPECT_EQ(sides[4], Side::NorthSouth);
    EXPECT_EQ(ToText(Side::NorthSouth), "NorthSouth");
    // A value without a name is written as its number.
    EXPECT_EQ(ToText(Side(77)), "77");
}

TEST(EnumTest, ReadsNamesNumbersAndLists) {
    EXPECT_EQ(TryParseEnum<Side>("east"), Side::East);
    EXPECT_EQ(TryParseEnum<Side>("east", LetterCase::Exact), std::nullopt);
    EXPECT_EQ(TryParseEnum<Side>("77"), Side(77));
    EXPECT_EQ(TryParseEnum<Side>("-5"), Side::negative);
    // A list joins its members with or, in either letter case.
    EXPECT_EQ(TryParseEnum<Side>("North, south"), Side::NorthSouth);
    EXPECT_EQ(TryParseEnum<Side>("North,"), std::nullopt);
    EXPECT_EQ(TryParseEnum<Side>(""), std::nullopt);
}

} // namespace
