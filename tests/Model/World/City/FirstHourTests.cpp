#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/World/Cranes/CraneManager.h"
#include "Model/World/Expansions/ExpansionManager.h"
#include "Model/World/Ownership/BuildingsManager.h"
#include "Model/World/Placement/BuildingBuilder.h"
#include "Model/World/Roads/RoadsGrid.h"
#include "Model/World/Tiles/ExpansionChest.h"
#include "Support/PlayedCity.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace {

using namespace vtl;

// A simple player of a new city: collects every 5 seconds, looks around every 15 and gets what the city lacks, for
// cash.
class SimplePlayer {
public:
    SimplePlayer() { _mayor.DrawStreets(); }

    void PlayUntil(int minutes) {
        for (; _time < minutes * 60; _time += 5) {
            _mayor.CollectAll();
            TakeLevelRewards();
            if (_time % 15 == 0 && _city.Get<CraneManager>().GetAvailableCraneCount() > 0 &&
                (BuySomething() || UpgradeSomething())) {
                _longestWait = std::max(_longestWait, _time - std::exchange(_lastPurchase, _time));
            }
            _city.Wait(5);
        }
    }

    int GetLevel() const { return _city.Get<XPLevel>().GetLevel(); }
    int GetBuildingCount() const { return _city.Get<IslandsManager>().GetTotalBuildingCount(); }
    int GetLongestWait() const { return _longestWait; } // in seconds, for something to build

private:
    void TakeLevelRewards() const {
        auto& levels = _city.Get<XPLevel>();
        while (levels.GetLastRewardedLevel() < levels.GetLevel()) {
            levels.EarnLevelUpReward(levels.GetLastRewardedLevel() + 1);
        }
    }

    BuildingType GetWanted() const {
        const auto& state = _city.Get<GameState>();
        if (std::min(state.GetHousing(), state.GetHappiness()) >= state.GetJobs()) {
            return BuildingType::Commercial;
        }
        return state.GetHousing() <= state.GetHappiness() ? BuildingType::Residential : BuildingType::Community;
    }

    bool CanPay(const Currency& price) const {
        return price.IsMatchingName(CurrencyType::Cash) && price.GetValue() <= _city.GetCash();
    }

    bool HasRoomFor(const BuildingProperties& kind) const {
        Island& island = _city.GetIsland();
        const GridArea area{island.GetBuildingBuilder().FindOpenIndex(GridIndex::Invalid, kind), kind.size};
        return island.CanPlaceBuilding(kind, area, kind.surfaceType) &&
               island.GetRoadsGrid().HasDirectRoadNeighbour(area, kind.requiredRoadTypes);
    }

    bool BuySomething() const {
        const auto& shop = _city.Get<BuildingsManager>();
        auto kinds = GetSection<BuildingPropertiesList>(*_city.game->model->GetGame())
                         .GetBuildings(BuildingAvailability::Shop, GetWanted(), [&](const BuildingProperties& kind) {
                             return kind.IsUnlocked(GetLevel()) && CanPay(shop.GetConstructionCost(kind));
                         });
        std::ranges::stable_sort(kinds, std::greater(), &BuildingProperties::GetFirstUnlockLevel);
        const auto found = std::ranges::find_if(kinds, [this](const auto* kind) { return HasRoomFor(*kind); });
        return found != kinds.end() ? _mayor.Buy((*found)->baseKey) != nullptr : BuyLandIfNeeded();
    }

    bool BuyLandIfNeeded() const {
        if (HasRoomFor(_mayor.GetKind("bakery"))) {
            return false;
        }
        ExpansionBlock& block = *_city.GetIsland().GetExpansionManager().FindClosestUnlockableExpansionBlock({24, 24});
        if (!CanPay(block.GetCosts().normalCost)) {
            return false;
        }
        block.TryPurchase(block.GetCosts().normalCost);
        if (ExpansionChest* chest = block.GetChest()) {
            chest->EarnRewardWithPopup();
        }
        _mayor.DrawStreets();
        return true;
    }

    bool UpgradeSomething() const {
        auto* building = _city.Get<IslandsManager>().FindBuilding([this](const AnyBuilding& candidate) {
            return candidate.CanUpgrade() && candidate.GetBuildingProperties().buildingType == GetWanted() &&
                   CanPay(candidate.GetTimedUpgradeCost());
        });
        if (building) {
            building->StartUpgrade(building->GetTimedUpgradeCost(), false);
        }
        return building != nullptr;
    }

    tests::PlayedCity _city;
    const tests::Mayor _mayor = _city.GetMayor();
    int _time = 0;
    int _lastPurchase = 0;
    int _longestWait = 0;
};

TEST(FirstHourTest, APlayerAlwaysFindsSomethingToBuild) {
    SimplePlayer player;
    for (const auto& [minutes, level] : {std::pair{5, 3}, {10, 4}, {30, 7}, {60, 10}}) {
        player.PlayUntil(minutes);
        EXPECT_NEAR(player.GetLevel(), level, 1) << "after " << minutes << " minutes";
    }
    EXPECT_GE(player.GetBuildingCount(), 30);
    EXPECT_LE(player.GetLongestWait(), 180);
}

} // namespace
