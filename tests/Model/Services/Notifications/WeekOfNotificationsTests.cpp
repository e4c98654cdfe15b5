#include "Model/Core/Rewards/CollectVideoMultipliedRewardPopupRequest.h"
#include "Model/Economy/DailyProgress/DailyProgressManager.h"
#include "Support/CityTest.h"
#include "Support/TestNotifier.h"
#include "Support/TimeZone.h"

#include <fmt/format.h>
#include <iostream>

using namespace vtl;
using engine::DateTime;

namespace {

// A player in New York, who comes at half past eight in the morning and at eight in the evening.
class WeekOfNotificationsTest : public tests::CityTest {
protected:
    static constexpr double Hour = 3600;

    WeekOfNotificationsTest() {
        ComeBackAfter(0, [](auto root) { root.GetStorageDict("DailyProgressManager").Remove("endTimeStampTicks"); });
        game->ReachLevel(12);
        GetMayor().DrawRoad({{16, 26}, {31, 26}}, RoadType::Path);
        Build("cottage", {24, 22});
        Build("bakery", {21, 22});
    }

    DateTime GetTime() const { return game->app.clock.utcNow.ToLocalTime(); }

    // Takes the day's reward, leaves, and comes back at that hour.
    void LeaveUntil(double hour) {
        for (const auto& reward : Get<DailyProgressManager>().GetRewards()) {
            reward->Collect();
        }
        if (const auto reward = TakePopup<CollectVideoMultipliedRewardPopupRequest>()) {
            reward->onCollect();
        }
        const auto& notifier = tests::TestNotifier::Install();
        game->app.application.SetPaused(true);
        DateTime next = GetTime().GetDate().AddHours(hour);
        next = next > GetTime() ? next : next.AddDays(1);
        const double absence = (next - GetTime()).GetTotalSeconds();
        for (const auto& notification : notifier.scheduled) {
            if (notification.seconds < absence) {
                const DateTime time = GetTime().AddSeconds(notification.seconds);
                const bool isNight = time.GetHour() < 7 || time.GetHour() >= 23;
                const bool goesByUsualTime = notification.notificationId == NotificationId::DailyRewards ||
                                             notification.notificationId == NotificationId::ComeBack;
                EXPECT_FALSE(isNight && goesByUsualTime) << notification.description;
                week += fmt::format("{:02}-{:02} {:02}:{:02} {}\n", time.GetMonth(), time.GetDay(), time.GetHour(),
                                    time.GetMinute(), notification.description);
            }
        }
        ComeBackAfter(absence);
    }

    const tests::TimeZone _newYork{"EST5EDT,M3.2.0,M11.1.0"};
    std::string week;
};

// Read what it prints: each line should be true, and worth a look at the phone.
TEST_F(WeekOfNotificationsTest, RemindersThatGoByTheUsualTimeLetThePlayerSleep) {
    for (int day = 0; day < 7; ++day) {
        LeaveUntil(20);
        LeaveUntil(8.5);
    }
    std::cout << week;
    EXPECT_NE(week, "");
}

} // namespace
