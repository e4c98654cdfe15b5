#include "Model/Features/OneTimeOffers/OneTimeOfferTreasureChest.h"

#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/Time/Timing.h"
#include "Model/Economy/Chests/TreasureChestManager.h"
#include "Model/Services/Store/IAPStore.h"

namespace vtl {

OneTimeOfferTreasureChest::OneTimeOfferTreasureChest(StorageDictionary storage, const Dependencies& dependencies)
    : _storage(std::move(storage)),
      _dependencies(dependencies),
      _type(_storage.GetEnum("OfferedTreasureChestType", TreasureChestType::Silver)),
      _offerLastShown(_storage.Get("OfferLastShown", 0.0)),
      _lastIAPMade(_storage.Get<double>("LastIAPMade")) {
    dependencies.store.PurchaseSuccessEvent.Subscribe(this, &OneTimeOfferTreasureChest::OnIAPPerformed);
}

StorageDictionary OneTimeOfferTreasureChest::Serialize() {
    _storage.SetEnum("OfferedTreasureChestType", _type);
    _storage.Set("OfferLastShown", _offerLastShown);
    _storage.SetOrRemove("LastIAPMade", _lastIAPMade);
    return _storage;
}

bool OneTimeOfferTreasureChest::CanDealBeOffered(int level) const {
    const auto& rules = _dependencies.properties;
    const double now = Timing::GetUtcNow();
    return rules.enabled && level >= rules.minimumLevelRequired && now - _offerLastShown >= rules.cooldownSeconds &&
           now - _lastIAPMade.value_or(0) >= rules.iapCooldownSeconds && GetDiscountedChestIAP();
}

TreasureChest& OneTimeOfferTreasureChest::GetTreasureChest() const {
    return _dependencies.chests.GetTreasureChest(_type);
}

const StoreProduct* OneTimeOfferTreasureChest::GetOriginalChestIAP() const {
    const auto& bundle = GetTreasureChest().GetShopProductBundle();
    return bundle ? &bundle->GetNormalStoreProduct() : nullptr;
}

const StoreProduct* OneTimeOfferTreasureChest::GetDiscountedChestIAP() const {
    const auto& bundle = GetTreasureChest().GetShopProductBundle();
    return bundle ? bundle->GetSaleStoreProduct() : nullptr;
}

void OneTimeOfferTreasureChest::OnIAPPerformed(const Purchase& purchase) {
    _lastIAPMade = Timing::GetUtcNow();
    if (purchase.product && purchase.product == GetDiscountedChestIAP()) {
        _dependencies.stats.OneTimeOfferTreasureChestPurchased(_type, purchase.product->GetPrice().formattedPrice);
        End();
    }
}

void OneTimeOfferTreasureChest::End() {
    using enum TreasureChestType;
    _type = _type == Silver ? Gold : _type == Gold ? Diamond : Silver;
    _offerLastShown = Timing::GetUtcNow();
    OfferStoppedEvent.Raise();
}

} // namespace vtl
