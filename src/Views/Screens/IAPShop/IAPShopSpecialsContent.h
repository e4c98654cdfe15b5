/*
 * Declares the specials section of the shop and the card it shows for an offer. The section
 * creates the cards and hands each one its offer along with the purchase handler. The card keeps
 * no copy of the offer, only the callback for a tap.
 */
#pragma once

#include "Engine/Interface/UIImage.h"
#include "Views/Screens/Common/Shop/IAPShopContentBase.h"
#include "Views/Screens/IAPShop/SpecialOffers.h"
#include "Views/UI/Bars/TimerView.h"
#include "Views/UI/Currencies/CurrencyViewComponents.h"
#include "Views/UI/LiveOps/LiveOpsEventViews.h"
#include "Views/UI/Store/IAPButtons.h"
#include "Views/UI/Text/TextBadge.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/UI/Tweens/Tweener.h"
#include "Views/World/BuildingImages/BuildingImage.h"

namespace vtl {

// The card of any offer.
class IAPShopSpecialFrame : public engine::Component {
public:
    FIELDS(engine::Component, _frame, _title, _picture, _cornerIcon, _buildingImage, _timer, _eventTimer, _edgeBanner,
           _headerBanner, _saleAnimation, _savingBadge, _showButton, _buyButton, _goldButton)
    METHODS(engine::Component, OnFrameClicked)

    void Initialize(const SpecialOffer& offer, PurchaseHandler& handler);

private:
    void ShowTime(const SpecialOffer& offer);
    void ShowButton(const SpecialOffer& offer, PurchaseHandler& handler);
    // Needs Initialize to have run, since ShowButton sets _onTap.
    void OnFrameClicked() { _onTap(); }

    engine::Ref<engine::UIImage> _frame, _picture, _cornerIcon;
    engine::Ref<VTLText> _title;
    engine::Ref<BuildingImage> _buildingImage;
    engine::Ref<TimerView> _timer;
    engine::Ref<LiveOpsEventTimerView> _eventTimer;
    engine::Ref<EdgeBannerView> _edgeBanner;
    engine::Ref<HeaderBannerView> _headerBanner;
    engine::Ref<Tweener> _saleAnimation;
    engine::Ref<TextBadge> _savingBadge;
    // ShowButton switches on one of these three buttons: buy for a direct purchase, gold for a
    // price in currency, and show for the rest.
    engine::Ref<VTLButton> _showButton;
    engine::Ref<IAPSaleButton> _buyButton;
    engine::Ref<CurrencyButton> _goldButton;
    engine::Callback<> _onTap;
};

// The offers that are open. It is built anew when one changes, and hides while there is none.
class IAPShopSpecialsContent : public IAPShopContentBase {
public:
    IAPShopTab GetIAPShopTab() const override { return IAPShopTab::Specials; }
    IAPShopCurrencyBarType GetCurrencyBarType() const override { return IAPShopCurrencyBarType::Currencies; }
    void Initialize(Game& game, const PopupViewModel& views) override;
    void Deinitialize() override;

private:
    // Runs from Initialize and from every offer event, and needs both _game and _handler to be
    // set.
    void UpdateContent();

    const Game* _game = nullptr; // while it is filled
    // Kept so that cards built by later events get the same handler as the first ones.
    engine::Ref<PurchaseHandler> _handler;
};

} // namespace vtl
