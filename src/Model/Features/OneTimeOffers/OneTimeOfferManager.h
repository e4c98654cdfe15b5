#pragma once

#include "Model/Features/OneTimeOffers/OneTimeOfferBuilding.h"
#include "Model/Features/OneTimeOffers/OneTimeOfferTreasureChest.h"

namespace vtl {

// The two offers that may follow a level-up.
class OneTimeOfferManager : public IStorable {
public:
    OneTimeOfferManager(StorageDictionary storage, const OneTimeOfferBuilding::Dependencies& building,
                        const OneTimeOfferTreasureChest::Dependencies& chest)
        : _storage(std::move(storage)),
          _building(std::make_shared<OneTimeOfferBuilding>(_storage.GetStorageDict("BuildingOffer"), building)),
          _chest(std::make_shared<OneTimeOfferTreasureChest>(_storage.GetStorageDict("TreasureChestOffer"), chest)) {}

    StorageDictionary Serialize() override {
        _storage.Set("BuildingOffer", _building);
        _storage.Set("TreasureChestOffer", _chest);
        return _storage;
    }
    void Release() { _chest->Release(); }

    // Null if it isn't the time for either.
    std::shared_ptr<OneTimeOffer> GetAvailableOffer(int level) const {
        if (_chest->CanDealBeOffered(level)) {
            return _chest;
        }
        return _building->CanDealBeOffered(level) ? _building : nullptr;
    }

private:
    StorageDictionary _storage;
    std::shared_ptr<OneTimeOfferBuilding> _building;
    std::shared_ptr<OneTimeOfferTreasureChest> _chest;
};

} // namespace vtl
