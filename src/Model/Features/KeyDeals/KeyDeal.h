/*
 * Defines a deal together with the two requests that carry it through the shop: one shows the
 * building in a popup, the other places it. Both share ownership of the deal, so it stays valid
 * while they exist, even if a refresh has dropped it from the manager's list.
 */
#pragma once

#include "Definitions/Buildings/BuildingImageData.h"
#include "Engine/Base/Event.h"
#include "Foundation/Currencies/Currency.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Model/World/Buildings/BuildingPopupRequest.h"
#include "Model/World/Placement/BuildingBuilderRequest.h"

#include <memory>

namespace vtl {

class GameStats;
class PopupManager;
struct BuildingProperties;

// One building for keys. It is bought when it has been placed.
class KeyDeal : public IStorable, public std::enable_shared_from_this<KeyDeal> {
public:
    KeyDeal(const BuildingProperties& building, int accessoryIndex, Currency price, GameStats& stats,
            PopupManager& popups);
    // Takes a building that was found and a price that is valid; the manager checks both before it
    // restores a deal.
    KeyDeal(StorageDictionary storage, const BuildingProperties& building, GameStats& stats, PopupManager& popups);

    static std::string ReadBaseKey(const StorageDictionary& storage);
    static Currency ReadPrice(const StorageDictionary& storage);
    StorageDictionary Serialize() override;

    engine::Event<> ViewedEvent;
    engine::Event<> PurchasedEvent;

    const BuildingProperties& GetBuildingProperties() const { return _building; }
    BuildingImageData GetBuildingImageData() const { return {.accessoryIndex = _accessoryIndex}; }
    const Currency& GetPrice() const { return _price; }
    bool IsViewed() const { return _isViewed; }
    bool IsPurchased() const { return _isPurchased; }

    void OnViewed();
    void OnClicked();
    void OnPurchased();

private:
    // Not owned: the building's properties have to outlive the deal, and so any request that holds
    // it.
    const BuildingProperties& _building;
    GameStats& _stats;
    PopupManager& _popups;
    int _accessoryIndex;
    Currency _price;
    bool _isViewed = false;
    bool _isPurchased = false;
};

class KeyDealBuildingPopupRequest : public BuildingPopupRequest {
public:
    explicit KeyDealBuildingPopupRequest(std::shared_ptr<KeyDeal> deal);

    const std::shared_ptr<KeyDeal>& GetKeyDeal() const { return _deal; }

private:
    std::shared_ptr<KeyDeal> _deal;
};

class KeyDealBuildingBuilderRequest : public BaseShopBuildingBuilderRequest {
public:
    KeyDealBuildingBuilderRequest(std::shared_ptr<KeyDeal> deal, const Currency& price);

    // The finished building completes the purchase, so a request that is abandoned before that
    // leaves the deal unsold.
    void OnBuildingBuilt(AnyBuilding&) override { _deal->OnPurchased(); }

private:
    std::shared_ptr<KeyDeal> _deal;
};

} // namespace vtl
