#pragma once

#include "Model/Features/OneTimeOffers/OneTimeOfferBuilding.h"
#include "Model/Features/OneTimeOffers/OneTimeOfferTreasureChest.h"

namespace vtl {

class OfferAnnouncer;

// The two offers that may follow a level-up. A building that was neither bought nor turned down is offered again at the
// next start: the player may have bought gold for it.
class OneTimeOfferManager : public engine::Subscriber, public IStorable {
public:
    OneTimeOfferManager(StorageDictionary storage, const OneTimeOfferBuilding::Dependencies& building,
                        const OneTimeOfferTreasureChest::Dependencies& chest, OfferAnnouncer& announcer);
    StorageDictionary Serialize() override;
    void Release();

    // Null if it isn't the time for either.
    std::shared_ptr<OneTimeOffer> GetAvailableOffer(int level) const;

private:
    void ShowBuildingAgain();

    StorageDictionary _storage;
    PopupManager& _popups;
    std::shared_ptr<OneTimeOfferBuilding> _building;
    std::shared_ptr<OneTimeOfferTreasureChest> _chest;
};

} // namespace vtl
