/*
 * Reads the shop's cash and gold packs from the balance and finds the list for a currency. The
 * shop gets the root dictionary, since its packs lie in two sections, "cashIaps" and "goldIaps",
 * which ReadPacks reads alike.
 */
#include "Definitions/Store/IAPShopProperties.h"

#include "Storage/Properties/PropertyDictionary.h"

namespace vtl {
namespace {

CurrencyIapsProperties ReadPacks(const PropertyDictionary& section) {
    CurrencyIapsProperties packs;
    for (const PropertyDictionary* pack : section.GetAllNestedWithType("currencyIap")) {
        packs.emplace_back(*pack);
    }
    return packs;
}

} // namespace

CurrencyIapProperties::CurrencyIapProperties(const PropertyDictionary& section)
    : identifier(section.GetProperty<std::string>("identifier", {BalanceValidation::ProductReference})),
      enabled(section.GetProperty<bool>("enabled")),
      isNew(section.GetProperty<bool>("isNew")),
      iapBannerType(section.GetProperty<IapBannerType>("iapBannerType")) {}

IAPShopProperties::IAPShopProperties(const PropertyDictionary& root)
    : cashIapsProperties(ReadPacks(root.GetNested("cashIaps"))),
      goldIapsProperties(ReadPacks(root.GetNested("goldIaps"))) {}

// The pointer leads into this object and is valid only as long as it lives. A sold currency
// without packs gives an empty list, not null.
const CurrencyIapsProperties* IAPShopProperties::TryGetIapProperties(CurrencyType currency) const {
    switch (currency) {
    case CurrencyType::Cash:
        return &cashIapsProperties;
    case CurrencyType::Gold:
        return &goldIapsProperties;
    default:
        return nullptr;
    }
}

} // namespace vtl
