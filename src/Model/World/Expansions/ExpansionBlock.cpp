/*
 * Manages one block of an island's land: its price, its purchase, the sign that offers it and the
 * chest that lies on it. UpdateBlock hears whether the neighbours are unlocked, then unlocks the
 * block or lets the player do so, and brings chest and sign into line. Purchase, portal and
 * automatic unlocking all end in Unlock, which counts the purchase and raises UnlockedEvent. Sign
 * and chest are both set down by TryPlace and differ only in the order in which tiles are tried.
 */
#include "Model/World/Expansions/ExpansionBlock.h"

#include "Definitions/Buildings/ExpansionChestProperties.h"
#include "Definitions/Buildings/IBuildingPropertiesList.h"
#include "Engine/Base/Log.h"
#include "Foundation/Collections/RandomPicks.h"
#include "Model/Core/Balance/LatePayment.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/World/Islands/BaseIsland.h"
#include "Model/World/Tiles/ExpansionChest.h"
#include "Model/World/Tiles/ExpansionSign.h"
#include "Model/World/Tiles/Scenery.h"
#include "Storage/StorageDictionaryExtensions.h"

#include <algorithm>
#include <cmath>

namespace vtl {
namespace {

std::vector<GridIndex> SortByDistanceToIndex(std::vector<GridIndex> tiles, GridIndex hint) {
    std::ranges::stable_sort(tiles, {}, [hint](GridIndex tile) {
        // The squared distance sorts like the real one, so no root is needed: 3 and 4 tiles away
        // give 25. Tiles equally far keep their order.
        const GridIndex way = tile - hint;
        return way.u * way.u + way.v * way.v;
    });
    return tiles;
}

std::vector<GridIndex> SortByDistanceToCentre(const std::vector<GridIndex>& tiles) {
    // The minmax below must not get an empty range.
    if (tiles.empty()) {
        return {};
    }
    const auto getMiddle = [&](std::int32_t GridIndex::* axis) {
        const auto [lowest, highest] = std::ranges::minmax(tiles, {}, axis);
        // The middle of the outermost tiles, not their average, in whole numbers: 4 to 9 gives 6.
        return (lowest.*axis + highest.*axis) / 2;
    };
    return SortByDistanceToIndex(tiles, {getMiddle(&GridIndex::u), getMiddle(&GridIndex::v)});
}

std::vector<GridIndex> GetChestCandidates(const ExpansionBlock& block) {
    const IslandSetupExpansion& setup = block.GetIslandSetupExpansion();
    switch (setup.expansionChestPositionType) {
    case ExpansionChestPositionType::Hint:
        // The hint is subtracted from the index of the block's area, so it counts towards lower u
        // and v.
        return SortByDistanceToIndex(block.GetBuildableIndices(),
                                     block.GetGridArea().index - setup.expansionChestHintIndex);
    case ExpansionChestPositionType::Center:
        return SortByDistanceToCentre(block.GetBuildableIndices());
    default:
        return QuorLinq::Shuffle(block.GetBuildableIndices());
    }
}

// First the tiles before which nothing grows that would hide a chest.
std::vector<GridIndex> PutOpenTilesFirst(std::vector<GridIndex> tiles, const IsometricGrid& grid) {
    // Stable, so within both groups the tiles keep the order that the position type gave them.
    // Tiles with scenery before them are still tried, only later.
    std::ranges::stable_partition(tiles, [&grid](GridIndex tile) {
        const auto before = {tile + GridIndex{1, 1}, tile + GridIndex{1, 0}, tile + GridIndex{0, 1}};
        return std::ranges::none_of(before, [&grid](GridIndex next) { return grid.GetGridObject<Scenery>(next); });
    });
    return tiles;
}

GridArea GetAreaAround(GridIndex tile, GridSize size) {
    const GridPoint half = size.GetHalf();
    // Halves go to the even number in the default rounding mode: 0.5 becomes 0 and 1.5 becomes 2.
    return {tile.WithOffset(int(std::nearbyint(half.u)), int(std::nearbyint(half.v))), size};
}

} // namespace

// The price is read from the parameter before that is moved into _storage, and the later fields
// read _storage, so the declarations must keep this order. GetGridArea is called on a half-built
// object and may only use what is set by then. Without chest properties the block never places a
// chest.
ExpansionBlock::ExpansionBlock(StorageDictionary storage, const IslandSetupExpansion& setup,
                               const ExpansionDependencies& dependencies)
    : _cachedCashPrice(GetCurrency(storage, "CashPrice")),
      _storage(std::move(storage)),
      _setup(setup),
      _dependencies(dependencies),
      _index{setup.index.u, setup.index.v},
      _buildableIndices(dependencies.island.GetIsometricGrid().GetBuildableIndicesInArea(GetGridArea())),
      _chestProperties(setup.expansionChestType == ExpansionChestType::None ||
                               !dependencies.island.GetIslandSetup().requireExpansionChests
                           ? nullptr
                           : dependencies.buildings.GetExpansionChestProperties(setup.expansionChestType)),
      _isUnlocked(_storage.Get("Unlocked", false)),
      _hasPlacedChest(_storage.Get("PlacedChest", false)),
      _chestIndex(GetGridIndex(_storage, "ChestIndex")) {}

StorageDictionary ExpansionBlock::Serialize() {
    _storage.Set("Unlocked", _isUnlocked);
    _storage.Set("PlacedChest", _hasPlacedChest);
    _storage.SetOrRemove("ChestIndex", &_chestIndex, _chestIndex.IsInvalid());
    _storage.SetOrRemove("CashPrice", &_cachedCashPrice, !_cachedCashPrice.IsValid());
    return _storage;
}

// Only whether the block is unlocked; for price and chest, a block made from this starts with the
// defaults.
StorageDictionary ExpansionBlock::CreateVisitingStorage() const {
    StorageDictionary storage;
    storage.Set("Unlocked", _isUnlocked);
    return storage;
}

engine::Decimal ExpansionBlock::GetBlockWeight() const {
    // The share of a full block that can be built on: if a block had 16 tiles, 12 buildable ones
    // would weigh 0.75. Converted before the division, which would otherwise drop the fraction.
    return engine::Decimal(_buildableIndices.size()) / ExpansionIndex::BlockSize.GetMagnitude();
}

int ExpansionBlock::GetBuildableLandCount() const {
    return int(std::ranges::count_if(_buildableIndices, [this](GridIndex tile) {
        return _dependencies.island.GetIsometricGrid().IsSurfaceType(tile, SurfaceType::AnyTypeOfLand);
    }));
}

SurfaceType ExpansionBlock::GetMainSurfaceType() const {
    const IsometricGrid& grid = _dependencies.island.GetIsometricGrid();
    // On a tie the type listed first wins, also if the block has no buildable tiles and all counts
    // are zero.
    return std::ranges::max(SurfaceTypeExtensions::BaseSurfaceTypes, {}, [&](SurfaceType type) {
        return std::ranges::count(_buildableIndices, type, [&](GridIndex tile) { return grid.GetSurfaceType(tile); });
    });
}

int ExpansionBlock::GetNumberOfUsedElements() const {
    return int(std::ranges::count_if(_buildableIndices, [this](GridIndex tile) {
        return _dependencies.island.GetIsometricGrid().IsOccupied(tile);
    }));
}

bool ExpansionBlock::IsAutoUnlockable() const {
    return _setup.unlockable && (_setup.portalUnlockable || _setup.initiallyUnlocked || _setup.automaticallyUnlocked);
}

bool ExpansionBlock::CanPortalUnlock() const {
    return !_isUnlocked && _setup.portalUnlockable;
}

ExpansionCost ExpansionBlock::GetCosts() {
    ExpansionCostManagerBase& costs = GetCostManager();
    // The first look fixes the cash price, which is then saved with the block. It is shown only if
    // the cost manager caches prices; otherwise the costs are worked out anew each time.
    if (!_cachedCashPrice.IsValid()) {
        _cachedCashPrice = costs.CalculateViewedCosts(*this).normalCost;
    }
    return costs.CachesExpansionCostWhenViewed() ? ExpansionCost{_cachedCashPrice, costs.GetCurrentGoldCost(*this)}
                                                 : costs.CalculateNextCosts(*this);
}

// Unlike GetCosts, this doesn't fix the price, so it can be asked without the player having seen
// the block.
Currency ExpansionBlock::PeekCashCost() const {
    const ExpansionCostManagerBase& costs = GetCostManager();
    return costs.CachesExpansionCostWhenViewed() && _cachedCashPrice.IsValid()
               ? _cachedCashPrice
               : costs.CalculateNextCosts(*this).normalCost;
}

void ExpansionBlock::TryPurchase(const Currency& toSpend) {
    if (!CanPurchase()) {
        return;
    }
    // There is nothing to pay, so the balance is left out of it.
    if (!toSpend.IsValid() || toSpend.GetValue() < 1) {
        Unlock(toSpend);
        return;
    }
    // The condition lets the payment check that the block is still locked, as a portal, for one,
    // may have unlocked it in the meantime.
    SpendOn(_dependencies.balance, toSpend, CurrenciesSpentReason::Expansion, GetGameContext(),
            {this, [this] { return !_isUnlocked; }, [this, toSpend] { Unlock(toSpend); }});
}

bool ExpansionBlock::TryPortalUnlock() {
    if (!CanPortalUnlock()) {
        return false;
    }
    Unlock({});
    // Unlock takes care of the sign but not of the chest.
    UpdateExpansionChest();
    return true;
}

bool ExpansionBlock::TryShowPopup(bool inActiveSequence) {
    if (!_isPlayerUnlockable) {
        return false;
    }
    _dependencies.popups.RequestPopup(std::make_shared<BuyExpansionPopupRequest>(*this), inActiveSequence);
    return true;
}

void ExpansionBlock::UpdateBlock(bool areNeighboursUnlocked) {
    if (!_setup.unlockable) {
        return;
    }
    if (!_isUnlocked) {
        // An initially unlocked block doesn't wait for its neighbours, an automatic one does. For
        // the others the flag follows the neighbours, and the event is raised only when it
        // changes.
        if (_setup.initiallyUnlocked || (areNeighboursUnlocked && _setup.automaticallyUnlocked)) {
            Unlock({});
        } else if (std::exchange(_isPlayerUnlockable, areNeighboursUnlocked) != areNeighboursUnlocked) {
            IsPlayerUnlockableChangedEvent.Raise(*this, areNeighboursUnlocked);
        }
    }
    // The chest goes first, since both look for room among the same tiles and the sign could take
    // the one that suits the chest best.
    UpdateExpansionChest();
    UpdateBuySign();
}

void ExpansionBlock::Unlock(const Currency& spent) {
    // Both flags are set before anything else, so that UpdateBuySign removes the sign and
    // listeners find the block unlocked.
    _isPlayerUnlockable = false;
    _isUnlocked = true;
    GetCostManager().IncrementExpansionBoughtCounter(spent);
    UpdateBuySign();
    UnlockedEvent.Raise(*this, spent);
}

// Takes the first candidate whose whole area lies in the block and holds nothing but scenery,
// which is cleared away for it. If the island can't create the object there, the next candidate is
// tried; null means that none worked.
template <class T>
std::shared_ptr<T> ExpansionBlock::TryPlace(const GridTileProperties& kind, const std::vector<GridIndex>& candidates) {
    const auto isScenery = [](const IGridObject* object) { return dynamic_cast<const Scenery*>(object) != nullptr; };
    for (const GridIndex tile : candidates) {
        const GridArea area = GetAreaAround(tile, kind.size);
        const auto inTheWay = _dependencies.island.GetIsometricGrid().GetGridObjects(area);
        // An area with nothing in it passes as well.
        if (!GetGridArea().IsWithinBounds(area) || !std::ranges::all_of(inTheWay, isScenery)) {
            continue;
        }
        std::ranges::for_each(inTheWay, &IGridObject::Destroy);
        if (auto placed = _dependencies.island.CreateAutoPlacedGridTile<T>(kind, area.index)) {
            return placed;
        }
    }
    return nullptr;
}

void ExpansionBlock::UpdateBuySign() {
    // If no place was found, _buySign stays null and the next update tries again.
    if (_isPlayerUnlockable && !_buySign) {
        _buySign = TryPlace<ExpansionSign>(_dependencies.buildings.GetExpansionSignProperties(),
                                           SortByDistanceToCentre(_buildableIndices));
    } else if (!_isPlayerUnlockable && _buySign) {
        // The pointer is cleared first, so whatever the removal sets off finds no sign here.
        std::exchange(_buySign, nullptr)->Destroy();
    }
}

ExpansionChest* ExpansionBlock::GetChest() {
    // After loading, only the index of the chest is known. The object is looked up on the grid at
    // each call until it is found, and then followed like a new one, without an event.
    if (!_chest) {
        if (auto* saved = _dependencies.island.GetIsometricGrid().GetGridObject<ExpansionChest>(_chestIndex)) {
            _chest = Share(*saved);
            FollowChest();
        }
    }
    return _chest.get();
}

ExpansionChestStatus ExpansionBlock::GetExpansionChestStatus() {
    return {_chestProperties, GetChest() || CanPlaceExpansionChest()};
}

bool ExpansionBlock::CanPlaceExpansionChest() {
    // _hasPlacedChest stays true after the chest is collected, so a block gives one only once.
    return !GetChest() && _chestProperties && !_hasPlacedChest && ShowsChest();
}

void ExpansionBlock::UpdateExpansionChest() {
    if (!CanPlaceExpansionChest()) {
        return;
    }
    const auto candidates = PutOpenTilesFirst(GetChestCandidates(*this), _dependencies.island.GetIsometricGrid());
    if (auto chest = TryPlace<ExpansionChest>(*_chestProperties, candidates)) {
        // Set before SetChest raises its event, so that listeners don't find room for another
        // chest.
        _hasPlacedChest = true;
        SetChest(std::move(chest));
    } else {
        // Nothing is marked as placed, so each later update tries again.
        engine::Log::Warning(
            "Failed to place expansion chest on expansion ({}). Make sure there is at least an {} area available.",
            ToText(_index), ToText(_chestProperties->size));
    }
}

void ExpansionBlock::SetChest(std::shared_ptr<ExpansionChest> chest) {
    // Keeps the old chest alive until the event is over, since listeners get plain pointers.
    // Either of them may be null.
    const auto before = std::exchange(_chest, std::move(chest));
    _chestIndex = _chest ? _chest->GetArea().index : GridIndex::Invalid;
    if (_chest) {
        FollowChest();
    }
    ChestChangedEvent.Raise(*this, before.get(), _chest.get());
}

void ExpansionBlock::FollowChest() {
    // Collecting the chest also makes the saved index invalid, so it isn't looked up again.
    _chest->CollectedEvent.Subscribe(this, [this](const auto&...) { SetChest(nullptr); });
}

} // namespace vtl
