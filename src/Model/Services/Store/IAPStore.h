#pragma once

#include "Engine/Base/Event.h"
#include "Engine/Base/Ref.h"
#include "Model/Services/Store/IAPCatalog.h"
#include "Model/Services/Store/NonConsumableIAPs.h"
#include "Model/Services/Store/PaymentService.h"
#include "Model/Services/Store/Purchase.h"

#include <map>
#include <string>
#include <vector>

namespace vtl {

class GrantedTransactions;
class RoutineRunner;
class User;

ENUM(IAPStoreState, ProductsNotLoaded, Initializing, Initialized, PurchasingUnavailable, NoProductsAvailable,
     AppNotKnown, UnknownError)

// The store for real money. It outlives single games. What was paid stays unconsumed until the city has got and counted
// it, and pending at the payment service until that is saved. From then on this store remembers it until it is settled,
// for services take back what waits for days. So both happen exactly once, whenever the game may die and whichever city
// the player goes on with. What the player owns for good is theirs at once, and only has to be counted.
class IAPStore : public engine::Subscriber, private IPaymentListener {
public:
    IAPStore(StorageDictionary storage, User& user, WebService& webService, RoutineRunner& runner,
             StorageController& storageController);
    void SetCity(GrantedTransactions& granted); // of the game that starts

    // Brings the price points up to date and starts the payment service, without waiting for it. Only once, unless it
    // is forced.
    engine::Routine SyncWithServer(bool forceReload = false);

    engine::Event<> InitializedEvent; // also if that failed
    engine::Event<> RestorePurchasesEvent;
    engine::Event<const Purchase&> PurchaseSuccessEvent;
    engine::Event<const StoreProduct*, IAPStorePurchaseFailedError> PurchaseFailedEvent;
    engine::Event<const StoreProduct*> PurchaseDeferredEvent;
    engine::Event<const Purchase&> PurchaseConsumedEvent;

    IAPStoreState GetLoadingState() const { return _loadingState; }
    bool IsFakeStore() const { return _service && _service->IsTestStore(); }
    NonConsumableIAPs& GetNonConsumableIAPs() { return _nonConsumables; }

    // Null if there is none. Of several the cheapest comes first.
    const StoreProduct* FindProduct(std::string_view identifier) const { return _catalog.FindProduct(identifier); }
    const StoreProduct* FindProduct(const StoreProductPredicate& predicate, bool includeUnavailable = false) const;
    StoreProducts GetProducts(const StoreProductPredicate& predicate, bool includeUnavailable = false) const {
        return _catalog.GetProducts(predicate, includeUnavailable);
    }

    // Ends in one of the events for success, failure and deferral.
    void InitiatePurchase(const StoreProduct* product, IapSource source);
    std::vector<Purchase> GetUnconsumedPurchases() const; // the oldest first
    bool IsUnconsumed(const Purchase& purchase) const;
    // To be called in the same breath as the goods are handed out. The next save that succeeds confirms the purchase.
    void MarkPurchaseAsConsumed(Purchase purchase);
    void RestoreProducts(engine::Callback<bool> callback = {});

private:
    void OnInitialized() override;
    void OnInitializeFailed(PaymentStartFailure reason, const std::string& message) override;
    PaymentProcessing ProcessPurchase(const PaymentTransaction& transaction) override;
    void OnPurchaseFailed(const std::string& identifier, PaymentFailure reason, const std::string& message) override;
    void OnPurchaseDeferred(const std::string& identifier) override;

    void StartPaymentService();
    void TakeServiceProducts();
    const StoreProduct* FindOnceInitialized(std::string_view identifier) const;
    std::optional<IAPStorePurchaseFailedError> FindRefusal(const StoreProduct& product) const;
    Purchase MakePurchase(const StoreProduct& product, const PaymentTransaction& transaction);
    bool IsPending(const std::string& transactionId) const;
    bool IsMissing(const std::string& transactionId) const; // in the city
    void RememberUntilSettled(const Purchase& purchase);
    void Confirm(const std::string& transactionId);
    void OnCitySaved();

    User& _user;
    WebService& _webService;
    RoutineRunner& _runner;
    StorageDictionary _storage;
    IAPCatalog _catalog;
    NonConsumableIAPs _nonConsumables{_catalog};
    engine::Ref<GrantedTransactions> _granted; // empty while no game runs
    IPaymentService* _service = nullptr;       // once it is initialized
    IAPStoreState _loadingState = IAPStoreState::ProductsNotLoaded;
    std::map<std::string, IapSource, std::less<>> _lastKnownSources;
    std::vector<Purchase> _pending;                     // at the payment service, or for a city that lacks them
    std::vector<PaymentTransaction> _earlyTransactions; // reported before the store was ready
};

} // namespace vtl
