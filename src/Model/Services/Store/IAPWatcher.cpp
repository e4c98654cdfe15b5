#include "Model/Services/Store/IAPWatcher.h"

#include "Foundation/Collections/Queries.h"
#include "Model/Services/Store/IAPStore.h"

namespace vtl {

IAPWatcher::IAPWatcher(IAPStore& store, StoreProductPredicate predicate, MatchType matchType)
    : _store(store),
      _predicate(std::move(predicate)),
      _matchType(matchType) {
    Choose();
    store.InitializedEvent.Subscribe(this, &IAPWatcher::Choose);
}

std::unique_ptr<IAPWatcher> IAPWatcher::FindWithGameProductName(IAPStore& store, std::string name,
                                                                MatchType matchType) {
    const auto hasName = [name = std::move(name)](const StoreProduct& product) {
        return product.GetIdentity().gameProductName == name;
    };
    return std::make_unique<IAPWatcher>(store, hasName, matchType);
}

std::unique_ptr<IAPWatcher> IAPWatcher::FindWithCategoryAndGameProductName(IAPStore& store,
                                                                           StoreProductCategory category,
                                                                           std::string name, MatchType matchType) {
    return std::make_unique<IAPWatcher>(store, ProductsNamed(category, std::move(name)), matchType);
}

void IAPWatcher::Choose() {
    const auto products = _store.GetProducts(_predicate);
    _product = _matchType == MatchType::MostExpensive ? QuorLinq::Last(products) : QuorLinq::First(products);
    StoreProductChangedEvent.Raise();
}

NonConsumableIAPPurchaseListener::NonConsumableIAPPurchaseListener(IAPStore& store, StoreProductPredicate predicate,
                                                                   engine::Callback<> onOwned)
    : _store(store),
      _predicate(std::move(predicate)),
      _onOwned(std::move(onOwned)) {
    store.InitializedEvent.Subscribe(this, &NonConsumableIAPPurchaseListener::EvaluatePurchases);
    store.RestorePurchasesEvent.Subscribe(this, &NonConsumableIAPPurchaseListener::EvaluatePurchases);
    store.GetNonConsumableIAPs().PurchaseSuccessEvent.Subscribe(this, &NonConsumableIAPPurchaseListener::OnPurchased);
}

void NonConsumableIAPPurchaseListener::EvaluatePurchases() {
    if (_store.GetNonConsumableIAPs().HasPurchasedProduct(_predicate)) {
        _onOwned();
    }
}

void NonConsumableIAPPurchaseListener::OnPurchased(const StoreProduct& product) {
    if (_predicate(product)) {
        _onOwned();
    }
}

} // namespace vtl
