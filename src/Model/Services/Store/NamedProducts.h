#pragma once

#include "Definitions/Rewards/RewardParser.h"

#include <string_view>

namespace vtl {

class IAPStore;
class PropertyDictionary;
class StoreProduct;

// The store as gifts see it, which name products instead of listing their content.
class StoreRewardProducts : public IRewardProducts {
public:
    StoreRewardProducts(const IAPStore& store, const IBuildingPropertiesList& buildings)
        : _store(store),
          _buildings(buildings) {}

    bool HasProduct(StoreProductCategory category, std::string_view gameProductName) const override;
    std::optional<Reward> GetReward(StoreProductCategory category, std::string_view gameProductName) const override;

private:
    const IAPStore& _store;
    const IBuildingPropertiesList& _buildings;
};

// The available product that a value of the balance names. An error if there is none.
const StoreProduct& GetStoreProduct(const PropertyDictionary& section, std::string_view key,
                                    StoreProductCategory category, const IAPStore& store);

} // namespace vtl
