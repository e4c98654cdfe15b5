#include "Definitions/Properties/PropertySections.h"
#include "Definitions/Store/IAPShopProperties.h"
#include "Definitions/Store/MultiCurrencyIAPSaleEventTriggerProperties.h"

namespace vtl {

std::span<const PropertySectionRow> GetStoreSections() {
    static constexpr PropertySectionRow rows[] = {
        Section<MultiCurrencyIAPSaleEventTriggerProperties>(PropertySection::MultiCurrencyIAPSaleEventTriggerProperties,
                                                            "multiCurrencyIAPSales"),
        Section<IAPShopProperties>(PropertySection::IAPShopProperties),
    };
    return rows;
}

} // namespace vtl
