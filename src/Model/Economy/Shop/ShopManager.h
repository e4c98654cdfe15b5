#pragma once

#include "Engine/Base/Event.h"
#include "Engine/Base/Subscriber.h"
#include "Model/Economy/Shop/ShopProductBundle.h"

namespace vtl {

class IAPStore;

// Which packs of cash and gold the shop sells: those of the balance that the store has.
class ShopManager : public engine::Subscriber {
public:
    ShopManager(const IAPShopProperties& properties, IAPStore& store, LiveOpsEventQueryManager& queries);
    void Release() { EndLife(); }

    engine::Event<> ShopProductBundlesChangedEvent; // pointers to the old ones are void

    const CurrencyShopProductBundles& GetCashBundles() const { return _cashBundles; }
    const CurrencyShopProductBundles& GetGoldBundles() const { return _goldBundles; }
    bool HasShopBundles(CurrencyType currency) const { return _properties.TryGetIapProperties(currency) != nullptr; }
    const CurrencyShopProductBundles& GetShopBundles(CurrencyType currency) const;
    const CurrencyShopProductBundle* GetShopBundleForStoreProduct(const StoreProduct& product) const; // or null

private:
    void Rebuild();
    CurrencyShopProductBundles BuildBundles(CurrencyType currency) const;
    const StoreProduct* FindPack(StoreProductCategory category, const std::string& name, CurrencyType currency) const;

    const IAPShopProperties& _properties;
    IAPStore& _store;
    LiveOpsEventQueryManager& _queries;
    CurrencyShopProductBundles _cashBundles, _goldBundles;
};

} // namespace vtl
