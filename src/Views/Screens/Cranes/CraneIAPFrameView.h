#pragma once

#include "Engine/Scene/Component.h"
#include "Views/UI/Bars/TimerView.h"
#include "Views/UI/Currencies/CurrencyView.h"
#include "Views/UI/Currencies/CurrencyViewComponents.h"
#include "Views/UI/Frames/FrameViews.h"
#include "Views/UI/Store/IAPButtons.h"

namespace vtl {

class CraneOfferManager;
class Game;

// The card that sells a crane, or the cranes of the offer while there is one. Template: cranes/purchase-card.
class CraneIAPFrameView : public engine::Component {
public:
    FIELDS(engine::Component, _frameView, _currencyView, _iapSaleButton, _currencyButton, _offer, _timer)
    METHODS(engine::Component, OnCurrencyClicked)

    // It hides itself if the store has no crane. The callback comes at most once.
    void Initialize(const Game& game, PurchaseHandler& purchaseHandler, engine::Callback<> onPurchased);
    void Deinitialize() { _cranePurchasedCallback = nullptr; }

private:
    void OnCurrencyClicked();
    void OnPurchaseConsumed(const Purchase&) { FireCallback(); }
    void FireCallback();

    engine::Ref<GradientFrameViewBase> _frameView;
    engine::Ref<CurrencyView> _currencyView;
    engine::Ref<IAPSaleButton> _iapSaleButton;
    engine::Ref<CurrencyButton> _currencyButton;
    engine::Ref<engine::SceneObject> _offer; // its flag and countdown
    engine::Ref<TimerView> _timer;
    engine::Ref<CraneOfferManager> _offers;
    engine::Callback<> _cranePurchasedCallback;
};

} // namespace vtl
