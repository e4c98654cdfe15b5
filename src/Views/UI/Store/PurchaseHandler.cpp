/*
 * Takes a purchase from the tap to the granted goods and shows the spinner and the failures on the
 * way. A buyer's callback first waits under its product; once the store reports success it moves
 * under the transaction id, and OnConsumed calls it from there. Fresh purchases and those the
 * store still lists as unconsumed both reach their goods through Consume, where
 * _purchasesInProcess keeps a transaction from being started twice. Initialize has to come first,
 * since it fills the pointers and subscribes to the store.
 */
#include "Views/UI/Store/PurchaseHandler.h"

#include "Engine/Base/Log.h"
#include "Engine/Base/Text.h"
#include "Foundation/Localizations/Localization.h"
#include "Foundation/Localizations/LocalizationUtils.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Popups/SimplePopupRequests.h"
#include "Model/Core/Time/CriticalProcesses.h"
#include "Model/Services/GameServer/GameServer.h"
#include "Model/Services/Store/IAPAnalyticsEvents.h"
#include "Model/Services/Store/ProductConsumers.h"
#include "Storage/StorageController.h"
#include "Views/UI/Audio/AudioManager.h"

namespace vtl {
namespace {

using Localization::Key;
using PurchaseError = IAPStorePurchaseFailedError;

// Takes the callback out of the map as it hands it over, so no later event can find it again. An
// unknown key gives an empty one, as for a purchase left over from an earlier session.
template <class Map>
PurchaseConsumedDelegate TakeBuyer(Map& buyers, const typename Map::key_type& key) {
    auto buyer = buyers.extract(key);
    return buyer ? std::move(buyer.mapped()) : nullptr;
}

// StoreLoadingError has no case, because ShowFailure gets its text from GetStoreLoadingError
// instead.
LocalizedString DescribeFailure(PurchaseError reason) {
    switch (reason) {
    case PurchaseError::PurchasingUnavailable:
        return Key("purchase.failed_purchasing_unavailable");
    case PurchaseError::ExistingPurchasePending:
        return Key("purchase.failed_pending_purchase");
    case PurchaseError::ProductUnavailable:
        return Key("purchase.failed_product_unavailable");
    case PurchaseError::SignatureInvalid:
        return Key("purchase.failed_signature_invalid");
    case PurchaseError::PaymentDeclined:
        return Key("purchase.failed_payment_declined");
    case PurchaseError::AlreadyPurchased:
        return Key("purchase.failed_already_purchased");
    default:
        return LocalizationCache::Unknown();
    }
}

std::shared_ptr<PopupRequest> CreateRestoreResult(bool success) {
    auto request =
        std::make_shared<GenericPopupRequest>(success ? "restore_purchases_success" : "restore_purchases_failed");
    request->SetHeaderStyle(success ? PopupHeaderStyleType::Square_White : PopupHeaderStyleType::Square_Red)
        .SetTexts(Key("restore_purchases"), success ? Key("purchase_restored_successfully") : Key("social_code_error"))
        .SetLeftOkButton();
    return request;
}

} // namespace

void PurchaseHandler::Initialize(const Game& game) {
    _store = &game.GetSurroundings().gameServer.GetIAPStore();
    _storageController = &game.GetSurroundings().storageController;
    _popups = &game.Get<PopupManager>();
    _criticalProcesses = &game.Get<CriticalProcesses>();
    _stats = &game.Get<GameStats>();
    _consumers = &game.Get<ProductConsumers>();
    _store->PurchaseSuccessEvent.Subscribe(this, &PurchaseHandler::OnPurchaseSuccess);
    _store->PurchaseFailedEvent.Subscribe(this, &PurchaseHandler::OnPurchaseFailed);
    _store->PurchaseDeferredEvent.Subscribe(this, &PurchaseHandler::OnPurchaseDeferred);
    // Has to stay last: Consume reads _store and _consumers, and goods that are granted at once
    // also need _stats and _storageController.
    ConsumePendingPurchases();
}

void PurchaseHandler::OnDestroyed() {
    // InitiatePurchase registers the process along with the spinner and StopWaiting takes back
    // both, so a spinner that is left here means a registration that is left too.
    if (_spinner && _popups) { // and so its game is still there
        _criticalProcesses->UnregisterCriticalProcess(this);
    }
}

// One purchase at a time: the spinner doubles as the mark that the store is being asked. A request
// that is turned down drops its callback without a call.
void PurchaseHandler::InitiatePurchase(const StoreProduct* product, IapSource source,
                                       PurchaseConsumedDelegate callback) {
    if (!_store) {
        engine::Log::Error("Cannot initiate Purchase, PurchaseHandler was never initialized.");
    } else if (_store->GetLoadingState() != IAPStoreState::Initialized) {
        ShowFailure(PurchaseError::StoreLoadingError);
    } else if (_spinner) {
        engine::Log::Error("Purchase failed, Another purchase is still pending.");
    } else {
        // Spinner, registration and buyer are in place before the store is asked, so even an
        // answer that came within the call would find them.
        _spinner = std::make_shared<SpinnerPopupRequest>(
            "purchase_loading", Localization::Concat({Key("communicating_with_store"), Localization::LiteralNewLine(),
                                                      Key("one_moment_please")}));
        _popups->RequestInActiveSequence(_spinner);
        _criticalProcesses->RegisterCriticalProcess(this);
        _waitingBuyers[product] = std::move(callback);
        _store->InitiatePurchase(product, source);
    }
}

void PurchaseHandler::StopWaiting() {
    // Emptied before the popup is removed, so another call, even one from within the removal,
    // finds nothing left to do.
    if (const auto spinner = std::exchange(_spinner, nullptr)) {
        _popups->RemovePopupRequest(spinner, false);
        _criticalProcesses->UnregisterCriticalProcess(this);
    }
}

void PurchaseHandler::OnPurchaseSuccess(const Purchase& purchase) {
    if (!_popups) {
        return; // its game has ended: the next one will find the purchase
    }
    StopWaiting();
    // Taken before the test below, so that no entry stays under the product, whichever way the
    // purchase goes.
    auto buyer = TakeBuyer(_waitingBuyers, purchase.product);
    if (!_store->IsUnconsumed(purchase)) { // a subscription, which hands out nothing
        engine::Guard("PurchaseHandler", [&] { buyer(purchase); });
        return;
    }
    // Filed before Consume, because the goods may be granted within that call, and OnConsumed
    // looks for the buyer here.
    _buyers[purchase.transactionId] = std::move(buyer);
    if (purchase.shouldBeConsumed) {
        AudioManager::PlayClipWithLowerMusicVolume(Clip::IAPCompleted);
    }
    Consume(purchase);
}

// Runs at the start and again after each granted purchase. Consume skips what is still in process,
// so a repeated pass starts nothing twice, yet it does retry a purchase whose consumer has let go
// of its callback without calling it.
void PurchaseHandler::ConsumePendingPurchases() {
    for (const Purchase& purchase : _store->GetUnconsumedPurchases()) {
        engine::Guard("PurchaseHandler", [&] { Consume(purchase); });
    }
}

void PurchaseHandler::Consume(const Purchase& purchase) {
    // For a new id the brackets add an empty weak pointer, which counts as expired and lets the
    // purchase through. While a consumer holds onGranted, the shared copy in it is alive and the
    // same transaction is turned away.
    if (!_store->IsUnconsumed(purchase) || !_purchasesInProcess[purchase.transactionId].expired()) {
        return;
    }
    // A copy of its own, as the goods may be granted long after the caller's reference has ended.
    // The map gets only a weak pointer to it, so the copy lives exactly as long as onGranted and
    // this call need it.
    const auto inProcess = std::make_shared<const Purchase>(purchase);
    _purchasesInProcess[purchase.transactionId] = inProcess;
    // The store hears of the goods even if this handler is gone by then.
    const auto onGranted = [store = _store, inProcess, finish = engine::Callback(this, &PurchaseHandler::OnConsumed)] {
        // Marked before OnConsumed runs: that erases the entry in _purchasesInProcess and then
        // goes through the unconsumed purchases again, where an unmarked one would be granted a
        // second time.
        store->MarkPurchaseAsConsumed(*inProcess);
        finish(*inProcess);
    };
    if (purchase.shouldBeConsumed) {
        _consumers->GetProductConsumer(*purchase.product).TryConsumeProduct(*purchase.product, onGranted);
    } else {
        onGranted(); // whoever sells it has heard of it from the store
    }
}

void PurchaseHandler::OnConsumed(const Purchase& purchase) {
    _purchasesInProcess.erase(purchase.transactionId);
    if (!purchase.comesAlong) {
        _stats->IAPConsumed(purchase.product->GetPrice().dollarPrice);
    }
    // Saved before the buyer hears of it, so that the goods and the mark don't depend on what the
    // callback does.
    _storageController->Save(SaveContext::ForceSave);
    engine::Log::Info("IAP handled, purchases marked as consumed.");
    engine::Guard("PurchaseHandler", [&] { TakeBuyer(_buyers, purchase.transactionId)(purchase); });
    ConsumePendingPurchases();
}

// The product may be null; the wait ends all the same, but nothing goes to analytics. A purchase
// the player cancelled is still reported there, only without a popup.
void PurchaseHandler::OnPurchaseFailed(const StoreProduct* product, PurchaseError reason) {
    if (!_popups) {
        return;
    }
    StopWaiting();
    _waitingBuyers.erase(product);
    if (product) {
        IAPAnalyticsEvents::IAPPaymentCancelled(product->GetIdentity().identifier,
                                                reason == PurchaseError::StoreLoadingError
                                                    ? engine::ToText(_store->GetLoadingState())
                                                    : engine::ToLowerAscii(engine::ToText(reason)));
    }
    if (reason != PurchaseError::UserCancelled) {
        ShowFailure(reason);
    }
}

void PurchaseHandler::ShowFailure(PurchaseError reason) {
    // A loading error says only that the store isn't ready, so its text is drawn from the loading
    // state. The other reasons have a text in DescribeFailure or fall back to the unknown one.
    const auto why = reason == PurchaseError::StoreLoadingError ? GetStoreLoadingError() : DescribeFailure(reason);
    auto request = std::make_shared<GenericPopupRequest>("purchase_failed");
    request->SetHeaderStyle(PopupHeaderStyleType::Square_Red)
        .SetTexts(Key("purchase.failed_title"), Localization::Format(Key("purchase.failed_desc"), {why}))
        .SetDismissable(PopupDismissableType::None)
        .SetIcon(IIconSettings::AppIcon())
        .SetLeftOkButton();
    if (reason == PurchaseError::AlreadyPurchased) {
        request->SetRightButton(Key("restore_purchases"), {this, &PurchaseHandler::RestorePurchases},
                                ButtonStyleType::RectangleLarge_Blue);
    }
    _popups->RequestInActiveSequence(request);
}

// A store that is still initializing is put down to the connection. States without a text of their
// own give an empty one, which leaves the description without a reason.
LocalizedString PurchaseHandler::GetStoreLoadingError() const {
    switch (_store->GetLoadingState()) {
    case IAPStoreState::Initializing:
        return Key("purchase.failed_internet_connection");
    case IAPStoreState::PurchasingUnavailable:
        return Key("purchase.failed_purchasing_unavailable");
    default:
        return Localization::LiteralEmpty();
    }
}

// This spinner is not kept in _spinner, so it neither blocks InitiatePurchase nor is removed by
// StopWaiting; the callback alone removes it. It captures the popups and the spinner rather than
// this handler, so showing the result doesn't depend on the handler's life.
void PurchaseHandler::RestorePurchases() {
    const auto spinner = std::make_shared<SpinnerPopupRequest>("restore_purchases_spinner", Key("restoring_purchases"));
    _popups->RequestInActiveSequence(spinner);
    _store->RestoreProducts({_popups.Get(), [popups = _popups, spinner](bool success) {
                                 popups->RequestInActiveSequence(CreateRestoreResult(success));
                                 popups->RemovePopupRequest(spinner, false);
                             }});
}

} // namespace vtl
