/*
 * Keeps a level-based pack in _pack and ties its life to the timed offer of the base class. A
 * level-up leads to Evaluate, and expiry leads to Finish with the word "expired". The pack holds
 * the names of its products and looks them up in the store on demand, so what can be shown depends
 * on the store as well as on the clock.
 */
#pragma once

#include "Definitions/Offers/OfferProperties.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Model/Core/Time/Moment.h"
#include "Model/Features/Offers/OfferManager.h"
#include "Model/Services/Store/Purchase.h"

namespace vtl {

class XPLevel;

class StarterPack : public IStorable {
public:
    StarterPack(const StarterPackProperties& properties, const IAPStore& store);
    StarterPack(const StorageDictionary& storage, const IAPStore& store);
    StorageDictionary Serialize() override;

    const std::string& GetId() const { return _id; }
    int GetIndex() const { return _index; }
    engine::DateTime GetEndTime() const { return _endTime; }
    bool IsActive() const;
    // A pack that still runs stays hidden while the store has no product for it, so IsActive can
    // be true when HasOffer of the manager is false.
    bool CanBeShown() const { return IsActive() && GetStoreProduct(); }
    // Null if the store hasn't got them.
    const StoreProduct* GetStoreProduct() const { return FindProduct(_iap); }
    const StoreProduct* GetStoreProductFullPrice() const { return FindProduct(_iapFullPrice); }

    void Report(std::string_view what) const;

private:
    const StoreProduct* FindProduct(const std::string& name) const;

    // Held by reference: the store must outlive each pack, even one kept alive by a popup.
    const IAPStore& _store;
    std::string _id;
    int _index;
    std::string _iap, _iapFullPrice;
    Moment _endTime;
};

using StarterPackPopupRequest = OfferPopupRequest<StarterPack>;

// Cheap packs for new players: each comes once, from its level on, with a pause after the one before.
class StarterPackManager : public TimedOfferManager, public IStorable {
public:
    StarterPackManager(StorageDictionary storage, const StarterPackManagerProperties& properties, XPLevel& xpLevel,
                       const OfferDependencies& dependencies);
    StorageDictionary Serialize() override;
    void Release() { EndLife(); }

    const std::shared_ptr<StarterPack>& GetActiveStarterPack() const { return _pack; }
    bool HasOffer() const override { return _pack && _pack->CanBeShown(); }
    // Reads _pack without a check for null, so there must be a pack when this is called.
    engine::DateTime GetOfferEndTime() const override { return _pack->GetEndTime(); }
    engine::DateTime GetCooldownTime() const; // when the pause ends
    bool IsOnCooldown() const;

private:
    std::shared_ptr<PopupRequest> CreatePopupRequest() override;
    void OnOfferExpired() override { Finish("expired"); }
    void OnPurchaseConsumed(const Purchase& purchase);
    void OnLevelUp(int) { Evaluate(); }
    void Evaluate();
    void Finish(std::string_view how);
    engine::Routine CoolDown();

    StorageDictionary _storage;
    const StarterPackManagerProperties& _properties;
    const XPLevel& _xpLevel;
    std::vector<std::string> _usedIds;
    Moment _cooldownStartTime;
    // Shared, so a holder of a copy keeps the pack alive after the manager has let go of it.
    std::shared_ptr<StarterPack> _pack;
    RestartableRoutine _cooldown;
};

} // namespace vtl
