#include "Views/Screens/Cranes/CraneIAPFrameView.h"

#include "Engine/Scene/SceneObject.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Services/Store/StoreProduct.h"
#include "Model/World/Cranes/CraneIAPManager.h"

#include <utility>

namespace vtl {

void CraneIAPFrameView::Initialize(const Game& game, PurchaseHandler& purchaseHandler, engine::Callback<> onPurchased) {
    const auto& cranes = game.Get<CraneIAPManager>();
    const StoreProduct* product = cranes.TryGetDefaultProduct();
    GetObject().SetActive(product != nullptr);
    _cranePurchasedCallback = product ? std::move(onPurchased) : nullptr;
    if (!product) {
        return;
    }
    _frameView->ApplyStyle(CurrencyType::Crane);
    _currencyView->Initialize(product->GetContent().currencies.GetCurrency(CurrencyType::Crane));
    _iapSaleButton->Initialize(purchaseHandler, cranes.GetLowestValueProduct(product), product, true,
                               IapSource::CraneHire, {this, &CraneIAPFrameView::OnPurchaseConsumed});
    game.Get<GameStats>().IAPViewed();
}

void CraneIAPFrameView::OnPurchaseConsumed(const Purchase&) {
    std::exchange(_cranePurchasedCallback, nullptr)();
}

} // namespace vtl
