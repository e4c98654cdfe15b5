#pragma once

#include "Engine/Base/Event.h"
#include "Engine/Base/Subscriber.h"
#include "Model/Services/Store/StoreProduct.h"

#include <memory>
#include <string>

namespace vtl {

class IAPStore;

// Follows the one available product that a feature sells, however the catalogue changes.
class IAPWatcher : public engine::Subscriber {
public:
    enum class MatchType { Cheapest, MostExpensive };

    IAPWatcher(IAPStore& store, StoreProductPredicate predicate, MatchType matchType = MatchType::Cheapest);
    IAPWatcher(const IAPWatcher&) = delete;
    IAPWatcher& operator=(const IAPWatcher&) = delete;

    static std::unique_ptr<IAPWatcher> FindWithGameProductName(IAPStore& store, std::string name,
                                                               MatchType matchType = MatchType::Cheapest);
    static std::unique_ptr<IAPWatcher> FindWithCategoryAndGameProductName(IAPStore& store,
                                                                          StoreProductCategory category,
                                                                          std::string name,
                                                                          MatchType matchType = MatchType::Cheapest);

    engine::Event<> StoreProductChangedEvent; // it was chosen again, perhaps the same one with a new price

    const StoreProduct* GetStoreProduct() const { return _product; } // null if none matches
    void Release() { EndLife(); }

private:
    void Choose();

    IAPStore& _store;
    StoreProductPredicate _predicate;
    MatchType _matchType;
    const StoreProduct* _product = nullptr;
};

// Calls back when the player owns a matching product for good: several times for one ownership.
class NonConsumableIAPPurchaseListener : public engine::Subscriber {
public:
    NonConsumableIAPPurchaseListener(IAPStore& store, StoreProductPredicate predicate, engine::Callback<> onOwned);

    void EvaluatePurchases();
    void Release() { EndLife(); }

private:
    void OnPurchased(const StoreProduct& product);

    IAPStore& _store;
    StoreProductPredicate _predicate;
    engine::Callback<> _onOwned;
};

} // namespace vtl
