/*
 * Opens the game on successive days and checks the mean and the median time of day of the first
 * opening. A new start builds its tracker from what the previous one serialized, so the records go
 * through the storage as well.
 */
#include "Model/Core/Trackers/DailyFirstAppOpenTracker.h"

#include "Definitions/Features/DailyFirstAppOpenTrackerProperties.h"
#include "Support/TestApplication.h"
#include "Support/TimeZone.h"

#include <gtest/gtest.h>

using namespace vtl;

namespace {

class DailyFirstAppOpenTest : public testing::Test {
protected:
    // The game is started on the next day, at that time.
    void Open(int hour, int minute) {
        // The extra 30 seconds must not show: an opening at 21:30:30 counts as 21:30:00.
        const auto opening = app.clock.utcNow.GetDate().AddDays(1).AddHours(hour).AddMinutes(minute).AddSeconds(30);
        app.clock.Advance((opening - app.clock.utcNow).GetTotalSeconds());
        app.RunFrames();
        Start();
    }
    void Start() {
        tracker = std::make_unique<DailyFirstAppOpenTracker>(tracker ? tracker->Serialize() : storage, week);
    }

    std::string GetMean() const { return GetTimeOfDay(tracker->GetMeanDailyFirstAppOpenUTC()); }
    std::string GetMedian() const { return GetTimeOfDay(tracker->GetMedianDailyFirstAppOpenUTC()); }
    std::string GetTimeOfDay(engine::DateTime time) const {
        EXPECT_EQ(time.GetDate(), app.clock.utcNow.GetDate());
        return fmt::format("{}:{:02}:{:02}", time.GetHour(), time.GetMinute(), time.GetSecond());
    }
    static DailyFirstAppOpenTrackerProperties Week() {
        PropertyDictionary section;
        section.AddProperty("stackSize", "7");
        return DailyFirstAppOpenTrackerProperties(section);
    }

    tests::TestApplication app;
    StorageDictionary storage;
    DailyFirstAppOpenTrackerProperties week = Week();
    std::unique_ptr<DailyFirstAppOpenTracker> tracker;
};

TEST_F(DailyFirstAppOpenTest, KnowsTheUsualTime) {
    Open(21, 30);
    EXPECT_EQ(GetMean(), "21:30:00");
    EXPECT_EQ(GetMedian(), "21:30:00");
    Open(9, 0);
    Open(8, 10);
    // 21:30, 9:00 and 8:10 add up to 38:40, a third of which is 12:53:20. With a fourth opening
    // the median lies halfway between the middle two, 9:00 and 10:00.
    EXPECT_EQ(GetMean(), "12:53:20");
    EXPECT_EQ(GetMedian(), "9:00:00");
    Open(10, 0);
    EXPECT_EQ(GetMedian(), "9:30:00");
}

TEST_F(DailyFirstAppOpenTest, BetweenAMorningAndAnEveningInAmericaLiesAnAfternoon) {
    const tests::TimeZone newYork(tests::TimeZone::NewYork);
    const auto morning = engine::DateTime(2027, 1, 20, 8, 30, 0, engine::DateTimeKind::Local).ToUtc();
    // The openings are at 8:30 and, 35.5 hours later, at 20:00 in New York, so 14:15 lies halfway.
    // In UTC they are at 13:30 and 1:00, whose plain average of 7:15 would be 2:15 at night there.
    for (const double hours : {0.0, 35.5}) {
        app.clock.Advance((morning.AddHours(hours) - app.clock.utcNow).GetTotalSeconds());
        app.RunFrames();
        Start();
    }
    EXPECT_EQ(tracker->GetMedianDailyFirstAppOpenUTC().ToLocalTime(), engine::DateTime(2027, 1, 21, 14, 15));
    EXPECT_EQ(tracker->GetMeanDailyFirstAppOpenUTC().ToLocalTime(), engine::DateTime(2027, 1, 21, 14, 15));
}

TEST_F(DailyFirstAppOpenTest, CountsEveryDayOnceAndForgetsAfterAWeek) {
    for (int day = 0; day < 5; ++day) {
        Open(20, 0);
    }
    for (int day = 0; day < 7; ++day) {
        Open(8, 0);
        // The second start of the day, at 18:00, must not count. The seven mornings also have to
        // push out the five evenings, since a single 20:00 left would move the mean past 8:00.
        app.clock.Advance(10 * 3600);
        app.RunFrames();
        Start();
    }
    EXPECT_EQ(GetMean(), "8:00:00");
}

} // namespace
