/*
 * Covers what the shop offers and at which price, depending on level, on what is owned and on
 * currencies collected. Most tests change one of these through the played city and then ask for
 * the price or the unlock status of a kind. Buildings in the warehouse count as owned without
 * standing on the map, which gives a quick way to own many. Some tests leave the game and return,
 * to see that the state was saved.
 */
#include "Model/World/Ownership/BuildingsManager.h"

#include "Definitions/Buildings/BuildingKinds.h"
#include "Model/World/Warehouse/BuildingWarehouseManager.h"
#include "Support/PlayedCity.h"

#include <gtest/gtest.h>

namespace {

using namespace vtl;
using enum BuildingUnlockStatusType;

class BuildingsManagerTest : public testing::Test {
protected:
    BuildingsManager& GetShop() const { return city.Get<BuildingsManager>(); }
    const BuildingProperties& GetKind(std::string_view baseKey) const { return city.GetMayor().GetKind(baseKey); }
    BuildingUnlockStatusType GetStatus(std::string_view baseKey) const {
        return GetShop().GetBuildingUnlockStatus(GetKind(baseKey)).unlockStatusType;
    }
    // Puts a building straight into the warehouse, without price or construction. The source
    // matters, because prices do not count all sources alike.
    void Own(const BuildingProperties& kind, BuildingObtainSource source, int look = -1) const {
        city.Get<BuildingWarehouseManager>().SaveBuilding(kind, look, 0, true, source);
    }

    tests::PlayedCity city;
};

TEST_F(BuildingsManagerTest, CopiesBeyondThoseOfTheLevelCostMoreAndMoreGold) {
    // A changed copy, so the increments are known here. What is owned of the original kind still
    // counts for it.
    BuildingProperties bakery = GetKind("bakery"); // two at first, the third at level 3
    bakery.goldCostIncrement = 2;
    bakery.goldCostMaxIncrementValue = 3;
    city.GetMayor().Buy("bakery");
    // The gift does not use up one of the two copies the level allows, so the next one is still at
    // the base price.
    Own(GetKind("bakery"), BuildingObtainSource::Gift);
    EXPECT_EQ(GetShop().GetConstructionCost(bakery), bakery.baseConstructionCost);

    Own(GetKind("bakery"), BuildingObtainSource::ShopCash);
    // The allowance is now used up. Each copy bought for gold adds 2 to the price, and the cap of
    // 3 cuts off the rest: 0, 2, then 3 instead of 4, and 3 again.
    for (const int increase : {0, 2, 3, 3}) {
        EXPECT_EQ(GetShop().GetConstructionCost(bakery), Currency::GoldCurrency(bakery.goldCostAtMax + increase));
        Own(GetKind("bakery"), BuildingObtainSource::ShopGold);
    }
    EXPECT_EQ(GetShop().GetInstantConstructionCost(bakery).GetValue(), bakery.goldCostAtMax + 3 + 1);

    EXPECT_EQ(GetShop().TryGetNextBuildingUnlockStatus(bakery)->unlockLevel, 3);
    city.game->ReachLevel(3);
    // Copies bought for gold do not count against the level either, so the third one of level 3 is
    // still to be had at the base price.
    EXPECT_EQ(GetShop().GetConstructionCost(bakery), bakery.baseConstructionCost);
}

TEST_F(BuildingsManagerTest, WhatTheLevelsBringIsNewUntilItIsViewed) {
    EXPECT_EQ(GetShop().GetBuildingUnlockStatus(GetKind("flowerShop")), (BuildingUnlockStatus{LevelLocked, 2}));
    city.game->ReachLevel(4); // which brings the cafe
    EXPECT_EQ(GetShop().GetNewBuildingCount(BuildingType::Commercial), 3);
    EXPECT_TRUE(GetShop().AddViewedShopBuilding(GetKind("flowerShop")));
    city.ComeBackAfter(60);
    // False means that it was viewed before, which has to be remembered after the return.
    EXPECT_FALSE(GetShop().AddViewedShopBuilding(GetKind("flowerShop")));
    EXPECT_EQ(GetShop().GetNewBuildingCount(BuildingType::Commercial), 2);
}

TEST_F(BuildingsManagerTest, WhatTheStoreSellsForMoneyIsNeverSoldForCash) {
    city.game->ReachLevel(40);
    // Shows that level 40 is high enough for a station, so the refusal below has another reason
    // than the level.
    EXPECT_TRUE(GetShop().GetBuildingUnlockStatus(GetKind("grandStation")).IsForSale());
    EXPECT_FALSE(GetShop().GetBuildingUnlockStatus(GetKind("crystalStation")).IsForSale());
}

TEST_F(BuildingsManagerTest, RareDecorationsAreDugUpOneAfterTheOther) {
    city.game->ReachLevel(40);
    const auto& first = *GetShop().TryGetFirstLockedRareDecoration();
    // The key is copied because the decoration is looked up afresh by it after the return.
    const std::string firstKey = first.baseKey;
    int changes = 0;
    GetShop().AvailableBuildingAmountChangedEvent.Subscribe([&] { ++changes; });
    EXPECT_EQ(GetStatus(firstKey), CurrencyLocked);
    city.GetMayor().Earn(first.unlockCurrency);
    // Having enough currency is announced but unlocks nothing yet; the spending below does that.
    EXPECT_EQ(changes, 1);
    GetShop().SpendCurrencyToUnlockRareDecoration(first, first.unlockCurrency);

    city.ComeBackAfter(60);
    EXPECT_EQ(GetStatus(firstKey), Unlocked);
    EXPECT_EQ(GetStatus(GetShop().TryGetFirstLockedRareDecoration()->baseKey), CurrencyLocked);
    // Only the first locked decoration can be paid for; those further on wait for the one before
    // them.
    EXPECT_EQ(GetStatus("pirateShip"), PreviousLocked);
    const RewardWorth& worth = city.Get<Balance>().GetRewardWorth();
    EXPECT_EQ(worth.Exchange(Currency::ShovelCurrency(3)), Currency::ShovelCurrency(3));
    // While shovels are still of use they are given as they are. With this many in hand, three
    // more turn into three gold.
    city.GetMayor().Earn(Currency::ShovelCurrency(100'000));
    EXPECT_EQ(worth.Exchange(Currency::ShovelCurrency(3)), Currency::GoldCurrency(3));
}

TEST_F(BuildingsManagerTest, ALandmarkInTheWarehouseIsOwnedButNotBuilt) {
    UrbQuestTracker& urbs = GetShop().GetUrbQuestTracker();
    Own(GetKind("ferrisWheel"), BuildingObtainSource::Chest, 1);
    EXPECT_EQ(std::ssize(urbs.GetMissingUrbs()), urbs.GetMaxProgress() - 1);
    EXPECT_EQ(urbs.GetNextUniqueUrbFromWarehouse()->GetName(), "ferrisWheel");
    EXPECT_TRUE(GetShop().GetBuildingOwnershipCache().GetOwnershipStats(GetKind("ferrisWheel")).IsVariationOwned(1));
    EXPECT_EQ(urbs.UniqueUrbsBuilt.GetValue(), 0);

    AnyBuilding& wheel = city.GetMayor().Build("ferrisWheel");
    EXPECT_EQ(urbs.UniqueUrbsBuilt.GetValue(), 1);
    EXPECT_FALSE(urbs.GetNextUniqueUrbFromWarehouse());
    ASSERT_TRUE(wheel.TryMoveToWarehouse());
    // The count follows what stands on the map now, so it goes down again when the wheel is
    // stored.
    EXPECT_EQ(urbs.UniqueUrbsBuilt.GetValue(), 0);
}

} // namespace
