/*
 * Reads a product out of its metadata and answers what the rest of the store asks of it: its rank
 * among others, its text for the log, the reward it grants and the source its buildings count as.
 * The metadata is what gets saved; identity, price, content and availability are derived from it
 * in Update and have to agree with it. Names of buildings and roads are kept as plain text there,
 * and are checked only when ToReward needs them.
 */
#include "Model/Services/Store/StoreProduct.h"

#include "Definitions/Buildings/IBuildingPropertiesList.h"
#include "Definitions/Rewards/Reward.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/Text.h"
#include "Model/Services/Store/Purchase.h"
#include "Storage/SaveFormat.h"

#include <tuple>

namespace vtl {
namespace {

using ProductTexts = engine::OrderedMap<std::string, std::string>;

std::string GetOrEmpty(const ProductTexts& texts, std::string_view key) {
    const std::string* text = texts.Find(key);
    return text ? *text : "";
}

// "game_product_name:gold_1,currencies:Gold=100"
ProductTexts ParseProductProperties(const std::string* text) {
    // A null text gives no properties. A pair must split into exactly two pieces, so a value can't
    // hold a colon or a comma; a bad pair is logged and dropped while the others still count.
    ProductTexts properties;
    for (const auto pair : text ? engine::Split(*text, ',') : std::vector<std::string_view>()) {
        if (const auto pieces = engine::Split(pair, ':'); pieces.size() == 2) {
            properties.Set(pieces[0], std::string(pieces[1]));
        } else {
            engine::Log::Error("Cannot split IAP property pair '{}' into key/value.", pair);
        }
    }
    return properties;
}

StoreProductCategory ParseCategory(const std::string& text) {
    const auto category = engine::TryParseEnum<StoreProductCategory>(text);
    if (!category) {
        engine::Log::Warning("Missing mapping of StoreProductCategory '{}'", text);
    }
    return category.value_or(StoreProductCategory::Unknown);
}

// "a&b" gives the names "a" and "b", null gives none. They are copied into strings because the
// views point into properties that live only as long as Update runs.
std::vector<std::string> SplitNames(const std::string* text) {
    const auto names = text ? engine::Split(*text, '&') : std::vector<std::string_view>();
    return {names.begin(), names.end()};
}

StoreProductContent ParseContent(const ProductTexts& properties) {
    const std::string* currencies = properties.Find("currencies");
    // Currencies that can't be read count as none, and the product is still built. If it holds
    // nothing else, its reward is empty and GenericProductConsumer refuses it.
    return {currencies ? Currencies::TryParseStoreProductString(*currencies).value_or(Currencies()) : Currencies(),
            SplitNames(properties.Find("buildings")), SplitNames(properties.Find("roads"))};
}

// Each product is ranked by its own best price, so that the order never contradicts itself.
auto GetRank(const StoreProduct& product) {
    const StoreProductPrice& prices = product.GetPrice();
    // The main price counts if it is above zero, else the euro price, else the dollar price. With
    // prices of 0, 2.29 and 1.99 the rank uses 2.29.
    const auto price = prices.price > 0 ? prices.price : prices.euroPrice > 0 ? prices.euroPrice : prices.dollarPrice;
    const Currencies& currencies = product.GetContent().currencies;
    // Tuples compare from left to right and false comes before true: at the same price a product
    // without gold precedes one with gold, and the sum of the currencies decides only if both
    // agree on that too.
    return std::tuple(price, currencies.ContainsPositive(CurrencyType::Gold), currencies.SumValues());
}

} // namespace

// Replaces everything at once, with nothing left over from the former metadata: a key that is
// missing now falls back to its default. A product without "Available" is therefore not for sale,
// even if it was before.
void StoreProduct::Update(StorageDictionary metadata) {
    _metadata = std::move(metadata);
    const auto custom = _metadata.GetDictionary<std::string>("CustomProperties");
    // Two layers: the custom properties are a dictionary, and its entry "properties" is itself a
    // text of pairs. The category comes from the outer layer, the group, the game's name and the
    // content from the inner one.
    const auto properties = ParseProductProperties(custom.Find("properties"));
    _isAvailable = _metadata.Get("Available", false);
    _identity = {.identifier = _metadata.Get("ProductIdentifier", "unknown"),
                 .title = _metadata.Get("ProductTitle", ""),
                 .description = _metadata.Get("ProductDescription", ""),
                 .type = _metadata.GetEnum("Type", IAPType::Consumable),
                 .category = ParseCategory(GetOrEmpty(custom, "game_category")),
                 .iapGroup = GetOrEmpty(properties, "iap_group"),
                 .gameProductName = GetOrEmpty(properties, "game_product_name")};
    _price = {.price = _metadata.Get("ProductPrice", engine::Decimal()),
              .currencyCode = _metadata.Get("ProductCurrencyCode", ""),
              .formattedPrice = _metadata.Get("ProductFormattedPrice", ""),
              .dollarPrice = _metadata.Get("ProductDollarPrice", engine::Decimal()),
              .euroPrice = _metadata.Get("ProductEuroPrice", engine::Decimal())};
    _content = ParseContent(properties);
}

void StoreProduct::SetAvailable(bool available) {
    // Both have to change. With the field alone, the old value would be saved, and would come back
    // when a copy from GetMetadata is handed to Update.
    _isAvailable = available;
    _metadata.Set("Available", available);
}

StorageDictionary StoreProduct::GetMetadata() const {
    // Cloned, so that changes to the copy can't reach the product before Update has derived its
    // fields anew.
    return StorageDictionary(CloneDictionary(*_metadata.GetInternalDictionary()));
}

int StoreProduct::CompareTo(const StoreProduct& other) const {
    const auto order = GetRank(*this) <=> GetRank(other);
    // Makes -1, 0 or 1 of the order: 1.99 against 4.99 gives 0 - 1 = -1. Zero means equal rank,
    // not the same product.
    return int(order > 0) - int(order < 0);
}

StoreProductPredicate ProductsNamed(StoreProductCategory category, std::string gameProductName) {
    // The name moves into the predicate, which can thus be kept after this call.
    return [category, name = std::move(gameProductName)](const StoreProduct& product) {
        return product.GetIdentity().category == category && product.GetIdentity().gameProductName == name;
    };
}

std::string ToText(const StoreProduct& product) {
    return fmt::format("[StoreProduct: {}; Available: {}]", product.GetIdentity().identifier,
                       VTLUtilities::ToText(product.IsAvailable()));
}

std::string ToText(const Purchase& purchase) {
    return fmt::format("[Purchase: TransactionID={}, Product={}, ShouldBeConsumed={}, Source={}]",
                       purchase.transactionId, ToText(*purchase.product),
                       VTLUtilities::ToText(purchase.shouldBeConsumed), engine::ToText(purchase.source));
}

std::optional<Reward> ToReward(const StoreProduct& product, const IBuildingPropertiesList& buildings) {
    const StoreProductContent& content = product.GetContent();
    const auto kinds = buildings.GetAllIBuildingProperties(content.buildings);
    // The list gives back fewer kinds than names if it doesn't know one of them. All or nothing: a
    // single unknown name refuses the whole product, rather than granting part of what was paid
    // for.
    if (kinds.size() < content.buildings.size()) {
        engine::Log::Warning("Product could not be consumed, not all building keys are valid");
        return std::nullopt;
    }
    Reward reward(content.currencies);
    for (const AnyBuildingProperties* kind : kinds) {
        reward.AddBuilding(*kind);
    }
    for (const std::string& name : content.roads) {
        const auto road = engine::TryParseEnum<RoadType>(name);
        if (!road) {
            engine::Log::Error("Product could not be consumed, because '{}' can't be parsed to RoadType.", name);
            // Buildings added so far are lost with the local reward; nothing has been granted yet.
            return std::nullopt;
        }
        reward.AddRoad(*road);
    }
    return reward;
}

BuildingObtainSource GetBuildingObtainSource(const StoreProduct& product) {
    // A sale counts as the same source as the regular offer. Categories without a case, plain
    // currency packs for instance, give Unknown.
    switch (product.GetIdentity().category) {
    case StoreProductCategory::BuildingPack:
    case StoreProductCategory::BuildingPackSale:
        return BuildingObtainSource::BuildingPack;
    case StoreProductCategory::BuildingOffer:
        return BuildingObtainSource::BuildingOffer;
    case StoreProductCategory::BundleOffer:
    case StoreProductCategory::BundleOfferSale:
        return BuildingObtainSource::BundleOffer;
    case StoreProductCategory::URBOffer:
        return BuildingObtainSource::URBOffer;
    case StoreProductCategory::PreOrderReward:
        return BuildingObtainSource::PreOrder;
    default:
        return BuildingObtainSource::Unknown;
    }
}

} // namespace vtl
