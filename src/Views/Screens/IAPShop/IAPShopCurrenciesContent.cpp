/*
 * Fills the gold or cash section of the shop with one card for each bundle that ShopManager lists.
 * The section creates the cards from a template as its own children, and each card draws its
 * amounts, banners and price from the bundle once. A card doesn't watch its sale, so the section
 * must be filled again when a sale starts or ends.
 */
#include "Views/Screens/IAPShop/IAPShopCurrenciesContent.h"

#include "Engine/Scene/Application.h"
#include "Engine/Scene/TemplateLibrary.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Economy/Shop/ShopManager.h"
#include "Views/UI/Currencies/CurrencyAssetSettings.h"
#include "Views/UI/Popups/PopupViewModel.h"
#include "Views/UI/Store/PurchaseHandler.h"

namespace vtl {

void IAPShopCurrencyFrame::Initialize(const CurrencyShopProductBundle& pack, PurchaseHandler& handler,
                                      IapSource source) {
    const auto& looks = CurrencySpriteAssetCollection::GetSettings(pack.GetDefaultCurrency().ToCurrencyType());
    const bool isOnSale = pack.IsOnSale();
    _currencyView->Initialize(pack.GetCurrentCurrency());
    _oldAmount->Initialize(pack.GetDefaultCurrency());
    // The old amount appears only if the sale changes what the pack contains, not if it changes
    // just the price.
    _oldAmount->GetObject().SetActive(pack.GetDefaultCurrency() != pack.GetCurrentCurrency());
    _title->SetLocalizedString(looks.GetLocalizedPackTitle(pack.GetIndex()));
    _packIcon->SetSprite(looks.GetPackSprite(pack.GetIndex()));
    _rays->SetActive(isOnSale);
    if (_eventTimer) {
        _eventTimer->TryInitialize(pack.GetSaleEvent());
    }
    _headerBanner->Initialize(pack.GetIapBannerType());
    if (_edgeBanner) {
        // A sale wins over newness, as there is room for one label.
        _edgeBanner->Initialize(EdgeBannerStyleType::Red, isOnSale       ? EdgeBannerTextType::Sale
                                                          : pack.IsNew() ? EdgeBannerTextType::New
                                                                         : EdgeBannerTextType::None);
    }
    // A sale that gives more for the same price is no lower price, and still what the player must get.
    const StoreProduct& normal = pack.GetNormalStoreProduct();
    const StoreProduct& active = pack.GetActiveProduct();
    // At 9.99 normally and 4.99 now, the normal product goes along for comparison. At equal prices
    // null goes instead, while the active product is still the one sold.
    const bool isCheaper = active.GetPrice().dollarPrice < normal.GetPrice().dollarPrice;
    _buyButton->Initialize(handler, isCheaper ? &normal : nullptr, &active, isOnSale, source);
}

void IAPShopCurrenciesContent::Initialize(Game& game, const PopupViewModel& views) {
    // Removes the old cards first, so filling twice leaves no duplicates.
    Deinitialize();
    auto& templates = engine::Application::Get().GetService<engine::TemplateLibrary>();
    for (const auto& pack : game.Get<ShopManager>().GetShopBundles(_currencyType).bundles) {
        templates.Instantiate<IAPShopCurrencyFrame>("iap-shop/pack", GetObject())
            .Initialize(pack, views.Get<PurchaseHandler>(), IapSource::IAPShop);
        // Counts each card as it is created, not the visit to the shop as a whole.
        game.Get<GameStats>().IAPViewed();
    }
}

} // namespace vtl
