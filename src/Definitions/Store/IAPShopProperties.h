#pragma once

#include "Foundation/Currencies/CurrencyEnums.h"
#include "Foundation/Styles/StyleTypes.h"

#include <string>
#include <vector>

namespace vtl {

class PropertyDictionary;

// A pack of cash or gold in the shop.
struct CurrencyIapProperties {
    explicit CurrencyIapProperties(const PropertyDictionary& section);

    std::string identifier; // the game product name of its products
    bool enabled;
    bool isNew;
    IapBannerType iapBannerType;
};

using CurrencyIapsProperties = std::vector<CurrencyIapProperties>; // in the order of the shop, the smallest first

struct IAPShopProperties {
    explicit IAPShopProperties(const PropertyDictionary& root);

    const CurrencyIapsProperties* TryGetIapProperties(CurrencyType currency) const; // null if it isn't sold

    CurrencyIapsProperties cashIapsProperties;
    CurrencyIapsProperties goldIapsProperties;
};

} // namespace vtl
