#pragma once

#include "Engine/Base/Enum.h"
#include "Foundation/Collections/RandomPicks.h"

#include <cstdint>
#include <vector>

// Enumerations whose values are sets of flags.
namespace vtl::EnumExtensions {

// Whether every flag of the value is set; "none" is only contained in "none".
template <engine::NamedEnum T>
constexpr bool Contains(T container, T value) {
    const auto flags = std::int32_t(value);
    return flags == 0 ? std::int32_t(container) == 0 : (std::int32_t(container) & flags) == flags;
}

template <engine::NamedEnum T>
constexpr bool Overlaps(T container, T value) {
    return (std::int32_t(container) & std::int32_t(value)) != 0;
}

// The members that are a single flag and set in the value, the lowest first.
template <engine::NamedEnum T>
std::vector<T> SplitIntoBaseValues(T value) {
    std::vector<T> flags;
    for (std::uint32_t flag = 1; flag != 0; flag <<= 1) {
        if ((std::uint32_t(value) & flag) != 0 && engine::IsDefined(T(flag))) {
            flags.push_back(T(flag));
        }
    }
    return flags;
}

template <engine::NamedEnum T>
std::vector<T> GetAllBaseValues() {
    return SplitIntoBaseValues(T(-1));
}

// Any declared member, names for several flags included.
template <engine::NamedEnum T>
T RandomEnum() {
    return QuorLinq::PickRandom(engine::EnumValues<T>());
}

} // namespace vtl::EnumExtensions
