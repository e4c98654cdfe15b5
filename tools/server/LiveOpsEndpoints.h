#pragma once

#include "server/StandInServer.h"

#include <cstdint>
#include <optional>

namespace vtl::server {

struct EventTime {
    std::int64_t start; // in Unix seconds
    std::int64_t duration;
};

// When the calendar has the event of this id.
std::optional<EventTime> FindEventTime(const StandInServer& server, std::int64_t eventId);

} // namespace vtl::server
