#pragma once

#include <span>
#include <string_view>

// In which order a game treats its managers. A name without a row is an error at the start.
namespace vtl::GameOrder {

struct Place {
    std::string_view name;
    std::string_view key; // of its dictionary in the save; empty if it keeps nothing
};

// An order of dependencies: every manager comes after all that it is given.
std::span<const Place> GetBuilding();

// The ones that are not named here keep nothing.
std::span<const std::string_view> GetSaving();
// These are released first; then all others, from the last built to the first.
std::span<const std::string_view> GetReleasing();
std::span<const std::string_view> GetPausing();
std::span<const std::string_view> GetQuitting();

} // namespace vtl::GameOrder
