/*
 * Checks a city's warehouse: how its slots fill and are bought, how a won building is taken out
 * and placed, and what outlasts a reload. Won buildings come in through a pending reward, standing
 * ones through TryMoveToWarehouse. Taking one out has two steps, since TakeOut only starts the
 * placement and the mayor's Confirm puts the building down. Popups raised on the way are taken
 * with TakePopup, which lets the tests answer them as a player would.
 */
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Buildings/BuildingWarehouseProperties.h"
#include "Definitions/Properties/Properties.h"
#include "Model/Core/Buildings/AccessoryIndexRegistrar.h"
#include "Model/Core/Rewards/RewardDistributor.h"
#include "Model/World/Placement/BuildingBuilder.h"
#include "Model/World/Warehouse/BuildingWarehouseBuilder.h"
#include "Model/World/Warehouse/BuildingWarehouseManager.h"
#include "Model/World/Warehouse/BuildingWarehousePopupRequest.h"
#include "Support/CityTest.h"

#include <gtest/gtest.h>

using namespace vtl;

namespace {

class WarehouseTest : public tests::CityTest {
protected:
    BuildingWarehouseManager& Warehouse() const { return Get<BuildingWarehouseManager>(); }
    // The chest is named as the source because the building carries it along: a school built later
    // still reports it.
    void Win(std::string_view kind, int count) const {
        Reward reward;
        reward.AddBuilding(GetKind(kind), count);
        Get<RewardDistributor>().AddPendingReward(reward, {.buildingObtainSource = BuildingObtainSource::Chest});
    }
    // Leaves a placement open at {20, 20}. The building stays in the warehouse until that is
    // confirmed, so a reload before then loses nothing.
    void TakeOut(std::string_view kind) const {
        Get<BuildingWarehouseBuilder>().TryStartBuildFromWarehouse(kind, true);
        TakePopup<BuildConfirmPopupRequest>()->StartBuilder({20, 20});
    }
};

TEST_F(WarehouseTest, AFullOneRefusesUntilASlotIsBought) {
    Win("school", 2);
    // The cottage finds room although two schools were won before it, so won buildings take up no
    // slot. It fills the only one there is at first, and the bakery is refused.
    EXPECT_TRUE(Build("cottage", {20, 20}).TryMoveToWarehouse());
    EXPECT_FALSE(Build("bakery", {20, 20}).TryMoveToWarehouse());
    EXPECT_TRUE(TakePopup<BuildingWarehousePopupRequest>()->IsAtSlots());

    int place = -1;
    Warehouse().SlotUnlockedEvent.Subscribe([&](int index) { place = index; });
    const std::int64_t cash = Has(CurrencyType::Cash), price = Warehouse().GetNextUnlockPrice().GetValue();
    Warehouse().UnlockSlot();
    // Asking twice before answering must lead to one popup and one payment. After the single
    // answer no popup is left and the cash is down by one price, which was read beforehand because
    // it belongs to the next slot.
    Warehouse().UnlockSlot();
    TakePopup<GenericPopupRequest>()->GetLeftButton()->action();
    EXPECT_FALSE(Get<PopupManager>().IsShowingPopup());
    EXPECT_EQ(place, 3);
    EXPECT_EQ(Has(CurrencyType::Cash), cash - price);

    ComeBackAfter(0);
    // The refused bakery still stands here after the reload and goes into the bought slot. It is
    // at the front although the cottage came earlier, so the latest arrival is listed first.
    EXPECT_TRUE(At({20, 20}).TryMoveToWarehouse());
    EXPECT_EQ(Warehouse().GetStoredBuildings().front()->GetName(), "bakery");
}

TEST_F(WarehouseTest, AnotherSlotIsAlwaysForSaleAtTheLastPrice) {
    Earn(Currency::CashCurrency(100'000'000));
    // Presses the left button of each purchase popup while it lives, so it has to outlast the
    // loop.
    const tests::PopupAnswer yes(Get<PopupManager>(), tests::PopupAnswer::Way::LeftButton);
    for (int i = 0; i < 50; ++i) {
        Warehouse().UnlockSlot();
    }
    // One slot is there from the start and fifty are bought, which makes 51.
    EXPECT_EQ(Warehouse().GetVacantUnlockedSlots(), 51);
    EXPECT_EQ(Warehouse().GetNextUnlockPrice().GetValue(),
              Get<Properties>().Get<BuildingWarehouseProperties>().prices.back());
}

TEST_F(WarehouseTest, AWonBuildingStaysUntilItStandsAndIsBuiltForNothing) {
    Win("school", 1);
    Get<BuildingWarehouseBuilder>().BuildFromWarehouse(Warehouse().GetNewBuildings().front());
    EXPECT_TRUE(TakePopup<WarehouseBuildingPopupRequest>());
    TakeOut("school");
    ComeBackAfter(0);
    EXPECT_FALSE(Warehouse().GetNewBuildings().at(0)->WasViewed());

    const std::int64_t cash = Has(CurrencyType::Cash);
    TakeOut("school");
    const AnyBuilding& school = *GetMayor().Confirm(GridIndex{20, 20});
    // The building costs nothing but isn't instant: it begins under construction.
    EXPECT_EQ(school.GetState(), BuildingState::Constructing);
    EXPECT_EQ(school.GetBuildingObtainSource(), BuildingObtainSource::Chest);
    EXPECT_EQ(Has(CurrencyType::Cash), cash);
    EXPECT_EQ(Warehouse().GetAllBuildingsCount(), 0);
}

TEST_F(WarehouseTest, DecorationsOfAKindArePlacedOneAfterTheOther) {
    Win("flowerBed", 3);
    TakeOut("flowerBed");
    // Each confirmation puts down one bed and the builder goes on with the rest, so the amount
    // read before it is 3, 2 and 1. The columns are 23, 22 and 21, which gives each bed a place of
    // its own. Decorations stand at once, with no construction.
    for (const int left : {3, 2, 1}) {
        EXPECT_EQ(GetIsland().GetBuildingBuilder().GetAmountRemaining(), left);
        EXPECT_EQ(GetMayor().Confirm(GridIndex{20 + left, 20})->GetState(), BuildingState::Normal);
    }
    EXPECT_FALSE(GetIsland().GetBuildingBuilder().IsActive());
}

TEST_F(WarehouseTest, KeepsBuildingsThatTheBalanceHasForgotten) {
    StorageDictionary known, unknown, storage;
    known.Set("name", "bakery");
    unknown.Set("name", "windmillOfOld");
    // The unknown name comes first on purpose of the check below: it isn't counted as a building,
    // yet it is written back, after the known ones. An entry with nothing but a name reads as
    // level 1 and already viewed.
    storage.Set("StoredBuildings", std::vector{unknown, known});
    BuildingWarehouse warehouse(storage, GameContext::Default, Get<Properties>().Get<BuildingPropertiesList>(),
                                Get<AccessoryIndexRegistrar>());
    ASSERT_EQ(warehouse.GetAllBuildingsCount(), 1);
    EXPECT_EQ(warehouse.GetStoredBuildings().front()->GetLevel(), 1);
    EXPECT_TRUE(warehouse.GetStoredBuildings().front()->WasViewed());
    EXPECT_EQ(warehouse.Serialize().GetModels("StoredBuildings", &StoredBuilding::ReadName),
              (std::vector<std::string>{"bakery", "windmillOfOld"}));
}

} // namespace
