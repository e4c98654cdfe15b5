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
    virtual ~EventIslandPlayer() = default;

    virtual void Act();          // all that can be done at this moment
    void BuildWhatWaits() const; // in the warehouse or the shop
    void MakePoints() const;     // wherever they can be paid, though there is land left to buy
    void Visit();                // and stay away until the next one
    void SkipVisit();
    double GetDaysPlayed() const { return double(_visits) / VisitsADay; }

    void Receive(const vtl::Reward& reward);
    const vtl::Reward& GetPrizes() const { return _prizes; } // the buildings for the city

protected:
    EventIslandPlayer(TestApplication* app, vtl::Game& game, vtl::EventIslandGround& ground, bool laysStreets);

    void Collect();                                   // from chests and tills
    bool TryWorkOn(vtl::AnyBuilding& building) const; // finishes, unlocks or upgrades it
    bool TryMakePoints(const vtl::AnyBuilding& building) const;
    bool TryBuy(vtl::ExpansionBlock* land) const;
    bool TryPlace(const std::shared_ptr<vtl::StoredBuilding>& entry) const; // from the warehouse
    bool TryBuild(const vtl::AnyBuildingProperties& kind, const vtl::Currency& price,
                  vtl::BuildingObtainSource source) const;
    bool CanTakeRoad(vtl::GridIndex tile) const;
    void DrawRoad(const std::vector<vtl::GridIndex>& tiles) const; // or tunnels
    virtual std::optional<vtl::GridArea> FindLot(const vtl::AnyBuildingProperties& kind) const;
    vtl::GridPoint FindMiddle() const; // of the land

    vtl::Game& _game;
    vtl::EventIslandGround& _ground;
    vtl::EventIsland& _island;

private:
    static constexpr int VisitsADay = 7;

    void StayAway();
    void Tend(vtl::AnyBuilding& building) const;
    void LayStreets() const;
    bool IsBeingTaught() const;
    bool IsWorthIt(const vtl::Currency& upgrade) const;
    bool CanStartWork(const vtl::Currency& price) const;

    TestApplication* _app;
    vtl::Balance& _balance;
    vtl::GridPoint _goal;
    bool _laysStreets; // on all land, as soon as it is there
    vtl::Reward _prizes;
    int _visits = 0;
};

} // namespace tests
