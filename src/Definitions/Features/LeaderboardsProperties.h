#pragma once

#include "Storage/Properties/PropertyDictionary.h"

namespace vtl {

struct LeaderboardsProperties {
    explicit LeaderboardsProperties(const PropertyDictionary& section)
        : unlockLevel(section.GetProperty<int>("unlockLevel")) {}

    int unlockLevel; // of the global one
};

} // namespace vtl
