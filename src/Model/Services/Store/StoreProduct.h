#pragma once

#include "Definitions/Store/StoreProductCategory.h"
#include "Engine/Base/Decimal.h"
#include "Foundation/Buildings/BuildingEnums.h"
#include "Foundation/Currencies/Currencies.h"
#include "Foundation/Persistence/StorageDictionary.h"

#include <functional>
#include <optional>
#include <string>
#include <vector>

namespace vtl {

class IBuildingPropertiesList;
class Reward;

ENUM(IAPType, Unknown = -1, Consumable = 0, Subscription, NonConsumable)

struct StoreProductIdentity {
    std::string identifier; // at the payment service
    std::string title;
    std::string description;
    IAPType type = IAPType::Consumable;
    StoreProductCategory category = StoreProductCategory::Unknown;
    std::string iapGroup;        // who owns one product of a group owns them all
    std::string gameProductName; // by which features find it
};

struct StoreProductPrice {
    engine::Decimal price; // in the currency of the code
    std::string currencyCode;
    std::string formattedPrice;
    engine::Decimal dollarPrice;
    engine::Decimal euroPrice;
};

struct StoreProductContent {
    Currencies currencies;
    std::vector<std::string> buildings;
    std::vector<std::string> roads;
};

// Something that is sold for real money. Products belong to the store's catalogue and stay where they are as long as
// the model lives, but price, content and availability change with every answer of a server.
class StoreProduct : public IStorable {
public:
    explicit StoreProduct(StorageDictionary metadata) { Update(std::move(metadata)); }
    StoreProduct(const StoreProduct&) = delete;
    StoreProduct& operator=(const StoreProduct&) = delete;
    StorageDictionary Serialize() override { return _metadata; }

    const StoreProductIdentity& GetIdentity() const { return _identity; }
    const StoreProductPrice& GetPrice() const { return _price; }
    const StoreProductContent& GetContent() const { return _content; }
    bool IsAvailable() const { return _isAvailable; }

    // The cheaper one first; then the one without gold; then the one that holds less.
    int CompareTo(const StoreProduct& other) const;

    StorageDictionary GetMetadata() const; // a copy, to be changed and handed to Update
    void Update(StorageDictionary metadata);
    void SetAvailable(bool available);

private:
    StorageDictionary _metadata;
    StoreProductIdentity _identity;
    StoreProductPrice _price;
    StoreProductContent _content;
    bool _isAvailable = false;
};

using StoreProducts = std::vector<const StoreProduct*>;
using StoreProductPredicate = std::function<bool(const StoreProduct&)>;

StoreProductPredicate ProductsNamed(StoreProductCategory category, std::string gameProductName);

std::string ToText(const StoreProduct& product);

// Nothing if it names a building or a road that the game doesn't know.
std::optional<Reward> ToReward(const StoreProduct& product, const IBuildingPropertiesList& buildings);
BuildingObtainSource GetBuildingObtainSource(const StoreProduct& product); // decides on the experience that they bring

} // namespace vtl
