#pragma once

#include "Engine/Scene/Component.h"
#include "Foundation/Currencies/Currency.h"
#include "Foundation/Localizations/LocalizedString.h"
#include "Model/Services/Sales/SalePrice.h"

#include <functional>
#include <memory>

namespace engine {
class RectTransform;
}

namespace vtl {

class CurrencySaleButton;
class CurrencyView;
class TextBadge;
class VTLText;

// A price in a popup, with the sale that lowers it, how long the thing takes and what it brings. Whoever taps it just
// when it gets dearer buys nothing and sees the new price.
class PurchaseButton : public engine::Component {
public:
    struct Offer {
        std::function<SalePrice()> getPrice;        // as of now
        std::function<void(const Currency&)> onBuy; // with the price that is shown
        LocalizedString upperText;
        Currency reward;
        bool isInteractable = true;
        bool paysAtOnce = true; // rather than once the building has its place
    };

    void VisitFields(engine::FieldBinder& binder) override;
    METHODS(engine::Component, OnClicked)

    void Show(Offer offer);
    void Hide();
    void SetUpperText(LocalizedString text);

    engine::RectTransform& GetTutorialMask() const;
    const std::shared_ptr<LiveOpsEvent>& GetSale() const { return _price.sale; } // null unless it is cheaper by one

private:
    void OnClicked();

    engine::Ref<CurrencySaleButton> _buyButton;
    engine::Ref<TextBadge> _saleBadge;
    engine::OptionalRef<VTLText> _upperText;
    engine::OptionalRef<CurrencyView> _reward;

    Offer _offer;
    SalePrice _price;
};

} // namespace vtl
