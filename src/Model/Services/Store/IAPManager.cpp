/*
 * Keeps the part of the store's products that a derived class picks through IAPPredicate, and
 * builds it anew whenever the store reports that it is initialized.
 */
#include "Model/Services/Store/IAPManager.h"

#include "Foundation/Collections/Queries.h"
#include "Model/Services/Store/IAPStore.h"

namespace vtl {

IAPManager::IAPManager(IAPStore& store) : _store(store) {
    // Only subscribes: EvaluateIAPs calls the pure virtual IAPPredicate, which has no
    // implementation until the derived class is constructed.
    store.InitializedEvent.Subscribe(this, &IAPManager::EvaluateIAPs);
}

void IAPManager::EvaluateIAPs() {
    _products = _store.GetProducts([this](const StoreProduct& product) { return IAPPredicate(product); });
}

const StoreProduct* IAPManager::GetProduct(std::string_view gameProductName) const {
    return QuorLinq::Find(_products, [&](const StoreProduct* product) {
        return product->GetIdentity().gameProductName == gameProductName;
    });
}

} // namespace vtl
