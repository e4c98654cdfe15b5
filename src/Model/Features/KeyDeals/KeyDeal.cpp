/*
 * Keeps the state of one deal from the first view to the purchase. A click asks for a popup that
 * holds the deal; the builder request reports back to the deal when the building stands, and the
 * deal then records the purchase and tells its listeners. Building, look and price are fixed at
 * construction, and just the two flags change later.
 */
#include "Model/Features/KeyDeals/KeyDeal.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Storage/StorageDictionaryExtensions.h"

#include <utility>

namespace vtl {

KeyDeal::KeyDeal(const BuildingProperties& building, int accessoryIndex, Currency price, GameStats& stats,
                 PopupManager& popups)
    : _building(building),
      _stats(stats),
      _popups(popups),
      _accessoryIndex(accessoryIndex),
      _price(std::move(price)) {}

// Missing entries fall back to defaults: an index of -1, not viewed, not purchased. The caller has
// to look up the building first, through ReadBaseKey.
KeyDeal::KeyDeal(StorageDictionary storage, const BuildingProperties& building, GameStats& stats, PopupManager& popups)
    : KeyDeal(building, storage.Get("AccessoryIndex", -1), ReadPrice(storage), stats, popups) {
    _isViewed = storage.Get("Viewed", false);
    _isPurchased = storage.Get("Purchased", false);
}

std::string KeyDeal::ReadBaseKey(const StorageDictionary& storage) {
    return storage.Get("BuildingBaseKey", "unknown_keydeal_building");
}

Currency KeyDeal::ReadPrice(const StorageDictionary& storage) {
    return GetCurrency(storage, "Price");
}

StorageDictionary KeyDeal::Serialize() {
    StorageDictionary storage;
    storage.Set("BuildingBaseKey", _building.baseKey);
    storage.Set("AccessoryIndex", _accessoryIndex);
    storage.Set("Price", _price);
    storage.Set("Viewed", _isViewed);
    storage.Set("Purchased", _isPurchased);
    return storage;
}

void KeyDeal::OnViewed() {
    // exchange returns the old flag, so the event is raised at the first view and not again.
    if (!std::exchange(_isViewed, true)) {
        ViewedEvent.Raise();
    }
}

void KeyDeal::OnClicked() {
    if (!_isPurchased) {
        _popups.RequestInActiveSequence(std::make_shared<KeyDealBuildingPopupRequest>(shared_from_this()));
    }
}

void KeyDeal::OnPurchased() {
    // Set before the event, so listeners already find the deal sold.
    _isPurchased = true;
    _stats.KeydealPurchased(_building.baseKey, _building.buildingType, _price);
    PurchasedEvent.Raise();
}

// The base is initialized before _deal, so deal is still valid when its properties are read and is
// moved from afterwards.
KeyDealBuildingPopupRequest::KeyDealBuildingPopupRequest(std::shared_ptr<KeyDeal> deal)
    : BuildingPopupRequest(deal->GetBuildingProperties(), deal->GetBuildingImageData(), BuildingObtainSource::Keydeal,
                           GameContext::Default),
      _deal(std::move(deal)) {}

KeyDealBuildingBuilderRequest::KeyDealBuildingBuilderRequest(std::shared_ptr<KeyDeal> deal, const Currency& price)
    : BaseShopBuildingBuilderRequest(deal->GetBuildingProperties(), deal->GetBuildingImageData(), price,
                                     deal->GetBuildingProperties().constructionDurationSeconds,
                                     BuildingObtainSource::Keydeal),
      _deal(std::move(deal)) {}

} // namespace vtl
