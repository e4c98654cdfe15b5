/*
 * Declares the row with which the popup for missing currency offers a pack. Its parts are bound
 * from the template, and Initialize and Deinitialize enclose each use, so one row can serve
 * different packs in turn.
 */
#pragma once

#include "Engine/Scene/Component.h"
#include "Foundation/SceneObjects/InstancePool.h"
#include "Model/Services/Store/Purchase.h"

namespace engine {
class UIImage;
} // namespace engine

namespace vtl {

class CurrencyShopProductBundle;
class CurrencyView;
class GameStats;
class HeaderBannerView;
class IAPButton;
class PurchaseHandler;
class VTLText;

// A pack of the shop, with its price.
class NotEnoughCurrencyFrameView : public engine::Component, public IObjectPoolElement {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    // The buy button is given a pointer to the active product of the pack, which therefore has to
    // stay valid while the row is in use.
    void Initialize(PurchaseHandler& handler, GameStats& stats, const CurrencyShopProductBundle& pack,
                    PurchaseConsumedDelegate onConsumed);
    void Deinitialize() override;

private:
    engine::Ref<CurrencyView> _currencyView; // colours the frame too
    engine::Ref<VTLText> _iapTitleText;
    engine::Ref<engine::UIImage> _packIcon;
    engine::Ref<HeaderBannerView> _headerBanner;
    engine::Ref<IAPButton> _buyButton;
};

} // namespace vtl
