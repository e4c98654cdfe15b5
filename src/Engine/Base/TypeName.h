/*
 * Takes the name of a type at compile time from the text the compiler gives for the function's
 * signature.
 */
#pragma once

#include <string_view>

namespace engine {

// "vtl::ShopPopup"
template <class T>
constexpr std::string_view NameOfType() {
    const std::string_view function = __PRETTY_FUNCTION__; // "... NameOfType() [T = the type]"
    const auto begin = function.find("T = ") + 4;
    return function.substr(begin, function.rfind(']') - begin);
}

// "ShopPopup"
template <class T>
constexpr std::string_view NameOfClass() {
    constexpr std::string_view Name = NameOfType<T>();
    static_assert(!Name.ends_with('>'), "What is made from a template has no name of its own.");
    // Without a colon, rfind gives npos, and adding 1 wraps to 0, so the whole name stays.
    return Name.substr(Name.rfind(':') + 1);
}

} // namespace engine
