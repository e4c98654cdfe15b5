#pragma once

#include "Engine/Scene/Component.h"
#include "Views/UI/Currencies/CurrencyView.h"
#include "Views/UI/Frames/FrameViews.h"
#include "Views/UI/Store/IAPButtons.h"

namespace vtl {

class Game;

// The card that sells a crane. Template: cranes/purchase-card.
class CraneIAPFrameView : public engine::Component {
public:
    FIELDS(engine::Component, _frameView, _currencyView, _iapSaleButton)

    // It hides itself if the store has no crane. The callback comes at most once.
    void Initialize(const Game& game, PurchaseHandler& purchaseHandler, engine::Callback<> onPurchased);
    void Deinitialize() { _cranePurchasedCallback = nullptr; }

private:
    void OnPurchaseConsumed(const Purchase& purchase);

    engine::Ref<GradientFrameViewBase> _frameView;
    engine::Ref<CurrencyView> _currencyView;
    engine::Ref<IAPSaleButton> _iapSaleButton;
    engine::Callback<> _cranePurchasedCallback;
};

} // namespace vtl
