#pragma once

#include <string>
#include <vector>

namespace tests {

// What batches of analytics hold: a line for each event, such as
// `event_name: "level_up" event_params { key: "level" int_value: 2 }`. An error if it can't.
std::vector<std::string> DecodeEvents(const std::string& batches);

// Those of one name.
std::vector<std::string> EventsNamed(std::vector<std::string> events, const std::string& name);

} // namespace tests
