/*
 * Ties a shop product to the queries that tell whether a sale is running for it. The queries are
 * fetched once in the constructors and asked again at each call, so a bundle follows the start and
 * end of a sale without being rebuilt.
 */
#include "Model/Economy/Shop/ShopProductBundle.h"

#include "Model/Services/LiveOps/LiveOpsEventQueryManager.h"

namespace vtl {

// GetActiveProduct follows _sale whenever this query has an active event, so the query for a null
// sale must have none.
ShopProductBundleBase::ShopProductBundleBase(LiveOpsEventQueryManager& queries, const StoreProduct& normal,
                                             const StoreProduct* sale)
    : _normal(&normal),
      _sale(sale),
      _saleQuery(&queries.GetQuery(sale)) {}

std::shared_ptr<LiveOpsEvent> ShopProductBundleBase::GetSaleEvent() const {
    return _saleQuery->GetActiveEvent();
}

CurrencyShopProductBundle::CurrencyShopProductBundle(const CurrencyIapProperties& properties,
                                                     LiveOpsEventQueryManager& queries, const StoreProduct& normal,
                                                     const StoreProduct* sale, int index)
    : ShopProductBundleBase(queries, normal, sale),
      _properties(&properties),
      _currencySaleQuery(&queries.GetQuery(GetDefaultCurrency().ToCurrencyType())),
      _index(index) {}

bool CurrencyShopProductBundle::IsCurrencyTypeOnSale() const {
    return _currencySaleQuery->GetActiveEvent() != nullptr;
}

engine::Decimal CurrencyShopProductBundles::GetAmountPerPrice(const StoreProduct& product) {
    const StoreProductPrice& prices = product.GetPrice();
    // 500 for 4.99 counts as 500 / 5 = 100. A price of 0.40 rounds to 0 and gives 0 instead of a
    // division by zero.
    const auto price = (prices.price > 0 ? prices.price : prices.dollarPrice).Round();
    return price > 0 ? product.GetContent().currencies.GetCurrencyAt(0).GetValue() / price : 0;
}

engine::Decimal CurrencyShopProductBundles::GetLowestAmountPerPrice() const {
    return bundles.empty() ? 0 : GetAmountPerPrice(bundles.front().GetNormalStoreProduct());
}

} // namespace vtl
