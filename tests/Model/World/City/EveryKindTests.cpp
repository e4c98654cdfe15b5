/*
 * Takes each building kind on the game's list through a whole life in one city: bought, upgraded
 * to the top, moved, stored, placed again from the warehouse and demolished. The fixture first
 * lifts the limits of level, money and land, so that a failure points to the kind itself. All
 * kinds share that city, so each life has to leave the counts and figures as it found them before
 * the next begins.
 */
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/World/Placement/BuildingBuilder.h"
#include "Model/World/Warehouse/BuildingWarehouseBuilder.h"
#include "Model/World/Warehouse/BuildingWarehouseManager.h"
#include "Support/PlayedCity.h"

#include <gtest/gtest.h>

namespace {

using namespace vtl;

class EveryKindTest : public testing::Test {
protected:
    EveryKindTest() {
        city.game->ReachLevel(city.Get<XPLevel>().GetMaxLevel());
        mayor.Earn({Currency::CashCurrency(1'000'000'000'000), Currency::GoldCurrency(1'000'000)});
        mayor.UnlockAllLand();
    }

    // Ten days pass on the clock at one stroke; the two seconds played afterwards let the game act
    // on it before the tills are emptied.
    void WaitForDays() const {
        city.game->app.clock.Advance(10 * 86400);
        city.Wait(2);
        mayor.CollectAll();
    }

    // A failed ASSERT leaves this method but not the test. The building then still stands, and the
    // count checked by the caller ends the loop.
    void LiveALife(const BuildingProperties& kind) const {
        AnyBuilding* building = mayor.Buy(kind.baseKey);
        ASSERT_TRUE(building);
        WaitForDays();
        ASSERT_TRUE(building->IsAvailableForInteraction());
        while (building->CanUpgrade()) {
            building->StartUpgrade(building->GetTimedUpgradeCost(), false);
            ASSERT_TRUE(building->IsUpgrading());
            WaitForDays();
        }
        // Searched while the building still stands. The move occupies this place and storing frees
        // it again, so the same index serves for the rebuilding below.
        const GridIndex elsewhere = builder.FindOpenIndex(building->GetArea().index, kind);
        ASSERT_TRUE(mayor.Move(*building, elsewhere, true));
        ASSERT_TRUE(building->TryMoveToWarehouse());

        builder.StartBuilding(
            std::make_shared<WarehouseBuildingBuilderRequest>(warehouse, warehouse.FindBuilding(kind.baseKey, false)),
            elsewhere, false);
        // The earlier pointer belongs to the building that was stored, so it is replaced by the
        // one now placed.
        building = mayor.Confirm();
        ASSERT_TRUE(building);
        EXPECT_EQ(building->GetCurrentLevel(), kind.maximumLevel);
        building->StartDemolishing();
        WaitForDays();
    }

    tests::PlayedCity city;
    // Made from city, which therefore has to be declared first.
    const tests::Mayor mayor = city.GetMayor();
    BuildingBuilder& builder = city.GetIsland().GetBuildingBuilder();
    BuildingWarehouseManager& warehouse = city.Get<BuildingWarehouseManager>();
};

TEST_F(EveryKindTest, CanBeBoughtUpgradedMovedStoredAndDemolishedWithoutATrace) {
    const auto& kinds = GetSection<BuildingPropertiesList>(*city.game->model->GetGame());
    const auto& state = city.Get<GameState>();
    for (const BuildingProperties* kind : kinds.GetAllBuildingProperties()) {
        SCOPED_TRACE(kind->baseKey);
        LiveALife(*kind);
        ASSERT_EQ(city.Get<IslandsManager>().GetTotalBuildingCount() + warehouse.GetAllBuildingsCount(), 0);
        // 20 is the happiness of a city in which nothing has been built.
        ASSERT_EQ(state.GetHappiness(), 20);
        ASSERT_EQ(state.GetHousing() + state.GetPopulation() + state.GetJobs() + state.GetEmployees(), 0);
    }
}

} // namespace
