#pragma once

#include "Storage/Properties/PropertyDictionary.h"

#include <algorithm>

namespace vtl {

struct DailyFirstAppOpenTrackerProperties {
    explicit DailyFirstAppOpenTrackerProperties(const PropertyDictionary& section)
        : stackSize(std::max(section.GetProperty<int>("stackSize"), 1)) {}

    int stackSize; // how many days are remembered
};

} // namespace vtl
