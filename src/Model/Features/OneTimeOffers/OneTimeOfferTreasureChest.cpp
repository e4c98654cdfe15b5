/*
 * Offers a chest at its sale price and moves on to the next type whenever an offer ends. Two
 * clocks hold it back: one runs from the last offer's end, the other from the player's last
 * purchase in the store. Refusal and purchase of the sale product both go through End, which
 * changes the type, restarts the first clock and tells the listeners.
 */
#include "Model/Features/OneTimeOffers/OneTimeOfferTreasureChest.h"

#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Economy/Chests/TreasureChestManager.h"
#include "Model/Services/Store/IAPStore.h"

namespace vtl {

OneTimeOfferTreasureChest::OneTimeOfferTreasureChest(StorageDictionary storage, const Dependencies& dependencies)
    : _storage(std::move(storage)),
      _dependencies(dependencies),
      _type(_storage.GetEnum("OfferedTreasureChestType", TreasureChestType::Silver)),
      _offerLastShown(Moment::FromSeconds(_storage.Get("OfferLastShown", 0.0))),
      _lastIAPMade(Moment::FromSeconds(_storage.Get("LastIAPMade", 0.0))) {
    dependencies.store.PurchaseSuccessEvent.Subscribe(this, &OneTimeOfferTreasureChest::OnIAPPerformed);
}

StorageDictionary OneTimeOfferTreasureChest::Serialize() {
    _storage.SetEnum("OfferedTreasureChestType", _type);
    _storage.Set("OfferLastShown", _offerLastShown.ToSeconds());
    _storage.Set("LastIAPMade", _lastIAPMade.ToSeconds());
    return _storage;
}

bool OneTimeOfferTreasureChest::CanDealBeOffered(int level) const {
    const auto& rules = _dependencies.properties;
    // Both pauses must be over, and the store must have a sale product for the current type; a
    // normal product alone isn't enough.
    return rules.enabled && level >= rules.minimumLevelRequired &&
           _offerLastShown.GetSecondsSince() >= rules.cooldownSeconds &&
           _lastIAPMade.GetSecondsSince() >= rules.iapCooldownSeconds && GetDiscountedChestIAP();
}

TreasureChest& OneTimeOfferTreasureChest::GetTreasureChest() const {
    return _dependencies.chests.GetTreasureChest(_type);
}

const StoreProduct* OneTimeOfferTreasureChest::GetOriginalChestIAP() const {
    const auto& bundle = GetTreasureChest().GetShopProductBundle();
    // The bundle may be missing, so callers have to expect null.
    return bundle ? &bundle->GetNormalStoreProduct() : nullptr;
}

const StoreProduct* OneTimeOfferTreasureChest::GetDiscountedChestIAP() const {
    const auto& bundle = GetTreasureChest().GetShopProductBundle();
    return bundle ? bundle->GetSaleStoreProduct() : nullptr;
}

void OneTimeOfferTreasureChest::OnIAPPerformed(const Purchase& purchase) {
    // Any purchase restarts this pause, not just that of a chest.
    _lastIAPMade = AntiCheatDateTime::GetUtcNow();
    // The check for null matters: without it a purchase with no product would match a chest that
    // has no sale product.
    if (purchase.product && purchase.product == GetDiscountedChestIAP()) {
        // Must come before End, which changes _type to the next chest.
        _dependencies.stats.OneTimeOfferTreasureChestPurchased(_type, purchase.product->GetPrice().formattedPrice);
        End();
    }
}

void OneTimeOfferTreasureChest::End() {
    using enum TreasureChestType;
    // Silver leads to gold, gold to diamond, and anything else back to silver.
    _type = _type == Silver ? Gold : _type == Gold ? Diamond : Silver;
    _offerLastShown = AntiCheatDateTime::GetUtcNow();
    OfferStoppedEvent.Raise();
}

} // namespace vtl
