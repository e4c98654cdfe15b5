/*
 * Lets a random player loose on a city and checks that figures kept up step by step still agree
 * with a fresh count. RestlessPlayer draws actions from a seeded generator, and BookkeepingTest
 * compares the books after them: people and jobs, tiles, cranes, ownership and balance. From time
 * to time it also reloads the city and compares the save before and after. The first failed check
 * ends the run, and the step number is in the trace.
 */
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Engine/Base/Encoding.h"
#include "Model/Core/Balance/NotEnoughCurrencyPopupRequest.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/World/Cranes/CraneManager.h"
#include "Model/World/Cranes/CranePopupRequests.h"
#include "Model/World/Cranes/CraneProcess.h"
#include "Model/World/Expansions/ExpansionManager.h"
#include "Model/World/Ownership/BuildingsManager.h"
#include "Model/World/Placement/BuildingBuilder.h"
#include "Model/World/Profit/CommercialBuilding.h"
#include "Model/World/Profit/CurrencyConverter.h"
#include "Model/World/Tiles/ExpansionChest.h"
#include "Model/World/Warehouse/BuildingWarehouseBuilder.h"
#include "Model/World/Warehouse/BuildingWarehouseManager.h"
#include "Storage/SaveFormat.h"
#include "Support/PlayedCity.h"

#include <gtest/gtest.h>

#include <random>
#include <set>

namespace {

using namespace vtl;

// Does whatever the views would let a player do, without any plan.
class RestlessPlayer {
public:
    // The seed fixes the draws, so a failing run can be repeated. The city is only borrowed and
    // has to outlive the player.
    RestlessPlayer(tests::PlayedCity& city, unsigned seed) : _city(city), _random(seed) {}

    void DoSomething() {
        using enum RoadType;
        const tests::Mayor mayor = _city.GetMayor();
        // The limits below add up, so the gap between two of them is the chance in percent: below
        // 22 buys a building, 22 to 51 does something with an existing one, and 92 to 99 lets time
        // pass.
        const int roll = Draw(100);
        if (roll < 22) {
            const auto& kinds = GetSection<BuildingPropertiesList>(GetGame()).GetAllBuildingProperties();
            const auto& kind = *Pick(kinds);
            mayor.Buy(kind.baseKey, GetBuilder().FindOpenIndex(DrawTile(), kind));
        } else if (roll < 52) {
            if (AnyBuilding* building = Pick(_city.GetIsland().GetGridObjectCollection().GetBuildings())) {
                DoSomethingWith(*building);
            }
        } else if (roll < 62) {
            const GridIndex from = DrawTile();
            // Road is listed twice to be drawn twice as often as the other types. The second
            // corner lies up to 11 and 5 tiles from the first.
            mayor.DrawRoad({from, from.WithOffset(Draw(12), Draw(6))},
                           Pick(std::vector{None, Road, Road, Path, River, OneWayRoad, Railroad}));
        } else if (roll < 66) {
            TakeFromWarehouse();
        } else if (roll < 69) {
            BuyLandOrOpenChest();
        } else if (roll < 70) {
            mayor.MoveTo(IslandId(Draw(3)));
        } else if (roll < 74) {
            mayor.Earn({Currency::CashCurrency(Draw(100'000)), Currency::GoldCurrency(Draw(300))});
        } else if (roll < 80) {
            mayor.CollectAll();
        } else if (roll < 92) {
            AnswerPopup();
        } else {
            // Of the four equal choices two leave the clock alone, so half of these turns only
            // wait.
            _city.game->app.clock.Advance(Pick(std::vector{0, 0, 60, 3600}));
            _city.Wait(2);
        }
    }

private:
    Game& GetGame() const { return *_city.game->model->GetGame(); }
    BuildingBuilder& GetBuilder() const { return _city.GetIsland().GetBuildingBuilder(); }
    int Draw(std::size_t count) { return int(_random() % count); }
    GridIndex DrawTile() { return {10 + Draw(26), 10 + Draw(26)}; }
    template <class T>
    T Pick(const std::vector<T>& list) {
        // An empty list gives an empty T, which is null for the pointers picked here, so callers
        // check it. Calling Draw with 0 would divide by zero.
        return list.empty() ? T() : list[std::size_t(Draw(list.size()))];
    }

    void DoSomethingWith(AnyBuilding& building) {
        // An action that is not possible falls through to a later branch. A roll of 1 moves the
        // building, but if it cannot be moved the same roll starts a timed upgrade. Rolls from 9
        // up, and a 6 or 8 that does not apply, end at the cranes, where work on some building,
        // not necessarily this one, is cancelled or sped up.
        const int roll = Draw(12);
        auto* shop = dynamic_cast<CommercialBuilding*>(&building);
        if (roll < 3 && building.IsMovable()) {
            _city.GetMayor().Move(building, GetBuilder().FindOpenIndex(DrawTile(), building.GetBuildingProperties()),
                                  roll == 0);
        } else if (roll < 6) {
            building.StartUpgrade(roll == 3 ? building.GetInstantUpgradeCost() : building.GetTimedUpgradeCost(),
                                  roll == 3);
        } else if (roll == 6 && building.IsDestructible()) {
            building.StartDemolishing();
        } else if (roll == 7) {
            building.TryMoveToWarehouse();
        } else if (roll == 8 && shop && shop->CanUpgrade()) {
            const auto recipes = shop->GetCurrencyConverter().GetAvailableCurrencyConversions();
            shop->GetCurrencyConverter().StartCurrencyConversion(recipes.at(std::size_t(Draw(recipes.size()))));
        } else if (const auto work = Pick(_city.Get<CraneManager>().GetOccupiedCranes())) {
            work->upspeedableProcess->CanCancel() ? work->upspeedableProcess->Cancel()
                                                  : work->upspeedableProcess->PaidSpeedup();
        }
    }

    void TakeFromWarehouse() {
        auto& warehouse = _city.Get<BuildingWarehouseManager>();
        if (const auto entry = Pick(Draw(2) ? warehouse.GetStoredBuildings() : warehouse.GetNewBuildings())) {
            // Whatever the builder was busy with is dropped first. The tile is drawn without
            // looking for an open one, so attempts on taken ground are part of the game.
            GetBuilder().CancelProcess(false);
            GetBuilder().StartBuilding(std::make_shared<WarehouseBuildingBuilderRequest>(warehouse, entry), DrawTile(),
                                       false);
            GetBuilder().FinishProcess();
        }
    }

    void BuyLandOrOpenChest() {
        const auto& land = _city.GetIsland().GetExpansionManager();
        // The tile may belong to no block. A block is bought while it is locked, and its chest can
        // be opened only once it is unlocked.
        ExpansionBlock* block = land.GetBlock(DrawTile());
        if (block && block->IsPlayerUnlockable()) {
            block->TryPurchase(block->GetCosts().normalCost);
        } else if (block && block->IsUnlocked() && block->GetChest()) {
            block->GetChest()->EarnRewardWithPopup();
        }
    }

    // Often long after it has opened.
    void AnswerPopup() {
        auto& popups = _city.Get<PopupManager>();
        const auto popup = popups.GetTopPopupRequest();
        if (!popup) {
            return;
        }
        // Closed before its callback runs, since the callback may open the next popup. The local
        // variable keeps the request for the calls below.
        popups.ClosePopup(popup, true);
        if (const auto* crane = dynamic_cast<CraneHireBuyPopupRequest*>(popup.get())) {
            // Three times in four the crane is accepted, for a token price of 1 gold. For missing
            // money it is one time in two, and the money is earned before the purchase goes on.
            Draw(4) ? crane->GetOnSuccess()(Currency::GoldCurrency(1)) : crane->GetOnCancel()();
        } else if (const auto* money = dynamic_cast<NotEnoughCurrencyPopupRequest*>(popup.get()); money && Draw(2)) {
            _city.GetMayor().Earn(money->GetCurrency());
            money->GetPurchasedExtraCallback()();
        }
    }

    tests::PlayedCity& _city;
    std::mt19937 _random;
};

// Holds a fresh city for each seed and the checks on it. The checks use ASSERT, which leaves only
// the check itself, so the loop in the test has to look for failures on its own.
class BookkeepingTest : public testing::TestWithParam<unsigned> {
protected:
    // The order has to match the array built from the sums in CheckFigures, because the two are
    // compared place by place.
    static std::array<int, 5> ToArray(const ICityStats& figures) {
        return {figures.GetPopulation(), figures.GetHousing(), figures.GetHappiness(), figures.GetEmployees(),
                figures.GetJobs()};
    }

    void CheckFigures() const {
        std::array<int, 5> totals{};
        for (const auto& island : city.Get<IslandsManager>().GetIslands()) {
            // Counts the island's figures anew from its objects. A locked island brings no base
            // happiness. The sums of the islands together must then equal the figures of the whole
            // city.
            const auto sums = island->GetGridObjectCollection().CalculateIslandStats(
                island->IsUnlocked() ? island->GetIslandProperties().baseHappiness : 0);
            const std::array own{sums.population, sums.housing, sums.happiness, sums.employees, sums.jobs};
            ASSERT_EQ(ToArray(island->GetIslandState()), own);
            std::ranges::transform(totals, own, totals.begin(), std::plus());
        }
        ASSERT_EQ(ToArray(city.Get<GameState>()), totals);
        ASSERT_FALSE(city.Get<Balance>().GetCurrentBalance().ContainsNegative());
    }

    void CheckTiles() const {
        const IsometricGrid& grid = city.GetIsland().GetIsometricGrid();
        // Looks from both sides: the grid must know the same objects as the collection, and each
        // tile an object covers must lead back to it. Only the island the player is on is checked.
        ASSERT_EQ(grid.FindGridObjects(), city.GetIsland().GetGridObjectCollection().GetGridObjects());
        for (const IGridObject* object : grid.FindGridObjects()) {
            for (const GridIndex tile : object->GetArea().GetIndices()) {
                ASSERT_EQ(grid.GetGridObject(tile), object);
            }
        }
    }

    void CheckCranesAndOwnership() const {
        const auto& islands = city.Get<IslandsManager>();
        const auto atWork = islands.FindBuildings([](const AnyBuilding& building) {
            return building.GetConstructionCraneProcess() || building.GetUpgradeCraneProcess() ||
                   building.GetDemolishCraneProcess();
        });
        // Buildings at work and occupied cranes must be equal in number, so a crane that is never
        // given back or is given out twice shows up here.
        ASSERT_EQ(atWork.size(), city.Get<CraneManager>().GetOccupiedCranes().size());
        int owned = 0;
        for (const auto* kind :
             GetSection<BuildingPropertiesList>(*city.game->model->GetGame()).GetAllBuildingProperties()) {
            const auto& stats = city.Get<BuildingsManager>().GetBuildingOwnershipCache().GetOwnershipStats(*kind);
            owned += int(stats.GetBuiltOnIsland().size() + stats.GetStoredInWarehouse().size());
        }
        // The ownership cache, summed over all kinds, must match what stands on the islands and
        // lies in the warehouse.
        ASSERT_EQ(owned, islands.GetTotalBuildingCount() + city.Get<BuildingWarehouseManager>().GetAllBuildingsCount());
    }

    // A line for each value. Opening an island notes the time, and so does saving one.
    static void Describe(const engine::Value& value, const std::string& path, std::set<std::string>& lines) {
        // Walks down nested nodes and puts the keys on the way into the path, so a difference
        // names the exact place in the save.
        if (const auto node = value.TryGet<engine::Shared<engine::ValueNode>>()) {
            for (const auto& [key, child] : **node) {
                if (key->text != "LastTimeVisited" && key->text != "lastSeen") {
                    Describe(child, path + "/" + key->text, lines);
                }
            }
        } else {
            // Base64 keeps any value, binary ones too, on a single printable line.
            lines.insert(path + " = " + engine::ToBase64(SerializeObject(value)));
        }
    }
    std::set<std::string> DescribeSave() const {
        std::set<std::string> lines;
        StorageDictionary root = city.Save();
        for (const auto* key : {"IslandsManager", "BuildingWarehouseManager", "BuildingsManager", "CraneManager",
                                "ExpansionCostManager", "WorldMap", "Balance"}) {
            Describe(root.GetStorageDict(key).GetInternalDictionary(), key, lines);
        }
        return lines;
    }

    void CheckRestart() {
        city.Wait(2); // what is due happens now
        const auto before = DescribeSave();
        city.ComeBackAfter(0);
        std::vector<std::string> differences;
        // This needs both ranges sorted, which a set provides. A changed value appears twice, with
        // its old and its new line, and a lost or added one once.
        std::ranges::set_symmetric_difference(before, DescribeSave(), std::back_inserter(differences));
        ASSERT_EQ(differences, std::vector<std::string>());
    }

    tests::PlayedCity city;
};

TEST_P(BookkeepingTest, WhateverThePlayerDoesTheBooksAreRight) {
    city.game->ReachLevel(30);
    RestlessPlayer player(city, GetParam());
    // The figures are compared after every step, the slower walks over tiles and buildings after
    // every 20th, and the reload after every 250th, eight times in a full run.
    for (int step = 1; step <= 2000 && !HasFailure(); ++step) {
        SCOPED_TRACE(step);
        player.DoSomething();
        CheckFigures();
        if (step % 20 == 0) {
            CheckTiles();
            CheckCranesAndOwnership();
        }
        if (step % 250 == 0) {
            CheckRestart();
        }
    }
    // Guards against a run in which most actions fail and the checks pass on a nearly empty city.
    EXPECT_GT(city.Get<IslandsManager>().GetTotalBuildingCount(), 50);
}

INSTANTIATE_TEST_SUITE_P(Seeds, BookkeepingTest, testing::Values(1u, 2u, 3u));

} // namespace
