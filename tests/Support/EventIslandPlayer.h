#pragma once

#include "Definitions/Rewards/Reward.h"
#include "Model/EventIslands/Ground/EventIslandGround.h"
#include "Support/TestApplication.h"

#include <optional>

namespace tests {

// Plays an event island of any mode without a screen, and without gold or videos. An eager player: seven visits of ten
// minutes a day. They build all they get, upgrade, buy land towards the last chest, and make points of what is left.
// Whatever the mode adds, such as a track to collect from, is for the caller to do between the visits.
class EventIslandPlayer {
public:
    EventIslandPlayer(TestApplication& app, vtl::Game& game, vtl::EventIslandGround& ground);
    EventIslandPlayer(vtl::Game& game, vtl::EventIslandGround& ground); // for a caller who moves the clock

    void Act();                  // all that can be done at this moment
    void BuildWhatWaits() const; // in the warehouse or the shop
    void MakePoints() const;     // wherever they can be paid, though there is land left to buy
    void Visit();                // and stay away until the next one
    void SkipVisit();
    double GetDaysPlayed() const { return double(_visits) / VisitsADay; }

    void Receive(const vtl::Reward& reward);
    const vtl::Reward& GetPrizes() const { return _prizes; } // the buildings for the city

private:
    static constexpr int VisitsADay = 7;

    void StayAway();
    void OpenChests();
    void Tend(vtl::AnyBuilding& building) const;
    void MakePoints(const vtl::AnyBuilding& building) const;
    void BuyLand();
    void LayStreets() const;
    bool TryBuild(const vtl::AnyBuildingProperties& kind, const vtl::Currency& price,
                  vtl::BuildingObtainSource source) const;
    std::optional<vtl::GridArea> FindLot(const vtl::AnyBuildingProperties& kind) const;
    bool IsBeingTaught() const;
    bool IsWorthIt(const vtl::Currency& upgrade) const;
    bool CanStartWork(const vtl::Currency& price) const;

    TestApplication* _app = nullptr;
    vtl::Game& _game;
    vtl::Balance& _balance;
    vtl::EventIslandGround& _ground;
    vtl::EventIsland& _island;
    vtl::GridPoint _goal;
    vtl::Reward _prizes;
    int _visits = 0;
};

} // namespace tests
