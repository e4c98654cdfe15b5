#pragma once

#include "Foundation/Currencies/Currency.h"
#include "Storage/Properties/PersistentProperty.h"
#include "Storage/Properties/PropertyDictionary.h"

namespace vtl {

struct OneTapCollectProperties {
    explicit OneTapCollectProperties(const PropertyDictionary& section)
        : enabled(section, "enabled"),
          unlockLevel(section.GetProperty<int>("unlockLevel")),
          collectCost(section.GetProperty<Currency>("collectCost")),
          islandCooldownSeconds(section.GetProperty<int>("islandCooldownSeconds")) {}

    PersistentProperty<bool> enabled;
    int unlockLevel;
    Currency collectCost;
    int islandCooldownSeconds; // so long the player must once have been away from an island
};

} // namespace vtl
