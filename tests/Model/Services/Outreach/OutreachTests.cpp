#include "Engine/Base/Json.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Rewards/ReceiveRewardPopupRequest.h"
#include "Model/Economy/Chests/TreasureChestManager.h"
#include "Model/Economy/DailyProgress/DailyProgressManager.h"
#include "Model/Services/Outreach/ComeBackNotificationsManager.h"
#include "Model/Services/Outreach/InAppReview.h"
#include "Model/Services/Outreach/RatingRequester.h"
#include "Model/World/Buildings/BuildingRoles.h"
#include "Model/World/Profit/CurrencyConverter.h"
#include "Support/OnlineGame.h"
#include "Support/PlayedCity.h"
#include "Support/PopupAnswer.h"
#include "Support/TestAnalytics.h"
#include "Support/TestNotifier.h"
#include "Support/TimeZone.h"

#include <gtest/gtest.h>

using namespace vtl;

namespace {

constexpr int OneDay = 24 * 3600;

std::vector<int> GetDaysOfReminders(const tests::PlayedCity& city) {
    std::vector<int> days;
    for (const NotificationData& each : city.Get<ComeBackNotificationsManager>().GetNotifications()) {
        days.push_back((each.seconds + OneDay / 2) / OneDay);
    }
    return days;
}

// The gold of the gifts that wait on the screen, which are collected.
std::int64_t CollectGifts(const tests::PlayedCity& city) {
    const auto before = city.Get<Balance>().GetValue(CurrencyType::Gold);
    auto& popups = city.Get<PopupManager>();
    while (const auto request = popups.GetTopPopupRequest()) {
        popups.ClosePopup(request, true);
    }
    return city.Get<Balance>().GetValue(CurrencyType::Gold) - before;
}

class ComeBackTest : public testing::Test {
    const tests::TimeZone _zone{tests::TimeZone::NewYork};
};

TEST_F(ComeBackTest, GiftsAreAnnouncedPaidOnceAndFollowedByRareReminders) {
    tests::PlayedCity city;
    EXPECT_EQ(GetDaysOfReminders(city), (std::vector{2, 5, 10, 21}));
    EXPECT_EQ(GetDaysOfReminders(city).size(), 4) << "A second pause books nothing twice.";

    city.ComeBackAfter(6 * OneDay);
    city.ComeBackAfter(0); // without collecting
    EXPECT_EQ(CollectGifts(city), 10 + 15);
    EXPECT_EQ(GetDaysOfReminders(city), (std::vector{4, 15}));
    city.ComeBackAfter(0);
    EXPECT_EQ(CollectGifts(city), 0);

    city.ComeBackAfter(30 * OneDay);
    EXPECT_EQ(CollectGifts(city), 25 + 40);
    EXPECT_EQ(GetDaysOfReminders(city), (std::vector{7, 15, 30, 60, 120, 240}));
}

TEST_F(ComeBackTest, WhoComesEarlierThanUsualGetsTheGiftLaterOnItsDay) {
    tests::PlayedCity city;
    city.ComeBackAfter(OneDay);
    GetDaysOfReminders(city);
    city.ComeBackAfter(OneDay - 2 * 3600);
    EXPECT_EQ(CollectGifts(city), 0);
    GetDaysOfReminders(city);
    city.ComeBackAfter(5 * 3600);
    EXPECT_EQ(CollectGifts(city), 10);
}

TEST_F(ComeBackTest, AGiftThatFallsDueBeforeItsDayHasBegunIsNotBookedAgain) {
    tests::PlayedCity city;
    city.ComeBackAfter(OneDay - 3 * 3600);
    city.ComeBackAfter(OneDay); // by now the player usually comes three hours earlier than on the first day
    std::vector<std::int64_t> gifts;
    for (int visit = 0; visit < 30; ++visit) {
        GetDaysOfReminders(city);
        city.ComeBackAfter(OneDay / 3 + 60);
        if (const auto gold = CollectGifts(city)) {
            gifts.push_back(gold);
        }
    }
    EXPECT_FALSE(gifts.empty());
    EXPECT_EQ(std::ranges::adjacent_find(gifts), gifts.end());
}

TEST_F(ComeBackTest, AGiftThatFallsDueDuringPlayIsNotBookedAgain) {
    tests::PlayedCity city;
    city.ComeBackAfter(OneDay - 3 * 3600);
    city.ComeBackAfter(4 * 3600);
    const int due = city.Get<ComeBackNotificationsManager>().GetNotifications().at(0).seconds;
    city.ComeBackAfter(due - 5);
    city.Wait(10);
    GetDaysOfReminders(city);
    city.ComeBackAfter(2 * OneDay);
    EXPECT_EQ(CollectGifts(city), 10);
}

TEST(PermissionTest, TheQuestionComesOnceADayAndAWeekAfterARound) {
    tests::PlayedCity city;
    const auto asksAfter = [&](double days, bool isChest) {
        city.ComeBackAfter(days * OneDay);
        tests::TestNotifier::Install().status = NotificationPermissionStatus::NotDetermined;
        CollectGifts(city);
        const tests::PopupAnswer player(city.Get<PopupManager>(), tests::PopupAnswer::Way::RightButton);
        (isChest ? city.Get<TreasureChestManager>().OpenedWoodenChestEvent
                 : city.Get<DailyProgressManager>().RewardCollectedEvent)
            .Raise();
        return !player.answered.empty();
    };
    EXPECT_FALSE(asksAfter(0, true)) << "Not before the first daily reward.";
    EXPECT_TRUE(asksAfter(0, false));
    EXPECT_FALSE(asksAfter(0.5, true));
    EXPECT_FALSE(asksAfter(2, true)) << "The moment is used up.";
    EXPECT_FALSE(asksAfter(2, false));

    city.game->ReachLevel(9);
    CollectGifts(city);
    auto& shop = city.GetMayor().Build<ICurrencyConversionBuilding>("bakery");
    city.GetMayor().Earn(Currencies(Currency(CurrencyType::Cash, 100'000)));
    const tests::PopupAnswer player(city.Get<PopupManager>(), tests::PopupAnswer::Way::RightButton);
    shop.GetCurrencyConverter().StartCurrencyConversion(
        shop.GetCurrencyConverter().GetAvailableCurrencyConversions().at(0));
    EXPECT_EQ(player.answered.size(), 1);
    EXPECT_FALSE(asksAfter(6, false));
    EXPECT_TRUE(asksAfter(1.1, true));
}

class CountedReviews : public IReviewManager {
public:
    void RequestReviewFlow(engine::Callback<ReviewErrorCode> onDone) override { onDone(ReviewErrorCode::NoError); }
    void LaunchReviewFlow(engine::Callback<ReviewErrorCode> onDone) override {
        ++launches;
        onDone(ReviewErrorCode::NoError);
    }
    int launches = 0;
};

TEST(RatingTest, EachTokenOfTheServerAsksOnceAndWhoHasRatedIsLeftAloneForMonths) {
    tests::OnlineGame game;
    const auto asksAfter = [&](int days, const std::string& tokens, tests::PopupAnswer::Way way) {
        game.server.SetFile("server/user-properties.txt",
                            "property.ratingRequester.minimumLevel = 1\nadjust_tokens = " + tokens + "\n");
        game.Start(days * OneDay);
        EXPECT_FALSE(game.Get<RatingRequester>().TryRequestPopup()) << "The session is too young.";
        for (int frame = 0; frame < 800; ++frame) {
            game.app->clock.Advance(1);
            game.app->application.RunFrame();
        }
        game.Get<PopupManager>().CloseAllPopups(true);
        auto& reviews = static_cast<CountedReviews&>(
            game.app->application.AddService<IReviewManager>(std::make_unique<CountedReviews>()));
        const tests::PopupAnswer player(game.Get<PopupManager>(), way);
        const bool asks = game.Get<RatingRequester>().TryRequestPopup();
        EXPECT_EQ(player.answered.size(), asks ? 2 : 0);
        EXPECT_EQ(reviews.launches, asks && way == tests::PopupAnswer::Way::LeftButton);
        return asks;
    };
    using enum tests::PopupAnswer::Way;
    EXPECT_TRUE(asksAfter(0, "a,b", RightButton));
    EXPECT_FALSE(asksAfter(1, "a,b", LeftButton));
    EXPECT_TRUE(asksAfter(1, "a,c", LeftButton));
    EXPECT_FALSE(asksAfter(10, "d", LeftButton));
    EXPECT_TRUE(asksAfter(111, "d", LeftButton));
}

} // namespace
