#pragma once

#include "Foundation/Currencies/CurrencyEnums.h"
#include "Foundation/Utilities/EnumExtensions.h"
#include "Storage/Properties/PersistentProperty.h"

namespace vtl {

// Which servers may put all packs of a currency on sale.
struct MultiCurrencyIAPSaleEventTriggerProperties {
    explicit MultiCurrencyIAPSaleEventTriggerProperties(const PropertyDictionary& section)
        : saleSource(section, "saleSource") {}

    bool Allows(SaleSource source) const { return EnumExtensions::Contains(saleSource.GetValue(), source); }

    PersistentProperty<SaleSource> saleSource;
};

} // namespace vtl
