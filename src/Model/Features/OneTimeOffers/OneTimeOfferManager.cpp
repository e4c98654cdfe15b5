/*
 * Owns the building offer and the chest offer, saves both and picks the one to show at a given
 * level. The chest has precedence over the building. A building restored from storage is announced
 * at the start, and the popup for it is requested when the announcer calls back.
 */
#include "Model/Features/OneTimeOffers/OneTimeOfferManager.h"

#include "Model/Core/Popups/PopupManager.h"
#include "Model/Features/Offers/OfferAnnouncer.h"

namespace vtl {

OneTimeOfferManager::OneTimeOfferManager(StorageDictionary storage, const OneTimeOfferBuilding::Dependencies& building,
                                         const OneTimeOfferTreasureChest::Dependencies& chest,
                                         OfferAnnouncer& announcer)
    : _storage(std::move(storage)),
      _popups(building.popups),
      _building(std::make_shared<OneTimeOfferBuilding>(_storage.GetStorageDict("BuildingOffer"), building)),
      _chest(std::make_shared<OneTimeOfferTreasureChest>(_storage.GetStorageDict("TreasureChestOffer"), chest)) {
    if (_building->GetBuilding()) {
        announcer.Announce({this, &OneTimeOfferManager::ShowBuildingAgain}, true);
    }
}

StorageDictionary OneTimeOfferManager::Serialize() {
    _storage.Set("BuildingOffer", _building);
    _storage.Set("TreasureChestOffer", _chest);
    return _storage;
}

void OneTimeOfferManager::Release() {
    EndLife();
    // The chest has its own subscription to the store's purchases, so its life must be ended too.
    _chest->Release();
}

std::shared_ptr<OneTimeOffer> OneTimeOfferManager::GetAvailableOffer(int level) const {
    // Asked first, which also means that no building is chosen while the chest can be offered.
    if (_chest->CanDealBeOffered(level)) {
        return _chest;
    }
    return _building->CanDealBeOffered(level) ? _building : nullptr;
}

void OneTimeOfferManager::ShowBuildingAgain() {
    // By the time of the callback the building may be gone or a one-time offer may already be
    // requested.
    if (_building->GetBuilding() && !_popups.IsPopupRequested<OneTimeOfferPopupRequest>()) {
        _popups.RequestSinglePopup(std::make_shared<OneTimeOfferPopupRequest>(_building));
    }
}

} // namespace vtl
