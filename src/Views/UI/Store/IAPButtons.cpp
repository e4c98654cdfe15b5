/*
 * Shows what store products cost and passes taps to the purchase handler, together with the source
 * and callback given at initialization. One button takes a fixed product or follows a watcher,
 * whose event replaces the product shown; the sale button chooses between two products once, when
 * it is initialized.
 */
#include "Views/UI/Store/IAPButtons.h"

#include "Engine/Scene/SceneObject.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Services/Store/IAPWatcher.h"
#include "Views/UI/Store/PurchaseHandler.h"

namespace vtl {

void IAPPriceText::Initialize(const StoreProduct* product) {
    _text->SetLocalizedString(product ? Localization::Literal(product->GetPrice().formattedPrice)
                                      : Localization::Key("social_loading"));
}

void IAPButton::Initialize(PurchaseHandler& handler, const StoreProduct* product, IapSource source,
                           PurchaseConsumedDelegate callback, ClickCondition condition) {
    // A reused button must let go of its former watcher, or that one's changes would still replace
    // the new product.
    Deinitialize();
    _handler = &handler;
    _source = source;
    _callback = std::move(callback);
    _clickCondition = std::move(condition);
    Show(product);
}

void IAPButton::Initialize(PurchaseHandler& handler, IAPWatcher& watcher, IapSource source,
                           PurchaseConsumedDelegate callback, ClickCondition condition) {
    // Has to run before the watcher is stored, because it calls Deinitialize, which sets _watcher
    // to null.
    Initialize(handler, watcher.GetStoreProduct(), source, std::move(callback), std::move(condition));
    _watcher = &watcher;
    watcher.StoreProductChangedEvent.Subscribe(this, &IAPButton::OnStoreProductChanged);
}

void IAPButton::Deinitialize() {
    if (_watcher) {
        _watcher->StoreProductChangedEvent.Unsubscribe(this, &IAPButton::OnStoreProductChanged);
    }
    _watcher = nullptr;
}

void IAPButton::OnStoreProductChanged() {
    if (_watcher) {
        Show(_watcher->GetStoreProduct());
    }
}

void IAPButton::Show(const StoreProduct* product) {
    _product = product;
    _button->SetInteractable(product != nullptr);
    _priceText->Initialize(product);
}

void IAPButton::OnClicked() {
    // The condition is asked at the tap and not in Show, so a button that looks usable may still
    // ignore a tap. With no condition, having a product is enough.
    if (_product && (!_clickCondition || _clickCondition())) {
        _handler->InitiatePurchase(_product, _source, _callback);
    }
}

void IAPSaleButton::Initialize(PurchaseHandler& handler, const StoreProduct* normal, const StoreProduct* sale,
                               bool isOnSale, IapSource source, PurchaseConsumedDelegate callback) {
    // Dollar prices are compared, and the sale one must be strictly lower: 4.99 against 2.99 shows
    // a sale, 4.99 against 4.99 doesn't.
    const bool showsSale = isOnSale && normal && sale && normal->GetPrice().dollarPrice > sale->GetPrice().dollarPrice;
    _handler = &handler;
    // Without a normal product the sale one is taken whatever isOnSale says, but with no old price
    // or badge.
    _product = showsSale || !normal ? sale : normal;
    _source = source;
    _callback = std::move(callback);
    _priceText->Initialize(_product);
    _oldPriceText->Initialize(normal);
    _oldPrice->SetActive(showsSale);
    if (showsSale) {
        _saleBadge->TryShowSalePercentage(normal, sale, false);
    } else {
        _saleBadge->Hide();
    }
}

void IAPSaleButton::OnClicked() {
    _handler->InitiatePurchase(_product, _source, _callback);
}

} // namespace vtl
