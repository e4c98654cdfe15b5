#pragma once

#include "Definitions/Islands/SurfaceType.h"
#include "Engine/Base/Event.h"
#include "Engine/Base/Ref.h"
#include "Foundation/Currencies/Currency.h"
#include "Foundation/Grid/ExpansionIndex.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Foundation/Utilities/GameContext.h"
#include "Model/Core/Popups/PopupRequest.h"
#include "Model/Services/Sales/ExpansionSaleEvent.h"
#include "Model/World/Expansions/ExpansionCostManager.h"

#include <memory>
#include <vector>

namespace vtl {

class Balance;
class BaseIsland;
class ExpansionChest;
class ExpansionSign;
class IBuildingPropertiesList;
class PopupManager;
struct ExpansionChestProperties;
struct GridTileProperties;
struct IslandSetupExpansion;

// What all blocks of an island share.
struct ExpansionDependencies {
    BaseIsland& island;
    const IBuildingPropertiesList& buildings;
    ExpansionCostManagerBase& costs;
    PopupManager& popups;
    Balance& balance;
    GameContext context = GameContext::Default;
    ExpansionDiscountType allowedDiscountTypes = ExpansionDiscountType::CashAndGold;
};

struct ExpansionChestStatus {
    const ExpansionChestProperties* expansionChestProperties; // null for a block without a chest
    bool isCollectable;                                       // it stands there, or is about to
};

// 8 x 8 tiles that are unlocked together: bought, free from the start or with a neighbour, or opened by a portal. While
// it is for sale a sign stands on it. It may get one chest in its life.
class ExpansionBlock : public engine::Subscriber, public IStorable {
public:
    ExpansionBlock(StorageDictionary storage, const IslandSetupExpansion& setup,
                   const ExpansionDependencies& dependencies);
    StorageDictionary Serialize() override;
    StorageDictionary CreateVisitingStorage() const;

    engine::Event<ExpansionBlock&, const Currency&> UnlockedEvent; // with the price; invalid if it was free
    engine::Event<ExpansionBlock&, bool> IsPlayerUnlockableChangedEvent;
    engine::Event<ExpansionBlock&, ExpansionChest*, ExpansionChest*> ChestChangedEvent; // old, new

    const IslandSetupExpansion& GetIslandSetupExpansion() const { return _setup; }
    ExpansionIndex GetExpansionIndex() const { return _index; }
    GridArea GetGridArea() const { return _index.ToGridArea(); }
    GameContext GetGameContext() const { return _dependencies.context; }
    BaseIsland& GetIsland() const { return _dependencies.island; }
    ExpansionDiscountType GetAllowedDiscountTypes() const { return _dependencies.allowedDiscountTypes; }

    const std::vector<GridIndex>& GetBuildableIndices() const { return _buildableIndices; }
    engine::Decimal GetBlockWeight() const; // the share of its tiles that can be built on
    int GetBuildableLandCount() const;      // without water
    SurfaceType GetMainSurfaceType() const; // the ground that most of its tiles have
    int GetNumberOfUnlockedElements() const { return int(_buildableIndices.size()); }
    int GetNumberOfUsedElements() const;

    bool IsUnlocked() const { return _isUnlocked; }
    bool IsPlayerUnlockable() const { return _isPlayerUnlockable; } // for sale: it touches unlocked land
    bool IsAutoUnlockable() const;
    bool CanPurchase() const { return !_isUnlocked && (_isPlayerUnlockable || IsAutoUnlockable()); }
    bool CanPortalUnlock() const;

    ExpansionSign* GetBuySign() const { return _buySign.get(); }
    ExpansionChest* GetChest();
    ExpansionChestStatus GetExpansionChestStatus();

    // Asking for the first time fixes the cash price, if the balance wants it so.
    virtual ExpansionCost GetCosts();
    Currency PeekCashCost() const; // fixes nothing
    // The caller chooses the price, with its discount.
    void TryPurchase(const Currency& toSpend);
    bool TryPortalUnlock();
    bool TryShowPopup(bool inActiveSequence); // whether it is for sale

    // For the manager: at the start, and when a neighbour was unlocked.
    void UpdateBlock(bool areNeighboursUnlocked);

protected:
    virtual bool ShowsChest() const { return _isUnlocked || _isPlayerUnlockable; }
    ExpansionCostManagerBase& GetCostManager() const { return _dependencies.costs; }

    Currency _cachedCashPrice; // invalid until the player has looked at it

private:
    void Unlock(const Currency& spent);
    void UpdateBuySign();
    bool CanPlaceExpansionChest();
    void UpdateExpansionChest();
    void SetChest(std::shared_ptr<ExpansionChest> chest);
    void FollowChest();
    // On the first of the tiles where nothing but scenery is in its way.
    template <class T>
    std::shared_ptr<T> TryPlace(const GridTileProperties& kind, const std::vector<GridIndex>& candidates);

    StorageDictionary _storage;
    const IslandSetupExpansion& _setup;
    ExpansionDependencies _dependencies;
    ExpansionIndex _index;
    std::vector<GridIndex> _buildableIndices;
    const ExpansionChestProperties* _chestProperties;
    bool _isUnlocked;
    bool _isPlayerUnlockable = false;
    bool _hasPlacedChest;
    GridIndex _chestIndex; // the chest itself is saved with the grid
    std::shared_ptr<ExpansionChest> _chest;
    std::shared_ptr<ExpansionSign> _buySign;
};

class BuyExpansionPopupRequest : public PopupRequest {
public:
    explicit BuyExpansionPopupRequest(ExpansionBlock& block)
        : PopupRequest({.context = block.GetGameContext()}),
          _block(&block) {}

    ExpansionBlock& GetBlock() const { return *_block; }
    bool IsValid() const override { return _block && _block->CanPurchase(); }
    bool SellsForIsland() const override { return true; }

private:
    engine::Ref<ExpansionBlock> _block;
};

} // namespace vtl
