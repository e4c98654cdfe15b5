/*
 * Makes compiler type names readable in steps: demangle, drop namespaces, turn the remaining "::"
 * into dots, then tighten the spacing. Dots must come after the namespaces are dropped, because
 * the scan knows a namespace by the "::" behind it.
 */
#include "Foundation/Utilities/TypeExtensions.h"

#include "Engine/Base/Text.h"

#include <cxxabi.h>

#include <cctype>
#include <cstdlib>
#include <memory>

namespace vtl {

namespace {

// Removes "vtl::", "engine::" and the like: namespaces begin with a small letter, classes with a capital one.
std::string RemoveNamespaces(std::string_view name) {
    std::string result;
    while (!name.empty()) {
        std::size_t length = 0;
        while (length < name.size() &&
               (std::isalnum(static_cast<unsigned char>(name[length])) || name[length] == '_')) {
            ++length;
        }
        const bool isNamespace =
            length > 0 && std::islower(static_cast<unsigned char>(name[0])) && name.substr(length).starts_with("::");
        if (!isNamespace) {
            // At punctuation the length is still 0, so at least one character is taken; otherwise
            // the loop would never end. "vtl::Outer::Inner" loses "vtl::" and keeps
            // "Outer::Inner".
            length = std::max<std::size_t>(length, 1);
            result += name.substr(0, length);
            name.remove_prefix(length);
        } else {
            name.remove_prefix(length + 2);
        }
    }
    return result;
}

} // namespace

std::string GetFriendlyName(const std::type_info& type) {
    int problem = 0;
    // __cxa_demangle allocates with malloc, hence std::free as the deleter. On failure it returns
    // null, and the raw name is used.
    const std::unique_ptr<char, decltype(&std::free)> readable(
        abi::__cxa_demangle(type.name(), nullptr, nullptr, &problem), &std::free);
    if (!readable) {
        return type.name();
    }
    std::string name = engine::ReplaceAll(readable.get(), "(anonymous namespace)::", "");
    name = engine::ReplaceAll(RemoveNamespaces(name), "::", ".");
    return engine::ReplaceAll(engine::ReplaceAll(name, ", ", ","), " >", ">");
}

} // namespace vtl
