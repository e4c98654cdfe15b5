#pragma once

#include "Engine/Base/Subscriber.h"
#include "Model/Services/Store/StoreProduct.h"

#include <string_view>

namespace vtl {

class IAPStore;

// Base of the lists of products that a feature sells. Derived classes call EvaluateIAPs at the end of their
// constructor; from then on the list follows the store.
class IAPManager : public engine::Subscriber {
public:
    explicit IAPManager(IAPStore& store);
    virtual ~IAPManager() = default;
    virtual void Release() { EndLife(); }

    const StoreProduct* GetProduct(std::string_view gameProductName) const; // null if there is none
    const StoreProducts& GetProducts() const { return _products; }          // the cheapest first

protected:
    virtual bool IAPPredicate(const StoreProduct& product) const = 0;
    void EvaluateIAPs();

private:
    IAPStore& _store;
    StoreProducts _products;
};

} // namespace vtl
