#pragma once

#include "Engine/Scene/Component.h"
#include "Foundation/Localizations/LocalizedString.h"
#include "Model/Services/Store/Purchase.h"

#include <map>
#include <memory>
#include <string>

namespace vtl {

class CriticalProcesses;
class Game;
class GameStats;
class IAPStore;
class PopupManager;
class PopupRequest;
class ProductConsumers;
class StorageController;

// What the player sees of a purchase: the spinner, the failures, and the goods. Every buy button goes through it.
class PurchaseHandler : public engine::Component {
public:
    // Also hands out what was paid before there was a screen.
    void Initialize(const Game& game);

    // Calls back once the goods of this very purchase are granted; never if it fails.
    void InitiatePurchase(const StoreProduct* product, IapSource source, PurchaseConsumedDelegate callback = {});
    void RestorePurchases();
    LocalizedString GetStoreLoadingError() const;

protected:
    void OnDestroyed() override;

private:
    void OnPurchaseSuccess(const Purchase& purchase);
    void OnPurchaseFailed(const StoreProduct* product, IAPStorePurchaseFailedError reason);
    void OnPurchaseDeferred(const StoreProduct*) { StopWaiting(); }
    void OnConsumed(const Purchase& purchase);
    void StopWaiting();
    void ConsumePendingPurchases();
    void Consume(const Purchase& purchase);
    void ShowFailure(IAPStorePurchaseFailedError reason);

    engine::Ref<IAPStore> _store; // empty until it is initialized
    engine::Ref<PopupManager> _popups;
    CriticalProcesses* _criticalProcesses = nullptr;
    GameStats* _stats = nullptr;
    StorageController* _storageController = nullptr;
    ProductConsumers* _consumers = nullptr;

    std::shared_ptr<PopupRequest> _spinner;                                   // while the store is asked
    std::map<const StoreProduct*, PurchaseConsumedDelegate> _waitingBuyers;   // until the product is paid
    std::map<std::string, PurchaseConsumedDelegate> _buyers;                  // from then on, by transaction
    std::map<std::string, std::weak_ptr<const Purchase>> _purchasesInProcess; // alive while a consumer works on it
};

} // namespace vtl
