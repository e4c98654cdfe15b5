#pragma once

#include "Definitions/Store/IAPShopProperties.h"
#include "Model/Services/Store/StoreProduct.h"

#include <memory>
#include <vector>

namespace vtl {

class LiveOpsEvent;
class LiveOpsEventQuery;
class LiveOpsEventQueryManager;

// A product of the shop, with the variant that takes its place during a sale. Cheap to copy.
class ShopProductBundleBase {
public:
    ShopProductBundleBase(LiveOpsEventQueryManager& queries, const StoreProduct& normal, const StoreProduct* sale);

    const StoreProduct& GetNormalStoreProduct() const { return *_normal; }
    const StoreProduct* GetSaleStoreProduct() const { return _sale; } // null if it is never on sale
    const StoreProduct& GetActiveProduct() const { return IsOnSale() ? *_sale : *_normal; }

    bool IsOnSale() const { return GetSaleEvent() != nullptr; }
    std::shared_ptr<LiveOpsEvent> GetSaleEvent() const;

private:
    const StoreProduct* _normal;
    const StoreProduct* _sale;
    LiveOpsEventQuery* _saleQuery;
};

using ChestShopProductBundle = ShopProductBundleBase;

// A pack of cash or gold.
class CurrencyShopProductBundle : public ShopProductBundleBase {
public:
    CurrencyShopProductBundle(const CurrencyIapProperties& properties, LiveOpsEventQueryManager& queries,
                              const StoreProduct& normal, const StoreProduct* sale, int index);

    int GetIndex() const { return _index; } // among the packs of the balance, those that are switched off included
    bool IsNew() const { return _properties->isNew; }
    IapBannerType GetIapBannerType() const { return _properties->iapBannerType; }

    Currency GetDefaultCurrency() const { return GetNormalStoreProduct().GetContent().currencies.GetCurrencyAt(0); }
    Currency GetCurrentCurrency() const { return GetActiveProduct().GetContent().currencies.GetCurrencyAt(0); }
    bool IsCurrencyTypeOnSale() const; // this pack or another

private:
    const CurrencyIapProperties* _properties;
    LiveOpsEventQuery* _currencySaleQuery;
    int _index;
};

// The packs of one currency, in the order of the shop.
struct CurrencyShopProductBundles {
    // For one unit of money, with the price rounded to a whole number; 0 if that is 0.
    static engine::Decimal GetAmountPerPrice(const StoreProduct& product);
    engine::Decimal GetLowestAmountPerPrice() const; // of the first pack, against which the others are a bargain

    std::vector<CurrencyShopProductBundle> bundles;
};

} // namespace vtl
