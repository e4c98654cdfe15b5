/*
 * Builds a bundle offer by finding the bundle's two products and, for each currency in it, a
 * product that sells the same on its own. If one of these is missing TryBuild returns null, and
 * the base class tries again on its next trigger.
 */
#include "Model/Features/LiveOffers/BundleOfferManager.h"

#include "Engine/Base/Log.h"
#include "Storage/Properties/PropertyDictionary.h"

#include <algorithm>
#include <fmt/ranges.h>

namespace vtl {
namespace {

// Nothing as long as a product is missing, or if a part of the bundle is not sold by any of them.
std::optional<std::vector<BundleOfferReward>> MatchRewards(const IAPStore& store, const StoreProduct& bundle,
                                                           const std::vector<std::string>& names) {
    StoreProducts singles; // a name also stands for the variant of a sale, which may hold more
    for (const auto& name : names) {
        const auto named =
            store.GetProducts([&](const auto& product) { return product.GetIdentity().gameProductName == name; });
        if (named.empty()) {
            return std::nullopt;
        }
        // The search below stops at the first match, so this order decides which variant is
        // compared. If the first name has products at 3 and 5 and the second one at 2, the list
        // runs 5, 3, 2. It is sorted within a name, not across names.
        singles.insert(singles.end(), named.rbegin(), named.rend()); // the dearest first
    }
    std::vector<BundleOfferReward> rewards;
    for (const auto& [name, amount] : bundle.GetContent().currencies) {
        const Currency currency(name, amount);
        // Compares just the first currency of a product with the part, which is made from both
        // name and amount.
        const auto single = std::ranges::find(singles, currency, [](const StoreProduct* product) {
            return product->GetContent().currencies.GetCurrencyAt(0);
        });
        // Logged, whereas a missing product is passed over silently, as that is normal until the
        // store has loaded.
        if (single == singles.end()) {
            engine::Log::Error("Failed to match '{}' to a StoreProduct: {}", ToText(currency), fmt::join(names, ", "));
            return std::nullopt;
        }
        rewards.push_back({currency, *single});
    }
    // Sorts by the price of the single product, not by the amount. Parts at 2, 5 and 2 become 5,
    // 2, 2, and the two equal ones keep the bundle's order.
    std::ranges::stable_sort(rewards, std::greater(),
                             [](const auto& reward) { return reward.referenceStoreProduct->GetPrice().price; });
    return rewards;
}

} // namespace

BundleOfferSaleEventProperties::BundleOfferSaleEventProperties(const PropertyDictionary& root)
    : gameProductName(root.GetNested("bundleOffer")
                          .GetProperty<std::string>("gameProductName", {BalanceValidation::ProductReference})),
      rewardGameProductNames(
          root.GetNested("bundleOffer")
              .GetPropertyList<std::string>("rewardGameProductNames", {BalanceValidation::ProductReference})) {}

BundleOfferManager::BundleOfferManager(const LiveOpsEventQueryManager& queries, const OfferDependencies& dependencies)
    : LiveOfferManager(queries, dependencies) {
    // Called here and not in the base constructor, because it can lead straight to TryBuild, which
    // is pure virtual there.
    FollowEvents();
}

std::shared_ptr<BundleOffer> BundleOfferManager::TryBuild(const std::shared_ptr<BundleOfferSaleLiveOpsEvent>& event) {
    const IAPStore& store = GetDependencies().store;
    const auto& [name, partNames] = *event->GetProperties();
    // Reference and sale share one name and differ in their category.
    const auto* reference = store.FindProduct(ProductsNamed(StoreProductCategory::BundleOffer, name));
    const auto* sale = store.FindProduct(ProductsNamed(StoreProductCategory::BundleOfferSale, name));
    // The parts come from the sale product, which is what the player buys. Without both products
    // there is no matching at all.
    auto rewards = reference && sale ? MatchRewards(store, *sale, partNames) : std::nullopt;
    if (!rewards) {
        return nullptr;
    }
    return std::make_shared<BundleOffer>(BundleOffer{event, event->GetAssets(), reference, sale, std::move(*rewards)});
}

} // namespace vtl
