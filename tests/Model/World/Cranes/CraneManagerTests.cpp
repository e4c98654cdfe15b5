/*
 * Checks how building work shares a limited number of cranes and what happens when none is free.
 * The usual path is to occupy all cranes with castles, ask for one more piece of work, take the
 * popup that offers a hire, and call its callbacks as the player's answer. Between question and
 * answer a crane may come free or the work may become impossible, so the tests compare the wallet
 * before and after. The rest covers cranes that are won, how long temporary ones stay, and the
 * reminders about them.
 */
#include "Model/Core/Balance/NotEnoughCurrencyPopupRequest.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/Processes/UpspeedableProcess.h"
#include "Model/World/Cranes/CraneManager.h"
#include "Model/World/Cranes/CranePopupRequests.h"
#include "Model/World/Cranes/CraneProcess.h"
#include "Model/World/Ownership/BuildingsManager.h"
#include "Support/CityTest.h"

#include <gtest/gtest.h>

using namespace vtl;

namespace {

class CraneManagerTest : public tests::CityTest {
protected:
    static constexpr int Hour = 3600;

    CraneManager& Manager() const { return Get<CraneManager>(); }
    // Sites lie in a row, four tiles apart: (19,22), (23,22), (27,22), (31,22). The counter also
    // moves on when a purchase is refused, so no place is tried twice.
    AnyBuilding* BuySite() { return Buy("castle", {19 + 4 * _sites++, 22}); } // takes a day
    void OccupyAll() {
        while (Manager().GetAvailableCraneCount() > 0) {
            // A refused purchase has to end the loop, since the number of free cranes would no
            // longer fall.
            ASSERT_TRUE(BuySite());
        }
    }

private:
    int _sites = 0;
};

TEST_F(CraneManagerTest, WithAllCranesBusyOneIsHiredAndPaidWithTheBuilding) {
    OccupyAll();
    const std::int64_t gold = Has(CurrencyType::Gold);
    const Currency price = Get<BuildingsManager>().GetConstructionCost(GetKind("castle"));
    // Without a crane there is no building yet, and its price stays in the wallet until the player
    // answers.
    EXPECT_FALSE(BuySite());
    EXPECT_EQ(Has(CurrencyType::Gold), gold);

    TakePopup<CraneHireBuyPopupRequest>()->GetOnSuccess()(Currency::GoldCurrency(4));
    // The answer takes the 4 gold of the hire and the price of the castle together, while the
    // statistics below count the hire alone.
    EXPECT_EQ(Has(CurrencyType::Gold), gold - 4 - price.GetValue());
    EXPECT_EQ(Get<GameStats>().CurrenciesSpentCraneHire.GetValue(), Currencies(Currency::GoldCurrency(4)));

    ComeBackAfter(Hour);
    EXPECT_EQ(Manager().GetOccupiedCranes().size(), 4u);
    // The hired crane works on the fourth site, at 19 + 4 * 3 = 31.
    EXPECT_TRUE(At({31, 22}).GetConstructionCraneProcess()->isUsingTemporaryCrane);
    EXPECT_EQ(Manager().GetAvailableCraneCount(), 0);
    Skip(24 * Hour);
    // The hired crane has left with its work; had it stayed, there would be one more than at the
    // start.
    EXPECT_EQ(Manager().GetAvailableCraneCount(), StartingCranes);
}

TEST_F(CraneManagerTest, NobodyFetchesGoldForAHireOnceACraneIsFree) {
    AnyBuilding& home = Build("cottage", {30, 30});
    OccupyAll();
    auto& balance = Get<Balance>();
    // Spends all the gold there is, so that accepting the hire leads to the question for more.
    balance.SpendCurrencies(balance.GetCurrency(CurrencyType::Gold), CurrenciesSpentReason::UnitTest, {});
    home.StartUpgrade(home.GetTimedUpgradeCost(), false);
    const auto hire = TakePopup<CraneHireBuyPopupRequest>();
    hire->GetOnSuccess()(hire->GetHirePrice());
    const auto missing = TakePopup<NotEnoughCurrencyPopupRequest>();
    ASSERT_TRUE(missing && missing->IsStillWanted());

    // The castles take a day, so by now their cranes are free and the hire has lost its purpose.
    Skip(24 * Hour);
    EXPECT_FALSE(missing->IsStillWanted());
    Earn(Currency::GoldCurrency(10));
    // The gold arrives too late: the callback has to notice the free crane and leave all 10 in the
    // wallet.
    missing->GetPurchasedExtraCallback()();
    EXPECT_EQ(Has(CurrencyType::Gold), 10);
}

TEST_F(CraneManagerTest, TheHireIsCheaperThanNotWaitingForTheWork) {
    OccupyAll();
    // Pairs the price of finishing at once with the expected price of a hire. At 1 the two are
    // equal, at 6 the hire costs 4, and at 90 it still costs 4.
    for (const auto [atOnce, hire] : {std::pair(1, 1), {2, 1}, {4, 3}, {6, 4}, {90, 4}}) {
        Manager().CheckCraneAvailable([](const Currency&) {}, {}, 1, atOnce);
        EXPECT_EQ(TakePopup<CraneHireBuyPopupRequest>()->GetHirePrice(), Currency::GoldCurrency(hire)) << atOnce;
    }
}

TEST_F(CraneManagerTest, OnlyWhoHiredACraneForADemolitionLosesMoneyByCancellingIt) {
    AnyBuilding &first = Build("cottage", {30, 30}), &second = Build("cottage", {27, 30});
    // This has to come before OccupyAll, so that the first demolition gets a crane of the city's
    // own and the second has to hire.
    first.StartDemolishing();
    EXPECT_FALSE(first.GetDemolishCraneProcess()->upspeedableProcess->LosesPriceIfCancelled());
    OccupyAll();
    second.StartDemolishing();
    TakePopup<CraneHireBuyPopupRequest>()->GetOnSuccess()(Currency::GoldCurrency(2));
    EXPECT_TRUE(second.GetDemolishCraneProcess()->upspeedableProcess->LosesPriceIfCancelled());
}

TEST_F(CraneManagerTest, DecliningTheHireCostsNothingAndDecorationsNeedNone) {
    OccupyAll();
    int cancels = 0;
    Manager().CraneHireCanceledEvent.Subscribe([&] { ++cancels; });
    const std::int64_t gold = Has(CurrencyType::Gold);
    BuySite();
    TakePopup<CraneHireBuyPopupRequest>()->GetOnCancel()();
    EXPECT_EQ(cancels, 1);
    EXPECT_EQ(Has(CurrencyType::Gold), gold);
    // All cranes are still busy here, so the flower bed can be bought only because it asks for
    // none.
    EXPECT_TRUE(Buy("flowerBed", {31, 19}));
}

TEST_F(CraneManagerTest, WorkThatWaitsForACraneBeginsOnceOneIsFreeWhateverIsAnsweredLater) {
    OccupyAll();
    int cancels = 0;
    Manager().CraneHireCanceledEvent.Subscribe([&] { ++cancels; });
    const std::int64_t gold = Has(CurrencyType::Gold);
    const Currency price = Get<BuildingsManager>().GetConstructionCost(GetKind("castle"));
    EXPECT_FALSE(BuySite());
    // The question is looked at but left with the popup manager, so that the test can see it being
    // withdrawn.
    const auto question = std::dynamic_pointer_cast<CraneHireBuyPopupRequest>(Get<PopupManager>().GetTopPopupRequest());
    ASSERT_TRUE(question);

    // Frees the crane of the first site. The waiting castle takes it, which keeps the number of
    // occupied cranes at its full count, and the question goes away.
    At({19, 22}).Destroy();
    EXPECT_FALSE(Get<PopupManager>().IsPopupRequested(question));
    // Both answers come after the matter is settled. They may neither charge the 4 gold, nor start
    // the work twice, nor report a cancelled hire.
    question->GetOnSuccess()(Currency::GoldCurrency(4));
    question->GetOnCancel()();
    EXPECT_EQ(Manager().GetOccupiedCranes().size(), std::size_t(StartingCranes));
    EXPECT_EQ(Has(CurrencyType::Gold), gold - price.GetValue());
    EXPECT_EQ(cancels, 0);
}

TEST_F(CraneManagerTest, NobodyPaysForACraneIfOneIsFreeByTheTimeOfTheAnswer) {
    OccupyAll();
    const std::int64_t gold = Has(CurrencyType::Gold);
    const Currency price = Get<BuildingsManager>().GetConstructionCost(GetKind("castle"));
    EXPECT_FALSE(BuySite());
    // Unlike in the test before, the popup has already been taken when the crane comes free, so
    // the answer itself has to find out that no hire is needed. The castle is paid for, the 4 gold
    // are not.
    const auto question = TakePopup<CraneHireBuyPopupRequest>();
    At({19, 22}).Destroy();
    question->GetOnSuccess()(Currency::GoldCurrency(4));
    EXPECT_EQ(Has(CurrencyType::Gold), gold - price.GetValue());
}

TEST_F(CraneManagerTest, AnUpgradeThatIsNoLongerPossibleWhenTheCraneComesIsNotPaid) {
    AnyBuilding& cottage = Build("cottage", {30, 30});
    OccupyAll();
    cottage.StartUpgrade(cottage.GetTimedUpgradeCost(), false);
    // Locks the cottage between question and answer. The upgrade was possible when the question
    // was asked, so the answer has to check again before it takes the hire or the upgrade cost.
    cottage.SetLocked();
    const Currencies before = Get<Balance>().GetCurrentBalance();
    TakePopup<CraneHireBuyPopupRequest>()->GetOnSuccess()(Currency::GoldCurrency(4));
    EXPECT_EQ(Get<Balance>().GetCurrentBalance(), before);
}

TEST_F(CraneManagerTest, WonCranesWorkAtOnceAndTemporaryOnesGoFirstAndLeaveOnTime) {
    Earn({{CurrencyType::Crane, 1}, {CurrencyType::Crane12h, 1}, {CurrencyType::Crane48h, 1}});
    // Won cranes go straight to work and don't stay in the wallet as a currency.
    EXPECT_EQ(Has(CurrencyType::Crane) + Has(CurrencyType::Crane12h), 0);
    EXPECT_EQ(Manager().GetTotalCraneCount(), StartingCranes + 3);
    BuySite();
    using enum CurrencyType;
    // Of six cranes the 48-hour one took the first site. The 12-hour one is next in line, ahead of
    // the four permanent ones.
    EXPECT_EQ(Manager().GetUnoccupiedCranes(), (std::vector{Crane12h, Crane, Crane, Crane, Crane}));

    BuySite();
    // After 13 hours the 12-hour crane has left, though the castle it began is still being built.
    // The 48-hour crane is busy, so the four permanent ones are free.
    ComeBackAfter(13 * Hour);
    Skip(0);
    EXPECT_EQ(Manager().GetTemporaryCranesCount(), 1);
    EXPECT_EQ(Manager().GetOccupiedCranes().size(), 2u); // the work goes on
    EXPECT_EQ(Manager().GetAvailableCraneCount(), StartingCranes + 1);
    // 13 and 35 hours make 48, the whole stay of the last temporary crane.
    Skip(35 * Hour);
    EXPECT_EQ(Manager().GetTemporaryCranesCount(), 0);
}

TEST_F(CraneManagerTest, EndlesslyManyInADamagedSaveOrWalletCanStillBeListed) {
    ComeBackAfter(0,
                  [](StorageDictionary root) { root.GetStorageDict("CraneManager").Set("craneCount", 2'000'000'000); });
    // Each of the two amounts fits into a 32-bit int, but their sum of 4,000,000,000 does not. The
    // list has to stay short all the same, as it holds one entry for each crane.
    Earn({CurrencyType::Crane, 2'000'000'000});
    EXPECT_LE(Manager().GetUnoccupiedCranes().size(), 2000u);
}

TEST_F(CraneManagerTest, RemindsOfAnIdleTemporaryCraneHalfAnHourBeforeItLeaves) {
    const auto getDelays = [this] {
        std::vector<int> minutes;
        for (const NotificationData& reminder : Manager().GetNotifications()) {
            // Rounds to the nearest minute, so that a second lost on the way doesn't matter: 1799
            // seconds still count as 30 minutes.
            minutes.push_back((reminder.seconds + 30) / 60);
        }
        return minutes;
    };
    EXPECT_EQ(getDelays(), std::vector<int>());
    Earn({CurrencyType::Crane12h, 1});
    EXPECT_EQ(getDelays(), std::vector{30});
    Skip(10 * Hour);
    // With two hours left, half an hour before the end is 90 minutes away. The other reminder
    // comes 30 minutes from now, as it did for the new crane.
    EXPECT_EQ(getDelays(), (std::vector{90, 30}));
    // The temporary crane goes to work first, and a busy crane needs no reminder.
    BuySite();
    EXPECT_EQ(getDelays(), std::vector<int>());
    At({19, 22}).Destroy();
    // After 11.75 of its 12 hours the crane has 15 minutes left, less than the half hour a
    // reminder would need.
    Skip(1.75 * Hour); // by the time of a reminder it will have left
    EXPECT_EQ(getDelays(), std::vector<int>());
}

} // namespace
