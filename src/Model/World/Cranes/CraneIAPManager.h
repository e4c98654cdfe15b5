#pragma once

#include "Model/Services/Store/IAPManager.h"

namespace vtl {

struct CranesProperties;

// The cranes that are sold for money.
class CraneIAPManager : public IAPManager {
public:
    CraneIAPManager(const CranesProperties& properties, IAPStore& store);

    // Both are null if the store has none.
    const StoreProduct* TryGetDefaultProduct() const;
    // The dearest one with as many cranes: what a sale shows as the usual price.
    const StoreProduct* GetLowestValueProduct(const StoreProduct* reference) const;

protected:
    bool IAPPredicate(const StoreProduct& product) const final;

private:
    const CranesProperties& _properties;
};

} // namespace vtl
