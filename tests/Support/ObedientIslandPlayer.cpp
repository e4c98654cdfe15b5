/*
 * Plays an event island by turning the game's own advice into actions. Each round of Act looks for
 * one thing to do, from buildings in need over the city's bars and the wanted currency to idle
 * cranes. Most of these state a Wish, for which the game finds an Advice, and Follow carries that
 * out. Each step tells whether it led to anything, and Act goes on until none does.
 */
#include "Support/ObedientIslandPlayer.h"

#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Islands/IslandState.h"
#include "Model/World/Placement/BuildingBuilder.h"
#include "Model/World/Roads/RoadsGrid.h"
#include "Model/World/ShowMe/Advice.h"
#include "Model/World/ShowMe/CityNeed.h"

#include <algorithm>
#include <utility>

namespace tests {

using namespace vtl;

// Tunnels bring air, and are laid everywhere.
ObedientIslandPlayer::ObedientIslandPlayer(TestApplication& app, Game& game, EventIslandGround& ground,
                                           CurrencyType wanted)
    : EventIslandPlayer(&app, game, ground, ground.GetProps().gameContext == GameContext::MissionToMarsEvent),
      _wanted(wanted) {}

void ObedientIslandPlayer::Act() {
    Collect();
    // The order is a ranking: after every success the round starts again with the buildings. A
    // step that returned true without changing anything would keep this loop running forever.
    while (HelpBuildings() || FollowBars() || GetMore() ||
           Follow(Advice::FindForCrane(_game, _island.GetGameContext()))) {
    }
}

bool ObedientIslandPlayer::HelpBuildings() {
    // Stops at the first building that was helped. The next round fetches the buildings again, so
    // this list isn't used after the island has changed.
    return std::ranges::any_of(_island.GetGridObjectCollection().FindBuildings(),
                               [this](AnyBuilding* building) { return TryHelp(*building); });
}

// A finished building is opened before anything else. Otherwise the road comes first, then power,
// then oxygen, and the first of them that leads to something ends the turn. If no road can be
// laid, the other two still get their chance.
bool ObedientIslandPlayer::TryHelp(AnyBuilding& building) {
    if (building.GetState() == BuildingState::WaitingForConstructionFinish) {
        return TryWorkOn(building);
    }
    if (!building.IsAvailableForInteraction()) {
        return false;
    }
    // Acts only on a warning that the building really shows, and asks for givers near its centre.
    const auto lacks = [&](BuildingProperty warning, BuildingType givers) {
        const auto warnings = building.GetWarnings();
        return std::ranges::find(warnings, warning) != warnings.end() &&
               Follow(Wish::ForMoreAt(building.GetArea().GetCenter(), givers));
    };
    return (!building.HasRoad() && TryDrawRoadTo(building)) ||
           lacks(BuildingProperty::RequiredPower, BuildingType::PowerGenerator) ||
           lacks(BuildingProperty::RequiredOxygen, BuildingType::OxygenGenerator);
}

// One more tile, if possible beside another road.
bool ObedientIslandPlayer::TryDrawRoadTo(const AnyBuilding& building) const {
    std::vector<GridIndex> sides = building.GetArea().GetDirectNeighbourIndices();
    std::erase_if(sides, [this](GridIndex tile) { return !CanTakeRoad(tile); });
    const auto joins = [this](GridIndex tile) {
        return _island.GetRoadsGrid().IsIndexAdjacentToRoadType(tile, RoadType::Road);
    };
    // Without a free side there is no largest element to take.
    if (!sides.empty()) {
        // False sorts before true, so this is the first side that joins a road, or simply the
        // first side if none does. For false, true, true it is the second.
        DrawRoad({*std::ranges::max_element(sides, {}, joins)});
    }
    return !sides.empty();
}

bool ObedientIslandPlayer::FollowBars() {
    const ICityStats& city = _island.GetIslandState().GetEconomy();
    const std::pair<bool, BuildingType> bars[] = {
        {city.GetPopulation() < city.GetHousing(), BuildingType::Residential},
        {city.GetEmployees() < city.GetJobs(), BuildingType::Commercial},
        {city.GetHappiness() < city.GetHousing(), BuildingType::Community},
    };
    // The bars are tried in their order. Only a need that building can remedy is followed, and the
    // wish is for the type that the need names, which may differ from that of the bar.
    return std::ranges::any_of(bars, [&](const auto& bar) {
        const auto need = CityNeed::Find(_game, city, _island.GetGameContext(), bar.second);
        return bar.first && need.remedy == CityRemedy::Build && Follow(Wish::ForMore(need.type));
    });
}

// Points from buildings that stand come first, then rewards for construction, then profit, and
// exchange comes last.
bool ObedientIslandPlayer::GetMore() {
    return std::ranges::any_of(_island.GetGridObjectCollection().FindBuildings(),
                               [this](const AnyBuilding* building) { return TryMakePoints(*building); }) ||
           Follow(Wish::ForConstructionReward(_wanted)) || Follow(Wish::ForProfit(_wanted)) ||
           Follow(Wish::ForExchange(_wanted, _ground.GetConversions()));
}

// What stands already is tended anyway.
bool ObedientIslandPlayer::Follow(Wish wish) {
    // The wish is a copy, so this doesn't change the caller's.
    wish.howSoon = nullptr;
    return Follow(Advice::Find(_game, _island.GetGameContext(), wish));
}

bool ObedientIslandPlayer::Follow(const std::optional<Advice>& advice) {
    if (!advice) {
        return false;
    }
    if (advice->building) {
        return TryWorkOn(*advice->building);
    }
    if (advice->stored) {
        return TryPlace(advice->stored);
    }
    // Advice with neither a building, a stored one nor a kind is taken to be about land.
    return advice->kind ? TryBuild(*advice->kind, advice->price, advice->kind->GetShopObtainSource())
                        : TryBuy(advice->land);
}

// The search starts from the middle that the base class finds. Its proposal may still not fit, so
// it is checked, and no lot is returned in that case.
std::optional<GridArea> ObedientIslandPlayer::FindLot(const AnyBuildingProperties& kind) const {
    const GridArea lot{_island.GetBuildingBuilder().FindOpenIndex(FindMiddle().ToIndex(), kind), kind.size};
    return _island.CanPlaceBuilding(kind, lot, kind.surfaceType) ? std::optional(lot) : std::nullopt;
}

} // namespace tests
