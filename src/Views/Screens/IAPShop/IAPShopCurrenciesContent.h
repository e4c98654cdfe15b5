/*
 * Declares the pack card and the section that holds such cards. One section class serves both gold
 * and cash: its bound currency type picks the bundles as well as the tab it belongs to. The
 * section owns its cards as child objects and keeps no list of them.
 */
#pragma once

#include "Engine/Interface/UIImage.h"
#include "Views/Screens/Common/Shop/IAPShopContentBase.h"
#include "Views/UI/Currencies/CurrencyView.h"
#include "Views/UI/Frames/BannerViews.h"
#include "Views/UI/LiveOps/LiveOpsEventViews.h"
#include "Views/UI/Store/IAPButtons.h"
#include "Views/UI/Text/VTLText.h"

namespace vtl {

class CurrencyShopProductBundle;

// The card of a pack of cash or gold.
class IAPShopCurrencyFrame : public engine::Component {
public:
    FIELDS(engine::Component, _currencyView, _oldAmount, _title, _packIcon, _rays, _eventTimer, _headerBanner,
           _edgeBanner, _buyButton)
    METHODS(engine::Component, OnFrameClicked)

    void Initialize(const CurrencyShopProductBundle& pack, PurchaseHandler& handler, IapSource source);

private:
    // A click anywhere on the card counts as a click on its buy button.
    void OnFrameClicked() { _buyButton->OnClicked(); }

    engine::Ref<CurrencyView> _currencyView, _oldAmount;
    engine::Ref<VTLText> _title;
    engine::Ref<engine::UIImage> _packIcon;
    engine::Ref<engine::SceneObject> _rays;
    // May be missing from a template, so test it before use; the same goes for the edge banner.
    engine::OptionalRef<LiveOpsEventTimerView> _eventTimer;
    engine::Ref<HeaderBannerView> _headerBanner;
    engine::OptionalRef<EdgeBannerView> _edgeBanner;
    engine::Ref<IAPSaleButton> _buyButton;
};

class IAPShopCurrenciesContent : public IAPShopContentBase {
public:
    FIELDS(IAPShopContentBase, _currencyType)

    IAPShopTab GetIAPShopTab() const override { return ToIAPShopTab(_currencyType); }
    IAPShopCurrencyBarType GetCurrencyBarType() const override { return IAPShopCurrencyBarType::Currencies; }
    void Initialize(Game& game, const PopupViewModel& views) override;
    // Destroys every child, so nothing permanent may be placed under this object.
    void Deinitialize() override { GetObject().DestroyChildren(); }

private:
    // Bound through FIELDS, and needed before Initialize, which looks up the bundles by it.
    CurrencyType _currencyType = CurrencyType::Unknown;
};

} // namespace vtl
