/*
 * Collects the cash of a whole island in one go, paid for with gold or with a video, and checks
 * what reaches the balance. The tests fill bakeries with chosen profits, raise the player to the
 * level needed, then purchase and compare the balance before and after. Popups, statistics and the
 * update event are watched along the way, since they must agree with what was paid. One test
 * builds its own collector around fake ads, so that it decides when a video has been watched.
 */
#include "Model/World/OneTapCollect/OneTapCollect.h"

#include "Definitions/OneTapCollect/OneTapCollectProperties.h"
#include "Model/Core/Balance/NotEnoughCurrencyPopupRequest.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/World/Profit/ProfitBuilding.h"
#include "Model/World/Profit/ProfitCollectionHandler.h"
#include "Support/LiveEvents.h"
#include "Support/PlayedCity.h"
#include "Support/TestAds.h"

#include <gtest/gtest.h>

using namespace vtl;

namespace {

class OneTapCollectTest : public testing::Test {
protected:
    OneTapCollect& GetCollect() const { return city.GetIsland().GetOneTapCollect(); }
    // Puts up a bakery with exactly this profit waiting in it. With more than one step, a single
    // tap takes out only a part. The returned handler belongs to the building.
    ProfitCollectionHandler& BuildShopWith(const Currencies& profit, int steps = 1) const {
        auto& profits = city.GetMayor().Build<ProfitBuilding>("bakery").GetProfitCollectionHandler();
        profits.AddProfit(
            std::make_shared<MultiTapProfitCollectBehaviour>(profit, CurrenciesEarnedReason::BuildingCollect, steps));
        return profits;
    }
    // Until this has run, a purchase is refused even if there is cash to collect.
    void Unlock() const {
        city.game->ReachLevel(12);
        city.GetIsland().OpenIsland();
    }

    tests::PlayedCity city;
    // Taken from city, which therefore has to be declared first.
    Balance& balance = city.Get<Balance>();
};

TEST_F(OneTapCollectTest, PaysAllCashAndWhatComesWithItForItsPrice) {
    BuildShopWith({Currency::CashCurrency(100), Currency::XPCurrency(5)});
    EXPECT_FALSE(GetCollect().TryPurchase());
    Unlock();
    int updates = 0;
    GetCollect().GainUpdatedEvent.Subscribe([&] { ++updates; });
    const auto& second = BuildShopWith(Currency::CashCurrency(50));
    const auto& withoutCash = BuildShopWith(Currency::GoldCurrency(3));
    // The shop built before the unlocking counts too: 100 + 50 cash, and the 5 experience that lie
    // beside cash. The gold of the third shop is left out, as no cash comes with it.
    const Currencies gain{Currency::CashCurrency(150), Currency::XPCurrency(5)};
    EXPECT_EQ(GetCollect().GetGain(), gain);

    // Made while there is still something to collect; the purchase empties the tills, and the
    // request must then turn invalid by itself.
    const OneTapCollectPopupRequest request(GetCollect());
    const Currencies before = balance.GetCurrentBalance();
    // Building the shops may have raised updates already, so counting starts again for the
    // purchase alone.
    updates = 0;
    EXPECT_TRUE(GetCollect().TryPurchase());
    EXPECT_EQ(balance.GetCurrentBalance(), before + gain - GetCollect().GetCost());
    EXPECT_FALSE(second.HasProfit());
    EXPECT_TRUE(withoutCash.HasProfit());
    EXPECT_GT(updates, 0);
    EXPECT_FALSE(request.IsValid());
}

// The handler throws in the middle of the collection. The exception must end in the log rather
// than reach the caller, and the 100 cash must arrive all the same.
TEST_F(OneTapCollectTest, PaysAlsoIfSomebodyFailsWhoHearsOfIt) {
    Unlock();
    BuildShopWith(Currency::CashCurrency(100)).FullProfitCollectedEvent.Subscribe([] {
        throw engine::Error("not today");
    });
    const std::int64_t before = balance.GetValue(CurrencyType::Cash);
    EXPECT_TRUE(GetCollect().TryPurchase());
    EXPECT_EQ(balance.GetValue(CurrencyType::Cash), before + 100);
    EXPECT_TRUE(city.game->app.log.Expect(engine::LogType::Exception, "not today"));
}

TEST_F(OneTapCollectTest, EachTillThatItEmptiesCountsAsCollected) {
    Unlock();
    BuildShopWith(Currency::CashCurrency(100));
    BuildShopWith(Currency::CashCurrency(50));
    const int before = city.Get<GameStats>().TimesCollected.GetValue();
    std::vector<Currencies> announced;
    GetCollect().GainUpdatedEvent.Subscribe([&] { announced.push_back(GetCollect().GetGain()); });
    EXPECT_TRUE(GetCollect().TryPurchase());
    EXPECT_EQ(city.Get<GameStats>().TimesCollected.GetValue(), before + 2);
    // One announcement for both shops, made when nothing is left. An announcement after each shop
    // would show a half-collected gain here.
    EXPECT_EQ(announced, std::vector{Currencies()}) << "The popup that is closing goes on showing the whole gain.";
}

TEST_F(OneTapCollectTest, PaysAsMuchExperienceAsTappingWould) {
    Unlock();
    tests::StartLiveEvent(*city.game, R"("event_type": "MultipliedXPEvent", "multiplier": 2)");
    city.Wait(1);
    BuildShopWith({Currency::CashCurrency(100), Currency::XPCurrency(5)});
    // The event doubles 5 to 10 already in the gain shown. The payment must then add 10 and not
    // 20, so the multiplier may be applied only once.
    EXPECT_EQ(GetCollect().GetGain().GetValue(CurrencyType::XP), 10);
    const auto before = balance.GetValue(CurrencyType::XP);
    EXPECT_TRUE(GetCollect().TryPurchase());
    EXPECT_EQ(balance.GetValue(CurrencyType::XP), before + 10);

    // At the highest level experience is no longer part of the gain, so the popup promises none.
    city.game->ReachLevel(city.Get<XPLevel>().GetMaxLevel());
    BuildShopWith({Currency::CashCurrency(100), Currency::XPCurrency(5)});
    EXPECT_FALSE(GetCollect().GetGain().ContainsPositive(CurrencyType::XP));
}

TEST_F(OneTapCollectTest, WhatWasTappedAlreadyIsNotPaidAgain) {
    Unlock();
    auto& profits = BuildShopWith(Currency::CashCurrency(100), 10);
    // Read before the tap, so that the tap's share and the collected rest together must make 100.
    // Paying the full profit again would give more.
    const auto cash = city.GetCash();
    profits.OnPressed();
    EXPECT_TRUE(GetCollect().TryPurchase());
    EXPECT_EQ(city.GetCash(), cash + 100);
}

TEST_F(OneTapCollectTest, WhoLacksTheGoldIsOfferedItAndThenCollects) {
    Unlock();
    BuildShopWith(Currency::CashCurrency(100));
    // Spends all the gold there is, so that the price cannot be paid.
    balance.SpendCurrencies(balance.GetCurrency(CurrencyType::Gold), CurrenciesSpentReason::Unknown,
                            GameContext::Default);
    EXPECT_FALSE(GetCollect().TryPurchase());
    const auto offer =
        std::dynamic_pointer_cast<NotEnoughCurrencyPopupRequest>(city.Get<PopupManager>().GetTopPopupRequest());
    ASSERT_TRUE(offer);
    // The callback only repeats the purchase and brings no gold itself, so the gold has to be
    // there first.
    city.GetMayor().Earn(Currency::GoldCurrency(10));
    const auto cash = city.GetCash();
    offer->GetPurchasedExtraCallback()();
    EXPECT_EQ(city.GetCash(), cash + 100);
}

TEST_F(OneTapCollectTest, WithoutGoldAVideoDoesItAfterALongEnoughAbsence) {
    Unlock();
    BuildShopWith(Currency::CashCurrency(100));
    balance.SpendCurrencies(balance.GetCurrency(CurrencyType::Gold), CurrenciesSpentReason::Unknown,
                            GameContext::Default);
    EXPECT_FALSE(GetCollect().TryPurchase());
    // The refused purchase must leave the profit in the till, as the video is to collect it below.
    EXPECT_TRUE(GetCollect().HasProfit());

    // Declared before the collector that uses it, and so destroyed after it. The second collector
    // works on the same island and finds the same bakery.
    tests::TestAds ads;
    const OneTapCollectDependencies dependencies{GetSection<OneTapCollectProperties>(*city.game->model->GetGame()), ads,
                                                 city.Get<PopupManager>(), balance, city.Get<XPLevel>()};
    OneTapCollect collect({}, dependencies, city.GetIsland());
    // An hour away is not yet enough for a video; the boundary itself is refused and 61 minutes
    // pass.
    collect.UpdateCooldown(engine::TimeSpan::FromHours(1));
    EXPECT_FALSE(collect.TryWatchAd());
    collect.UpdateCooldown(engine::TimeSpan::FromMinutes(61));
    const auto cash = city.GetCash();
    EXPECT_TRUE(collect.TryWatchAd());
    // Starting the video pays nothing. The cash comes when the ad reports that it was watched.
    EXPECT_EQ(city.GetCash(), cash);
    ads.onWatched();
    EXPECT_EQ(city.GetCash(), cash + 100);
}

TEST_F(OneTapCollectTest, OnlyWhoComesBackAfterAWhileIsAskedByItself) {
    Unlock();
    BuildShopWith(Currency::CashCurrency(100));
    auto& popups = city.Get<PopupManager>();
    const auto isAskedAfter = [&](int minutes) {
        GetCollect().UpdateCooldown(engine::TimeSpan::FromMinutes(minutes));
        GetCollect().GreetPlayer();
        const bool isAsked = popups.IsPopupRequested<OneTapCollectPopupRequest>();
        // Cleared after each question, or a request left over from one absence would be taken for
        // the answer to the next.
        popups.RemovePopupRequestsOfType<OneTapCollectPopupRequest>(true);
        return isAsked;
    };
    EXPECT_TRUE(isAskedAfter(480));
    // No new absence was reported since the last greeting, so the player is not asked twice for
    // the same one.
    GetCollect().GreetPlayer(); // back from a visit
    EXPECT_FALSE(popups.IsPopupRequested<OneTapCollectPopupRequest>());
    EXPECT_FALSE(isAskedAfter(2));
    EXPECT_TRUE(GetCollect().AreConditionsMet()); // the button offers it all the same
}

} // namespace
