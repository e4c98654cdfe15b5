#include "Support/Investor.h"

#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/World/Cranes/CraneManager.h"
#include "Model/World/Expansions/ExpansionManager.h"
#include "Model/World/Ownership/BuildingsManager.h"
#include "Model/World/Placement/BuildingBuilder.h"
#include "Model/World/Trains/TrainStationBuilding.h"
#include "Model/World/Warehouse/BuildingWarehouseBuilder.h"
#include "Model/World/Warehouse/BuildingWarehouseManager.h"
#include "Support/Islands.h"
#include "Support/SimplePlayer.h"

#include <algorithm>
#include <utility>

namespace tests {
namespace {

using namespace vtl;

constexpr std::int64_t SpareGold = 150; // what is beyond it goes into cranes and buildings
constexpr int CheapLandShare = 5;       // of the cash: such land is bought before it is needed
constexpr char FirstStation[] = "villageStation";
constexpr GridPoint MiddleOfTown{24, 24};

} // namespace

bool Investor::Invest() {
    if (IsStationUnfinished()) {
        return false; // the land for its track stays free
    }
    if (IsSavingForStation()) {
        return BuildStation();
    }
    return UnlockIsland() || BuyLand(false) || DigUpDecoration() ||
           (HasCrane() && (BuildFirstOfItsKind() || BuildFromWarehouse() || BuildOrUpgrade()));
}

std::int64_t Investor::GetDearestGoal() const {
    std::int64_t dearest = FindNextIsland() ? FindNextIsland()->GetTimedPrice().GetValue() : 0;
    for (const Work& work : FindWorks()) {
        dearest = std::max(dearest, work.price.GetValue());
    }
    return dearest;
}

bool Investor::CanPay(const Currency& price) const {
    return _game.Get<Balance>().CanAfford(price);
}

// What the city doesn't lack is only for cash that is left over.
bool Investor::IsWorth(const Currency& price, bool isWanted) const {
    if (price.IsMatchingName(CurrencyType::Gold)) {
        return isWanted && CanPay({CurrencyType::Gold, price.GetValue() + SpareGold});
    }
    return CanPay(Currency::CashCurrency(price.GetValue() * (isWanted ? 1 : 3)));
}

bool Investor::IsOnSale(const BuildingProperties& kind) const {
    return _game.Get<BuildingsManager>().GetBuildingUnlockStatus(kind) == BuildingUnlockStatus();
}

bool Investor::HasCrane() const {
    return _game.Get<CraneManager>().GetAvailableCraneCount() > 0 || CanPay({CurrencyType::Gold, SpareGold});
}

bool Investor::HasRoomFor(const AnyBuildingProperties& kind) {
    const std::tuple lot{kind.size.u, kind.size.v, kind.surfaceType, kind.checkForRoad};
    if (!_withoutRoom.contains(lot) && !_mayor.HasRoomFor(kind)) {
        _withoutRoom.insert(lot);
    }
    return !_withoutRoom.contains(lot);
}

Island* Investor::FindNextIsland() const {
    const auto& islands = _game.Get<IslandsManager>();
    const auto next = std::ranges::find(islands.GetIslands(), IslandLockState::Locked, &Island::GetLockState);
    return next == islands.GetIslands().end() ? nullptr : next->get();
}

// All that can be bought here, the dearest first; gold counts as cheap.
std::vector<Investor::Work> Investor::FindWorks() const {
    using enum BuildingType;
    std::vector<Work> works;
    for (const auto* kind : GetSection<BuildingPropertiesList>(_game).GetBuildings(
             BuildingAvailability::Shop, Residential | Commercial | Community,
             [&](const BuildingProperties& kind) { return IsOnSale(kind); })) {
        works.push_back({kind->buildingType, _game.Get<BuildingsManager>().GetConstructionCost(*kind), kind, nullptr});
    }
    for (AnyBuilding* building : _mayor.GetIsland().GetGridObjectCollection().FindBuildings()) {
        if (building->CanUpgrade()) {
            works.push_back(
                {building->GetBuildingProperties().buildingType, building->GetTimedUpgradeCost(), nullptr, building});
        }
    }
    std::ranges::stable_sort(works, std::greater(), [](const Work& work) {
        return std::pair(work.price.IsMatchingName(CurrencyType::Cash), work.price.GetValue());
    });
    return works;
}

bool Investor::UnlockIsland() const {
    Island* island = FindNextIsland();
    if (!island || !_game.Get<IslandsManager>().IsUnlockable(island->GetIslandId()) ||
        !CanPay(island->GetTimedPrice())) {
        return false;
    }
    island->StartUnlocking(island->GetTimedPrice(), false);
    return true;
}

ExpansionBlock* Investor::FindLand() const {
    return _mayor.GetIsland().GetExpansionManager().FindClosestUnlockableExpansionBlock(MiddleOfTown);
}

bool Investor::BuyLand(bool isNeeded) {
    ExpansionBlock* block = FindLand();
    if (!block) {
        return false;
    }
    const Currency price = block->GetCosts().normalCost;
    const bool isCheap = CanPay(Currency::CashCurrency(price.GetValue() * CheapLandShare));
    if (!CanPay(price) || (!isNeeded && !isCheap && HasRoomFor(_mayor.GetKind("bakery")))) {
        return false;
    }
    block->TryPurchase(price);
    _withoutRoom.clear();
    return true;
}

bool Investor::DigUpDecoration() const {
    auto& shop = _game.Get<BuildingsManager>();
    const auto* kind = shop.TryGetFirstLockedRareDecoration();
    if (!kind || !CanPay(kind->unlockCurrency)) {
        return false;
    }
    shop.SpendCurrencyToUnlockRareDecoration(*kind, kind->unlockCurrency);
    return true;
}

bool Investor::BuildFromWarehouse() {
    auto& warehouse = _game.Get<BuildingWarehouseManager>();
    for (const auto& entry : warehouse.GetNewBuildings()) {
        if (HasRoomFor(entry->GetBuildingProperties())) {
            _mayor.GetIsland().GetBuildingBuilder().StartBuilding(
                std::make_shared<WarehouseBuildingBuilderRequest>(warehouse, entry), GridIndex::Invalid, false);
            _mayor.Confirm();
            return true;
        }
    }
    return false;
}

bool Investor::IsStationUnfinished() const {
    const auto* station = _mayor.GetIsland().GetGridObjectCollection().FindBuilding<TrainStationBuilding>();
    return station && station->GetState() != BuildingState::Normal;
}

bool Investor::IsSavingForStation() const {
    return IsOnSale(_mayor.GetKind(FirstStation)) && FindLand() &&
           !_game.Get<IslandsManager>().FindBuilding<TrainStationBuilding>();
}

// With room for the track that its tutorial lays, or else the land for that.
bool Investor::BuildStation() {
    const auto& kind = _mayor.GetKind(FirstStation);
    if (!HasCrane() || !CanPay(_game.Get<BuildingsManager>().GetConstructionCost(kind))) {
        return false;
    }
    for (const GridIndex tile : GetWholeArea(_mayor.GetIsland()).GetIndices()) {
        if (_mayor.GetIsland().CanPlaceGridObject({tile, {kind.size.u + 2, kind.size.v + 1}}, kind.surfaceType,
                                                  false)) {
            _mayor.Buy(kind.baseKey, tile.WithOffset(-1, -1));
            return true;
        }
    }
    return BuyLand(true);
}

// One of each landmark, and of each decoration that was dug up.
bool Investor::BuildFirstOfItsKind() {
    using enum BuildingType;
    const auto& shop = _game.Get<BuildingsManager>();
    for (const auto* kind : GetSection<BuildingPropertiesList>(_game).GetBuildings(
             BuildingAvailability::Shop, Landmark | RareDecoration,
             [&](const BuildingProperties& kind) { return IsOnSale(kind); })) {
        const auto isOfKind = [&](const AnyBuilding& building) { return &building.GetBuildingProperties() == kind; };
        if (CanPay(shop.GetConstructionCost(*kind)) && !_game.Get<IslandsManager>().FindBuilding(isOfKind) &&
            HasRoomFor(*kind)) {
            _mayor.Buy(kind->baseKey);
            return true;
        }
    }
    return false;
}

bool Investor::BuildOrUpgrade() {
    auto works = FindWorks();
    const BuildingType wanted = SimplePlayer(_game).GetWanted();
    std::erase_if(works, [&](const Work& work) { return work.type == BuildingType::Community && work.type != wanted; });
    std::ranges::stable_partition(works, [&](const Work& work) { return work.type == wanted; });
    const auto work = std::ranges::find_if(works, [&](const Work& work) {
        return IsWorth(work.price, work.type == wanted) && (work.building || HasRoomFor(*work.newKind));
    });
    if (work == works.end()) {
        return false;
    }
    if (work->building) {
        work->building->StartUpgrade(work->price, false);
    } else {
        _mayor.Buy(work->newKind->baseKey);
    }
    return true;
}

} // namespace tests
