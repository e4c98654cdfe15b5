#pragma once

#include "Engine/Base/Callback.h"
#include "Engine/Base/Enum.h"

#include <string>

namespace vtl {

class StoreProduct;

// Where a purchase was started.
ENUM(IapSource, Unknown, MoreCashGoldPopup, OneTimeOffer, BuildingPack, CraneOffer, CraneHire, ShopPopup,
     TreasureChestPopup, StarterPackPopup, CheatMenu, DeepLink, GPEIGoldPassPopup, NoAdsOffer, IAPShop, BundleOffer,
     URBOffer, BuildingOffer, WelcomeBackOfferPopup, Citydex)

ENUM(IAPStorePurchaseFailedError, ProductNull, StoreLoadingError, StoreNull, PurchasingUnavailable,
     ExistingPurchasePending, ProductUnavailable, SignatureInvalid, UserCancelled, PaymentDeclined,
     DuplicateTransaction, AlreadyPurchased, Unknown)

// One payment that was made.
struct Purchase {
    const StoreProduct* product; // never null
    std::string transactionId;
    std::string orderId;
    bool shouldBeConsumed = true;          // otherwise it is the player's for good
    IapSource source = IapSource::Unknown; // unknown after a restart
    bool comesAlong = false;               // another city has had the goods, and reports have had the revenue
};

using PurchaseConsumedDelegate = engine::Callback<const Purchase&>;

std::string ToText(const Purchase& purchase);

} // namespace vtl
