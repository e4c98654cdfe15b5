/*
 * Follows buildings through purchase, construction, upgrades, moves, storage and demolition, and
 * checks what each step costs in money and cranes. Much of it runs through popups: a call that
 * lacks cash or a crane leaves a request behind, which a test takes with TakePopup and answers
 * through its callbacks. Time passes with Skip, or with ComeBackAfter, which also saves and
 * reloads the city. After a reload buildings are fetched again with At.
 */
#include "Definitions/Buildings/AccessoryUtilities.h"
#include "Model/Core/Balance/NotEnoughCurrencyPopupRequest.h"
#include "Model/Core/GameState/GameState.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/Processes/SpeedupPopupRequest.h"
#include "Model/Economy/Shop/MissingCurrencyOffers.h"
#include "Model/World/Buildings/BuildingPopupRequest.h"
#include "Model/World/Cranes/CraneManager.h"
#include "Model/World/Cranes/CranePopupRequests.h"
#include "Model/World/Cranes/CraneProcess.h"
#include "Model/World/Ownership/BuildingsManager.h"
#include "Model/World/Placement/BuildingBuilder.h"
#include "Model/World/Warehouse/BuildingWarehouseBuilder.h"
#include "Model/World/Warehouse/BuildingWarehouseManager.h"
#include "Support/CityTest.h"
#include "Support/LiveEvents.h"

#include <gtest/gtest.h>

using namespace vtl;

namespace {

class BuildingLifeTest : public tests::CityTest {
protected:
    // The two lots are seven tiles apart in the same row, so a building can be moved from one to
    // the other without overlapping its old place.
    static constexpr GridIndex Lot{20, 22}, OtherLot{27, 22};

    int GetFreeCranes() const { return Get<CraneManager>().GetAvailableCraneCount(); }
    std::size_t CountBuildings() const { return GetIsland().GetGridObjectCollection().GetBuildings().size(); }
    // Population and employees are left out because they change as time passes. These three follow
    // from the buildings alone, so they can be compared before and after a step.
    auto GetFigures() const {
        const auto& city = Get<GameState>();
        return std::array{city.GetHousing(), city.GetJobs(), city.GetHappiness()};
    }
};

class EveryKindOfBuildingTest : public BuildingLifeTest, public testing::WithParamInterface<const char*> {};

// The game is quit after every step.
TEST_P(EveryKindOfBuildingTest, LivesFromItsPurchaseToItsDemolition) {
    // Looks the kind up on each call, so that no reference to it is kept across a ComeBackAfter.
    const auto kind = [this]() -> const BuildingProperties& { return GetKind(GetParam()); };
    const auto emptyCity = GetFigures();
    const Currency price = Get<BuildingsManager>().GetConstructionCost(kind());
    const std::int64_t money = Has(price.ToCurrencyType());
    ASSERT_TRUE(Buy(GetParam(), Lot));
    EXPECT_EQ(Has(price.ToCurrencyType()), money - price.GetValue());

    // Kinds without a construction time skip this and have to be Normal straight after the
    // purchase. The others hold a crane until their time is up and then wait for a tap, and both
    // states have to outlive a reload.
    if (const int seconds = kind().constructionDurationSeconds) {
        ComeBackAfter(seconds - 2);
        EXPECT_EQ(At(Lot).GetState(), BuildingState::Constructing);
        EXPECT_EQ(GetFreeCranes(), StartingCranes - 1);
        Skip(2);
        ComeBackAfter(0);
        EXPECT_EQ(At(Lot).GetState(), BuildingState::WaitingForConstructionFinish);
        At(Lot).OnPressed();
    }
    ComeBackAfter(0);
    EXPECT_EQ(At(Lot).GetState(), BuildingState::Normal);
    EXPECT_EQ(Has(CurrencyType::XP), kind().constructionReward.GetValue());

    // The upgrade ends while the game is closed, and Skip(0) gives the reloaded game the chance to
    // complete it. A kind whose maximum level is 0 skips the loop and must still refuse an upgrade
    // below.
    for (int level = 1; level <= kind().maximumLevel; ++level) {
        const int seconds = At(Lot).GetTimedUpgradeDuration();
        At(Lot).StartUpgrade(At(Lot).GetTimedUpgradeCost(), false);
        ComeBackAfter(seconds + 1);
        Skip(0);
        EXPECT_EQ(At(Lot).GetCurrentLevel(), level);
    }
    EXPECT_FALSE(At(Lot).CanUpgrade());
    const auto grownCity = GetFigures();
    // A landmark only lifts other buildings, and here it stands alone, so it leaves the figures as
    // they were. The other kinds in the list must change at least one of them.
    EXPECT_EQ(grownCity == emptyCity, kind().buildingType == BuildingType::Landmark);

    // A long press offers the move, StartBuilder picks the building up, and the flip has to come
    // before Confirm to be part of it. The figures must be the same on the new lot.
    At(Lot).OnLongPressed();
    TakePopup<BuildConfirmPopupRequest>()->StartBuilder(Lot);
    GetIsland().GetBuildingBuilder().FlipPreviewBuilding();
    ASSERT_TRUE(GetMayor().Confirm(OtherLot));
    ComeBackAfter(0);
    EXPECT_TRUE(At(OtherLot).IsFlipped());
    EXPECT_EQ(GetFigures(), grownCity);

    const int look = At(OtherLot).GetAccessoryIndex();
    ASSERT_TRUE(At(OtherLot).TryMoveToWarehouse());
    EXPECT_EQ(GetFigures(), emptyCity);
    ComeBackAfter(0);
    // Noted after the upgrades are paid, to show that building from the warehouse is free. The
    // level and the look come back with the building, but the experience for its construction is
    // not paid a second time.
    const std::int64_t cash = Has(CurrencyType::Cash);
    Get<BuildingWarehouseBuilder>().TryStartBuildFromWarehouse(GetParam(), false);
    TakePopup<BuildConfirmPopupRequest>()->StartBuilder(Lot);
    ASSERT_TRUE(GetMayor().Confirm(Lot));
    ComeBackAfter(0);
    EXPECT_EQ(Get<BuildingWarehouseManager>().GetAllBuildingsCount(), 0);
    EXPECT_EQ(At(Lot).GetCurrentLevel(), kind().maximumLevel);
    EXPECT_EQ(At(Lot).GetAccessoryIndex(), look);
    EXPECT_EQ(GetFigures(), grownCity);
    EXPECT_EQ(Has(CurrencyType::Cash), cash);
    EXPECT_EQ(Has(CurrencyType::XP), kind().constructionReward.GetValue());

    At(Lot).StartDemolishing();
    // Returns just as the demolition is due, and one more second lets it finish. The city must
    // then be as empty as at the start, with its cranes free.
    ComeBackAfter(kind().demolishDurationSeconds);
    Skip(1);
    EXPECT_EQ(CountBuildings(), 0u);
    EXPECT_EQ(GetFigures(), emptyCity);
    EXPECT_EQ(GetFreeCranes(), StartingCranes);
}

// Names each case after its kind, so a failure shows which building it was. GoogleTest accepts
// only letters, digits and underscores in such names, which these keys keep to.
INSTANTIATE_TEST_SUITE_P(, EveryKindOfBuildingTest,
                         testing::Values("cottage", "bakery", "school", "flowerBed", "snowman", "picketFence",
                                         "lighthouse", "villageStation"),
                         [](const auto& info) { return std::string(info.param); });

TEST_F(BuildingLifeTest, TheFirstTapFinishesAndTheSecondOpensItsPopup) {
    AnyBuilding& cottage = *Buy("cottage", Lot);
    // During construction a tap offers a speedup instead of finishing anything. Once that is paid,
    // the next tap only takes the finished building and its 4 experience, and the one after it
    // opens the building's popup.
    cottage.OnPressed();
    TakePopup<SpeedupPopupRequest>()->GetUpspeedableProcess()->PaidSpeedup();
    Skip(0);
    cottage.OnPressed();
    EXPECT_FALSE(Get<PopupManager>().IsShowingPopup());
    cottage.OnPressed();
    EXPECT_EQ(TakePopup<BuiltBuildingPopupRequest>()->GetBuilding().get(), &cottage);
    EXPECT_EQ(Has(CurrencyType::XP), 4);
}

TEST_F(BuildingLifeTest, ATimedUpgradePaysItsKeysFirstAndAnInstantOneNeedsNoCrane) {
    AnyBuilding& cottage = Build("cottage", Lot);
    cottage.StartUpgrade(cottage.GetTimedUpgradeCost(), false);
    // The second call comes while the first upgrade is still running, so it must neither take keys
    // again nor raise the level.
    cottage.StartUpgrade(cottage.GetTimedUpgradeCost(), false);
    EXPECT_EQ(Has(CurrencyType::SilverKey), 1);
    EXPECT_EQ(cottage.GetCurrentLevel(), 0);
    EXPECT_FALSE(cottage.IsDestructible() || cottage.CanMoveToWarehouse());
    Skip(10);

    // Level 1 is reached by the timed upgrade, and the other three are bought at once. The check
    // before each purchase shows that levels 1 to 3 bring no gold key, so the one found afterwards
    // comes with level 4.
    for (int level = 2; level <= 4; ++level) {
        EXPECT_EQ(Has(CurrencyType::GoldKey), 0);
        cottage.StartUpgrade(cottage.GetInstantUpgradeCost(), true);
        EXPECT_EQ(cottage.GetCurrentLevel(), level);
    }
    EXPECT_EQ(Has(CurrencyType::GoldKey), 1);
    EXPECT_EQ(Get<GameStats>().NumberOfUpgrades.GetValue(), 4);
    EXPECT_EQ(GetFreeCranes(), StartingCranes);
}

TEST_F(BuildingLifeTest, ADemolitionTakesACraneUntilItIsCancelled) {
    AnyBuilding& cottage = Build("cottage", Lot);
    // The schools take up the cranes, so the first demolition has to ask for one. Declining the
    // offer leaves the cottage as it was, and a minute later the schools have given their cranes
    // back.
    for (const int u : {23, 26, 29}) {
        Buy("school", {u, 22});
    }
    cottage.StartDemolishing();
    TakePopup<CraneHireBuyPopupRequest>()->GetOnCancel()();
    EXPECT_EQ(cottage.GetState(), BuildingState::Normal);
    Skip(60);

    cottage.StartDemolishing();
    EXPECT_EQ(GetFreeCranes(), StartingCranes - 1);
    // A repeated order is refused with an error in the log and takes no second crane.
    cottage.StartDemolishing();
    EXPECT_TRUE(game->app.log.Expect(engine::LogType::Error, "This 'cottage' cannot be demolished right now!"));
    cottage.OnPressed();
    TakePopup<SpeedupPopupRequest>()->GetUpspeedableProcess()->Cancel();
    // Long enough for the demolition to have ended if cancelling had not really stopped it.
    Skip(3600);
    EXPECT_EQ(cottage.GetState(), BuildingState::Normal);
    EXPECT_EQ(GetFreeCranes(), StartingCranes);
}

TEST_F(BuildingLifeTest, ABuildingSiteThatIsMovedStaysOne) {
    AnyBuilding& school = *Buy("school", Lot);
    school.OnLongPressed();
    TakePopup<BuildConfirmPopupRequest>()->StartBuilder(Lot);
    GetMayor().Confirm(OtherLot);
    // The site keeps its remaining time and its one crane when it moves, so an attempt to finish
    // it this early must change nothing.
    school.FinishConstruction(true);
    EXPECT_EQ(At(OtherLot).GetState(), BuildingState::Constructing);
    EXPECT_EQ(GetFreeCranes(), StartingCranes - 1);
}

// A cottage costs 80 and only 50 is left, so buying it raises a question. A reload drops that
// question without taking money or placing a building. The second time 30 is earned before the
// callback runs, which completes the purchase and leaves exactly 0.
TEST_F(BuildingLifeTest, APriceThatIsAskedForButNotAnsweredCostsNothing) {
    Get<Balance>().SpendCurrencies(Currency::CashCurrency(Has(CurrencyType::Cash) - 50),
                                   CurrenciesSpentReason::UnitTest, GameContext::Default);
    EXPECT_FALSE(Buy("cottage", Lot));
    ComeBackAfter(60);
    EXPECT_EQ(Has(CurrencyType::Cash), 50);
    EXPECT_EQ(CountBuildings(), 0u);

    Buy("cottage", Lot);
    const auto question = TakePopup<NotEnoughCurrencyPopupRequest>();
    EXPECT_EQ(question->GetMaxGoldCost(), GetKind("cottage").goldCostAtMax);
    Earn(Currency::CashCurrency(30));
    question->GetPurchasedExtraCallback()();
    EXPECT_EQ(At(Lot).GetState(), BuildingState::Constructing);
    EXPECT_EQ(Has(CurrencyType::Cash), 0);
}

// Missing cash and a missing crane can both be had for gold.
TEST_F(BuildingLifeTest, NoWayToBeginAnUpgradeCostsMoreGoldThanTheWholeAtOnce) {
    auto& balance = Get<Balance>();
    // Adds up the gold for the steps one by one. The crane is asked for first, and only its
    // success callback lets the upgrade go on to ask for the cash, so the order of the two popups
    // matters. Without a fitting exchange the cash part counts as 0.
    const auto buyWhatIsMissing = [&] {
        std::int64_t gold = 0;
        if (const auto crane = TakePopup<CraneHireBuyPopupRequest>()) {
            gold += crane->GetHirePrice().GetValue();
            crane->GetOnSuccess()(crane->GetHirePrice());
        }
        const auto money = TakePopup<NotEnoughCurrencyPopupRequest>();
        const auto rest = FindExchangeFor(money->GetCurrency(), money->GetMaxGoldCost(), balance);
        return gold + (rest ? rest->fromCurrency.GetValue() : 0);
    };
    std::vector<AnyBuilding*> buildings;
    for (const char* kind : {"cottage", "snailHouse", "bakery", "bookShop"}) {
        buildings.push_back(&Build(kind, {18 + 4 * int(buildings.size()), 30}));
    }
    // The round at full price has to come first, because the sale started in the second one stays
    // on until the test ends.
    for (const double discount : {1.0, 0.3}) {
        if (discount < 1) {
            tests::StartLiveEvent(*game, R"("event_type": "UpgradeSaleEvent", "building_type": "CashAndGoldAndLandmark",
                                            "discount_type": "InstantPrice", "discount_multiplier": 0.3)");
        }
        for (const bool hasCrane : {true, false}) {
            // Castles are bought until no crane is free, so the upgrades below also have to pay
            // for one.
            for (int site = 0; !hasCrane && GetFreeCranes() > 0; ++site) {
                ASSERT_TRUE(Buy("castle", {19 + 4 * site, 22}));
            }
            for (AnyBuilding* building : buildings) {
                building->StartUpgrade(building->GetInstantUpgradeCost(), true);
                // With no cash left, the timed upgrade has to ask for its whole price, which is
                // the dearest case for the steps.
                balance.SpendCurrencies(balance.GetCurrency(CurrencyType::Cash), CurrenciesSpentReason::UnitTest, {});
                building->StartUpgrade(building->GetTimedUpgradeCost(), false);
                // The building states its instant price without the sale, so the discount is
                // applied here before the comparison.
                const std::int64_t atOnce =
                    ApplyDiscount(building->GetInstantUpgradeCost(), engine::Decimal(discount)).GetValue();
                const std::int64_t inSteps = buyWhatIsMissing();
                EXPECT_LE(inSteps, atOnce) << building->GetBuildingProperties().baseKey << hasCrane << discount;
                // A sum of 0 would mean that nothing had been asked for, and the comparison above
                // would pass without showing anything.
                EXPECT_GT(inSteps, 0);
            }
        }
    }
}

TEST_F(BuildingLifeTest, InASaleMissingCashForANewBuildingIsCheaperToo) {
    tests::StartLiveEvent(*game, R"("event_type": "BuildingSaleEvent", "building_type": "Residential",
                                    "building_cost_type": "Cash", "discount_type": "PurchaseAndInstantPrice",
                                    "discount_multiplier": 0.5)");
    // Spends all the cash, so the question covers the full price. With the multiplier of 0.5 its
    // limit in gold has to be halved as well.
    Get<Balance>().SpendCurrencies(Currency::CashCurrency(Has(CurrencyType::Cash)), CurrenciesSpentReason::UnitTest,
                                   GameContext::Default);
    Buy("cottage", Lot);
    EXPECT_EQ(TakePopup<NotEnoughCurrencyPopupRequest>()->GetMaxGoldCost(), GetKind("cottage").goldCostAtMax / 2);
}

TEST_F(BuildingLifeTest, TheExperienceThatAnEventPromisesIsPaidAfterItsEndToo) {
    tests::StartLiveEvent(*game, R"("event_type": "MultipliedXPEvent", "multiplier": 2)");
    Buy("cottage", Lot);
    // The second cottage is built at once for gold, but like the first it pays its experience only
    // when tapped. Both were bought during the event, so two cottages at double experience give
    // four rewards, 4 * 4 = 16.
    GetIsland().BuyBuilding(GetKind("cottage"), {OtherLot, GetKind("cottage").size},
                            {.cost = Currency::GoldCurrency(1),
                             .instant = true,
                             .buildingObtainSource = GetKind("cottage").GetShopObtainSource()},
                            {});
    ComeBackAfter(2 * 3600);
    Skip(1);
    At(Lot).OnPressed();
    At(OtherLot).OnPressed();
    EXPECT_EQ(Has(CurrencyType::XP), 4 * GetKind("cottage").constructionReward.GetValue());
}

TEST_F(BuildingLifeTest, AnUpgradeThatIsPaidWhenItsBuildingIsGoneGivesTheMoneyBack) {
    Build("cottage", Lot);
    // One more than the city has, so the upgrade has to ask. The cottage goes into the warehouse
    // while the question is open, and the late answer then finds nothing to upgrade. The whole
    // price must still be there, and no crane may be taken.
    const std::int64_t price = Has(CurrencyType::Cash) + 1;
    At(Lot).StartUpgrade(Currency::CashCurrency(price), false);
    const auto question = TakePopup<NotEnoughCurrencyPopupRequest>();
    ASSERT_TRUE(At(Lot).TryMoveToWarehouse());
    Earn(Currency::CashCurrency(1));

    question->GetPurchasedExtraCallback()();
    EXPECT_EQ(Has(CurrencyType::Cash), price);
    EXPECT_EQ(GetFreeCranes(), StartingCranes);
}

TEST_F(BuildingLifeTest, ALockedBuildingIsBuiltOnceItsPriceIsPaid) {
    AnyBuilding& cottage = Build("cottage", Lot);
    cottage.SetLocked();
    ComeBackAfter(0);
    const std::int64_t gold = Has(CurrencyType::Gold);
    At(Lot).Unlock(Currency::GoldCurrency(7), true);
    // The first call has already paid and unlocked the building, so the second must not take
    // another 7 gold.
    At(Lot).Unlock(Currency::GoldCurrency(7), true);
    EXPECT_EQ(At(Lot).GetState(), BuildingState::WaitingForConstructionFinish);
    EXPECT_EQ(Has(CurrencyType::Gold), gold - 7);
}

TEST_F(BuildingLifeTest, CopiesOfAKindLookDifferentAndALookIsFreeAgainAfterADemolition) {
    // At most three looks are tried, and there must be at least two for a difference to show. The
    // cottages are two tiles wide, so they stand side by side at u 18, 20 and 22.
    const int looks = std::min(AccessoryUtilities::GetAccessoryGroupCount(GetKind("cottage")), 3);
    ASSERT_GT(looks, 1);
    for (int i = 0; i < looks; ++i) {
        EXPECT_EQ(Build("cottage", {18 + 2 * i, 22}).GetAccessoryIndex(), i);
    }
    At({18, 22}).StartDemolishing();
    Skip(GetKind("cottage").demolishDurationSeconds + 1);
    // Look 0 belonged to the demolished cottage, so the next copy takes it again before any later
    // one.
    EXPECT_EQ(Build("cottage", OtherLot).GetAccessoryIndex(), 0);
}

} // namespace
