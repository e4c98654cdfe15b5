#pragma once

#include "Engine/Base/Enum.h"

namespace vtl {

// What a product of the app store is sold as.
ENUM(StoreProductCategory, Unknown, Shop, ShopSale, Crane, Chest, ChestSale, BuildingPack, BuildingPackSale,
     StarterPack, PreOrderReward, GoldPassEventIsland, BigVideoBenefits, BundleOffer, BundleOfferSale, URBOffer,
     BuildingOffer, WelcomeBackOffer)

} // namespace vtl
