/*
 * Plays through the daily rewards: when they fall due, how they are collected or paid after an
 * absence, and when the player is reminded. Collecting takes two steps, as Collect on a reward
 * opens an offer popup and only that popup's onCollect pays. The tests move the clock by whole
 * days or across midnight and compare day numbers, silver keys and reminder hours.
 */
#include "Model/Core/Rewards/CollectVideoMultipliedRewardPopupRequest.h"
#include "Model/Economy/DailyProgress/DailyProgressManager.h"
#include "Support/CityTest.h"
#include "Support/TimeZone.h"

#include <vector>

using namespace vtl;

namespace {

constexpr double Hour = 3600, Day = 24 * Hour;

// It is noon of the second day, which brings the first reward.
class DailyProgressTest : public tests::CityTest {
protected:
    DailyProgressTest() {
        ComeBackAfter(0, [](auto root) { root.GetStorageDict("DailyProgressManager").Remove("endTimeStampTicks"); });
        game->ReachLevel(6);
        ComeBackAfter(Day);
    }

    DailyProgressManager& Daily() const { return Get<DailyProgressManager>(); }
    // Stops between the two steps: the offer is open, but nothing has been paid yet.
    void BeginToCollect() const {
        for (const auto& reward : Daily().GetRewards()) {
            reward->Collect();
        }
    }
    void Collect() const {
        BeginToCollect();
        TakePopup<CollectVideoMultipliedRewardPopupRequest>()->onCollect();
    }
    std::vector<int> GetReminderHours() const {
        std::vector<int> hours;
        for (const auto& notification : Daily().GetNotifications()) {
            hours.push_back(int(std::lround(notification.seconds / Hour)));
        }
        return hours;
    }
};

TEST_F(DailyProgressTest, TheFirstRewardWaitsUntilItIsCollectedOrTheDayIsOver) {
    EXPECT_TRUE(TakePopup<DailyProgressPopupRequest>());
    ComeBackAfter(Hour);
    EXPECT_TRUE(TakePopup<DailyProgressPopupRequest>());
    EXPECT_EQ(Has(CurrencyType::SilverKey), 0);

    // A long absence counts as one day, so day 2 becomes day 3 and not 11. The six keys left lying
    // are paid without being collected.
    ComeBackAfter(9 * Day);

    EXPECT_EQ(Daily().GetCurrentDay(), 3);
    EXPECT_EQ(Has(CurrencyType::SilverKey), 6);
    EXPECT_TRUE(Daily().HasPendingReward());
}

TEST_F(DailyProgressTest, RewardsNeverEnd) {
    std::vector<int> days;
    while (Daily().GetCurrentDay() < 40) {
        if (Daily().HasPendingReward()) {
            days.push_back(Daily().GetCurrentDay());
            Collect();
        }
        ASSERT_EQ(Daily().GetRewards().size(), 5u);
        ASSERT_GT(Daily().GetProgressRemaining(), 0);
        // On days 10, 20 and 30 the player stays away for three days, yet the count goes on by
        // one: rewards still fall on 11 and 21.
        Daily().GetCurrentDay() % 10 == 0 ? ComeBackAfter(3 * Day) : Skip(Day);
    }

    EXPECT_EQ(days, (std::vector{2, 3, 4, 5, 7, 9, 11, 14, 17, 21, 25, 30, 33, 36, 39}));
}

TEST_F(DailyProgressTest, AVideoWatchedOverMidnightStillDoubles) {
    BeginToCollect();
    // From noon to one in the morning. With the offer still open, the turn of the day must not pay
    // the reward by itself.
    Skip(13 * Hour);
    EXPECT_EQ(Has(CurrencyType::SilverKey), 0);

    const auto offer = TakePopup<CollectVideoMultipliedRewardPopupRequest>();
    // Taken away so that the last check can only find a popup requested after the collection.
    TakePopup<DailyProgressPopupRequest>();
    dynamic_cast<VideoMultipliedCurrency&>(*offer->videoMultipliedReward).MultiplyWithoutVideo();
    offer->onCollect();

    EXPECT_EQ(Has(CurrencyType::SilverKey), 12);
    EXPECT_EQ(Daily().GetNextUpcomingTarget(), 3);
    EXPECT_TRUE(TakePopup<DailyProgressPopupRequest>());
}

TEST_F(DailyProgressTest, RemindsInTheEveningAndAtTheUsualTimeUnlessTodayIsDone) {
    using tests::TimeZone;
    // The zone holds only for this call, and the hours are worked out before it ends.
    const auto getHoursIn = [this](const char* zone) {
        const TimeZone scope(zone);
        return GetReminderHours();
    };
    // At noon, 6 hours lead to six in the evening and 24 to the same time tomorrow. In Tokyo it is
    // already nine at night, so the next six o'clock is 21 hours away.
    EXPECT_EQ(getHoursIn("UTC"), (std::vector{6, 24}));
    EXPECT_EQ(getHoursIn(TimeZone::NewYork), (std::vector{10, 24}));
    EXPECT_EQ(getHoursIn(TimeZone::Tokyo), (std::vector{21, 24}));
    Collect();
    EXPECT_EQ(getHoursIn("UTC"), (std::vector{24, 30}));
    EXPECT_EQ(getHoursIn(TimeZone::NewYork), (std::vector{24, 34}));
    EXPECT_EQ(getHoursIn(TimeZone::Tokyo), (std::vector{21, 24})); // the next reward comes at nine in the morning
}

TEST_F(DailyProgressTest, ADayWithoutARewardIsDoneAtOnce) {
    // Stops on the first day that brings nothing. It is noon there, so a reminder for the same
    // evening would be only six hours away.
    while (Daily().HasPendingReward()) {
        Collect();
        Skip(Day);
    }
    EXPECT_GT(GetReminderHours().at(0), 12);
}

} // namespace
