#pragma once

#include "Definitions/Start/LocalAbTestProperties.h"
#include "Storage/Properties/PropertyDictionary.h"

#include <cstdint>

namespace vtl {

// What a new city begins with.
struct StartingCurrenciesProperties {
    explicit StartingCurrenciesProperties(const PropertyDictionary& section)
        : cashValue(section.GetProperty<std::int64_t>("cashValue")),
          startingGoldAbTest(section.GetNested("startingGoldAbTest")),
          startingCranesAbTest(section.GetNested("startingCranesAbTest")),
          startingTemporaryCranesAbTest(section.GetNested("startingTemporaryCranesAbTest")) {}

    std::int64_t cashValue;
    LocalAbTestProperties startingGoldAbTest;
    LocalAbTestProperties startingCranesAbTest;
    LocalAbTestProperties startingTemporaryCranesAbTest; // goes by the group of the other cranes
};

} // namespace vtl
