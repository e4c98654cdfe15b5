/*
 * Turns the offers of several unrelated managers into one sorted list of cards, and collects the
 * events that call for a new list. The no-ads pass and the gold pass have their own describing
 * functions. The other managers go through ForEachOfferManager, where the type of each one selects
 * its Describe overload, and ListSpecialOffers adds the end, the sale event and a default tap. The
 * cards hold bare pointers to products and buildings and callbacks to managers, so they must not
 * outlive those.
 */
#include "Views/Screens/IAPShop/SpecialOffers.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/EventIslands/GoldPass/GPEIEventProductConsumer.h"
#include "Model/Features/BuildingPacks/BuildingPackManager.h"
#include "Model/Features/BuildingPacks/BuildingPackSaleLiveOpsEvent.h"
#include "Model/Features/LiveOffers/BuildingOfferManager.h"
#include "Model/Features/LiveOffers/BundleOfferManager.h"
#include "Model/Features/LiveOffers/URBOfferManager.h"
#include "Model/Features/Offers/CraneOfferManager.h"
#include "Model/Features/Offers/StarterPackManager.h"
#include "Model/Features/Offers/WelcomeBackOfferManager.h"
#include "Model/Services/Ads/Ads.h"
#include "Model/Services/NoAds/NoAdsPopupRequests.h"
#include "Model/Services/NoAds/NoAdsSaleLiveOpsEvent.h"
#include "Views/UI/Currencies/CurrencyAssetSettings.h"
#include "Views/UI/Frames/FrameStyles.h"
#include "Views/UI/Sprites/SpriteCollections.h"

#include <algorithm>

namespace vtl {
namespace {

using Localization::Key;

std::shared_ptr<const engine::Sprite> GetCardFrame(SpriteFrameStyleType style) {
    return SpriteFrameStyleSettingsAssetCollection::GetAsset(style)->bodySprite;
}

// The crane offer is sold in one of two ways, decided by whether the manager has a store product.
// Its title joins the currency name, a space and the amount.
SpecialOffer Describe(CraneOfferManager& manager) {
    const Currency cranes = manager.GetCraneCurrency();
    // Designated initializers have to follow the order in which SpecialOffer declares its fields.
    // Fields left out keep the defaults given there.
    SpecialOffer card{.name = "craneOffer",
                      .title =
                          Localization::Concat({Key("currency_crane"), Localization::LiteralSpace(),
                                                Localization::Integer(cranes.GetValue(), NumberFormatting::PlusX)}),
                      .frame = GetCardFrame(CurrencySpriteAssetCollection::GetAsset(CurrencyType::Crane)->spriteFrame),
                      .picture = GetSprite("currency", "Crane")};
    // With a store product the card buys it directly, and ShowButton later supplies the tap.
    // Without one it shows a currency price, and setting onTap here keeps ListSpecialOffers from
    // putting in its default.
    if (manager.GetProduct()) {
        card.usualProduct = manager.GetLowestValueProduct();
        card.saleProduct = manager.GetProduct();
        card.buys = true;
    } else {
        card.price = manager.GetCraneOffer()->properties.price;
        card.onTap = {&manager, &CraneOfferManager::PurchaseOfferWithConfirmation};
    }
    return card;
}

SpecialOffer Describe(BuildingPackManager& manager) {
    // Taking the front relies on at least one pack being on sale. ListSpecialOffers asks HasOffer
    // before it calls any Describe, and if several packs are on sale only the first gets a card.
    const BuildingPack& pack = *manager.GetBuildingPackCollection().GetBuildingPacksOnSale().front();
    const auto& assets = *pack.GetSaleEvent()->GetAssets();
    return {.name = "packSale",
            .title = GetTitle(pack.GetBuildingPackType()),
            .frame = assets.iapShopFrame,
            .picture = assets.hudButton,
            .usualProduct = pack.GetStoreProduct(false),
            .saleProduct = pack.GetStoreProduct(true)};
}

// Giving both the full-price and the current product is what makes the card show the Sale banner
// and pass the two to its saving badge.
SpecialOffer Describe(StarterPackManager& manager) {
    return {.name = "starterPack",
            .title = Key("starter_pack_title"),
            .frame = GetCardFrame(SpriteFrameStyleType::Sale_StarterPack),
            .picture = GetSprite("offer", "StarterPack"),
            .usualProduct = manager.GetActiveStarterPack()->GetStoreProductFullPrice(),
            .saleProduct = manager.GetActiveStarterPack()->GetStoreProduct()};
}

SpecialOffer Describe(BundleOfferManager& manager) {
    const BundleOffer& offer = *manager.TryGetOffer();
    return {.name = "bundleOffer",
            .title = offer.assets->title.GetLocalization(),
            .frame = offer.assets->iapShopFrame,
            .picture = offer.assets->hudButton,
            .usualProduct = offer.referenceStoreProduct,
            .saleProduct = offer.saleStoreProduct};
}

// The building stands in for a picture, so picture stays null. Only the banner's style is set; its
// text falls back to Sale when both products exist.
SpecialOffer Describe(URBOfferManager& manager) {
    const auto offer = manager.TryGetOffer();
    return {.name = "landmarkOffer",
            .title = offer->GetBuilding().localizedName,
            .frame = GetCardFrame(SpriteFrameStyleType::Rarity_Legendary),
            .building = &offer->GetBuildingReward(),
            .usualProduct = offer->GetReferenceProduct(),
            .saleProduct = offer->GetSaleProduct(),
            .bannerStyle = EdgeBannerStyleType::Gold};
}

// No products are given, so the banner text falls back to None.
SpecialOffer Describe(BuildingOfferManager& manager) {
    const BuildingOffer& offer = *manager.TryGetOffer();
    return {.name = "buildingOffer",
            .title = offer.GetLocalizedTitle(),
            .frame = offer.assets->iapShopFrame,
            .building = offer.GetBuilding()};
}

// The manager is unnamed because its type alone is needed, to select this overload. With no
// products to imply a sale, the banner text has to be set by hand.
SpecialOffer Describe(WelcomeBackOfferManager&) {
    return {.name = "welcomeBackOffer",
            .title = Key("welcome_back_title"),
            .frame = GetSprite("interface", "CardGreen"),
            .picture = GetSprite("offer", "WelcomeBack"),
            .bannerText = EdgeBannerTextType::New};
}

// It has no end unless it is on sale.
SpecialOffer DescribePass(const NoAdsManager& manager, PopupManager& popups) {
    const NoAdsIAPManager& products = manager.GetNoAdsIAPManager();
    // Null while there is no sale event; the card then has no end and is sorted behind those that
    // have one.
    const auto sale = manager.GetNoAdsSaleLiveOpsEvent();
    // The banner text is set in both cases. Left empty, it would become Sale whenever both
    // products exist, even while the pass is at its usual price.
    return {
        .name = "noAdsPass",
        .title = Key("currency_big_video_benefits"),
        .frame = GetCardFrame(SpriteFrameStyleType::Sale_NoAds),
        .picture = GetSprite("currency", "BigVideoBenefits"),
        .usualProduct = products.GetDefaultProduct(),
        .saleProduct = products.GetSaleProduct(),
        .bannerText = products.IsOnSale() ? EdgeBannerTextType::Sale : EdgeBannerTextType::None,
        .headerBanner = IapBannerType::GreatValue,
        .playsSaleAnimation = products.IsOnSale(),
        .end = sale ? std::optional(sale->GetEndDateTime()) : std::nullopt,
        .saleEvent = sale,
        .onTap = {&popups, [&popups] { popups.RequestInActiveSequence(std::make_shared<NoAdsOfferPopupRequest>()); }}};
}

// The button quotes the price of the pass, but a tap opens its popup, since buys stays false. When
// the live event is set, the card uses the event timer and end serves only for sorting.
SpecialOffer DescribeGoldPass(GoldPassEventIslandEvent& event) {
    return {.name = "goldPass",
            .title = event.GetGoldPassName(),
            .frame = event.GetAssets()->iapShopFrame,
            .picture = CurrencySpriteAssetCollection::GetCurrencySprite(GoldPassEventIslandEvent::GoldPass,
                                                                        CurrencySpriteType::Special),
            .cornerIcon = CurrencySpriteAssetCollection::GetCurrencySprite(event.GetRewardTrack().GetCurrencyType(),
                                                                           CurrencySpriteType::Special),
            .quotedProduct = event.GetRewardTrack().GetGoldPassIAPWatcher().GetStoreProduct(),
            .end = event.GetEndTime(),
            .saleEvent = event.GetLiveOpsEvent(),
            .onTap = {&event, &GoldPassEventIslandEvent::TryOpenGoldPassPopup}};
}

// Passes every manager with its concrete type, which a generic visitor needs to find the right
// Describe. A manager added here joins both the list and the events, and needs a Describe overload
// of its own. The order also decides between cards with equal ends.
template <class Visit>
void ForEachOfferManager(const Game& game, const Visit& visit) {
    visit(game.Get<CraneOfferManager>());
    visit(game.Get<BuildingPackManager>());
    visit(game.Get<StarterPackManager>());
    visit(game.Get<BundleOfferManager>());
    visit(game.Get<URBOfferManager>());
    visit(game.Get<BuildingOfferManager>());
    visit(game.Get<WelcomeBackOfferManager>());
}

} // namespace

std::vector<SpecialOffer> ListSpecialOffers(const Game& game) {
    std::vector<SpecialOffer> cards;
    // The pass is listed until the player has it, whether or not it is on sale.
    if (const NoAdsManager& pass = game.Get<Ads>().GetNoAdsManager(); !pass.HasNoAdsPass()) {
        cards.push_back(DescribePass(pass, game.Get<PopupManager>()));
    }
    if (GoldPassEventIslandEvent* event = game.Get<GPEIEventProductConsumer>().FindEventOnOffer()) {
        cards.push_back(DescribeGoldPass(*event));
    }
    ForEachOfferManager(game, [&](auto& manager) {
        // The Describe overloads use their offers without a null check, so this has to come first.
        if (!manager.HasOffer()) {
            return;
        }
        // The reference holds only until the vector grows again, which cannot happen before this
        // call returns.
        SpecialOffer& card = cards.emplace_back(Describe(manager));
        card.end = manager.GetOfferEndTime();
        card.saleEvent = manager.GetSaleEvent();
        // Keeps a callback that Describe has already set, as for cranes sold for currency.
        if (!card.onTap) {
            card.onTap = {&manager, [&manager] { manager.TryShowCurrentOffer(true); }};
        }
    });
    // False sorts before true, so cards with an end come first, the earliest in front. Ends of
    // 18:00, none and 12:00 come out as 12:00, 18:00, none. Comparing the optionals alone would
    // put the empty one first. Being stable, the sort keeps the order of insertion for equal keys.
    std::ranges::stable_sort(cards, {}, [](const SpecialOffer& card) { return std::pair(!card.end, card.end); });
    return cards;
}

// The pointers lead into objects owned by the managers. Subscribing and unsubscribing both walk
// this list, so it must give the same events each time for the same game.
std::vector<engine::Event<>*> GetSpecialOfferEvents(const Game& game) {
    // These two match the passes that ListSpecialOffers handles outside ForEachOfferManager.
    std::vector<engine::Event<>*> events{&game.Get<Ads>().GetNoAdsManager().AvailabilityChangedEvent,
                                         &game.Get<GPEIEventProductConsumer>().AvailabilityChangedEvent};
    ForEachOfferManager(game, [&](OfferManager& manager) { events.push_back(&manager.AvailabilityChangedEvent); });
    return events;
}

} // namespace vtl
