/*
 * Plays a small city to see how a shop earns, hands over and loses its profit, and how currency
 * conversions share the shop with that work. A fully staffed bakery's round lasts 30 seconds and
 * leaves one profit of 9 cash in the till, which has to be taken before the next round counts. A
 * conversion puts its yield into the same till and holds up the shop's timer until that is
 * collected. Most checks compare what the player owns, after time was played, skipped or spent
 * away.
 */
#include "Model/Core/Balance/NotEnoughCurrencyPopupRequest.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Economy/Conversions/CurrencyConversionManager.h"
#include "Model/World/Profit/CommercialBuilding.h"
#include "Model/World/Profit/CurrencyConverter.h"
#include "Model/World/Profit/ProfitCollectionHandler.h"
#include "Support/CityTest.h"
#include "Support/EventWithPresents.h"

#include <gtest/gtest.h>

using namespace vtl;

namespace {

// A bakery with all of its five jobs taken.
class ProfitTest : public tests::CityTest {
protected:
    static constexpr GridIndex Lot{20, 22};

    ProfitTest() {
        Build("cottage", {17, 22});
        Build("bakery", Lot);
        Play(25);
    }

    // Looked up by tile on each call, so it still works after ComeBackAfter, but not once the
    // bakery has left Lot.
    CommercialBuilding& Bakery() const { return At<CommercialBuilding>(Lot); }
    ProfitCollectionHandler& Till() const { return Bakery().GetProfitCollectionHandler(); }
    CurrencyConverter& Converter() const { return Bakery().GetCurrencyConverter(); }

    // Goes through a whole press with frames in between and returns the gain in one currency; 0
    // can also mean that another one was paid out.
    std::int64_t Tap(CurrencyType type = CurrencyType::Cash) const {
        const std::int64_t before = Has(type);
        Bakery().OnPressDown({});
        game->app.RunFrames();
        Bakery().OnPressUp();
        Bakery().OnPressed();
        game->app.RunFrames();
        return Has(type) - before;
    }
    // The profit is handed over in ten steps: 100 silver keys come out 10 to a tap.
    void AddSteps(const Currencies& profit) const {
        Till().AddProfit(
            std::make_shared<MultiTapProfitCollectBehaviour>(profit, CurrenciesEarnedReason::UnitTest, 10));
    }
    // Takes the first offer with this yield, and there has to be one. It is returned by value, so
    // it can be compared even after the shop is gone.
    CurrencyConversion Convert(CurrencyType yield) const {
        const auto offers = Converter().GetAvailableCurrencyConversions();
        const auto offer =
            std::ranges::find_if(offers, [=](const auto& one) { return one.toCurrency.IsMatchingName(yield); });
        Converter().StartCurrencyConversion(*offer);
        return *offer;
    }
};

TEST_F(ProfitTest, AShopHoldsOneProfitHoweverLongThePlayerIsAway) {
    ComeBackAfter(30 * 24 * 3600);
    // More than three further rounds, which add nothing to the profit that is already full.
    Play(100);
    ComeBackAfter(0);
    EXPECT_TRUE(dynamic_cast<FullProfitCollectBehaviour&>(*Till().GetProfitCollectBehaviour()).IsMaxed());
    const std::int64_t xp = Has(CurrencyType::XP);
    EXPECT_EQ(Tap(), 9);
    EXPECT_EQ(Has(CurrencyType::XP), xp + 1);
    EXPECT_EQ(Get<GameStats>().TimesCollected.GetValue(), 1);
    EXPECT_FALSE(Get<PopupManager>().IsShowingPopup());

    // The tap began a new round, so the till is empty and a second tap opens a popup instead of
    // paying.
    EXPECT_NEAR(Bakery().GetProfitTimingProcess()->GetTimeLeft(), 30, 0.1);
    EXPECT_EQ(Tap(), 0);
    EXPECT_TRUE(Get<PopupManager>().IsShowingPopup());
}

TEST_F(ProfitTest, AShopThatLacksPeopleEarnsItsShare) {
    auto& second = Build<CommercialBuilding>("bakery", {23, 22});
    Play(45);
    EXPECT_EQ(second.GetEmployees(), 3);
    const auto& profit =
        dynamic_cast<FullProfitCollectBehaviour&>(*second.GetProfitCollectionHandler().GetAllProfits().at(0));
    // 9 * 3 / 5 is 5.4, and the fraction is dropped.
    EXPECT_EQ(profit.GetProfit().GetValue(CurrencyType::Cash), 5); // three fifths of 9
    EXPECT_FALSE(profit.IsMaxed());
    EXPECT_EQ(second.GetWarnings(), (std::vector{BuildingProperty::Employees, BuildingProperty::Profit}));
}

TEST_F(ProfitTest, TheTimerStandsStillWithoutARoadAndDuringAnUpgrade) {
    const double left = Bakery().GetProfitTimingProcess()->GetTimeLeft();
    Bakery().StartUpgrade(Bakery().GetTimedUpgradeCost(), false);
    Skip(10);
    GetIsland().MoveBuilding(Bakery(), {20, 30}, false);
    Play(60);
    const auto& moved = At<CommercialBuilding>({20, 30});
    EXPECT_EQ(moved.GetEmployees(), 0);
    // Seven jobs instead of five show that the upgrade is finished, while 60 seconds, enough for
    // two rounds, took nothing off the timer.
    EXPECT_EQ(moved.GetJobs(), 7);
    EXPECT_NEAR(moved.GetProfitTimingProcess()->GetTimeLeft(), left, 0.1);
}

TEST_F(ProfitTest, WorkGoesOnAfterTheProfitWasTakenWithoutATap) {
    Skip(30);
    ComeBackAfter(0);
    // The callback decides: a refusal returns empty currencies and leaves the 9 for the next call.
    EXPECT_EQ(Till().RemoveProfit([](const Currencies&) { return false; }), Currencies());
    EXPECT_EQ(Till().RemoveProfit([](const Currencies&) { return true; }).GetValue(CurrencyType::Cash), 9);
    Play(31);
    EXPECT_TRUE(Till().HasProfit());
}

TEST_F(ProfitTest, HoldingCollectsStepByStepAndOpensNoPopup) {
    AddSteps(Currency::SilverKeyCurrency(100));
    EXPECT_EQ(Tap(CurrencyType::SilverKey), 10);

    Bakery().OnPressDown({100, 100});
    // A drag of 59 keeps the hold, one of 60 ends it: 30 keys follow the first 10, and the second
    // after that adds none.
    Bakery().OnDrag({100, 159});
    game->app.RunSeconds(0.3);
    Bakery().OnLongPressed();
    Bakery().OnDrag({100, 160});
    game->app.RunSeconds(1);
    EXPECT_EQ(Has(CurrencyType::SilverKey), 40);

    // The 60 keys left outlive the restart and fit into one long hold. Its release finds the till
    // empty but must not open the popup, as a tap would.
    ComeBackAfter(0);
    Bakery().OnPressDown({});
    game->app.RunSeconds(1.5);
    Bakery().OnPressUp();
    Bakery().OnPressed();
    EXPECT_EQ(Has(CurrencyType::SilverKey), 100);
    EXPECT_FALSE(Till().HasProfit() || Get<PopupManager>().IsShowingPopup());
}

TEST_F(ProfitTest, AStepNeverMixesCurrencies) {
    AddSteps({Currency::SilverKeyCurrency(3), Currency::GoldKeyCurrency(2)});
    // Five keys in ten steps still come one at a time; the two taps without silver are those that
    // pay the gold.
    for (const int keys : {1, 1, 1, 0, 0}) {
        EXPECT_EQ(Tap(CurrencyType::SilverKey), keys);
    }
    EXPECT_EQ(Has(CurrencyType::GoldKey), 2);
}

TEST_F(ProfitTest, WhatWaitsInAShopIsPaidWhenItIsStored) {
    AddSteps(Currency::GoldKeyCurrency(25));
    ASSERT_TRUE(Bakery().TryMoveToWarehouse());
    EXPECT_EQ(Has(CurrencyType::GoldKey), 25);
}

TEST_F(ProfitTest, AShopThatLosesItsPlaceYieldsWhatWasPaidFor) {
    const CurrencyConversion conversion = Convert(CurrencyType::SilverKey);
    // The yield is paid in full although the conversion has only just begun.
    Bakery().Destroy();
    EXPECT_EQ(Has(CurrencyType::SilverKey), conversion.toCurrency.GetValue());
}

TEST_F(ProfitTest, AConversionTakesTheShopsTimeAndOutlivesARestart) {
    const std::int64_t cash = Has(CurrencyType::Cash);
    const CurrencyConversion conversion = Convert(CurrencyType::SilverKey);
    // A second order is turned away while the first one runs, so cash falls by the first price
    // alone.
    Convert(CurrencyType::Gold);
    EXPECT_EQ(Has(CurrencyType::Cash), cash - conversion.fromCurrency.GetValue());
    EXPECT_FALSE(Bakery().CanUpgrade() || Bakery().CanMoveToWarehouse() || Bakery().IsDestructible());

    // Five seconds are left after the play that follows; the later absence of 10 seconds runs past
    // the end.
    ComeBackAfter(conversion.duration - 10);
    Play(5);
    EXPECT_FALSE(Till().HasProfit());
    ComeBackAfter(10);
    Skip(0);
    EXPECT_FALSE(Converter().IsConverting());
    // A finished conversion holds up the shop until its yield is taken, and then the timer runs
    // again.
    EXPECT_TRUE(Bakery().GetProfitTimingProcess()->IsPaused());
    Till().CollectAll();
    EXPECT_EQ(Has(CurrencyType::SilverKey), conversion.toCurrency.GetValue());
    EXPECT_FALSE(Bakery().GetProfitTimingProcess()->IsPaused());
}

TEST_F(ProfitTest, WhoCannotPayForAConversionIsToldHowToEarnAndSoldNothing) {
    const std::int64_t cash = Has(CurrencyType::Cash);
    Converter().StartCurrencyConversion({Currency::CashCurrency(cash + 1), Currency::GoldCurrency(1), 60});
    const auto ways = TakePopup<NotEnoughCurrencyPopupRequest>();
    ASSERT_TRUE(ways);
    EXPECT_EQ(ways->GetCurrency(), Currency::CashCurrency(0));
    EXPECT_FALSE(Converter().IsConverting());
    EXPECT_EQ(Has(CurrencyType::Cash), cash);
}

TEST_F(ProfitTest, SpeedingUpNeverMakesGold) {
    const CurrencyConversion conversion = Convert(CurrencyType::Gold);
    const auto process = Converter().GetCurrencyConversionProcess();
    EXPECT_FALSE(process->CanSpeedupWithVideo() || process->CanSpeedUpWithCurrency());
    Skip(conversion.duration - 30);
    // 30 seconds are left and Skip(0) adds no time, so it is the speedup that completes the
    // conversion.
    process->PaidSpeedup();
    Skip(0);
    EXPECT_TRUE(Till().ContainsProfit(CurrencyType::Gold));
}

TEST_F(ProfitTest, AnEventTakesItsRecipesItsConversionsAndItsProfitAlong) {
    const CurrencyConversionProperties wrapping{Currency::CashCurrency(10), Currency::PresentCurrency(2), 60,
                                                BuildingType::Commercial | BuildingType::Refinery};
    const std::size_t usual = Converter().GetAvailableCurrencyConversions().size();
    Get<CurrencyConversionManager>().AddCurrencyConversions(std::array{
        wrapping,
        CurrencyConversionProperties{Currency::GoldCurrency(1), Currency::CashCurrency(9), 1, BuildingType::All},
        CurrencyConversionProperties{Currency::CashCurrency(1), Currency::TokenCurrency(1), 1,
                                     BuildingType::Refinery}});
    // None of the three is offered yet; wrapping comes first in the list once an event brings its
    // currency.
    EXPECT_EQ(Converter().GetAvailableCurrencyConversions().size(), usual);

    tests::EventWithPresents presents;
    Get<Balance>().RegisterEventCurrenciesSource(presents);
    EXPECT_EQ(Converter().GetAvailableCurrencyConversions().front().toCurrency, wrapping.toCurrency);
    AddSteps(wrapping.toCurrency);
    Convert(CurrencyType::Present);
    Get<Balance>().DeregisterEventCurrenciesSource(presents);
    // The running conversion and the presents in the till both go with the event. Then the shop
    // works again: 70 seconds are more than two rounds, but one profit of 9 waits.
    EXPECT_FALSE(Converter().IsConverting() || Till().HasProfit());
    Play(70);
    EXPECT_EQ(Tap(), 9);
}

TEST_F(ProfitTest, GoldForAConversionThatItsEventHasEndedIsKept) {
    tests::EventWithPresents presents;
    Get<Balance>().RegisterEventCurrenciesSource(presents);
    Get<CurrencyConversionManager>().AddCurrencyConversion(
        {Currency::CashCurrency(10), Currency::PresentCurrency(2), 3600, BuildingType::Commercial});
    Convert(CurrencyType::Present);
    // Without gold the speedup has to ask for it, and the 100 at the end are exactly those earned
    // later.
    Get<Balance>().SpendCurrencies(Get<Balance>().GetCurrency(CurrencyType::Gold), CurrenciesSpentReason::UnitTest, {});
    Converter().GetCurrencyConversionProcess()->PaidSpeedup();
    const auto question = TakePopup<NotEnoughCurrencyPopupRequest>();
    ASSERT_TRUE(question);

    Get<Balance>().DeregisterEventCurrenciesSource(presents);
    Earn(Currency::GoldCurrency(100));
    // The purchase is answered after the conversion has gone, and must then charge nothing.
    question->GetPurchasedExtraCallback()();
    EXPECT_EQ(Has(CurrencyType::Gold), 100);
}

} // namespace
