/*
 * Fills a card that sells cranes through the store or for a currency price. Initialize picks what
 * to sell, shows the matching button and keeps the caller's callback; a store purchase or an
 * awarded offer later ends in FireCallback.
 */
#include "Views/Screens/Cranes/CraneIAPFrameView.h"

#include "Engine/Scene/SceneObject.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Features/Offers/CraneOfferManager.h"
#include "Model/Services/Store/StoreProduct.h"
#include "Model/World/Cranes/CraneIAPManager.h"
#include "Views/UI/Bars/TimerView.h"
#include "Views/UI/Currencies/CurrencyViewComponents.h"

#include <utility>

namespace vtl {

void CraneIAPFrameView::Initialize(const Game& game, PurchaseHandler& purchaseHandler, engine::Callback<> onPurchased) {
    // Initialize runs again at each refresh, so the empty pointer marks the first run and keeps
    // the card from subscribing twice.
    if (!_offers) {
        _offers = &game.Get<CraneOfferManager>();
        _offers->OfferAwardedEvent.Subscribe(this, &CraneIAPFrameView::FireCallback);
    }
    const auto& cranes = game.Get<CraneIAPManager>();
    const bool hasOffer = _offers->HasOffer();
    // An offer without a store product leaves this null while hasOffer is true: the card then
    // stays visible with the currency button. It is hidden only when both are missing.
    const StoreProduct* product = hasOffer ? _offers->GetProduct() : cranes.TryGetDefaultProduct();
    GetObject().SetActive(product || hasOffer);
    _cranePurchasedCallback = product || hasOffer ? std::move(onPurchased) : nullptr;
    _frameView->ApplyStyle(CurrencyType::Crane);
    _iapSaleButton->GetObject().SetActive(product != nullptr);
    _currencyButton->GetObject().SetActive(!product);
    if (product) {
        _currencyView->Initialize(product->GetContent().currencies.GetCurrency(CurrencyType::Crane));
        _iapSaleButton->Initialize(purchaseHandler, cranes.GetLowestValueProduct(product), product, true,
                                   hasOffer ? IapSource::CraneOffer : IapSource::CraneHire,
                                   {this, &CraneIAPFrameView::OnPurchaseConsumed});
        game.Get<GameStats>().IAPViewed();
    } else if (hasOffer) {
        _currencyView->Initialize(_offers->GetCraneCurrency());
        _currencyButton->Initialize(_offers->GetCraneOffer()->properties.price);
    }
    _offer->SetActive(hasOffer);
    if (hasOffer) {
        _timer->StartTimer(_offers->GetOfferEndTime());
        _offers->ReportViewed();
    }
}

void CraneIAPFrameView::OnCurrencyClicked() {
    _offers->PurchaseOffer();
}

void CraneIAPFrameView::FireCallback() {
    // The member is emptied before the call, so a callback that initializes the card anew keeps
    // its new callback.
    std::exchange(_cranePurchasedCallback, nullptr)();
}

} // namespace vtl
