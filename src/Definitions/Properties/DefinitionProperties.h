#pragma once

#include "Engine/Base/DateTime.h"
#include "Storage/Properties/PropertyDictionary.h"

namespace vtl {

// Which state of a balance this is, that of the game or of a live event.
struct DefinitionProperties {
    explicit DefinitionProperties(const PropertyDictionary& section)
        : lastModifiedUtc(section.GetProperty<engine::DateTime>("lastModifiedUtc")),
          version(section.GetOptionalProperty("version", 0)) {}

    engine::DateTime lastModifiedUtc;
    std::int32_t version; // of an event: how many migrators the lines have seen
};

} // namespace vtl
