/*
 * Checks the general helpers one by one: rounding, hashing, parsing, version numbers, flags,
 * ranges, type names and stored preferences. The tests share no fixture and no state. Those that
 * pick random values from ranges or build random texts, or that use preferences, create a test
 * application first, and those that expect messages create a log. Much of what they pin down lies
 * at the edges, such as halves, limits, empty texts and invalid ranges.
 */
#include "Engine/Base/Error.h"
#include "Foundation/Buildings/BuildingEnums.h"
#include "Foundation/Collections/ListWithLookup.h"
#include "Foundation/Grid/GridIndex.h"
#include "Foundation/Utilities/DebugUtility.h"
#include "Foundation/Utilities/EnumExtensions.h"
#include "Foundation/Utilities/Extensions.h"
#include "Foundation/Utilities/FileSizeUtils.h"
#include "Foundation/Utilities/Guid.h"
#include "Foundation/Utilities/ParsingUtility.h"
#include "Foundation/Utilities/PlayerProjectPref.h"
#include "Foundation/Utilities/Range.h"
#include "Foundation/Utilities/StackTraceUtility.h"
#include "Foundation/Utilities/TypeExtensions.h"
#include "Foundation/Utilities/URLBuilder.h"
#include "Foundation/Utilities/VTLGameVersion.h"
#include "Foundation/Utilities/VTLUtilities.h"
#include "Support/TestApplication.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <limits>
#include <set>

using engine::Decimal;
using engine::LogType;
using engine::operator""_dec;
using testing::ElementsAre;
using vtl::Direction;
using vtl::Range;
using vtl::RoundingMethod;
using vtl::VTLGameVersion;

namespace VTLUtilities = vtl::VTLUtilities;

// Supplies a nested type, whose readable name must join both parts with a dot.
struct OuterOfTest {
    struct Inner {};
};

namespace {

TEST(VTLUtilitiesTest, RoundsToPlaces) {
    // Halves go to the even digit: 2.345 becomes 2.34, 2.355 becomes 2.36 and 2.5 becomes 2.
    // Decimal literals are needed here, because a binary fraction could not hold these halves
    // exactly.
    EXPECT_EQ(VTLUtilities::Round(2.345_dec, RoundingMethod::Nearest, 2), 2.34_dec);
    EXPECT_EQ(VTLUtilities::Round(2.355_dec, RoundingMethod::Nearest, 2), 2.36_dec);
    EXPECT_EQ(VTLUtilities::Round(2.341_dec, RoundingMethod::Ceiling, 2), 2.35_dec);
    EXPECT_EQ(VTLUtilities::Round(-2.341_dec, RoundingMethod::Floor, 2), -2.35_dec);
    EXPECT_EQ(VTLUtilities::Round(2.5_dec, RoundingMethod::Nearest), 2);
    // Without rounding the number of places is not looked at, so 40 passes, while 29 places with a
    // real method throw.
    EXPECT_EQ(VTLUtilities::Round(2.5_dec, RoundingMethod::None, 40), 2.5_dec);
    EXPECT_THROW(VTLUtilities::Round(2.5_dec, RoundingMethod::Floor, 29), engine::Error);
}

TEST(VTLUtilitiesTest, KeepsNumbersInTheirLimits) {
    EXPECT_EQ(VTLUtilities::ToInt(-3'000'000'000), std::numeric_limits<std::int32_t>::min());
    // The limits are the wrong way round here, and the lower one wins.
    EXPECT_EQ(VTLUtilities::Clamp(5, 10, 0), 10);
    EXPECT_EQ(VTLUtilities::Lerp(0, 100, 0.25f), 25);
    // The fraction is not limited to 1, so the result may lie beyond the end. Twice the largest
    // 64-bit value must stay near the top of the range instead of wrapping to a negative number.
    EXPECT_EQ(VTLUtilities::Lerp(0, 100, 1.5f), 150);
    EXPECT_GT(VTLUtilities::Lerp(0, std::numeric_limits<std::int64_t>::max(), 2), 9'000'000'000'000'000'000);
    // The tolerance grows with the values: 100 in 1e9 is one part in ten million and passes,
    // 0.00001 in 1 is one in a hundred thousand and does not.
    EXPECT_TRUE(VTLUtilities::Approximately(1e9, 1e9 + 100));
    EXPECT_FALSE(VTLUtilities::Approximately(1, 1.00001));
}

TEST(VTLUtilitiesTest, HashesTextsAlikeEverywhere) {
    // Exact numbers are pinned, so changing the algorithm fails here even if the new one agrees
    // with itself. The result is a signed 32-bit value and may be negative.
    EXPECT_EQ(VTLUtilities::GetDeterministicHashCode(""), 757602046);
    EXPECT_EQ(VTLUtilities::GetDeterministicHashCode("a"), -842352707);
    EXPECT_EQ(VTLUtilities::GetDeterministicHashCode("abc"), 477254105);
}

TEST(VTLUtilitiesTest, MakesRandomTexts) {
    const tests::TestApplication application;
    EXPECT_EQ(VTLUtilities::RandomString(4, vtl::RandomStringFlags::None), "0000");
    // The digits leave out 0, which is used above when no kind of character is chosen.
    EXPECT_THAT(VTLUtilities::RandomString(200, vtl::RandomStringFlags::Number), testing::MatchesRegex("[1-9]+"));
    // The bytes C2 A0 are a no-break space in UTF-8, which counts as whitespace too.
    EXPECT_TRUE(VTLUtilities::EqualsWithoutWhitespace(" a\tb\xC2\xA0", "ab\n"));
}

TEST(GuidTest, SaysThatItIsRandomAndNeverComesTwice) {
    std::set<std::string> seen;
    for (int i = 0; i < 500; ++i) {
        const std::string guid = vtl::CreateGuid();
        // The third group starts with 4, the version of random identifiers, and the fourth with 8,
        // 9, a or b, which marks the variant.
        EXPECT_THAT(guid, testing::MatchesRegex("[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}"));
        EXPECT_TRUE(seen.insert(guid).second);
    }
}

TEST(VTLGameVersionTest, ReadsAndCompares) {
    EXPECT_EQ(ToText(VTLGameVersion::Parse("6.3.1")), "6.3.1");
    // Exactly three numeric parts are required. TryParse answers with nothing where Parse throws.
    for (const char* text : {"6.3", "6.3.1.0", "6..1", "a.b.c", ""}) {
        EXPECT_FALSE(VTLGameVersion::TryParse(text)) << text;
    }
    EXPECT_THROW(VTLGameVersion::Parse("6.3"), engine::Error);
    // Parts are compared as numbers: 10 is above 9, although "6.10.0" would sort before "6.9.9" as
    // text.
    EXPECT_GT(VTLGameVersion::Parse("6.10.0"), VTLGameVersion::Parse("6.9.9"));
}

TEST(URLBuilderTest, ReadsParameters) {
    tests::TestLog log;
    // The empty part between the two & adds nothing. A part needs exactly one =, so c and d=x=y
    // are reported and left out while the others are kept.
    const auto parameters = vtl::ParseUrlParameters("https://a.example/?a=1&&b=2&c&d=x=y");
    EXPECT_EQ(parameters, (engine::OrderedMap<std::string, std::string>{{"a", "1"}, {"b", "2"}}));
    EXPECT_TRUE(log.Expect(LogType::Error, "Invalid url query value: c"));
    EXPECT_TRUE(log.Expect(LogType::Error, "Invalid url query value: d=x=y"));
    EXPECT_TRUE(vtl::ParseUrlParameters("https://a.example").empty());
}

TEST(ParsingUtilityTest, FallsBackToTheDefault) {
    using vtl::ParsingUtility::Get;
    // The type of the default decides how a value is read, so the same entry can succeed for one
    // type and fall back for another.
    const vtl::ParsingUtility::Properties properties{
        {"text", "five"}, {"flag", " TRUE "}, {"number", "12"}, {"fraction", "1,234.5"}, {"large", "3000000000"}};
    EXPECT_EQ(Get(properties, "text", "none"), "five");
    EXPECT_EQ(Get(properties, "missing", "none"), "none");
    // Blanks and case are ignored for flags; "five" is not a flag, so the default true comes back
    // in the next line.
    EXPECT_TRUE(Get(properties, "flag", false));
    EXPECT_TRUE(Get(properties, "text", true));
    EXPECT_EQ(Get(properties, "number", 7), 12);
    // 3,000,000,000 does not fit into 32 bits and gives the default. With a 64-bit default the
    // same text is read.
    EXPECT_EQ(Get(properties, "large", 7), 7);
    EXPECT_EQ(Get(properties, "large", std::int64_t(7)), 3'000'000'000);
    EXPECT_EQ(Get(properties, "fraction", 0.5), 1234.5);
    EXPECT_EQ(Get(properties, "fraction", Decimal()), 1234.5_dec);
}

TEST(FileSizeUtilsTest, ChoosesTheUnitByTheMaximum) {
    // Both numbers are given in the unit of the maximum: 512 of 1024 bytes is 0.5 of 1 KB. One
    // byte less in the maximum keeps the unit at B.
    const auto half = vtl::FileSizeUtils::CalcSize(512, 1024);
    EXPECT_EQ(half.current, 0.5_dec);
    EXPECT_EQ(half.max, 1);
    EXPECT_EQ(half.unit, "KB");
    EXPECT_EQ(vtl::FileSizeUtils::CalcSize(5, 1023).unit, "B");
    EXPECT_EQ(vtl::FileSizeUtils::CalcSize(5, vtl::FileSizeUtils::Gigabytes).unit, "GB");
}

TEST(EnumExtensionsTest, LooksAtFlags) {
    using namespace vtl::EnumExtensions;
    EXPECT_TRUE(Contains(Direction::None, Direction::None));
    // None needs its own case: a plain test of bits would find it contained in everything.
    // Otherwise Contains needs all the flags asked for, and Overlaps just one.
    EXPECT_FALSE(Contains(Direction::NE, Direction::None));
    EXPECT_TRUE(Contains(Direction::SW_SE_NE, Direction::SE_NE));
    EXPECT_FALSE(Contains(Direction::NE, Direction::SE_NE));
    EXPECT_TRUE(Overlaps(Direction::NE, Direction::SE_NE));
    EXPECT_THAT(SplitIntoBaseValues(Direction::All),
                ElementsAre(Direction::NE, Direction::SE, Direction::SW, Direction::NW));
    EXPECT_TRUE(IsDecoration(vtl::BuildingType::Fence));
    EXPECT_FALSE(IsDecoration(vtl::BuildingType::None));
}

TEST(TypeExtensionsTest, NamesTypesReadably) {
    EXPECT_EQ(vtl::GetFriendlyName<VTLGameVersion>(), "VTLGameVersion");
    EXPECT_EQ(vtl::GetFriendlyName<OuterOfTest::Inner>(), "OuterOfTest.Inner");
    EXPECT_EQ(vtl::GetFriendlyName<Range<Range<VTLGameVersion>>>(), "Range<Range<VTLGameVersion>>");
}

TEST(ExtensionsTest, HelpPeopleWhoReadTheLog) {
    tests::TestLog log;
    // The fallback is returned and the unknown value is reported by name, so the caller goes on
    // working.
    EXPECT_EQ(vtl::GetFallbackValue(Direction::NE, 5), 5);
    EXPECT_TRUE(log.Expect(LogType::Error, "Unknown value: 'NE'"));
    const engine::DateTime date(2024, 5, 1, 21, 30, 0);
    EXPECT_EQ(vtl::ToAgoFormat(date, date.AddMinutes(61)), "01-05-2024 09:30:00 (01:01:00 ago)");
    const vtl::DebugUtility package("Consent");
    package.Log("all is well", LogType::Log);
    // An ordinary message is not passed on. An exception is, as an error with the package's name
    // in front.
    EXPECT_TRUE(log.messages.empty());
    package.Log("oh no", LogType::Exception);
    EXPECT_TRUE(log.Expect(LogType::Error, "[Consent] oh no"));
    EXPECT_FALSE(vtl::StackTraceUtility::IsCalledFrom("main"));
    EXPECT_TRUE(log.Expect(LogType::Warning, "IsCalledFrom is not supposed to be used out of the editor."));
}

TEST(RangeTest, ComparesWithOtherRanges) {
    // The bounds are reversed. Such a range contains nothing, not even itself, and overlaps
    // nothing.
    const Range invalid{5, 2};
    EXPECT_FALSE(invalid.IsValid() || invalid.ContainsValue(3) || invalid.ContainsRange(invalid) ||
                 invalid.IsInsideRange(invalid) || invalid.OverlapsRange(invalid));
    // Both bounds belong to the range, so sharing only the 5 is an overlap.
    EXPECT_TRUE((Range{1, 5}).OverlapsRange({5, 9}));
    EXPECT_FALSE((Range{1, 5}).OverlapsRange({6, 9}));
    EXPECT_TRUE((Range{1, 10}).OverlapsRange({3, 4}));
    EXPECT_TRUE((Range{3, 4}).IsInsideRange({1, 10}));
    EXPECT_EQ(Average(Range{1, 2}), 1.5f);
}

TEST(RangeTest, PicksBothBounds) {
    const tests::TestApplication application;
    std::set<int> picked;
    for (int i = 0; i < 200; ++i) {
        // Both bounds can be picked, unlike with the serialized whole-number range. 200 picks make
        // it very unlikely that one of the six numbers is missed.
        picked.insert(PickRandom(Range{1, 6}));
        EXPECT_TRUE((Range{1.5_dec, 2_dec}).ContainsValue(PickRandom(Range{1.5_dec, 2_dec})));
    }
    EXPECT_THAT(picked, ElementsAre(1, 2, 3, 4, 5, 6));
    // The upper bound is the largest int, so adding 1 to it to include it would overflow; the pick
    // must not turn negative.
    EXPECT_GT(PickRandom(Range{2147483646, 2147483647}), 2147483645);
}

TEST(PlayerProjectPrefTest, IsWrittenOnlyWhenItChanges) {
    tests::TestApplication application;
    auto& preferences = application.application.GetPreferences();
    vtl::PlayerProjectPrefInt number("number", 7);
    EXPECT_EQ(number.GetValue(), 7);
    // Setting the value it already has, even if that is only the default, writes nothing; the 8
    // below differs and is stored.
    number.SetValue(7);
    EXPECT_FALSE(preferences.Has("number"));
    number.SetValue(8);
    EXPECT_EQ(preferences.GetInt("number"), 8);
    // A stored -1 reads as false, and as the entry exists, the default true does not apply.
    preferences.SetInt("flag", -1);
    EXPECT_FALSE(vtl::PlayerProjectPrefBool("flag", true).GetValue());
}

} // namespace
