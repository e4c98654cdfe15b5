/*
 * Sorts the crane products out of the store and finds one by name or, for a given product, the
 * dearest that holds the same number of cranes.
 */
#include "Model/World/Cranes/CraneIAPManager.h"

#include "Definitions/Buildings/CranesProperties.h"

namespace vtl {
namespace {

std::int64_t CountCranes(const StoreProduct& product) {
    return product.GetContent().currencies.GetValue(CurrencyType::Crane);
}

} // namespace

CraneIAPManager::CraneIAPManager(const CranesProperties& properties, IAPStore& store)
    : IAPManager(store),
      _properties(properties) {
    // Called here and not left to the base constructor, where a virtual call would not reach the
    // IAPPredicate of this class yet.
    EvaluateIAPs();
}

bool CraneIAPManager::IAPPredicate(const StoreProduct& product) const {
    return product.GetIdentity().category == StoreProductCategory::Crane;
}

const StoreProduct* CraneIAPManager::TryGetDefaultProduct() const {
    return GetProduct(_properties.buyIapGameProductName);
}

const StoreProduct* CraneIAPManager::GetLowestValueProduct(const StoreProduct* reference) const {
    // Without this, a reference with no cranes would match each product that has none either.
    if (!reference || CountCranes(*reference) <= 0) {
        return nullptr;
    }
    const StoreProduct* dearest = nullptr;
    for (const StoreProduct* product : GetProducts()) {
        if (CountCranes(*product) == CountCranes(*reference) &&
            (!dearest || product->GetPrice().dollarPrice > dearest->GetPrice().dollarPrice)) {
            dearest = product;
        }
    }
    return dearest;
}

} // namespace vtl
