#pragma once

#include "Storage/Properties/PropertyDictionary.h"

#include <vector>

namespace vtl {

struct BuildingWarehouseProperties {
    explicit BuildingWarehouseProperties(const PropertyDictionary& section)
        : prices(section.GetPropertyList<std::int32_t>("slotPrices")) {}

    std::vector<std::int32_t> prices; // in cash, from the second slot on
};

} // namespace vtl
