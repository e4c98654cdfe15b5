/*
 * Checks dates, their text and stored forms, and time spans against known calendar values. The
 * tests of local times switch the time zone of the whole process through the fixture, which sets
 * it to UTC afterwards so that later tests don't depend on it.
 */
#include "Engine/Base/DateTime.h"
#include "Engine/Base/Error.h"

#include <gtest/gtest.h>

#include <cstdlib>
#include <ctime>
#include <limits>

using engine::DateTime;
using engine::DateTimeKind;
using engine::TimeSpan;

namespace {

class ZoneTest : public testing::Test {
protected:
    static void SetZone(const char* zone) {
        setenv("TZ", zone, 1);
        // The C library takes over a changed TZ only through this call or a few others that imply
        // it.
        tzset();
    }
    void TearDown() override { SetZone("UTC"); }
};

TEST_F(ZoneTest, ALocalTimeIsStoredAsItsInstant) {
    SetZone("CET-1CEST");
    // In TZ a minus means east of Greenwich. July has summer time, so noon is two hours ahead of
    // UTC.
    const DateTime noon(2024, 7, 1, 12, 0, 0, DateTimeKind::Local);
    const auto stored = noon.ToBinary();
    EXPECT_EQ(noon.ToUtc(), DateTime(2024, 7, 1, 10));

    SetZone("JST-9");
    const auto inTokyo = DateTime::FromBinary(stored);
    // The stored instant, 10:00 UTC, read nine hours further east. The comparison ignores the
    // kind: a Local value equals an Unspecified one with the same ticks.
    EXPECT_EQ(inTokyo, DateTime(2024, 7, 1, 19));
    EXPECT_EQ(inTokyo.GetKind(), DateTimeKind::Local);
}

TEST_F(ZoneTest, TheEndsOfTimeSurviveStoring) {
    SetZone("CET-1");
    for (const auto kind : {DateTimeKind::Unspecified, DateTimeKind::Utc, DateTimeKind::Local}) {
        // An hour east of Greenwich, local tick 0 would be an hour before the first tick in UTC,
        // so a plain conversion would leave the range.
        for (const auto ticks : {std::int64_t(0), DateTime::MaxTicks}) {
            const auto read = DateTime::FromBinary(DateTime(ticks, kind).ToBinary());
            EXPECT_EQ(read, DateTime(ticks)) << engine::ToText(kind);
            EXPECT_EQ(read.GetKind(), kind);
        }
    }
}

TEST(DateTimeTest, ReadsDatesOfServersAndBalanceFiles) {
    const DateTime expected(1994, 11, 6, 8, 49, 37);
    EXPECT_EQ(DateTime::ParseHttp("Sun, 06 Nov 1994 08:49:37 GMT"), expected);
    EXPECT_EQ(DateTime::ParseHttp("Sun, 31 Feb 1994 08:49:37 GMT"), std::nullopt);
    EXPECT_EQ(DateTime::ParseHttp(""), std::nullopt);
    EXPECT_EQ(DateTime::Parse("1994-11-06T08:49:37Z"), expected);
    EXPECT_EQ(DateTime::Parse("1994-11-06T10:49:37+02:00"), expected);
    // The month comes first when slashes are used: this is the 6th of November.
    EXPECT_EQ(DateTime::Parse("11/6/1994 08:49:37"), expected);
    EXPECT_EQ(DateTime::Parse("11/6/1994"), expected.GetDate());
    EXPECT_EQ(DateTime::Parse("1994-11-06 25:00"), std::nullopt);
    EXPECT_EQ(DateTime::Parse("yesterday"), std::nullopt);
}

TEST(DateTimeTest, KnowsTheCalendar) {
    const DateTime leapDay(2024, 2, 29, 23, 59, 59);
    EXPECT_EQ(leapDay.GetMonth(), 2);
    EXPECT_EQ(leapDay.GetDay(), 29);
    EXPECT_EQ(leapDay.AddSeconds(1), DateTime(2024, 3, 1));
    EXPECT_EQ(DateTime(1, 1, 1), DateTime());
    EXPECT_EQ(DateTime().GetYear(), 1);
    EXPECT_EQ(DateTime::FromUnixSeconds(0), DateTime(1970, 1, 1));
    EXPECT_THROW(DateTime(2023, 2, 29), engine::Error);
    // The default value is the first tick there is, so even one tick less is out of range.
    EXPECT_THROW(DateTime() - TimeSpan(1), engine::Error);
}

TEST(TimeSpanTest, IsWrittenWithDaysAndFractionsOnlyIfThereAreAny) {
    EXPECT_EQ(ToText(TimeSpan::FromSeconds(3661)), "01:01:01");
    EXPECT_EQ(ToText(-TimeSpan::FromDays(1.5)), "-1.12:00:00");
    // A tick is a ten-millionth of a second, hence seven places.
    EXPECT_EQ(ToText(TimeSpan(1)), "00:00:00.0000001");
    // The smallest value has no positive counterpart in 64 bits, so it can't be written by
    // negating it first.
    EXPECT_EQ(ToText(TimeSpan(std::numeric_limits<std::int64_t>::min())), "-10675199.02:48:05.4775808");
}

} // namespace
