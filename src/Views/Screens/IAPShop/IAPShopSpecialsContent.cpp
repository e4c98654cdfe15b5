/*
 * Fills the specials section with one card for each open offer. Initialize subscribes
 * UpdateContent to the offer events and then calls it once for the first fill; afterwards a raised
 * event throws the cards away and builds them from a new list. Deinitialize takes the
 * subscriptions back, with _game telling whether there are some. A card picks its banner, timer
 * and button from which fields of its SpecialOffer are set.
 */
#include "Views/Screens/IAPShop/IAPShopSpecialsContent.h"

#include "Engine/Scene/Application.h"
#include "Engine/Scene/TemplateLibrary.h"
#include "Foundation/Localizations/Localization.h"
#include "Views/UI/Popups/PopupViewModel.h"
#include "Views/UI/Store/PurchaseHandler.h"

#include <utility>

namespace vtl {

void IAPShopSpecialFrame::Initialize(const SpecialOffer& offer, PurchaseHandler& handler) {
    GetObject().SetName(offer.name);
    _title->SetLocalizedString(offer.title);
    _frame->SetSprite(offer.frame);
    _picture->SetSprite(offer.picture);
    // Offers that show a building leave the picture null, and the image object is then switched
    // off.
    _picture->GetObject().SetActive(offer.picture != nullptr);
    _cornerIcon->SetSprite(offer.cornerIcon);
    _cornerIcon->GetObject().SetActive(offer.cornerIcon != nullptr);
    if (offer.building) {
        _buildingImage->Initialize(*offer.building);
    }
    // A sale needs both products. An offer's own bannerText wins over this, even when it is None.
    const bool isSale = offer.usualProduct && offer.saleProduct;
    _edgeBanner->Initialize(offer.bannerStyle,
                            offer.bannerText.value_or(isSale ? EdgeBannerTextType::Sale : EdgeBannerTextType::None));
    _headerBanner->Initialize(offer.headerBanner);
    _saleAnimation->PlayOrStop(offer.playsSaleAnimation);
    ShowTime(offer);
    ShowButton(offer, handler);
}

void IAPShopSpecialFrame::ShowTime(const SpecialOffer& offer) {
    _eventTimer->TryInitialize(offer.saleEvent);
    // The plain timer is for an end without a sale event, so a card does not count down twice.
    if (offer.end && !offer.saleEvent) {
        _timer->GetObject().SetActive(true);
        _timer->StartTimer(*offer.end);
    }
}

// Objects are only switched on here, never off, which works because every update makes new cards.
void IAPShopSpecialFrame::ShowButton(const SpecialOffer& offer, PurchaseHandler& handler) {
    _onTap = offer.onTap;
    if (offer.buys) {
        _buyButton->GetObject().SetActive(true);
        _buyButton->Initialize(handler, offer.usualProduct, offer.saleProduct, true, IapSource::IAPShop);
        // Replaces the offer's own callback, so a tap on the frame does the same as a tap on the
        // buy button.
        _onTap = {_buyButton.Get(), &IAPSaleButton::OnClicked};
    } else if (offer.price) {
        _goldButton->GetObject().SetActive(true);
        _goldButton->Initialize(*offer.price);
    } else {
        _showButton->GetObject().SetActive(true);
        if (offer.quotedProduct) {
            _showButton->SetText(Localization::Literal(offer.quotedProduct->GetPrice().formattedPrice));
        }
        _savingBadge->TryShowSalePercentage(offer.usualProduct, offer.saleProduct, false);
    }
}

void IAPShopSpecialsContent::Initialize(Game& game, const PopupViewModel& views) {
    // Must come before _game is overwritten, or a second call would leave the old subscriptions in
    // place.
    Deinitialize();
    _game = &game;
    _handler = &views.Get<PurchaseHandler>();
    for (auto* changed : GetSpecialOfferEvents(game)) {
        changed->Subscribe(this, &IAPShopSpecialsContent::UpdateContent);
    }
    UpdateContent();
}

void IAPShopSpecialsContent::Deinitialize() {
    // Clearing _game here lets a repeated call skip the unsubscribing.
    if (const Game* game = std::exchange(_game, nullptr)) {
        for (auto* changed : GetSpecialOfferEvents(*game)) {
            changed->Unsubscribe(this, &IAPShopSpecialsContent::UpdateContent);
        }
    }
    GetObject().DestroyChildren();
}

void IAPShopSpecialsContent::UpdateContent() {
    GetObject().DestroyChildren();
    const auto offers = ListSpecialOffers(*_game);
    auto& templates = engine::Application::Get().GetService<engine::TemplateLibrary>();
    for (const SpecialOffer& offer : offers) {
        templates.Instantiate<IAPShopSpecialFrame>("iap-shop/special", GetObject()).Initialize(offer, *_handler);
    }
    SetVisible(!offers.empty());
}

} // namespace vtl
