/*
 * Plays the first hour of a new city with a simulated player and measures how it feels: the level
 * reached, the buildings owned, the longest wait between two purchases and the longest time
 * without a new offer for cash. Newcomer keeps its own count of seconds in step with the city, and
 * its figures build up over successive calls of PlayUntil. The second test adds a night away and
 * compares the takings with the prices in the shop.
 */
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/World/Advisor/CityAdvisor.h"
#include "Support/PlayedCity.h"
#include "Support/SimplePlayer.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace {

using namespace vtl;

// Collects every 5 seconds, and looks around every 15.
class Newcomer {
public:
    Newcomer() { _mayor.DrawStreets(); }

    // The minutes count from the founding of the city, not from the previous call. PlayUntil(5)
    // followed by PlayUntil(10) plays five more minutes, and a time already reached plays nothing.
    void PlayUntil(int minutes) {
        for (; _time < minutes * 60; _time += 5) {
            _mayor.CollectAll();
            TakeLevelRewards();
            if (_time % 15 == 0 && tests::SimplePlayer(*_city.game->model->GetGame()).InvestInSomething()) {
                // The exchange stores this purchase and yields the one before: purchases at 30 and
                // 75 seconds make a wait of 45. A wait is measured when a purchase ends it, a lull
                // while it lasts.
                _longestWait = std::max(_longestWait, _time - std::exchange(_lastPurchase, _time));
            }
            _lastOffer = HasShopNewsForCash() ? _time : _lastOffer;
            _longestLull = std::max(_longestLull, _time - _lastOffer);
            _city.Wait(5);
        }
    }

    // What waits in the tills the next morning.
    std::int64_t SleepAndCollect() {
        const std::int64_t before = _city.GetCash();
        _city.ComeBackAfter(10 * 3600);
        _city.Wait(1);
        // The mayor is asked for afresh, as _mayor was made before the night away.
        _city.GetMayor().CollectAll();
        return _city.GetCash() - before;
    }

    // Prices in gold are left out because their values can't be compared with cash. The result is
    // 0 if nothing unlocked is sold for cash.
    std::int64_t GetPriceOfDearestBuilding() const {
        std::int64_t price = 0;
        for (const auto* kind : GetSection<BuildingPropertiesList>(*_city.game->model->GetGame())
                                    .GetBuildings(BuildingAvailability::Shop, BuildingType::AllRegularBuildings)) {
            if (kind->IsUnlocked(GetLevel()) && kind->baseConstructionCost.IsMatchingName(CurrencyType::Cash)) {
                price = std::max(price, kind->baseConstructionCost.GetValue());
            }
        }
        return price;
    }

    int GetLevel() const { return _city.Get<XPLevel>().GetLevel(); }
    int GetBuildingCount() const { return _city.Get<IslandsManager>().GetTotalBuildingCount(); }
    int GetLongestWait() const { return _longestWait; } // in seconds, for something to build
    int GetLongestLull() const { return _longestLull; } // with nothing new in the shop but for gold

private:
    bool HasShopNewsForCash() const {
        using enum BuildingType;
        return _city.GetIsland().GetCityAdvisor().CanAdviseBuilding(Residential | Commercial | Community);
    }

    // Rewards are taken one level at a time and in order, so a jump from 3 to 5 brings those of 4
    // and 5. The loop relies on each reward raising the last rewarded level.
    void TakeLevelRewards() const {
        auto& levels = _city.Get<XPLevel>();
        while (levels.GetLastRewardedLevel() < levels.GetLevel()) {
            levels.EarnLevelUpReward(levels.GetLastRewardedLevel() + 1);
        }
    }

    tests::PlayedCity _city;
    const tests::Mayor _mayor = _city.GetMayor();
    int _time = 0;
    int _lastPurchase = 0;
    int _longestWait = 0;
    int _lastOffer = 0;
    int _longestLull = 0;
};

TEST(FirstHourTest, APlayerAlwaysFindsSomethingToBuild) {
    Newcomer player;
    // One level more or less is accepted: after 30 minutes, 6 to 8 will do. The loop continues a
    // single game.
    for (const auto& [minutes, level] : {std::pair{5, 3}, {10, 4}, {30, 7}, {60, 10}}) {
        player.PlayUntil(minutes);
        EXPECT_NEAR(player.GetLevel(), level, 1) << "after " << minutes << " minutes";
    }
    EXPECT_GE(player.GetBuildingCount(), 30);
    EXPECT_LE(player.GetLongestWait(), 180);
    EXPECT_LE(player.GetLongestLull(), 180);
}

TEST(FirstHourTest, TheNightAfterItFillsTheTillsForTwoOfTheDearestBuildings) {
    Newcomer player;
    player.PlayUntil(60);
    // Both sides are taken at the level reached by the end of the hour, so dearer buildings
    // unlocked on the way raise the demand.
    EXPECT_GE(player.SleepAndCollect(), 2 * player.GetPriceOfDearestBuilding());
}

} // namespace
