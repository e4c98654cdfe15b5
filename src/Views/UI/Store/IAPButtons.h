#pragma once

#include "Engine/Scene/Component.h"
#include "Model/Services/Store/Purchase.h"
#include "Views/UI/Buttons/VTLButton.h"
#include "Views/UI/Text/TextBadge.h"
#include "Views/UI/Text/VTLText.h"

#include <functional>

namespace vtl {

class IAPWatcher;
class PurchaseHandler;

// What a product costs, in the player's own money.
class IAPPriceText : public engine::Component {
public:
    FIELDS(engine::Component, _text)

    void Initialize(const StoreProduct* product); // without one it says that it is loading

private:
    engine::Ref<VTLText> _text;
};

// Buys one product; can't be used while there is none. Template: store/buy-button.
class IAPButton : public engine::Component {
public:
    FIELDS(engine::Component, _button, _priceText)
    METHODS(engine::Component, OnClicked)

    using ClickCondition = std::function<bool()>; // whether a tap may start the purchase

    void Initialize(PurchaseHandler& handler, const StoreProduct* product, IapSource source,
                    PurchaseConsumedDelegate callback = {}, ClickCondition condition = {});
    void Initialize(PurchaseHandler& handler, IAPWatcher& watcher, IapSource source,
                    PurchaseConsumedDelegate callback = {}, ClickCondition condition = {});
    void Deinitialize(); // stops following the watcher

    void OnClicked();

private:
    void Show(const StoreProduct* product);
    void OnStoreProductChanged();

    engine::Ref<VTLButton> _button;
    engine::Ref<IAPPriceText> _priceText;

    engine::Ref<PurchaseHandler> _handler;
    engine::Ref<IAPWatcher> _watcher;
    const StoreProduct* _product = nullptr;
    IapSource _source = IapSource::Unknown;
    PurchaseConsumedDelegate _callback;
    ClickCondition _clickCondition;
};

// Buys the sale product if that is on sale and cheaper, and then shows the old price and the saving. Template:
// store/sale-button.
class IAPSaleButton : public engine::Component {
public:
    FIELDS(engine::Component, _priceText, _oldPrice, _oldPriceText, _saleBadge)
    METHODS(engine::Component, OnClicked)

    void Initialize(PurchaseHandler& handler, const StoreProduct* normal, const StoreProduct* sale, bool isOnSale,
                    IapSource source, PurchaseConsumedDelegate callback = {});

    void OnClicked();

private:
    engine::Ref<IAPPriceText> _priceText;
    engine::Ref<engine::SceneObject> _oldPrice;
    engine::Ref<IAPPriceText> _oldPriceText;
    engine::Ref<TextBadge> _saleBadge;

    engine::Ref<PurchaseHandler> _handler;
    const StoreProduct* _product = nullptr;
    IapSource _source = IapSource::Unknown;
    PurchaseConsumedDelegate _callback;
};

} // namespace vtl
