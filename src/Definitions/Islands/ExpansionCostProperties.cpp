/*
 * Reads the prices of land from their section and scales the cash costs once, so that users get
 * amounts with the multiplier applied.
 */
#include "Definitions/Islands/ExpansionCostProperties.h"

#include "Definitions/Economy/MultiplierProperties.h"
#include "Storage/Properties/PropertyDictionary.h"

namespace vtl {

ExpansionCostProperties::ExpansionCostProperties(const PropertyDictionary& section,
                                                 const MultiplierProperties& multipliers)
    : cashCosts(section.GetPropertyList<std::int64_t>("cashCosts")),
      cashMinimumPrice(section.GetProperty<std::int64_t>("cashMinimumPrice")),
      goldMinimumPrice(section.GetProperty<std::int64_t>("goldMinimumPrice")),
      applyPriceRounding(section.GetProperty<bool>("applyPriceRounding")) {
    // Taken by reference to replace the amounts in place; the minimum prices stay as read.
    for (std::int64_t& cost : cashCosts) {
        cost = multipliers.MultiplyProperty(cost, MultiplierType::ExpansionCashCost);
    }
}

} // namespace vtl
