#pragma once

#include "Definitions/Islands/SurfaceType.h"
#include "Engine/Base/Callback.h"
#include "Engine/Scene/Component.h"
#include "Foundation/Currencies/Currency.h"
#include "Foundation/Localizations/LocalizedString.h"
#include "Foundation/SceneObjects/InstancePool.h"
#include "Model/Services/Sales/IslandSaleEvent.h"

namespace engine {
class UIImage;
}

namespace vtl {

class CurrencySaleButton;
class TextBadge;
class VTLText;

// One of the two prices of an island, lowered by a sale of its kind.
class IslandPopupPurchaseButton : public engine::Component {
public:
    void VisitFields(engine::FieldBinder& binder) override;
    METHODS(engine::Component, OnClicked)

    // The sale may be null. The callback gets the price that is shown; without one the button can't be used.
    void Show(const Currency& fullPrice, const IslandSaleEvent* sale, const LocalizedString& upperText,
              engine::Callback<Currency> onClicked);

private:
    bool IsDiscountedBy(const IslandSaleEvent& sale) const;
    void OnClicked() { _onClicked(_currentPrice); }

    engine::Ref<CurrencySaleButton> _buyButton;
    engine::Ref<VTLText> _upperText;
    engine::Ref<TextBadge> _saleBadge;
    IslandDiscountType _discountType = IslandDiscountType::None;

    Currency _currentPrice;
    engine::Callback<Currency> _onClicked;
};

// How much of an island is of one kind of ground.
class IslandPopupSurfaceTypeElement : public engine::Component, public IObjectPoolElement {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    void Initialize(SurfaceType type, float share);
    void Deinitialize() override {}

private:
    engine::Ref<VTLText> _label;
    engine::Ref<engine::UIImage> _icon;
};

} // namespace vtl
