#pragma once

#include "Storage/Properties/PropertyDictionary.h"

#include <string_view>
#include <vector>

namespace vtl {

// A record for each node of that type, in the order of the balance.
template <class T>
std::vector<T> ReadAllNested(const PropertyDictionary& section, std::string_view type) {
    std::vector<T> all;
    for (const PropertyDictionary* nested : section.GetAllNestedWithType(type)) {
        all.emplace_back(*nested);
    }
    return all;
}

} // namespace vtl
