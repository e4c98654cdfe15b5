/*
 * Chooses what a city spends its money on, one purchase or building at a time. Each public taker
 * first checks for a half-built station and for a crane where one is needed, then looks for
 * candidates, tests price and room, and starts the first that passes. Prices go through the sale
 * helpers, and Pay notes in the diary what a sale took off. Lots that were not found are
 * remembered in _withoutRoom, which all the room checks share and which buying land empties.
 */
#include "Support/Investor.h"

#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Features/KeyDeals/KeyDeal.h"
#include "Model/Features/KeyDeals/KeyDealsManager.h"
#include "Model/Services/LiveOps/LiveOps.h"
#include "Model/World/Cranes/CraneManager.h"
#include "Model/World/Expansions/ExpansionManager.h"
#include "Model/World/Ownership/BuildingsManager.h"
#include "Model/World/Placement/BuildingBuilder.h"
#include "Model/World/Tiles/PortalBuilding.h"
#include "Model/World/Trains/TrainStationBuilding.h"
#include "Model/World/Warehouse/BuildingWarehouseBuilder.h"
#include "Model/World/Warehouse/BuildingWarehouseManager.h"
#include "Support/CalendarDiary.h"
#include "Support/Islands.h"
#include "Support/SimplePlayer.h"

#include <algorithm>
#include <utility>

namespace tests {
namespace {

using namespace vtl;

// This much also has to be left after a purchase in gold: a wanted building for 200 gold is taken
// only with 350 in hand.
constexpr std::int64_t SpareGold = 150; // what is beyond it goes into cranes and buildings
constexpr int CheapLandShare = 5;       // of the cash: such land is bought before it is needed
constexpr std::int64_t LastGold = 10;
constexpr int PatienceWithWarehouse = 5; // with more buildings it is crowded
constexpr BuildingType UsefulTypes = BuildingType::Residential | BuildingType::Commercial | BuildingType::Community;
constexpr char FirstStation[] = "villageStation";
constexpr GridPoint MiddleOfTown{24, 24};

} // namespace

// The order is the priority, and the chain stops at the first step that begins something. While
// the city saves for the station, BuildStation has the only say: when it returns false nothing
// else is tried, or the savings would go into smaller things. Land, islands and decorations need
// no crane, so only the building steps ask for one; EmptyWarehouse makes its own check, as it may
// settle for less gold.
bool Investor::Invest() {
    if (IsStationUnfinished()) {
        return false; // the land for its track stays free
    }
    if (IsSavingForStation()) {
        return BuildStation();
    }
    return UnlockIsland() || (WantsLand() && BuyLand(FindLand())) || DigUpDecoration() ||
           (HasCrane() && BuildFirstOfItsKind()) || EmptyWarehouse() || (HasCrane() && BuildOrUpgrade());
}

// Offers without a sale, or beyond the balance, are dropped first. What stays is still sorted by
// full price, so the dearest one that fits is taken, whether or not the city lacks its type.
bool Investor::TakeUpSale() {
    auto works = FindWorks(UsefulTypes | BuildingType::Decoration);
    std::erase_if(works, [&](const Work& work) { return !work.price.sale || !CanPay(work.price.now); });
    return !IsStationUnfinished() && !IsSavingForStation() && HasCrane() && BeginFirst(works);
}

bool Investor::TakeKeyDeal() {
    const auto& deals = _game.Get<KeyDealsManager>();
    if (!deals.GetLevelRequirement().IsUnlocked() || IsStationUnfinished() || !HasCrane()) {
        return false;
    }
    // Kinds that the player's level has already unlocked are passed over, as the shop sells those.
    // The search for room is slow and so comes last.
    for (const auto& deal : deals.GetKeyDeals()) {
        const BuildingProperties& kind = deal->GetBuildingProperties();
        if (!deal->IsPurchased() && !kind.IsUnlocked(_game.Get<XPLevel>().GetLevel()) && CanPay(deal->GetPrice()) &&
            HasRoomFor(kind)) {
            Build(std::make_shared<KeyDealBuildingBuilderRequest>(deal, deal->GetPrice()));
            return true;
        }
    }
    return false;
}

// Adds up full prices, before the sale helpers that the buying methods use. Unlike FindWorks, it
// counts the upgrades on every island, not just on the one where the player is.
Currencies Investor::GetAllOnSale() const {
    const auto& shop = _game.Get<BuildingsManager>();
    Currencies prices;
    if (const Island* island = FindNextIsland()) {
        prices += island->GetTimedPrice();
    }
    if (const ExpansionBlock* block = FindLandAnywhere()) {
        prices += block->PeekCashCost();
    }
    for (const auto* kind :
         GetSection<BuildingPropertiesList>(_game).GetBuildings(BuildingAvailability::Shop, BuildingType::All)) {
        // A find that is still locked counts twice over: its construction cost here, and below the
        // currency that digs it up. Once it is on sale only the construction cost remains.
        const auto* find = dynamic_cast<const RareDecorationBuildingProperties*>(kind);
        if (IsOnSale(*kind) || find || kind->buildingType == BuildingType::Landmark) {
            prices += shop.GetConstructionCost(*kind);
        }
        if (find && !IsOnSale(*kind)) {
            prices += find->unlockCurrency;
        }
    }
    for (const AnyBuilding* building : _game.Get<IslandsManager>().FindBuildings()) {
        if (building->CanUpgrade()) {
            prices += building->GetTimedUpgradeCost();
        }
    }
    return prices;
}

LiveOpsEventQueryManager& Investor::GetEvents() const {
    return _game.Get<LiveOps>().GetLiveOpsEventQueryManager();
}

SalePrice Investor::GetPrice(ExpansionBlock& block) const {
    return GetLandPrice(GetEvents(), block.GetCosts().normalCost, ExpansionDiscountType::Cash);
}

// Takes nothing from the balance: it returns the amount that the caller hands on to the purchase.
// Each call with a sale writes to the diary, so call it once, and only when the purchase goes
// ahead. With a full price of 1000 and 700 now, 300 is noted as saved.
Currency Investor::Pay(const SalePrice& price) const {
    if (price.sale) {
        _calendar.NoteProgress(*price.sale, "taken up");
        _calendar.NoteReward(price.sale->GetLiveOpsEventType(), price.now.GetName() + " saved",
                             price.full.GetValue() - price.now.GetValue());
    }
    return price.now;
}

bool Investor::CanPay(const Currency& price) const {
    return _game.Get<Balance>().CanAfford(price);
}

// What the city doesn't lack is only for cash that is left over.
bool Investor::IsWorth(const Currency& price, bool isWanted) const {
    // Gold is never spent on a type that isn't wanted. With cash, a wanted work for 1000 needs
    // 1000 in hand, any other needs 3000.
    if (price.IsMatchingName(CurrencyType::Gold)) {
        return isWanted && CanPay({CurrencyType::Gold, price.GetValue() + SpareGold});
    }
    return CanPay(Currency::CashCurrency(price.GetValue() * (isWanted ? 1 : 3)));
}

bool Investor::IsOnSale(const BuildingProperties& kind) const {
    // A default status means that no condition is left that locks the kind. This has nothing to do
    // with the discounts in SalePrice.
    return _game.Get<BuildingsManager>().GetBuildingUnlockStatus(kind) == BuildingUnlockStatus();
}

// Without a free crane, enough gold to hire one will do.
bool Investor::HasCrane() const {
    return _game.Get<CraneManager>().GetAvailableCraneCount() > 0 || CanPay({CurrencyType::Gold, SpareGold});
}

// The answer depends only on size, surface and the need for a road, so kinds that agree in these
// share it. Only a failed search is remembered, because a lot that is free now may be gone after
// the next building. Anything that adds room has to clear the set, as BuyLand does, or the old
// refusal stands.
bool Investor::HasRoomFor(const AnyBuildingProperties& kind) {
    const std::tuple lot{kind.size.u, kind.size.v, kind.surfaceType, kind.checkForRoad};
    if (!_withoutRoom.contains(lot) && !_mayor.HasRoomFor(kind)) {
        _withoutRoom.insert(lot);
    }
    return !_withoutRoom.contains(lot);
}

// The first in the list that is still Locked, or null. Islands in any other state are passed over.
Island* Investor::FindNextIsland() const {
    const auto& islands = _game.Get<IslandsManager>();
    const auto next = std::ranges::find(islands.GetIslands(), IslandLockState::Locked, &Island::GetLockState);
    return next == islands.GetIslands().end() ? nullptr : next->get();
}

// Null if the portal isn't on the player's present island; UnlockIsland then leaves the journey
// alone.
const PortalBuilding* Investor::FindPortalTo(const Island& island) const {
    return _mayor.GetIsland().GetGridObjectCollection().FindSpecialBuilding<PortalBuilding>(
        [&](const PortalBuilding& portal) { return portal.GetUnlocksIslandId() == island.GetIslandId(); });
}

// A journey begins at a portal on the player's own land, so the way there comes first.
ExpansionBlock* Investor::FindLand() const {
    const Island* next = FindNextIsland();
    const PortalBuilding* portal = next ? FindPortalTo(*next) : nullptr;
    const bool isOnTheWay = portal && !portal->IsOnUnlockedExpansion();
    return _mayor.GetIsland().GetExpansionManager().FindClosestUnlockableExpansionBlock(
        isOnTheWay ? portal->GetArea().GetCenter() : MiddleOfTown);
}

// Here, or on the first other island that has any left.
const ExpansionBlock* Investor::FindLandAnywhere() const {
    const ExpansionBlock* block = FindLand();
    for (const auto& island : _game.Get<IslandsManager>().GetIslands()) {
        if (!block && island->IsUnlocked()) {
            block = island->GetExpansionManager().FindClosestUnlockableExpansionBlock(MiddleOfTown);
        }
    }
    return block;
}

// The next block on the way to ground on which it can stand.
ExpansionBlock* Investor::FindLandFor(const AnyBuildingProperties& kind) const {
    constexpr int LeastTiles = 32;
    const Island& island = _mayor.GetIsland();
    const auto isFitting = [&](GridIndex tile) {
        return island.GetIsometricGrid().IsSurfaceType(tile, kind.surfaceType);
    };
    const auto& land = island.GetExpansionManager();
    // Two searches: the goal is the nearest locked block with enough tiles of the right surface,
    // even if it can't be bought yet. What is returned is the block for sale that lies closest to
    // that goal, so repeated purchases work their way towards it.
    const ExpansionBlock* goal = land.FindClosestExpansionBlock(MiddleOfTown, [&](const ExpansionBlock& block) {
        return !block.IsUnlocked() && std::ranges::count_if(block.GetBuildableIndices(), isFitting) >= LeastTiles;
    });
    return goal ? land.FindClosestUnlockableExpansionBlock(goal->GetGridArea().GetCenter()) : nullptr;
}

// All that can be bought here, the dearest first; gold counts as cheap.
std::vector<Investor::Work> Investor::FindWorks(BuildingType types) const {
    std::vector<Work> works;
    for (const auto* kind : GetSection<BuildingPropertiesList>(_game).GetBuildings(
             BuildingAvailability::Shop, types, [&](const BuildingProperties& kind) { return IsOnSale(kind); })) {
        const Currency full = _game.Get<BuildingsManager>().GetConstructionCost(*kind);
        works.push_back({kind->buildingType, GetBuildingPrice(GetEvents(), *kind, full, false), kind, {}});
    }
    for (AnyBuilding* building : _mayor.GetIsland().GetGridObjectCollection().FindBuildings()) {
        if (const auto& kind = building->GetBuildingProperties(); building->CanUpgrade()) {
            const SalePrice price = GetUpgradePrice(GetEvents(), kind, building->GetTimedUpgradeCost(), false);
            works.push_back({kind.buildingType, price, nullptr, building});
        }
    }
    // The pair puts cash before everything else, then the higher value first: cash 500, gold 40
    // and cash 2000 become 2000, 500, gold 40. The full price decides, so a sale doesn't move a
    // work down the list.
    std::ranges::stable_sort(works, std::greater(), [](const Work& work) {
        return std::pair(work.price.full.IsMatchingName(CurrencyType::Cash), work.price.full.GetValue());
    });
    return works;
}

bool Investor::UnlockIsland() {
    Island* island = FindNextIsland();
    const PortalBuilding* portal = island ? FindPortalTo(*island) : nullptr;
    if (!portal) {
        return false;
    }
    const SalePrice price = GetIslandPrice(GetEvents(), island->GetTimedPrice(), false);
    // The island's price must be in hand before any land is bought here for the way to its portal.
    if (!CanPay(price.now)) {
        return false;
    }
    if (!portal->IsOnUnlockedExpansion()) {
        return BuyLand(FindLand());
    }
    island->StartUnlocking(Pay(price), false);
    return true;
}

bool Investor::WantsLand() {
    ExpansionBlock* block = FindLand();
    if (!block) {
        return false;
    }
    const SalePrice price = GetPrice(*block);
    // A block for 1000 is bought early once there is 5000 in cash, or 2000 during a sale.
    // Otherwise it has to be affordable and the bakery, which stands for a common lot, must find
    // no room.
    const int share = price.sale ? 2 : CheapLandShare;
    return CanPay(Currency::CashCurrency(price.now.GetValue() * share)) ||
           (CanPay(price.now) && !HasRoomFor(_mayor.GetKind("bakery")));
}

// Accepts null, so the result of a land search can be passed straight in.
bool Investor::BuyLand(ExpansionBlock* block) {
    if (!block || !CanPay(GetPrice(*block).now)) {
        return false;
    }
    block->TryPurchase(Pay(GetPrice(*block)));
    // New ground may hold lots that failed before, so all kinds are looked at afresh.
    _withoutRoom.clear();
    return true;
}

// This only unlocks the decoration. BuildFirstOfItsKind buys it on a later turn, when it has come
// on sale.
bool Investor::DigUpDecoration() const {
    auto& shop = _game.Get<BuildingsManager>();
    const auto* kind = shop.TryGetFirstLockedRareDecoration();
    if (!kind || !CanPay(kind->unlockCurrency)) {
        return false;
    }
    shop.SpendCurrencyToUnlockRareDecoration(*kind, kind->unlockCurrency);
    return true;
}

// The player's own cranes are busy for days with large works, and the gaps that are left take only small buildings. So
// a crowded warehouse is worth the savings for hired cranes, and land.
bool Investor::EmptyWarehouse() {
    auto& warehouse = _game.Get<BuildingWarehouseManager>();
    const auto& waiting = warehouse.GetNewBuildings();
    // Five waiting buildings are not yet crowded, six are. From then on 10 gold is enough to go on
    // without a free crane.
    const bool isCrowded = std::ssize(waiting) > PatienceWithWarehouse;
    if (!HasCrane() && !(isCrowded && CanPay({CurrencyType::Gold, LastGold}))) {
        return false;
    }
    for (const auto& entry : waiting) {
        if (HasRoomFor(entry->GetBuildingProperties())) {
            Build(std::make_shared<WarehouseBuildingBuilderRequest>(warehouse, entry));
            return true;
        }
    }
    // Reached when nothing that waits has room. The search ends with the first block bought, so
    // one call never buys land for two entries.
    return isCrowded && std::ranges::any_of(waiting, [&](const auto& entry) {
               return BuyLand(FindLandFor(entry->GetBuildingProperties()));
           });
}

bool Investor::IsStationUnfinished() const {
    const auto* station = _mayor.GetIsland().GetGridObjectCollection().FindBuilding<TrainStationBuilding>();
    return station && station->GetState() != BuildingState::Normal;
}

// Ends as soon as any island has a station, or when there is no land left to buy here.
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
        // The free area must be two tiles longer and one wider than the station itself: for a size
        // of 4 by 3 it is 6 by 4.
        if (_mayor.GetIsland().CanPlaceGridObject({tile, {kind.size.u + 2, kind.size.v + 1}}, kind.surfaceType,
                                                  false)) {
            _mayor.Buy(kind.baseKey, tile.WithOffset(-1, -1));
            return true;
        }
    }
    return BuyLand(FindLand());
}

// One of each landmark, and of each decoration that was dug up.
bool Investor::BuildFirstOfItsKind() {
    using enum BuildingType;
    const auto& shop = _game.Get<BuildingsManager>();
    for (const auto* kind : GetSection<BuildingPropertiesList>(_game).GetBuildings(
             BuildingAvailability::Shop, Landmark | RareDecoration,
             [&](const BuildingProperties& kind) { return IsOnSale(kind); })) {
        // Kinds are compared by address, and a copy on any island counts.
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
    auto works = FindWorks(UsefulTypes);
    const BuildingType wanted = SimplePlayer(_game).GetWanted();
    // Community buildings are dropped unless they are the wanted type, however much cash is left
    // over.
    std::erase_if(works, [&](const Work& work) {
        const bool isWanted = work.type == wanted;
        return (work.type == BuildingType::Community && !isWanted) || !IsWorth(work.price.now, isWanted);
    });
    // The wanted type moves to the front and each part stays sorted by price. If Residential is
    // wanted, Commercial 5000, Residential 2000 and Residential 800 become 2000, 800, 5000.
    std::ranges::stable_partition(works, [&](const Work& work) { return work.type == wanted; });
    return BeginFirst(works);
}

// An upgrade stays where it stands, so only new buildings need a lot. Pay is called for the chosen
// work alone, which keeps the diary free of sales that weren't used.
bool Investor::BeginFirst(const std::vector<Work>& works) {
    const auto work =
        std::ranges::find_if(works, [&](const Work& work) { return work.building || HasRoomFor(*work.newKind); });
    if (work == works.end()) {
        return false;
    }
    if (work->building) {
        work->building->StartUpgrade(Pay(work->price), false);
    } else {
        Build(std::make_shared<ShopBuildingBuilderRequest>(*work->newKind, BuildingImageData(), Pay(work->price),
                                                           work->newKind->constructionDurationSeconds, false));
    }
    return true;
}

// Callers check HasRoomFor beforehand, since no tile is named here. The mayor's confirmation has
// to follow the start directly.
void Investor::Build(std::shared_ptr<BuildingBuilderRequest> request) const {
    _mayor.GetIsland().GetBuildingBuilder().StartBuilding(std::move(request), GridIndex::Invalid, false);
    _mayor.Confirm();
}

} // namespace tests
