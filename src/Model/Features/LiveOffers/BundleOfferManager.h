/*
 * Describes a bundle of currencies on sale, next to what its parts cost alone. The event's
 * properties name the products, and the manager resolves them in the store when it builds the
 * offer. The offer then holds plain pointers to products it doesn't own.
 */
#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Foundation/Localizations/RemoteLocalizationAsset.h"
#include "Model/Features/LiveOffers/LiveOfferManager.h"
#include "Model/Services/Sales/ConfiguredEvents.h"

namespace vtl {

struct BundleOfferSaleEventProperties {
    explicit BundleOfferSaleEventProperties(const PropertyDictionary& root);

    std::string gameProductName;
    std::vector<std::string> rewardGameProductNames; // of the products that sell its parts one by one
};

struct BundleOfferSaleEventAssets {
    RemoteLocalizationAsset title;
    std::shared_ptr<const engine::Sprite> hudButton, background, iapShopFrame;

    RECORD_FIELDS(title, hudButton, background, iapShopFrame)
};

class BundleOfferSaleLiveOpsEvent final
    : public ConfiguredEventWithContent<BundleOfferSaleLiveOpsEvent, LiveOpsEventType::BundleOfferSale,
                                        BundleOfferSaleEventAssets, BundleOfferSaleEventProperties> {
public:
    using ConfiguredEventWithContent::ConfiguredEventWithContent;
};

struct BundleOfferReward {
    Currency currency;
    // Not null in a built offer, since a part without a match prevents the offer.
    const StoreProduct* referenceStoreProduct; // what it costs alone
};

// Several currencies for less than they cost one by one.
struct BundleOffer {
    // An offer can be held after its event has ended, until a successor is ready, so ask this
    // before showing it.
    bool CanBeShown() const { return saleEvent->IsActive(); }

    std::shared_ptr<BundleOfferSaleLiveOpsEvent> saleEvent;
    std::shared_ptr<const BundleOfferSaleEventAssets> assets;
    // Found under the same name as the sale product but in another category; TryBuild makes no
    // offer unless both exist.
    const StoreProduct* referenceStoreProduct;
    const StoreProduct* saleStoreProduct;
    std::vector<BundleOfferReward> rewards; // the most valuable first
};

using BundleOfferPopupRequest = OfferPopupRequest<BundleOffer>;

class BundleOfferManager final : public LiveOfferManager<BundleOfferSaleLiveOpsEvent, BundleOffer> {
public:
    BundleOfferManager(const LiveOpsEventQueryManager& queries, const OfferDependencies& dependencies);

private:
    // Null if a product is missing or a part has no match; the offer before then stays.
    std::shared_ptr<BundleOffer> TryBuild(const std::shared_ptr<BundleOfferSaleLiveOpsEvent>& event) override;
};

} // namespace vtl
