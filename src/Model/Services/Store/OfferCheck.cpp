#include "Model/Services/Store/OfferCheck.h"

#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Offers/OfferProperties.h"
#include "Definitions/Properties/Properties.h"
#include "Model/Services/Store/PricePoints.h"
#include "Model/Services/Store/StoreProduct.h"

#include <fmt/format.h>

#include <algorithm>
#include <memory>
#include <optional>

namespace vtl {
namespace {

using enum StoreProductCategory;
using Products = std::vector<std::unique_ptr<StoreProduct>>;
using Problems = std::vector<std::string>;

// They stand beside each other and beside the shop's ordinary goods.
constexpr StoreProductCategory Offers[] = {StarterPack, WelcomeBackOffer, BundleOfferSale, BuildingOffer};

// Never sold, or not for everybody: it shows a usual price, or is a gift.
bool IsForSale(const StoreProduct& product) {
    const auto& identity = product.GetIdentity();
    return !identity.gameProductName.ends_with("Usual") && identity.category != BundleOffer &&
           product.GetPrice().dollarPrice > 0;
}

bool HoldsAll(const StoreProductContent& content, const StoreProductContent& wanted) {
    return content.currencies.MissingCurrencies(wanted.currencies).IsEmpty() &&
           std::ranges::all_of(wanted.buildings, [&](const std::string& building) {
               return std::ranges::count(content.buildings, building) >= std::ranges::count(wanted.buildings, building);
           });
}

std::string Quote(const StoreProduct& product) {
    return fmt::format("{} costs {}", product.GetIdentity().gameProductName, ToText(product.GetPrice().dollarPrice));
}

Problems CheckOffers(const Products& products) {
    Problems problems;
    for (const auto& offer : products) {
        if (std::ranges::count(Offers, offer->GetIdentity().category) == 0 || !IsForSale(*offer)) {
            continue;
        }
        for (const auto& other : products) {
            if (other != offer && IsForSale(*other) && HoldsAll(other->GetContent(), offer->GetContent()) &&
                other->GetPrice().dollarPrice <= offer->GetPrice().dollarPrice) {
                problems.push_back(fmt::format("content/store/products.txt: {}, but {} and holds as much.",
                                               Quote(*offer), Quote(*other)));
            }
        }
    }
    return problems;
}

// Of the packs of gold, also while they are on sale.
std::optional<engine::Decimal> FindPriceOfGold(const Products& products, std::int64_t gold) {
    std::optional<engine::Decimal> least;
    for (const auto& product : products) {
        const auto category = product->GetIdentity().category;
        if ((category == Shop || category == ShopSale) &&
            product->GetContent().currencies.GetValue(CurrencyType::Gold) >= gold) {
            least = std::min(least.value_or(product->GetPrice().dollarPrice), product->GetPrice().dollarPrice);
        }
    }
    return least;
}

// The offer of a landmark has one price for all of them, and level-ups offer the same ones for gold.
Problems CheckLandmarks(const Products& products, const Properties& balance) {
    const auto offer = std::ranges::find_if(products, [](const auto& product) {
        return product->GetIdentity().category == URBOffer && IsForSale(*product);
    });
    Problems problems;
    const double discount = balance.Get<OneTimeOfferProperties>().building.maximumDiscount;
    for (const auto* kind : balance.Get<BuildingPropertiesList>().GetBuildings(BuildingAvailability::OneTimeOffer,
                                                                               BuildingType::Landmark)) {
        const Currency& price = kind->baseConstructionCost;
        const auto gold = std::int64_t(double(price.GetValue()) * (1 - discount));
        const auto money = price.IsMatchingName(CurrencyType::Gold) ? FindPriceOfGold(products, gold) : std::nullopt;
        if (offer != products.end() && money && *money < (*offer)->GetPrice().dollarPrice) {
            problems.push_back(
                fmt::format("content/store/products.txt: {}, and {} may be had for {} gold, which cost {}.",
                            Quote(**offer), kind->baseKey, gold, ToText(*money)));
        }
    }
    return problems;
}

} // namespace

std::vector<std::string> FindOfferProblems(std::string_view pricePoints, const Properties& balance) {
    const auto read = PricePoints::TryParse(pricePoints);
    if (!read) {
        return {"content/store/products.txt: The list of products can't be read."};
    }
    Products products;
    for (const StorageDictionary& metadata : read->products) {
        products.push_back(std::make_unique<StoreProduct>(metadata));
    }
    Problems problems = CheckOffers(products);
    std::ranges::move(CheckLandmarks(products, balance), std::back_inserter(problems));
    return problems;
}

} // namespace vtl
