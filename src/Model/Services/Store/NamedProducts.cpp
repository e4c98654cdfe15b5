#include "Model/Services/Store/NamedProducts.h"

#include "Model/Services/Store/IAPStore.h"
#include "Storage/Properties/PropertyDictionary.h"

#include <fmt/format.h>

namespace vtl {

bool StoreRewardProducts::HasProduct(StoreProductCategory category, std::string_view gameProductName) const {
    return _store.FindProduct(ProductsNamed(category, std::string(gameProductName))) != nullptr;
}

std::optional<Reward> StoreRewardProducts::GetReward(StoreProductCategory category,
                                                     std::string_view gameProductName) const {
    const StoreProduct* product = _store.FindProduct(ProductsNamed(category, std::string(gameProductName)));
    return product ? ToReward(*product, _buildings) : std::nullopt;
}

const StoreProduct& GetStoreProduct(const PropertyDictionary& section, std::string_view key,
                                    StoreProductCategory category, const IAPStore& store) {
    const auto name = section.GetProperty<std::string>(key);
    if (const StoreProduct* product = store.FindProduct(ProductsNamed(category, name))) {
        return *product;
    }
    throw engine::Error(fmt::format("StoreProduct in the category '{}' for property key '{}' does not exist: '{}'.",
                                    engine::ToText(category), section.GetFullKey(key), name));
}

} // namespace vtl
