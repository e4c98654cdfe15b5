#pragma once

#include <string>
#include <typeinfo>

namespace vtl {

// The name of a class as messages and identifiers show it: without namespaces, "WeightedList<WalkerType>",
// "Outer.Inner".
std::string GetFriendlyName(const std::type_info& type);

template <class T>
std::string GetFriendlyName() {
    return GetFriendlyName(typeid(T));
}

} // namespace vtl
