/*
 * Fills a pooled row that offers one currency pack for sale. Initialize takes the looks from the
 * currency and the index of the pack, and hands the purchase over to the buy button, which gets
 * the handler, the product and the callback for a consumed purchase.
 */
#include "Views/Screens/Common/NotEnoughCurrency/NotEnoughCurrencyFrameView.h"

#include "Engine/Interface/UIImage.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Economy/Shop/ShopProductBundle.h"
#include "Views/UI/Currencies/CurrencyAssetSettings.h"
#include "Views/UI/Currencies/CurrencyView.h"
#include "Views/UI/Frames/BannerViews.h"
#include "Views/UI/Store/IAPButtons.h"
#include "Views/UI/Text/VTLText.h"

namespace vtl {

void NotEnoughCurrencyFrameView::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _currencyView, _iapTitleText, _packIcon, _headerBanner, _buyButton);
}

void NotEnoughCurrencyFrameView::Initialize(PurchaseHandler& handler, GameStats& stats,
                                            const CurrencyShopProductBundle& pack,
                                            PurchaseConsumedDelegate onConsumed) {
    const auto& looks = CurrencySpriteAssetCollection::GetSettings(pack.GetDefaultCurrency().ToCurrencyType());
    _currencyView->Initialize(pack.GetCurrentCurrency());
    _packIcon->SetSprite(looks.GetPackSprite(pack.GetIndex()));
    _iapTitleText->SetLocalizedString(looks.GetLocalizedPackTitle(pack.GetIndex()));
    _buyButton->Initialize(handler, &pack.GetActiveProduct(), IapSource::MoreCashGoldPopup, std::move(onConsumed));
    _headerBanner->Initialize(pack.GetIapBannerType());
    // Counted once for each call of Initialize, so filling the rows again counts the packs again.
    stats.IAPViewed();
}

void NotEnoughCurrencyFrameView::Deinitialize() {
    // The button alone was given the purchase handler and the callback. The texts and images can
    // stay, as the next Initialize overwrites them.
    _buyButton->Deinitialize();
}

} // namespace vtl
