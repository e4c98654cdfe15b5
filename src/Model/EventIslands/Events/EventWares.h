#pragma once

#include "Definitions/Rewards/Reward.h"

#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace vtl {

class Properties;
class PropertyDictionary;

// What an event of the calendar sells for gold: steps that can be skipped, and last chances.
struct EventWare {
    std::string name;
    double price; // the highest that is ever asked
    Reward content;
};

// The contents may hold buildings that go when the call ends.
void ForEachEventWare(std::string_view eventType, const PropertyDictionary& lines, const Properties& main,
                      const std::function<void(const EventWare&)>& visit);

// Finds the ways round that an event opens, like FindPriceProblems.
std::vector<std::string> FindEventPriceProblems(std::string_view eventType, const PropertyDictionary& lines,
                                                const Properties& main);

} // namespace vtl
