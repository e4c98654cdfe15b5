#include "server/LiveOpsEndpoints.h"

#include "Engine/Base/Text.h"

#include <fmt/format.h>

#include <sstream>

namespace vtl::server {
namespace {

constexpr std::int64_t SecondsAhead = 14 * 24 * 3600; // enough for a fortnight without a connection
constexpr std::int64_t IdsPerRound = 1000;
constexpr std::int64_t MostRounds = 1'000'000;

// As tools/content/server writes it: "NUMBER FIRST_START DURATION PERIOD" in seconds, then the other members of its
// JSON object.
struct CalendarEntry {
    std::int64_t number, firstStart, duration, period;
    std::string members;
};

std::vector<CalendarEntry> ReadCalendar(const StandInServer& server) {
    std::vector<CalendarEntry> entries;
    std::istringstream calendar(server.Read("server/calendar.txt"));
    for (CalendarEntry entry; calendar >> entry.number >> entry.firstStart >> entry.duration >> entry.period;) {
        std::getline(calendar, entry.members);
        entries.push_back(entry);
    }
    return entries;
}

void AddRounds(std::vector<std::string>& sales, const CalendarEntry& entry, std::int64_t now) {
    const std::int64_t firstEnd = entry.firstStart + entry.duration;
    for (auto round = now < firstEnd ? 0 : (now - firstEnd) / entry.period + 1;; ++round) {
        const std::int64_t start = entry.firstStart + round * entry.period;
        if (start > now + SecondsAhead) {
            return;
        }
        sales.push_back(fmt::format(R"({{"id": {}, "start_timestamp": {}, "end_timestamp": {},{}}})",
                                    (round + 1) * IdsPerRound + entry.number, start, start + entry.duration,
                                    entry.members));
    }
}

} // namespace

std::optional<EventTime> FindEventTime(const StandInServer& server, std::int64_t eventId) {
    const std::int64_t round = eventId / IdsPerRound - 1;
    for (const CalendarEntry& entry : ReadCalendar(server)) {
        if (entry.number == eventId % IdsPerRound && round >= 0 && round < MostRounds) {
            return EventTime{entry.firstStart + round * entry.period, entry.duration};
        }
    }
    return std::nullopt;
}

// What runs now or begins soon, of a calendar that repeats for ever.
void AddLiveOpsEndpoints(StandInServer& server) {
    server.On("/liveops/", [&server](const Request& request) {
        std::vector<std::string> sales;
        for (const CalendarEntry& entry : ReadCalendar(server)) {
            AddRounds(sales, entry, std::int64_t(request.now.GetUnixSeconds()));
        }
        return Answer{.body = "{\"sales\": [\n" + engine::Join(sales, ",\n") + "\n]}",
                      .contentType = "application/json"};
    });
}

} // namespace vtl::server
