/*
 * Pairs the packs of the balance with the products of the store and keeps the result as one list
 * for cash and one for gold. The lists are built on construction and again when the store raises
 * InitializedEvent, since a pack is listed only if its product is found. Lookups by currency or by
 * product read these lists and hand out references and pointers into them.
 */
#include "Model/Economy/Shop/ShopManager.h"

#include "Engine/Base/Log.h"
#include "Model/Services/Store/IAPStore.h"

namespace vtl {

ShopManager::ShopManager(const IAPShopProperties& properties, IAPStore& store, LiveOpsEventQueryManager& queries)
    : _properties(properties),
      _store(store),
      _queries(queries) {
    Rebuild();
    store.InitializedEvent.Subscribe(this, &ShopManager::Rebuild);
}

void ShopManager::Rebuild() {
    _cashBundles = BuildBundles(CurrencyType::Cash);
    _goldBundles = BuildBundles(CurrencyType::Gold);
    // Raised after both lists are replaced, so that a subscriber who reads them finds no mix of
    // old and new.
    ShopProductBundlesChangedEvent.Raise();
}

CurrencyShopProductBundles ShopManager::BuildBundles(CurrencyType currency) const {
    CurrencyShopProductBundles result;
    int index = -1;
    for (const CurrencyIapProperties& pack : *_properties.TryGetIapProperties(currency)) {
        // Counts before the check, so a pack that is switched off still takes a number: if the
        // second of three is off, the others get 0 and 2.
        ++index;
        if (!pack.enabled) {
            continue;
        }
        if (const StoreProduct* normal = FindPack(StoreProductCategory::Shop, pack.identifier, currency)) {
            // Without a sale product the pack is still sold; without a normal one it is left out.
            const StoreProduct* sale = FindPack(StoreProductCategory::ShopSale, pack.identifier, currency);
            result.bundles.emplace_back(pack, _queries, *normal, sale, index);
        } else {
            engine::Log::Error("There is no StoreProduct in StoreProductCategory Shop with GameProductName '{}'",
                               pack.identifier);
        }
    }
    return result;
}

const StoreProduct* ShopManager::FindPack(StoreProductCategory category, const std::string& name,
                                          CurrencyType currency) const {
    return _store.FindProduct([isNamed = ProductsNamed(category, name), currency](const StoreProduct& product) {
        return isNamed(product) && product.GetContent().currencies.Contains(currency);
    });
}

const CurrencyShopProductBundles& ShopManager::GetShopBundles(CurrencyType currency) const {
    if (HasShopBundles(currency)) {
        return currency == CurrencyType::Cash ? _cashBundles : _goldBundles;
    }
    engine::Log::Error("Can't determine CurrencyShopProductBundle for currency {}", engine::ToText(currency));
    static const CurrencyShopProductBundles empty;
    return empty;
}

const CurrencyShopProductBundle* ShopManager::GetShopBundleForStoreProduct(const StoreProduct& product) const {
    for (const auto* packs : {&_cashBundles, &_goldBundles}) {
        for (const auto& bundle : packs->bundles) {
            // Compares addresses, so a copy of a store product finds nothing.
            if (&bundle.GetNormalStoreProduct() == &product || bundle.GetSaleStoreProduct() == &product) {
                return &bundle;
            }
        }
    }
    return nullptr;
}

} // namespace vtl
