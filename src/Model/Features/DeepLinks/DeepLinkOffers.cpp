/*
 * Carries a sale from its popup to its end. An offer listens to the store and compares each
 * purchase with its own product; a match is reported, ends the offer and raises the purchased
 * event before the stopped one. Ignoring the offer reports that instead and raises just the
 * stopped event. The subclasses supply the product and the reports.
 */
#include "Model/Features/DeepLinks/DeepLinkOffers.h"

#include "Model/Core/Analytics/Analytics.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Economy/Chests/TreasureChest.h"
#include "Model/Services/NoAds/NoAdsManager.h"
#include "Model/Services/NoAds/NoAdsPopupRequests.h"
#include "Model/Services/Store/IAPStore.h"
#include "Model/World/Cranes/CraneIAPManager.h"

namespace vtl {

OneTimeDeepLinkOffer::OneTimeDeepLinkOffer(std::string code, IAPStore& store) : _code(std::move(code)) {
    store.PurchaseSuccessEvent.Subscribe(this, &OneTimeDeepLinkOffer::OnIAPPerformed);
}

std::shared_ptr<PopupRequest> OneTimeDeepLinkOffer::GetPopupRequest() {
    return std::make_shared<OneTimeOfferPopupRequest>(shared_from_this());
}

void OneTimeDeepLinkOffer::IgnoreOffer() {
    // A listener of OfferStoppedEvent may drop the last owner of this offer, as the manager can
    // when it erases its entry. Without this pointer the object could be destroyed while its event
    // is still being raised.
    const auto keptAlive = shared_from_this();
    ReportIgnored();
    EndLife();
    OfferStoppedEvent.Raise();
}

void OneTimeDeepLinkOffer::LogIgnored(const std::string& offerName) const {
    Analytics::LogEvent("deeplink_oto_ignored", {{"offer_name", offerName}, {"code", _code}});
}

void OneTimeDeepLinkOffer::OnIAPPerformed(const Purchase& purchase) {
    // Products are compared by address. The first test keeps a purchase without a product from
    // matching an offer whose own product is null.
    if (purchase.product && purchase.product == GetProduct()) {
        const auto keptAlive = shared_from_this();
        ReportPurchased(*purchase.product);
        EndLife();
        OfferPurchasedEvent.Raise();
        OfferStoppedEvent.Raise();
    }
}

const StoreProduct* DeepLinkOneTimeOfferTreasureChest::GetProduct() const {
    const auto& bundle = _chest.GetShopProductBundle();
    return bundle ? bundle->GetSaleStoreProduct() : nullptr;
}

void DeepLinkOneTimeOfferTreasureChest::ReportIgnored() const {
    LogIgnored(engine::ToText(_chest.GetType()));
}

void DeepLinkOneTimeOfferTreasureChest::ReportPurchased(const StoreProduct& product) const {
    _stats.DeepLinkOneTimeOfferTreasureChestPurchased(GetCode(), _chest.GetType(), product.GetPrice().formattedPrice);
}

const StoreProduct* DeepLinkOneTimeOfferCrane::GetProduct() const {
    return _products.GetProduct(_productName);
}

const StoreProduct* DeepLinkOneTimeOfferCrane::GetLowestValueProduct() const {
    return _products.GetLowestValueProduct(GetProduct());
}

void DeepLinkOneTimeOfferCrane::ReportIgnored() const {
    LogIgnored(GetProduct() ? _productName : "");
}

void DeepLinkOneTimeOfferCrane::ReportPurchased(const StoreProduct&) const {
    _stats.DeepLinkOneTimeOfferCranePurchased(GetCode(), _productName);
}

const StoreProduct* DeepLinkNoAdsOffer::GetProduct() const {
    return _noAds.GetNoAdsIAPManager().GetProduct(_productName);
}

std::shared_ptr<PopupRequest> DeepLinkNoAdsOffer::GetPopupRequest() {
    // Unlike the base version, this hands over no shared pointer, just a callback on this, so the
    // manager's entry has to keep the offer alive.
    return std::make_shared<NoAdsOfferPopupRequest>(
        NoAdsOfferPopupRequest::DeepLinkOffer{_productName, {this, [this] { IgnoreOffer(); }}});
}

void DeepLinkNoAdsOffer::ReportIgnored() const {
    // A player who holds the pass by the time the offer ends is not counted as having ignored it.
    if (!_noAds.HasNoAdsPass()) {
        LogIgnored(_productName);
    }
}

} // namespace vtl
