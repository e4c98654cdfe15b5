#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace vtl {

class PropertyDictionary;

// Finds what is wrong with a balance, one line of text for each entry that is missing, unknown or unreadable, or that
// names something that isn't there. What belongs into the balance is told by the sections themselves: they are built,
// and their reads are followed.
//
// The places say for each line of the balance where it was written.
std::vector<std::string> FindBalanceProblems(std::string_view balance, const std::vector<std::string>& places,
                                             const std::function<bool(std::string_view textKey)>& hasText);

// The same for the lines of a live event, which the function reads.
std::vector<std::string> FindEventProblems(std::string_view lines, const std::vector<std::string>& places,
                                           const std::function<void(const PropertyDictionary& root)>& read);

} // namespace vtl
