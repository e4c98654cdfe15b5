/*
 * Fills the popup that sells the no-ads pass. The benefit texts are set once, in OnInitialized(),
 * while the product, the timer and the with-pass or without-pass part are set for each request. A
 * request may carry an offer from a deep link, which changes both the product on sale and what
 * closing the popup does.
 */
#include "Views/Screens/Ads/NoAdsOfferPopup.h"

#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Services/Ads/Ads.h"
#include "Model/Services/NoAds/NoAdsSaleLiveOpsEvent.h"
#include "Views/Screens/Common/Popups/Questions.h"
#include "Views/UI/Store/PurchaseHandler.h"
#include "Views/UI/Text/VTLText.h"

#include <memory>
#include <utility>

namespace vtl {

void NoAdsOfferPopup::OnInitialized() {
    using namespace Localization;
    // The same 2 in two formats: plain inside the sentences, and as a multiplier on the badges.
    const auto factor = Integer(2), times = Integer(2, NumberFormatting::TimesX);
    const std::pair<const char*, LocalizedString> texts[] = {
        {"keys/description", Format(Key("free_x$n"), {Key("key$n")})},
        {"chests/description", Format(Key("free_x$n"), {Key("chest_wooden$n")})},
        {"dailyRewards/description", Format(Key("daily_rewards_times_x"), {factor})},
        {"dailyRewards/badge/label", times},
        {"chestRewards/description", Format(Key("chest_x_rewards_times_y"), {Key("chest_wooden$n"), factor})},
        {"chestRewards/badge/label", times},
        {"questRewards/description", Format(Key("daily_quest_rewards_times_x"), {factor})},
        {"questRewards/badge/label", times},
    };
    // Paths are relative to _benefits and must match the scene, where each needs a VTLText.
    for (const auto& [path, text] : texts) {
        _benefits->Find(path)->GetComponent<VTLText>()->SetLocalizedString(text);
    }
}

void NoAdsOfferPopup::OnPopupOpen(NoAdsOfferPopupRequest& request) {
    NoAdsManager& noAds = GetGame().Get<Ads>().GetNoAdsManager();
    const NoAdsIAPManager& products = noAds.GetNoAdsIAPManager();
    _withPass->SetActive(noAds.HasNoAdsPass());
    _withoutPass->SetActive(!noAds.HasNoAdsPass());
    // Without a default product the buy button isn't initialized at all.
    if (const StoreProduct* normal = products.GetDefaultProduct()) {
        const auto& offer = request.deepLinkOffer;
        // The product named by a deep link goes before the current sale. It is looked up by name,
        // and the sale isn't used as a fallback if that finds nothing.
        const StoreProduct* sale = offer ? products.GetProduct(offer->gameProductName) : products.GetSaleProduct();
        _buyButton->Initialize(GetViews().Get<PurchaseHandler>(), normal, sale, true, IapSource::NoAdsOffer,
                               [close = GetCloser()](const Purchase&) { close(); });
    }
    _eventTimer->TryInitialize(noAds.GetNoAdsSaleLiveOpsEvent(), !noAds.HasNoAdsPass());
    RefillAfter(noAds.AvailabilityChangedEvent);
}

// Closing a deep link offer means ignoring it, so the player is asked first, unless the pass is
// already there and nothing is lost.
void NoAdsOfferPopup::OnHandleCloseClicked() {
    const auto& offer = GetRequest().deepLinkOffer;
    if (!offer) {
        return PopupFor::OnHandleCloseClicked();
    }
    // Keeps its own copies of both callbacks, because the question may be answered after this
    // method has returned.
    const engine::Callback<> ignoreAndClose([ignore = offer->ignoreOffer, close = GetCloser()] {
        ignore();
        close();
    });
    if (GetGame().Get<Ads>().GetNoAdsManager().HasNoAdsPass()) {
        ignoreAndClose();
    } else {
        GetPopupManager().RequestInActiveSequence(MakeIgnoreOfferQuestion(ignoreAndClose));
    }
}

} // namespace vtl
