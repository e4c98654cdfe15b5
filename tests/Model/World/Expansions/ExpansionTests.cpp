/*
 * Checks how land is bought in blocks of 8 by 8 tiles: which blocks are for sale, what they cost,
 * and what becomes of the scenery and chests on them. Most tests call TryPurchase on a block and
 * then look at its neighbours, the wallet or the state after a restart. Coming back after a break
 * shows what the save keeps and what is grown again. The price test uses a cost manager of its
 * own, so that its counters don't mix with those of the city.
 */
#include "Definitions/Islands/ExpansionCostProperties.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Balance/NotEnoughCurrencyPopupRequest.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/World/Expansions/ExpansionManager.h"
#include "Model/World/Tiles/ExpansionChest.h"
#include "Model/World/Tiles/ExpansionSign.h"
#include "Model/World/Tiles/Scenery.h"
#include "Support/PlayedCity.h"

#include <gtest/gtest.h>

#include <set>

namespace {

using namespace vtl;

// The first island begins with the blocks (2,2) to (3,3). (1,2) hides a chest.
class ExpansionTest : public testing::Test {
protected:
    ExpansionManager& GetLand() const { return city.GetIsland().GetExpansionManager(); }
    ExpansionBlock& GetBlock(int u, int v) const { return *GetLand().GetBlock(ExpansionIndex{u, v}); }

    // Turns each piece of scenery into text made of its kind, its area and whether it is flipped,
    // so that pieces can be compared across restarts, when the objects are new ones. The set makes
    // the order of the grid irrelevant and is sorted, as std::ranges::includes requires.
    std::set<std::string> DescribeScenery() const {
        std::set<std::string> pieces;
        for (const IGridObject* object : city.GetIsland().GetGridObjectCollection().GetGridObjects()) {
            if (dynamic_cast<const Scenery*>(object)) {
                pieces.insert(object->GetProperties().baseKey + ToText(object->GetArea()) +
                              (object->IsFlipped() ? " flipped" : ""));
            }
        }
        return pieces;
    }

    tests::PlayedCity city;
};

TEST_F(ExpansionTest, LandIsForSaleWhereItSharesASideWithOwnLand) {
    EXPECT_EQ(GetLand().GetNumberOfUnlockedExpansions(), 4);
    // A square of two by two blocks has eight neighbours that share a side with it; the four at
    // its corners don't count.
    EXPECT_EQ(GetLand().CountExpansions(&ExpansionBlock::GetBuySign), 8);
    EXPECT_EQ(GetLand().TryGetLargestUnlockedExpansionGroupCenter(), GridPoint(20, 20));
    // The tile (47,20) lies in block (5,2), which has no own land beside it. The nearest block for
    // sale is (4,2), next to (3,2).
    EXPECT_EQ(GetLand().FindClosestUnlockableExpansionBlock({47, 20}), &GetBlock(4, 2));
    // A tile outside the grid counts as locked and is no error.
    EXPECT_FALSE(GetLand().IsIndexUnlocked({-1, 20}));

    GetBlock(1, 1).TryPurchase(Currency::CashCurrency(1)); // touches at a corner only
    EXPECT_FALSE(GetBlock(1, 1).IsUnlocked());
    EXPECT_FALSE(GetBlock(1, 1).TryShowPopup(false));

    GetBlock(1, 2).GetBuySign()->OnPressed();
    EXPECT_TRUE(city.Get<PopupManager>().IsPopupRequested<BuyExpansionPopupRequest>());
}

TEST_F(ExpansionTest, ABlockGoesByTheGroundOfMostOfItsTiles) {
    EXPECT_EQ(GetBlock(1, 2).GetMainSurfaceType(), SurfaceType::Grass);
    EXPECT_EQ(GetBlock(1, 3).GetMainSurfaceType(), SurfaceType::Water); // 34 tiles, beside 24 of beach
}

TEST_F(ExpansionTest, BoughtLandIsClearedAndBringsItsNeighboursUpForSale) {
    ExpansionBlock& block = GetBlock(2, 1);
    // Makes sure that there is something to clear before the purchase.
    EXPECT_GT(block.GetNumberOfUsedElements(), 1);
    const Currency price = block.GetCosts().normalCost;
    block.TryPurchase(price);

    EXPECT_EQ(city.GetCash(), tests::PlayedCity::StartingCash - price.GetValue());
    EXPECT_EQ(GetLand().GetNumberOfUnlockedElements(), 64);
    EXPECT_EQ(GetLand().GetNumberOfUsedElements(), 9); // the trader's hut
    // Block (2,0) had no own land beside it until (2,1) was bought.
    EXPECT_TRUE(GetBlock(2, 0).GetBuySign());
    EXPECT_EQ(city.Get<GameStats>().NumberOfExpansionsPurchasedWithCash.GetValue(), 1);
    city.ComeBackAfter(60);
    // The tile (17,9) lies in the bought block, as 17 / 8 = 2 and 9 / 8 = 1. Building there after
    // a restart shows that the scenery hasn't grown back.
    EXPECT_NO_THROW(city.GetMayor().Build("cottage", GridIndex{17, 9}));
}

TEST_F(ExpansionTest, LandStaysLockedUntilTheMissingMoneyIsThere) {
    // The 20 gold are not there, so the purchase leaves the land locked and asks for more money.
    GetBlock(1, 2).TryPurchase(Currency::GoldCurrency(20));
    EXPECT_FALSE(GetBlock(1, 2).IsUnlocked());
    city.GetMayor().Earn(Currency::GoldCurrency(20));
    const auto question = city.Get<PopupManager>().GetTopPopupRequest();
    // The callback carries on with the purchase that was held up. The cast to a reference throws
    // if another kind of popup is on top.
    dynamic_cast<NotEnoughCurrencyPopupRequest&>(*question).GetPurchasedExtraCallback()();
    EXPECT_TRUE(GetBlock(1, 2).IsUnlocked());
}

TEST_F(ExpansionTest, AChestStaysWhereItIsAndPaysOnce) {
    const GridArea place = GetBlock(1, 2).GetChest()->GetArea();
    GetBlock(1, 2).TryPurchase({});
    city.ComeBackAfter(60);
    // The chest is used through its pointer below, hence an ASSERT.
    ASSERT_EQ(GetBlock(1, 2).GetChest()->GetArea(), place);

    const auto gold = city.Get<Balance>().GetValue(CurrencyType::Gold);
    GetBlock(1, 2).GetChest()->EarnRewardWithPopup();
    EXPECT_GT(city.Get<Balance>().GetValue(CurrencyType::Gold), gold);
    // The emptied chest has to be remembered in the save, otherwise each restart would pay again.
    city.ComeBackAfter(60);
    EXPECT_FALSE(GetBlock(1, 2).GetExpansionChestStatus().isCollectable);
    EXPECT_EQ(GetBlock(1, 2).GetNumberOfUsedElements(), 0);
}

TEST_F(ExpansionTest, TheSameSceneryGrowsAtEveryStartWhateverIsBuilt) {
    const auto first = DescribeScenery();
    // Rules out that the comparisons below succeed with two empty sets.
    EXPECT_GT(first.size(), 200u);
    city.ComeBackAfter(60);
    EXPECT_EQ(DescribeScenery(), first);
    city.GetMayor().Build("cottage");
    city.ComeBackAfter(60);
    EXPECT_EQ(DescribeScenery(), first);

    GetBlock(3, 4).TryPurchase({});
    city.ComeBackAfter(60);
    EXPECT_EQ(GetBlock(3, 4).GetNumberOfUsedElements(), 0);
    const auto rest = DescribeScenery();
    // Clearing one block may take pieces away, but must neither move nor add others. The next line
    // allows fewer than 25 to go.
    EXPECT_TRUE(std::ranges::includes(first, rest));
    EXPECT_GT(rest.size() + 25, first.size());
}

TEST_F(ExpansionTest, LookingAtLandMakesNoOtherLandDearer) {
    const Currency first = GetBlock(1, 2).GetCosts().normalCost;
    // The first block's price has been asked for by now, and that alone must not count as a
    // purchase.
    EXPECT_EQ(GetBlock(1, 3).GetCosts().normalCost, first);
    GetBlock(1, 2).TryPurchase(first);
    EXPECT_GT(GetBlock(1, 3).GetCosts().normalCost.GetValue(), first.GetValue());
}

TEST_F(ExpansionTest, PricesFollowTheBuildableShareAndTheCounters) {
    // A copy, so the prices set here stay out of the game's own definitions.
    auto properties = GetSection<ExpansionCostProperties>(*city.game->model->GetGame());
    properties.cashCosts = {0, 12001, 999};
    properties.cashMinimumPrice = 0;
    properties.goldMinimumPrice = 10;
    ExpansionCostManager costs({}, properties, false);
    const ExpansionBlock &whole = GetBlock(1, 2), &coast = GetBlock(5, 1);
    ASSERT_EQ(coast.GetBuildableIndices().size(), 54u);
    const auto getPrices = [&](const ExpansionBlock& block) {
        const ExpansionCost cost = costs.CalculateNextCosts(block);
        return std::pair<int, int>(cost.normalCost.GetValue(), cost.premiumCost.GetValue());
    };

    // Nothing has been bought yet, so the first entry of the cash costs applies, which is 0.
    EXPECT_EQ(getPrices(whole), std::pair(0, 25));
    costs.IncrementExpansionBoughtCounter(Currency::GoldCurrency(25));
    // One purchase, even with gold, moves the cash price to the second entry, where 12001 is
    // rounded up to 12500. Gold rises from 25 to 30.
    EXPECT_EQ(getPrices(whole), std::pair(12500, 30));
    // 54 of 64 tiles can be built on: 12001 * 54 / 64 is about 10126, rounded up to 10500. The
    // gold price is the same as for the whole block.
    EXPECT_EQ(getPrices(coast), std::pair(10500, 30));
    for (int i = 0; i < 10; ++i) {
        costs.IncrementExpansionBoughtCounter(Currency::CashCurrency(1));
    }
    // Past the end of the list the last entry stays in force, 999 rounded up to 1000. The
    // purchases with cash have brought gold down to its minimum of 10.
    EXPECT_EQ(getPrices(whole), std::pair(1000, 10));
    costs.IncrementExpansionBoughtCounter(Currency::GoldCurrency(10));
    costs.IncrementExpansionBoughtCounter(Currency::GoldCurrency(10));
    // Two purchases with gold raise the price by 5 in all, although the first one above raised it
    // by 5 alone.
    EXPECT_EQ(getPrices(whole), std::pair(1000, 15));
}

TEST_F(ExpansionTest, LandThatComesWithItsNeighbourIsFreeAndAnnouncedFirst) {
    // None of the game's islands has such land.
    const_cast<IslandSetupExpansion&>(GetBlock(2, 0).GetIslandSetupExpansion()).automaticallyUnlocked = true;
    std::vector<std::pair<const ExpansionBlock*, bool>> announced; // with whether it was paid for
    GetLand().ExpansionUnlockedEvent.Subscribe(
        [&](ExpansionBlock& block, const Currency& price) { announced.emplace_back(&block, price.IsValid()); });
    GetBlock(2, 1).TryPurchase(Currency::CashCurrency(1));
    // The free neighbour comes first and without a valid price, then the block that was paid for.
    EXPECT_EQ(announced, (decltype(announced){{&GetBlock(2, 0), false}, {&GetBlock(2, 1), true}}));
    // Block (1,0) shares a side with (2,0) but not with (2,1), so its sign shows that land
    // received for free also opens its neighbours for sale.
    EXPECT_TRUE(GetBlock(1, 0).GetBuySign());
}

} // namespace
