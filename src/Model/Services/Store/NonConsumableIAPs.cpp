#include "Model/Services/Store/NonConsumableIAPs.h"

#include "Foundation/Collections/Queries.h"
#include "Model/Services/Store/IAPCatalog.h"
#include "Model/Services/Store/Purchase.h"

namespace vtl {

void NonConsumableIAPs::UpdateProducts(const std::vector<PaymentProduct>& serviceProducts) {
    const auto isNewlyOwned = [&](const StoreProduct& product) {
        const auto* local =
            QuorLinq::FindBy(serviceProducts, &PaymentProduct::identifier, product.GetIdentity().identifier);
        return product.GetIdentity().type == IAPType::NonConsumable && local && local->isOwned &&
               !QuorLinq::Contains(_owned, &product);
    };
    const auto products = _catalog.GetProducts(isNewlyOwned, true);
    _owned.insert(_owned.end(), products.begin(), products.end());
    for (const StoreProduct* product : products) {
        PurchaseSuccessEvent.Raise(*product);
    }
}

bool NonConsumableIAPs::TryProcessPurchase(const Purchase& purchase) {
    if (QuorLinq::Contains(_owned, purchase.product)) {
        return false;
    }
    _owned.push_back(purchase.product);
    PurchaseSuccessEvent.Raise(*purchase.product);
    return true;
}

bool NonConsumableIAPs::HasPurchasedProduct(const StoreProduct& product) const {
    const std::string& group = product.GetIdentity().iapGroup;
    return HasPurchasedProduct([&](const StoreProduct& owned) {
        return &owned == &product || (!group.empty() && owned.GetIdentity().iapGroup == group);
    });
}

bool NonConsumableIAPs::HasPurchasedProduct(const StoreProductPredicate& predicate) const {
    return QuorLinq::Any(_owned, [&](const StoreProduct* owned) { return predicate(*owned); });
}

} // namespace vtl
