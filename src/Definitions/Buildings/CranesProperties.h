#pragma once

#include "Foundation/Currencies/Currency.h"
#include "Storage/Properties/PropertyDictionary.h"

#include <string>

namespace vtl {

struct CranesProperties {
    explicit CranesProperties(const PropertyDictionary& section)
        : buyIapGameProductName(
              section.GetProperty<std::string>("buyIapGameProductName", {BalanceValidation::ProductReference})),
          hireCost(section.GetProperty<Currency>("hireCost")) {}

    std::string buyIapGameProductName; // the product that is offered when all cranes are busy
    Currency hireCost;                 // for one piece of work
};

} // namespace vtl
