#pragma once

#include "server/StandInServer.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace vtl::server {

// One round of an event of the calendar.
struct EventTime {
    int GetNumber() const; // in the calendar

    std::int64_t id;
    std::int64_t start; // in Unix seconds
    std::int64_t duration;
};

// When the calendar has the event of this id.
std::optional<EventTime> FindEventTime(const StandInServer& server, std::int64_t eventId);
// All that run at some time between the two moments.
std::vector<EventTime> FindEventTimes(const StandInServer& server, std::int64_t from, std::int64_t to);

} // namespace vtl::server
