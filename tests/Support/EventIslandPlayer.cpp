/*
 * Plays an event's island by simple rules while the clock is moved on. Each look collects first,
 * then builds, tends the buildings and buys land towards _goal, so what was collected can be spent
 * at once. Building, upgrades, conversions and land all wait while a tutorial runs. Visit and
 * SkipVisit move the application's clock, so they need the constructor that takes one; MakePoints
 * does without.
 */
#include "Support/EventIslandPlayer.h"

#include "Definitions/Islands/IslandSetup.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Tutorials/TutorialIntermediary.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Buildings/BuildBuildingParameters.h"
#include "Model/World/Buildings/BuildingRoles.h"
#include "Model/World/Profit/CurrencyConverter.h"
#include "Model/World/Profit/ProfitCollectionHandler.h"
#include "Model/World/Roads/RoadBuilder.h"
#include "Model/World/Roads/RoadBuilderProcess.h"
#include "Model/World/Roads/RoadSelectionPopupRequest.h"
#include "Model/World/Tiles/ExpansionChest.h"
#include "Support/Islands.h"

#include <algorithm>
#include <cmath>

namespace tests {
namespace {

using namespace vtl;

// Streets at 0, 4, 8 and so on leave lots of three by three tiles.
constexpr int StreetDistance = 4; // a lot between the streets takes any building
constexpr int VisitSeconds = 600, SecondsPerLook = 40, SecondsPerFrame = 4, SecondsBetweenVisits = 7200;

} // namespace

EventIslandPlayer::EventIslandPlayer(TestApplication& app, Game& game, EventIslandGround& ground)
    : EventIslandPlayer(&app, game, ground, true) {}

EventIslandPlayer::EventIslandPlayer(Game& game, EventIslandGround& ground)
    : EventIslandPlayer(nullptr, game, ground, true) {}

EventIslandPlayer::EventIslandPlayer(TestApplication* app, Game& game, EventIslandGround& ground, bool laysStreets)
    : _game(game),
      _ground(ground),
      _island(ground.GetEventIsland()),
      _app(app),
      _balance(game.Get<Balance>()),
      _laysStreets(laysStreets) {
    // The land with the end reward gives the direction for all purchases. If several blocks had
    // one, the last would count.
    for (const ExpansionBlock* block : _island.GetExpansionManager().GetAllExpansionBlocks()) {
        if (block->GetIslandSetupExpansion().expansionChestType == ExpansionChestType::EndReward) {
            _goal = block->GetGridArea().GetCenter();
        }
    }
    LayStreets();
}

void EventIslandPlayer::Visit() {
    for (int second = 0; second < VisitSeconds; second += SecondsPerFrame) {
        // True at 0, 40, 80 and up to 560, so 15 times a visit. This works because 40 is a
        // multiple of 4; with frames of 7 seconds it would be true only every 280.
        if (second % SecondsPerLook == 0) {
            Act();
        }
        _app->clock.Advance(SecondsPerFrame);
        _app->RunFrames();
    }
    StayAway();
}

void EventIslandPlayer::SkipVisit() {
    // Lets the same time pass as a visit takes, so the days keep their length whether the player
    // comes or not.
    _app->clock.Advance(VisitSeconds);
    StayAway();
}

void EventIslandPlayer::StayAway() {
    const bool isEvening = ++_visits % VisitsADay == 0;
    // What is left of the day after its visits. With 3 of them, for example, it is 86400 - 3 *
    // 7200 = 64800 seconds, added once after the last, so each day adds up to 24 hours.
    const int night = 24 * 3600 - VisitsADay * SecondsBetweenVisits;
    _app->clock.Advance(SecondsBetweenVisits - VisitSeconds + (isEvening ? night : 0));
    _app->RunFrames(3);
}

void EventIslandPlayer::Receive(const Reward& reward) {
    _balance.EarnCurrencies(reward.GetCurrencies(), CurrenciesEarnedReason::UnitTest, _ground.GetProps().gameContext);
    for (const auto& building : reward.GetBuildings()) {
        // Buildings of the default context don't belong on this island, so they are only gathered
        // in _prizes.
        if (building->buildingProperties.context == GameContext::Default) {
            _prizes.AddBuilding(building->buildingProperties);
        } else {
            _ground.EarnBuilding(*building, _ground.GetProps().buildingObtainSource);
        }
    }
}

void EventIslandPlayer::Act() {
    Collect();
    BuildWhatWaits();
    for (AnyBuilding* building : _island.GetGridObjectCollection().FindBuildings()) {
        Tend(*building);
    }
    // Land comes last and has to do with the money the buildings have left; IsWorthIt holds back
    // dear upgrades until then.
    TryBuy(_island.GetExpansionManager().FindClosestUnlockableExpansionBlock(_goal));
}

void EventIslandPlayer::Collect() {
    for (ExpansionBlock* block : _island.GetExpansionManager().GetAllExpansionBlocks()) {
        if (block->IsUnlocked() && block->GetChest()) {
            Receive(block->GetChest()->CollectReward());
            // Land opened since the last time may take roads by now, and LayStreets tries the
            // whole island again.
            LayStreets();
        }
    }
    for (AnyBuilding* building : _island.GetGridObjectCollection().FindBuildings()) {
        if (const auto* till = dynamic_cast<IProfitBuilding*>(building)) {
            till->GetProfitCollectionHandler().CollectAll();
        }
    }
}

void EventIslandPlayer::Tend(AnyBuilding& building) const {
    // A building that can't be upgraded is wanted all the same, as it may have to be unlocked or
    // finished.
    const bool isWanted = !building.CanUpgrade() || IsWorthIt(building.GetTimedUpgradeCost());
    // Points are made only if no work was done here and no land is left to unlock, so they don't
    // compete with land for money.
    if (!(isWanted && TryWorkOn(building)) &&
        !_island.GetExpansionManager().FindClosestUnlockableExpansionBlock(_goal)) {
        TryMakePoints(building);
    }
}

bool EventIslandPlayer::TryWorkOn(AnyBuilding& building) const {
    if (IsBeingTaught() || building.IsExpansionLocked()) {
        return false;
    }
    const Currency price = building.GetBuildingProperties().baseConstructionCost;
    // Takes one step at most for each call: a finished construction is opened before anything is
    // paid for, then a locked building is unlocked, and an upgrade comes last.
    if (building.GetState() == BuildingState::WaitingForConstructionFinish) {
        building.OnPressed();
    } else if (building.GetState() == BuildingState::Locked && CanStartWork(price)) {
        building.Unlock(price, false);
    } else if (building.CanUpgrade() && CanStartWork(building.GetTimedUpgradeCost())) {
        building.StartUpgrade(building.GetTimedUpgradeCost(), false);
    } else {
        return false;
    }
    return true;
}

void EventIslandPlayer::MakePoints() const {
    // Unlike Tend, this doesn't ask whether there is still land to unlock.
    for (const AnyBuilding* building : _island.GetGridObjectCollection().FindBuildings()) {
        TryMakePoints(*building);
    }
}

bool EventIslandPlayer::TryMakePoints(const AnyBuilding& building) const {
    const auto* maker = dynamic_cast<const ICurrencyConversionBuilding*>(&building);
    // The cast gives null for a building that converts nothing, so that is checked before the
    // maker is used.
    if (IsBeingTaught() || !maker || !maker->CanConvertCurrencies() || maker->GetCurrencyConverter().IsConverting()) {
        return false;
    }
    const auto recipes = maker->GetCurrencyConverter().GetAvailableCurrencyConversions();
    // Only the last recipe is tried; if it is too dear, nothing is converted, even if another
    // could be paid.
    if (recipes.empty() || !_balance.CanAfford(recipes.back().fromCurrency)) {
        return false;
    }
    maker->GetCurrencyConverter().StartCurrencyConversion(recipes.back());
    return true;
}

bool EventIslandPlayer::TryBuy(ExpansionBlock* land) const {
    // Land is null when there is nothing more to unlock, which counts as not bought.
    const bool canBuy = land && !IsBeingTaught() && _balance.CanAfford(land->GetCosts().normalCost);
    if (canBuy) {
        land->TryPurchase(land->GetCosts().normalCost);
    }
    return canBuy;
}

void EventIslandPlayer::LayStreets() const {
    if (!_laysStreets) {
        return;
    }
    std::vector<GridIndex> tiles;
    for (const GridIndex tile : GetWholeArea(_island).GetIndices()) {
        // Either coordinate is enough: (4, 7) and (5, 8) are street, (5, 7) is part of a lot. All
        // tiles are checked before the first road is placed.
        if ((tile.u % StreetDistance == 0 || tile.v % StreetDistance == 0) && CanTakeRoad(tile)) {
            tiles.push_back(tile);
        }
    }
    DrawRoad(tiles);
}

bool EventIslandPlayer::CanTakeRoad(GridIndex tile) const {
    return _island.CanPlaceGridObject({tile, GridSize::One}, SurfaceType::AnyTypeOfLand, false);
}

void EventIslandPlayer::DrawRoad(const std::vector<GridIndex>& tiles) const {
    const bool needsOxygen = _ground.GetProps().gameContext == GameContext::MissionToMarsEvent;
    const RoadType type = needsOxygen ? RoadType::Tunnel : RoadType::Road;
    const auto process = _island.GetRoadBuilder().StartProcess(type);
    process->SetRoadType(type);
    for (const GridIndex tile : tiles) {
        process->PlaceRoad(tile, false, false);
    }
    process->ApplyRoads();
    // Nobody answers the road selection here, so its requests are removed instead of staying in
    // the queue.
    _game.Get<PopupManager>().RemovePopupRequestsOfType<RoadSelectionPopupRequest>(true);
}

void EventIslandPlayer::BuildWhatWaits() const {
    // Goes through a copy, because TryPlace removes entries from the warehouse during the loop.
    for (const auto& entry : std::vector(_ground.GetBuildingWarehouseManager().GetNewBuildings())) {
        TryPlace(entry);
    }
    // Comes after the warehouse, so that buildings already owned get the cranes and lots first.
    // One copy of each kind is tried per look, however many there are to buy.
    for (const auto& [kind, copies] : _ground.GetBuildingsManager().GetPurchasableBuildings(BuildingType::All)) {
        if (copies > 0) {
            TryBuild(*kind, kind->baseConstructionCost, kind->GetShopObtainSource());
        }
    }
}

bool EventIslandPlayer::TryPlace(const std::shared_ptr<StoredBuilding>& entry) const {
    // A stored building costs nothing more, but the zero price still goes through CanStartWork, so
    // it needs a free crane like any other.
    const bool isPlaced =
        TryBuild(entry->GetBuildingProperties(), {_ground.GetProps().cashCurrencyType, 0}, entry->GetSource());
    // An entry that found no lot or crane stays, and is tried again at the next look.
    if (isPlaced) {
        _ground.GetBuildingWarehouseManager().RemoveBuilding(entry);
    }
    return isPlaced;
}

bool EventIslandPlayer::TryBuild(const AnyBuildingProperties& kind, const Currency& price,
                                 BuildingObtainSource source) const {
    // The search goes over the whole island, so it is left out when the work couldn't begin
    // anyway.
    const auto lot = CanStartWork(price) ? FindLot(kind) : std::nullopt;
    if (lot) {
        _island.BuyBuilding(kind, *lot, {.cost = price, .buildingObtainSource = source}, {});
    }
    return lot.has_value();
}

// In the front corner of its lot. Where there is power, generators go where it is missing, and all else where it is.
std::optional<GridArea> EventIslandPlayer::FindLot(const AnyBuildingProperties& kind) const {
    const bool hasPower = _ground.GetProps().gameContext == GameContext::MissionToMarsEvent;
    // In other events this is false for all kinds, and the comparison below then asks for a lot
    // without power.
    const bool wantsPower = hasPower && kind.buildingType != BuildingType::PowerGenerator;
    const GridPoint middle = FindMiddle();
    std::vector<GridArea> lots;
    for (const GridIndex tile : GetWholeArea(_island).GetIndices()) {
        const GridArea lot{tile, kind.size};
        // Takes tiles such as (3, 7), whose neighbours (4, 7) and (3, 8) are on streets, so each
        // building stands beside one.
        if ((tile.u + 1) % StreetDistance == 0 && (tile.v + 1) % StreetDistance == 0 &&
            _island.CanPlaceBuilding(kind, lot, kind.surfaceType) &&
            _island.GetPowerGrid().GetPowerInArea(lot) == wantsPower) {
            lots.push_back(lot);
        }
    }
    // The lot whose centre is nearest to the middle wins, which keeps the city together. Without
    // any lot the result is empty, and TryBuild then buys nothing.
    const auto best = std::ranges::min_element(lots, {}, [&](const GridArea& lot) {
        return std::hypot(lot.GetCenter().u - middle.u, lot.GetCenter().v - middle.v);
    });
    return best == lots.end() ? std::nullopt : std::optional(*best);
}

GridPoint EventIslandPlayer::FindMiddle() const {
    // As long as no land is unlocked there is no centre, and the goal stands in for it.
    return _island.GetExpansionManager().TryGetLargestUnlockedExpansionGroupCenter().value_or(_goal);
}

// A tutorial may begin with any coin that is collected, and then lets a finger do only what it asks for.
bool EventIslandPlayer::IsBeingTaught() const {
    return _game.Get<TutorialIntermediary>().HasActiveTutorial();
}

// Dear ones aren't as long as there is land, nor any at the end, when points matter more.
bool EventIslandPlayer::IsWorthIt(const Currency& upgrade) const {
    ExpansionBlock* next = _island.GetExpansionManager().FindClosestUnlockableExpansionBlock(_goal);
    // With the next land at 1000, an upgrade for 200 is still worth it and one for 201 isn't.
    return next && upgrade.GetValue() * 5 <= next->GetCosts().normalCost.GetValue();
}

bool EventIslandPlayer::CanStartWork(const Currency& price) const {
    return !IsBeingTaught() && _ground.GetCraneManager().GetAvailableCraneCount() > 0 && _balance.CanAfford(price);
}

} // namespace tests
