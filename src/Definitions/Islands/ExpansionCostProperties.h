#pragma once

#include "Engine/Base/Enum.h"

#include <cstdint>
#include <vector>

namespace vtl {

class MultiplierProperties;
class PropertyDictionary;

ENUM(ExpansionDiscountType, None, Cash, Gold, CashAndGold)
ENUM_FLAGS(ExpansionDiscountType)

// What a block of land costs if all of it can be built on.
struct ExpansionCostProperties {
    ExpansionCostProperties(const PropertyDictionary& section, const MultiplierProperties& multipliers);

    std::vector<std::int64_t> cashCosts; // block after block; the last one counts for all further ones
    std::int64_t cashMinimumPrice;       // however small the block is
    std::int64_t goldMinimumPrice;
    bool applyPriceRounding;
};

} // namespace vtl
