/*
 * Plays the first hour of a new city on the game's own balance, in steps of five seconds, and
 * checks how fast the player rises and how long nothing gets bought. Each step lets cranes and
 * shops work; the cash and levels gained then decide what can be bought or upgraded. City, cash
 * and clock carry over between calls of PlayUntil, so the minutes must rise.
 */
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Levels/XPLevelsProperties.h"
#include "Definitions/Properties/Properties.h"
#include "Engine/Platform/Content.h"

#include <gtest/gtest.h>

#include <algorithm>

using vtl::BuildingProperties;
using vtl::BuildingType;
using vtl::CurrencyType;

namespace {

// BuySomething fills these by position, so their order matters.
struct Building {
    const BuildingProperties* kind;
    std::int32_t level = 0;
    double busyFor = 0; // seconds until it is built or upgraded
    double till = 0;    // seconds worked since the last profit
};

// A simple player of a new city: collects everything at once, looks around every 15 seconds and gets what the city
// lacks.
class Player {
public:
    explicit Player(const vtl::Properties& properties)
        : _kinds(properties.Get<vtl::BuildingPropertiesList>()),
          _levels(properties.Get<vtl::XPLevelsProperties>()) {}

    void PlayUntil(int minutes) {
        for (; _time < minutes * 60; _time += Step) {
            Work();
            // At most one deal is made per look, every third step, and an upgrade is tried only
            // when nothing could be bought.
            if (_time % 15 == 0 && GetFreeCranes() > 0 && (BuySomething() || UpgradeSomething())) {
                _longestWait = std::max(_longestWait, _time - _lastPurchase);
                _lastPurchase = _time;
            }
        }
    }

    int GetLevel() const { return _level; }
    std::size_t GetBuildingCount() const { return _buildings.size(); }
    int GetLongestWait() const { return _longestWait; } // in seconds, for something to build

private:
    static constexpr int Step = 5;
    static constexpr int Cranes = 3;

    // Levels past the end take the last value: {5, 8} gives 8 for level 4.
    static double At(const std::vector<std::int32_t>& values, std::int32_t level) {
        return values.empty() ? 0 : values[std::min(std::size_t(level), values.size() - 1)];
    }

    // What all finished buildings give, by their kind.
    template <class Values>
    double Sum(std::vector<std::int32_t> Values::* perLevel) const {
        double sum = 0;
        for (const auto& building : _buildings) {
            // Kinds without these values cast to null and add nothing, nor does a building while
            // it is being upgraded.
            const auto* values = dynamic_cast<const Values*>(building.kind);
            sum += values && building.busyFor <= 0 ? At(values->*perLevel, building.level) : 0;
        }
        return sum;
    }
    double GetHousing() const { return Sum(&vtl::ResidentialValues::peoplePerLevel); }
    double GetHappiness() const { return 20 + Sum(&vtl::HappinessValues::happinessPerLevel); }
    double GetJobs() const { return Sum(&vtl::CommercialValues::employeesPerLevel); }
    double GetStaff() const { // the share of jobs that are taken
        // With 30 housed, happiness 24 and 40 jobs the share is 24 / 40 = 0.6. The inner max
        // avoids dividing by zero in a city without jobs.
        return std::min(1.0, std::min(GetHousing(), GetHappiness()) / std::max(1.0, GetJobs()));
    }
    long GetFreeCranes() const {
        return Cranes -
               std::ranges::count_if(_buildings, [](const Building& building) { return building.busyFor > 0; });
    }

    void Work() {
        // Taken once, so that a building finished in this step doesn't change the pay of the next
        // ones. At half staff a step adds 2.5 seconds, and a profit of 30 seconds takes 60.
        const double staff = GetStaff();
        for (auto& building : _buildings) {
            const auto* shop = dynamic_cast<const vtl::CommercialBuildingProperties*>(building.kind);
            if (building.busyFor > 0) {
                building.busyFor -= Step;
            } else if (shop && (building.till += Step * staff) >= shop->profitDurationSeconds) {
                building.till = 0;
                Earn(shop->profitPerLevel[std::size_t(building.level)]);
            }
        }
    }

    void Earn(const vtl::Currencies& currencies) {
        _cash += currencies.GetValue(CurrencyType::Cash);
        _experience += currencies.GetValue(CurrencyType::XP);
        // Experience is a running total that levels don't use up. The level rises before its
        // reward is earned, since that reward may hold experience and lift the player further from
        // within.
        while (_level < _levels.GetMaxLevel() && _experience >= _levels.GetXpRequiredForLevel(_level + 1)) {
            Earn(_levels.GetLevelProperties(++_level)->GetReward());
        }
    }

    BuildingType GetWanted() const {
        // A new city has no housing and no jobs, so its staff is 0 and, with 0 <= 20, it wants
        // homes first.
        if (GetStaff() >= 0.98) {
            return BuildingType::Commercial;
        }
        return GetHousing() <= GetHappiness() ? BuildingType::Residential : BuildingType::Community;
    }

    // Takes the cash as soon as it says yes, so callers ask it last, after all other conditions.
    bool Pay(const vtl::Currency& price) {
        const bool canPay = price.IsMatchingName(CurrencyType::Cash) && price.GetValue() <= _cash;
        _cash -= canPay ? price.GetValue() : 0;
        return canPay;
    }

    bool BuySomething() {
        auto kinds = _kinds.GetBuildings(vtl::BuildingAvailability::Shop, GetWanted());
        std::ranges::sort(kinds, std::greater(), &BuildingProperties::GetFirstUnlockLevel);
        for (const auto* kind : kinds) {
            // Each unlock level allows one more copy: {1, 1, 4} allows two at level 3.
            const auto copies = std::ranges::count(_buildings, kind, &Building::kind);
            const auto allowed =
                std::ranges::count_if(kind->unlockLevels, [this](std::int32_t level) { return level <= _level; });
            if (copies < allowed && Pay(kind->baseConstructionCost)) {
                _buildings.push_back({kind, 0, double(kind->constructionDurationSeconds)});
                Earn(kind->constructionReward);
                return true;
            }
        }
        return false;
    }

    bool UpgradeSomething() {
        for (auto& building : _buildings) {
            if (building.busyFor <= 0 && building.level < building.kind->maximumLevel &&
                building.kind->buildingType == GetWanted() &&
                Pay(building.kind->timedUpgradeCosts[std::size_t(building.level)])) {
                // Cost and duration are indexed by the level before the upgrade, so it is raised
                // last. Sum skips the building until the crane is done.
                building.busyFor = building.kind->timedUpgradeDurationsSeconds[std::size_t(building.level)];
                ++building.level;
                return true;
            }
        }
        return false;
    }

    const vtl::BuildingPropertiesList& _kinds;
    const vtl::XPLevelsProperties& _levels;
    std::vector<Building> _buildings;
    std::int64_t _cash = 1000;
    std::int64_t _experience = 0;
    int _level = 1;
    int _time = 0;
    int _lastPurchase = 0;
    int _longestWait = 0;
};

TEST(FirstHourTest, APlayerAlwaysFindsSomethingToBuild) {
    const vtl::Properties properties{engine::Content(VTL_CONTENT)};
    Player player(properties);
    // One level off is accepted: after 30 minutes 6 to 8 pass.
    for (const auto& [minutes, level] :
         std::initializer_list<std::pair<int, int>>{{5, 3}, {10, 4}, {30, 7}, {60, 10}}) {
        player.PlayUntil(minutes);
        EXPECT_NEAR(player.GetLevel(), level, 1) << "after " << minutes << " minutes";
    }
    EXPECT_GE(player.GetBuildingCount(), 35u);
    EXPECT_LE(player.GetLongestWait(), 180);
}

} // namespace
