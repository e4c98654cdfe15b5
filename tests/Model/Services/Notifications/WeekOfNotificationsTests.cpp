#include "Engine/Platform/Content.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Rewards/CollectVideoMultipliedRewardPopupRequest.h"
#include "Model/Core/Rewards/ReceiveRewardPopupRequest.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Economy/AdventCalendar/AdventCalendarEvent.h"
#include "Model/Economy/Chests/TreasureChestManager.h"
#include "Model/Economy/DailyProgress/DailyProgressManager.h"
#include "Model/Features/WeeklyChallenges/WeeklyChallengesEventManager.h"
#include "Support/Mayor.h"
#include "Support/OnlineGame.h"
#include "Support/TestNotifier.h"
#include "Support/TimeZone.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <functional>
#include <map>

using namespace vtl;
using engine::DateTime;

namespace {

constexpr const char* Phone = "/phone";
constexpr const char* Copy = "/copy";

struct Habits {
    const char* name;
    const char* zone;
    double morning, evening; // hours of the day
    int weeksAhead;          // in the server's calendar
};

// A player who comes twice a day and does what there is to do: collects, opens the free chest and the day's present,
// and throws out a challenge. The week's notifications are written down for somebody to read.
class WeekOfNotificationsTest : public testing::TestWithParam<Habits> {
protected:
    WeekOfNotificationsTest() {
        game.server.SetFile("server/calendar.txt", engine::Content(VTL_CONTENT).Read("server/calendar.txt"));
        game.addServices = [this](auto&) { notifier = &tests::TestNotifier::Install(); };
        game.device = Phone;
        game.Start();
        const tests::Mayor mayor(*game.model->GetGame());
        mayor.Earn(Currency::XPCurrency(Get<XPLevel>().GetProperties().GetXpRequiredForLevel(16)));
        Get<Balance>().EarnCurrencies(Currency(CurrencyType::BigVideoBenefits, 1), CurrenciesEarnedReason::ServerGift,
                                      GameContext::Default); // so no video keeps the chest closed
        mayor.DrawRoad({{16, 23}, {31, 23}});
        mayor.DrawRoad({{16, 26}, {31, 26}}, RoadType::Path);
        mayor.Build("cottage");
        for (int shop = 0; shop < 8; ++shop) {
            mayor.Build("toyShop");
        }
    }

    template <class T>
    T& Get() const {
        return game.Get<T>();
    }
    DateTime GetTime() const { return game.app->clock.utcNow; }
    static std::string Describe(DateTime time) {
        const DateTime onClock = time.ToLocalTime();
        return fmt::format("{:02}-{:02} {:02}:{:02}", onClock.GetMonth(), onClock.GetDay(), onClock.GetHour(),
                           onClock.GetMinute());
    }

    // Who only looks plays a copy, and the game goes on as if nobody had been there.
    void OpenAt(DateTime time, bool onlyLooks = false) {
        const double seconds = (time - GetTime()).GetTotalSeconds();
        game.Quit();
        if (onlyLooks) {
            std::filesystem::remove_all(game.folder.GetPath() + Copy);
            std::filesystem::copy(game.folder.GetPath() + Phone, game.folder.GetPath() + Copy,
                                  std::filesystem::copy_options::recursive);
        }
        game.device = onlyLooks ? Copy : Phone;
        game.Start(seconds);
        game.Wait(2);
    }

    void Play(bool isEvening) {
        auto& popups = Get<PopupManager>();
        popups.CloseAllPopups(true);
        tests::Mayor(*game.model->GetGame()).CollectAll();
        for (const auto& reward : Get<DailyProgressManager>().GetRewards()) {
            reward->Collect();
        }
        if (const auto popup = popups.GetTopPopupRequest()) {
            dynamic_cast<CollectVideoMultipliedRewardPopupRequest&>(*popup).onCollect();
        }
        if (auto& chests = Get<TreasureChestManager>(); chests.HasOpenableWoodenChest()) {
            chests.TryOpenWoodenChest();
        }
        if (auto* presents = Get<AdventCalendarEventManager>().GetCurrentEvent(); presents && presents->IsActive()) {
            if (auto* present = presents->GetRandomReward()) {
                presents->ClaimReward(presents->GetCurrentEventDay() - 1, *present, nullptr);
            }
        }
        if (auto* challenges = Get<WeeklyChallengesEventManager>().GetCurrentEvent(); challenges && isEvening) {
            challenges->GetChallengeSlots().front()->DiscardChallenge();
        }
        popups.CloseAllPopups(true);
        game.Wait(300);
        lastDay = Get<DailyProgressManager>().GetCurrentDay();
    }

    // Whether it would be true for a player who comes at once; none if that isn't easily told.
    std::function<bool()> FindProof(NotificationId id) const {
        switch (id) {
        case NotificationId::DailyRewards:
            return [this] { return Get<DailyProgressManager>().GetCurrentDay() > lastDay; };
        case NotificationId::ComeBack:
            return [this] { return Get<PopupManager>().IsPopupRequested<ReceiveRewardPopupRequest>(); };
        case NotificationId::AdventCalendar:
            return [this] { return Get<AdventCalendarEventManager>().GetCurrentEvent()->CanClaimReward(); };
        default:
            return {};
        }
    }

    void LeaveUntil(DateTime next) {
        const DateTime left = GetTime();
        game.app->application.SetPaused(true);
        const auto scheduled = notifier->scheduled;
        for (const auto& notification : scheduled) {
            const DateTime time = left.AddSeconds(notification.seconds + 1);
            if (time < next) {
                Note(time, notification);
            }
        }
        OpenAt(next);
    }

    void Note(DateTime time, const NotificationData& notification) {
        const std::string line = Describe(time) + "  " + notification.description;
        week += line + "\n";
        const int hour = time.ToLocalTime().GetHour();
        const bool isOwnChoice = notification.notificationId == NotificationId::TreasureChests; // four hours after it
        EXPECT_TRUE((hour >= 7 && hour < 23) || isOwnChoice) << "At night: " << line;
        const auto before = told.find(notification.description);
        EXPECT_TRUE(before == told.end() || (time - before->second).GetTotalHours() > 8) << "Again: " << line;
        told[notification.description] = time;
        if (const auto isTrue = FindProof(notification.notificationId)) {
            OpenAt(time, true);
            EXPECT_TRUE(isTrue()) << "Untrue: " << line;
        }
    }

    const tests::TimeZone _zone{GetParam().zone};
    tests::OnlineGame game;
    tests::TestNotifier* notifier = nullptr; // of the game that runs
    std::string week;
    std::map<std::string, DateTime> told;
    int lastDay = 0;
};

TEST_P(WeekOfNotificationsTest, EachIsTrueAndNoneComesAtNight) {
    const auto& [name, zone, morning, evening, weeksAhead] = GetParam();
    const DateTime first = GetTime().ToLocalTime().GetDate().AddDays(7 * weeksAhead);
    OpenAt(first.AddHours(morning).ToUtc());
    for (int day = 0; day < 7; ++day) {
        Play(false);
        LeaveUntil(first.AddDays(day).AddHours(evening).ToUtc());
        Play(true);
        LeaveUntil(first.AddDays(day + 1).AddHours(morning).ToUtc());
    }
    std::filesystem::create_directories("build/notifications");
    std::ofstream(fmt::format("build/notifications/{}.txt", name)) << week;
    EXPECT_NE(week, "");
}

INSTANTIATE_TEST_SUITE_P(Players, WeekOfNotificationsTest,
                         testing::Values(Habits{"NewYork", tests::TimeZone::NewYork, 8.5, 20, 1},
                                         Habits{"Berlin", tests::TimeZone::Berlin, 7.5, 21, 3}),
                         [](const auto& test) { return test.param.name; });

} // namespace
