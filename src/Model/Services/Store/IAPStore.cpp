#include "Model/Services/Store/IAPStore.h"

#include "Engine/Base/Log.h"
#include "Engine/Scene/Application.h"
#include "Foundation/Collections/Queries.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/Device/User.h"
#include "Model/Core/Rewards/GrantedTransactions.h"
#include "Model/Services/GameServer/OstrinServerUrl.h"
#include "Model/Services/GameServer/WebService.h"
#include "Model/Services/Store/IAPAnalyticsEvents.h"

#include <algorithm>
#include <iterator>
#include <utility>

namespace vtl {
namespace {

constexpr char UnsettledKey[] = "Unsettled"; // the products of transactions whose goods a city has got

using engine::LogType;
using PurchaseError = IAPStorePurchaseFailedError;

void LogWithStoreMessage(LogType type, const std::string& text, const std::string& message) {
    engine::Log::Write(type, message.empty() ? text : text + "\nStore message: " + message);
}

std::pair<IAPStoreState, std::string> DescribeStartFailure(PaymentStartFailure reason) {
    switch (reason) {
    case PaymentStartFailure::PurchasingUnavailable:
        return {IAPStoreState::PurchasingUnavailable, "Billing disabled!"};
    case PaymentStartFailure::NoProductsAvailable:
        return {IAPStoreState::NoProductsAvailable, "No products available for purchase!"};
    case PaymentStartFailure::AppNotKnown:
        return {IAPStoreState::AppNotKnown, "Is your App correctly uploaded on the relevant publisher console?"};
    default:
        return {IAPStoreState::UnknownError, "Unknown Store Initialization Failure Reason: " + engine::ToText(reason)};
    }
}

// The service's reasons have the same names among ours.
PurchaseError ToPurchaseError(PaymentFailure reason) {
    if (!engine::IsDefined(reason)) {
        engine::Log::Error("Missing Purchase Failure Reason '{}' mapping", engine::ToText(reason));
        return PurchaseError::Unknown;
    }
    return engine::TryParseEnum<PurchaseError>(engine::ToText(reason)).value_or(PurchaseError::Unknown);
}

PaymentProduct ToPaymentProduct(const StoreProduct& product) {
    const StoreProductIdentity& identity = product.GetIdentity();
    return {.identifier = identity.identifier,
            .kind = IAPCatalog::GetProductType(identity.type),
            .description = identity.description,
            .currencyCode = "USD",
            .price = product.GetPrice().dollarPrice};
}

} // namespace

IAPStore::IAPStore(StorageDictionary storage, User& user, WebService& webService, RoutineRunner& runner,
                   StorageController& storageController)
    : _user(user),
      _webService(webService),
      _runner(runner),
      _storage(std::move(storage)),
      _catalog(_storage.GetStorageDict("IAPCatalogStorage"), webService, storageController) {}

void IAPStore::SetCity(GrantedTransactions& granted) {
    _granted = &granted;
    granted.SavedEvent.Subscribe(this, &IAPStore::OnCitySaved);
    for (const auto& [transactionId, identifier] : _storage.GetDictionary<std::string>(UnsettledKey)) {
        const StoreProduct* product = FindProduct(identifier);
        if (product && !granted.Contains(transactionId) && !IsPending(transactionId)) {
            _pending.push_back(
                MakePurchase(*product, {identifier, PaymentKind::Consumable, transactionId, transactionId}));
        }
    }
}

engine::Routine IAPStore::SyncWithServer(bool forceReload) {
    if (_loadingState == IAPStoreState::ProductsNotLoaded || forceReload) {
        _loadingState = IAPStoreState::ProductsNotLoaded;
        co_yield _catalog.UpdatePricePoints(forceReload);
        _loadingState = IAPStoreState::Initializing;
        StartPaymentService();
    }
}

void IAPStore::StartPaymentService() {
    auto* service = engine::Application::Get().FindService<IPaymentService>();
    if (!service) {
        OnInitializeFailed(PaymentStartFailure::PurchasingUnavailable, {});
        return;
    }
    std::vector<PaymentProduct> products;
    for (const StoreProduct* product : _catalog.GetAllProducts()) {
        products.push_back(ToPaymentProduct(*product));
    }
    service->Initialize(std::move(products), {static_cast<IPaymentListener*>(this), *this});
}

void IAPStore::OnInitialized() {
    _service = &engine::Application::Get().GetService<IPaymentService>();
    TakeServiceProducts();
    RestoreProducts();
    _loadingState = IAPStoreState::Initialized;
    engine::Log::Info("IAPStore Initialized successfully.");
    InitializedEvent.Raise();
    for (const PaymentTransaction& transaction : std::exchange(_earlyTransactions, {})) {
        if (ProcessPurchase(transaction) == PaymentProcessing::Complete) {
            Confirm(transaction.transactionId);
        }
    }
}

void IAPStore::OnInitializeFailed(PaymentStartFailure reason, const std::string& message) {
    const auto [state, text] = DescribeStartFailure(reason);
    _loadingState = state;
    LogWithStoreMessage(state == IAPStoreState::PurchasingUnavailable ? LogType::Warning : LogType::Error, text,
                        message);
    InitializedEvent.Raise();
}

void IAPStore::TakeServiceProducts() {
    const auto products = _service->GetProducts();
    _catalog.UpdateProducts(products);
    _nonConsumables.UpdateProducts(products);
}

void IAPStore::RestoreProducts(engine::Callback<bool> callback) {
    if (!_service) {
        callback(false);
        return;
    }
    _service->RestoreTransactions({this, [this, callback](bool success, const std::string& message) {
                                       if (success) {
                                           TakeServiceProducts();
                                           RestorePurchasesEvent.Raise();
                                       } else if (!message.empty()) {
                                           engine::Log::Error("Failed to restore transaction with message:\n{}",
                                                              message);
                                       }
                                       callback(success);
                                   }});
}

const StoreProduct* IAPStore::FindProduct(const StoreProductPredicate& predicate, bool includeUnavailable) const {
    return QuorLinq::First(GetProducts(predicate, includeUnavailable));
}

const StoreProduct* IAPStore::FindOnceInitialized(std::string_view identifier) const {
    return _loadingState == IAPStoreState::Initialized ? FindProduct(identifier) : nullptr;
}

void IAPStore::InitiatePurchase(const StoreProduct* product, IapSource source) {
    if (!product) {
        engine::Log::Error("Cannot purchase a product which is null.");
        PurchaseFailedEvent.Raise(nullptr, PurchaseError::ProductNull);
        return;
    }
    const std::string identifier = product->GetIdentity().identifier;
    IAPAnalyticsEvents::IAPPaymentInitiated(identifier, source);
    _lastKnownSources[identifier] = source;
    if (const auto refusal = FindRefusal(*product)) {
        PurchaseFailedEvent.Raise(product, *refusal);
        return;
    }
    if (OstrinServerUrl::HasServer()) {
        _runner.SendWebRequest("OstrinServer_IAPIntent", _webService.PurchaseIntent(identifier), {});
    }
    engine::Log::Info("Going to start purchase of '{}'.", identifier);
    _service->InitiatePurchase(identifier);
}

std::optional<PurchaseError> IAPStore::FindRefusal(const StoreProduct& product) const {
    if (_loadingState != IAPStoreState::Initialized) {
        engine::Log::Warning("Store wasn't loaded correctly. Loading Error: {}", engine::ToText(_loadingState));
        return PurchaseError::StoreLoadingError;
    }
    if (product.GetIdentity().type == IAPType::NonConsumable && _nonConsumables.HasPurchasedProduct(product)) {
        engine::Log::Warning("Product {} ({}) has already been purchased.", ToText(product),
                             product.GetIdentity().iapGroup);
        return PurchaseError::AlreadyPurchased;
    }
    return std::nullopt;
}

PaymentProcessing IAPStore::ProcessPurchase(const PaymentTransaction& transaction) {
    if (_loadingState != IAPStoreState::Initialized) {
        _earlyTransactions.push_back(transaction);
        return PaymentProcessing::Pending;
    }
    const StoreProduct* product = FindProduct(transaction.productIdentifier);
    if (!product) {
        engine::Log::Error("Couldn't find StoreProduct for '{}' after purchasing was success!",
                           transaction.productIdentifier);
        return PaymentProcessing::Pending;
    }
    const Purchase purchase = MakePurchase(*product, transaction);
    if (product->GetPrice().dollarPrice > 0) {
        _user.SetPayingUser();
    }
    if (transaction.kind == PaymentKind::Subscription) {
        engine::Log::Info("Purchase of subscription [{}] was successful!", transaction.productIdentifier);
        PurchaseSuccessEvent.Raise(purchase);
        return PaymentProcessing::Complete;
    }
    if (_granted && _granted->IsSaved(purchase.transactionId)) {
        RememberUntilSettled(purchase);
        return PaymentProcessing::Complete; // the game died between its save and the confirmation
    }
    if (!IsPending(purchase.transactionId)) {
        if (transaction.kind == PaymentKind::NonConsumable) {
            _nonConsumables.TryProcessPurchase(purchase); // at a start the service has told of it already
        }
        _pending.push_back(purchase);
        if (IsUnconsumed(purchase)) {
            engine::Log::Info("Purchase of [{}] was successful!", purchase.product->GetIdentity().identifier);
            PurchaseSuccessEvent.Raise(purchase);
        }
    }
    return PaymentProcessing::Pending;
}

Purchase IAPStore::MakePurchase(const StoreProduct& product, const PaymentTransaction& transaction) {
    const std::string& identifier = transaction.productIdentifier;
    if (!transaction.orderId && !IsFakeStore() && identifier.find("preorderreward") == identifier.npos) {
        engine::Log::Error("The purchase of '{}' has no order identifier.", identifier);
    }
    const auto source = _lastKnownSources.find(identifier);
    return {.product = &product,
            .transactionId = transaction.transactionId,
            .orderId = transaction.orderId.value_or(transaction.transactionId),
            .shouldBeConsumed = transaction.kind == PaymentKind::Consumable,
            .source = source == _lastKnownSources.end() ? IapSource::Unknown : source->second,
            .comesAlong = _storage.GetStorageDict(UnsettledKey).Contains(transaction.transactionId)};
}

std::vector<Purchase> IAPStore::GetUnconsumedPurchases() const {
    std::vector<Purchase> unconsumed;
    std::ranges::copy_if(_pending, std::back_inserter(unconsumed),
                         [this](const Purchase& purchase) { return IsUnconsumed(purchase); });
    return unconsumed;
}

bool IAPStore::IsUnconsumed(const Purchase& purchase) const {
    return IsMissing(purchase.transactionId) &&
           !(purchase.shouldBeConsumed && _granted->IsOfAnotherAccount(purchase.transactionId));
}

bool IAPStore::IsPending(const std::string& transactionId) const {
    return QuorLinq::FindBy(_pending, &Purchase::transactionId, transactionId) != nullptr;
}

bool IAPStore::IsMissing(const std::string& transactionId) const {
    return _granted && !_granted->Contains(transactionId) && IsPending(transactionId);
}

void IAPStore::MarkPurchaseAsConsumed(Purchase purchase) {
    // Not IsUnconsumed: the account may have been linked or deleted while the goods lay in their box.
    if (!IsMissing(purchase.transactionId)) {
        engine::Log::Error("Cannot mark Purchase of {} with TransactionID {} as consumed: purchase not found in the "
                           "unconsumed list!",
                           purchase.orderId, purchase.transactionId);
        return;
    }
    _granted->Add(purchase.transactionId);
    RememberUntilSettled(purchase);
    if (!purchase.comesAlong) {
        IAPAnalyticsEvents::IAPPaymentConfirmed(purchase);
    }
    engine::RaiseGuarded("PurchaseConsumedEvent", PurchaseConsumedEvent, purchase);
}

// Also before a payment is confirmed, for older games left it pending until then and noted nothing.
void IAPStore::RememberUntilSettled(const Purchase& purchase) {
    if (purchase.shouldBeConsumed) {
        _storage.GetStorageDict(UnsettledKey).Set(purchase.transactionId, purchase.product->GetIdentity().identifier);
    }
}

void IAPStore::Confirm(const std::string& transactionId) {
    if (_service) { // or else it reports the payment once more
        engine::Guard("IAPStore", [&] { _service->ConfirmPendingPurchase(transactionId); });
    }
}

void IAPStore::OnCitySaved() {
    const auto firstSaved = std::ranges::stable_partition(
        _pending, [this](const Purchase& purchase) { return !_granted->IsSaved(purchase.transactionId); });
    const std::vector saved(firstSaved.begin(), firstSaved.end());
    _pending.erase(firstSaved.begin(), firstSaved.end());
    for (const Purchase& purchase : saved) {
        RememberUntilSettled(purchase);
        Confirm(purchase.transactionId);
    }
    for (const auto& [transactionId, identifier] : _storage.GetDictionary<std::string>(UnsettledKey)) {
        if (_granted->IsSettled(transactionId)) {
            _storage.GetStorageDict(UnsettledKey).Remove(transactionId);
        }
    }
}

void IAPStore::OnPurchaseFailed(const std::string& identifier, PaymentFailure reason, const std::string& message) {
    if (reason == PaymentFailure::UserCancelled) {
        LogWithStoreMessage(LogType::Warning, "Used cancelled", message);
    } else {
        LogWithStoreMessage(LogType::Error,
                            fmt::format("Failed to purchase {}: {}", identifier, engine::ToText(reason)), message);
    }
    PurchaseFailedEvent.Raise(FindOnceInitialized(identifier), ToPurchaseError(reason));
}

void IAPStore::OnPurchaseDeferred(const std::string& identifier) {
    engine::Log::Info("Purchase Deferred {}", identifier);
    PurchaseDeferredEvent.Raise(FindOnceInitialized(identifier));
}

} // namespace vtl
