/*
 * Reads the weather settings from their section: the switch is kept as a PersistentProperty made
 * from section and key, the level as a plain number.
 */
#pragma once

#include "Storage/Properties/PersistentProperty.h"
#include "Storage/Properties/PropertyDictionary.h"

namespace vtl {

struct WeatherManagerProperties {
    explicit WeatherManagerProperties(const PropertyDictionary& section)
        : enabled(section, "enabled"),
          minimumLevel(section.GetProperty<int>("minimumLevel")) {}

    PersistentProperty<bool> enabled;
    int minimumLevel;
};

} // namespace vtl
