#pragma once

#include "Definitions/Chests/TreasureChestType.h"
#include "Definitions/Offers/OfferProperties.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Model/Core/Time/Moment.h"
#include "Model/Features/OneTimeOffers/OneTimeOffer.h"
#include "Model/Services/Store/Purchase.h"

namespace vtl {

class GameStats;
class IAPStore;
class TreasureChest;
class TreasureChestManager;

// A chest at its sale price, for players who haven't bought anything lately: silver, gold and diamond in turn.
class OneTimeOfferTreasureChest final : public OneTimeOffer, public IStorable {
public:
    struct Dependencies {
        const OneTimeOfferTreasureChestProperties& properties;
        TreasureChestManager& chests;
        IAPStore& store;
        GameStats& stats;
    };

    OneTimeOfferTreasureChest(StorageDictionary storage, const Dependencies& dependencies);
    StorageDictionary Serialize() override;
    void Release() { EndLife(); }

    bool CanDealBeOffered(int level) const;
    TreasureChest& GetTreasureChest() const;
    // Null if the store hasn't got them.
    const StoreProduct* GetOriginalChestIAP() const;
    const StoreProduct* GetDiscountedChestIAP() const;

    void IgnoreOffer() override { End(); }

private:
    void OnIAPPerformed(const Purchase& purchase);
    void End();

    StorageDictionary _storage;
    Dependencies _dependencies;
    TreasureChestType _type;
    Moment _offerLastShown;
    Moment _lastIAPMade;
};

} // namespace vtl
