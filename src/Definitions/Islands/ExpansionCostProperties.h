#pragma once

#include <cstdint>
#include <vector>

namespace vtl {

class MultiplierProperties;
class PropertyDictionary;

// What a block of land costs if all of it can be built on.
struct ExpansionCostProperties {
    ExpansionCostProperties(const PropertyDictionary& section, const MultiplierProperties& multipliers);

    std::vector<std::int64_t> cashCosts; // block after block; the last one counts for all further ones
    std::int64_t cashMinimumPrice;       // however small the block is
    std::int64_t goldMinimumPrice;
    bool applyPriceRounding;
};

} // namespace vtl
