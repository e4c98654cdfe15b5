#pragma once

#include "Engine/Base/Event.h"
#include "Model/Services/Store/StoreProduct.h"

#include <vector>

namespace vtl {

class IAPCatalog;
struct PaymentProduct;
struct Purchase;

// What the player has bought for good. Never saved: the payment service tells it at every start.
class NonConsumableIAPs {
public:
    explicit NonConsumableIAPs(const IAPCatalog& catalog) : _catalog(catalog) {}

    engine::Event<const StoreProduct&> PurchaseSuccessEvent; // once for each product that becomes owned

    void UpdateProducts(const std::vector<PaymentProduct>& serviceProducts);
    bool TryProcessPurchase(const Purchase& purchase); // false if it was owned before

    bool HasPurchasedProduct(const StoreProduct& product) const; // or another one of its group
    bool HasPurchasedProduct(const StoreProductPredicate& predicate) const;

private:
    const IAPCatalog& _catalog;
    StoreProducts _owned;
};

} // namespace vtl
