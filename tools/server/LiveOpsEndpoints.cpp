/*
 * Turns a calendar of repeating events into rounds with ids and times. ReadCalendar parses the
 * file anew at each call, and FindRounds picks the rounds of an entry that touch a span of time.
 * ListEvents writes them as JSON for the game, while FindEventTime goes the other way, from an id
 * back to its round. Both directions rest on the same layout of the id, so they have to change
 * together.
 */
#include "server/LiveOpsEndpoints.h"

#include "Engine/Base/Numbers.h"
#include "Engine/Base/Text.h"

#include <fmt/format.h>

#include <algorithm>
#include <iterator>
#include <sstream>

namespace vtl::server {
namespace {

constexpr std::int64_t SecondsAhead = 14 * 24 * 3600; // enough for a fortnight without a connection
// The id holds the round and the number of the entry: number 7 has the id 1007 in round 0 and 3007
// in round 2. Numbers therefore have to stay below 1000.
constexpr std::int64_t IdsPerRound = 1000;
// Keeps an absurdly large id from overflowing the product of round and period.
constexpr std::int64_t MostRounds = 1'000'000;

// As tools/content/server writes it: "NUMBER FIRST_START DURATION PERIOD" in seconds, the days that a player must have
// played, then the other members of its JSON object.
struct CalendarEntry {
    EventTime GetRound(std::int64_t round) const {
        return {.id = (round + 1) * IdsPerRound + number, .start = firstStart + round * period, .duration = duration};
    }

    std::int64_t number, firstStart, duration, period;
    int fromDaysPlayed;
    std::string members;
};

std::vector<CalendarEntry> ReadCalendar(const StandInServer& server) {
    std::vector<CalendarEntry> entries;
    std::istringstream calendar(server.Read("server/calendar.txt"));
    // Five numbers are taken, then the rest of the line. Reading ends at the first line that
    // doesn't begin with five numbers, and later entries are lost with it.
    for (CalendarEntry entry;
         calendar >> entry.number >> entry.firstStart >> entry.duration >> entry.period >> entry.fromDaysPlayed;) {
        std::getline(calendar, entry.members);
        entries.push_back(entry);
    }
    return entries;
}

std::vector<EventTime> FindRounds(const CalendarEntry& entry, std::int64_t from, std::int64_t to) {
    std::vector<EventTime> rounds;
    const std::int64_t firstEnd = entry.firstStart + entry.duration;
    // Starts at the first round that ends after "from". With a first start of 0, a duration of 100
    // and a period of 300, from 450 gives (450 - 100) / 300 + 1 = 2, as round 1 ended at 400. The
    // period has to be above zero, or the division fails.
    for (auto round = from < firstEnd ? 0 : (from - firstEnd) / entry.period + 1; entry.GetRound(round).start <= to;
         ++round) {
        rounds.push_back(entry.GetRound(round));
    }
    return rounds;
}

// What runs now or begins soon, of a calendar that repeats for ever.
Answer ListEvents(const StandInServer& server, const Request& request) {
    const auto now = std::int64_t(request.now.GetUnixSeconds());
    // A missing or unreadable count is taken as 0, which leaves the events that are open from the
    // first day.
    const auto daysPlayed = engine::ParseInt64(request.GetField("daysPlayed")).value_or(0);
    std::vector<std::string> sales;
    for (const CalendarEntry& entry : ReadCalendar(server)) {
        if (entry.fromDaysPlayed > daysPlayed) {
            continue;
        }
        for (const EventTime& round : FindRounds(entry, now, now + SecondsAhead)) {
            // The members follow a comma in the object, so they have to be there and may not begin
            // with a comma of their own.
            const std::string members = engine::ReplaceAll(entry.members, "%id%", std::to_string(round.id));
            sales.push_back(fmt::format(R"({{"id": {}, "start_timestamp": {}, "end_timestamp": {},{}}})", round.id,
                                        round.start, round.start + round.duration, members));
        }
    }
    return {.body = "{\"sales\": [\n" + engine::Join(sales, ",\n") + "\n]}", .contentType = "application/json"};
}

} // namespace

int EventTime::GetNumber() const {
    return int(id % IdsPerRound);
}

std::optional<EventTime> FindEventTime(const StandInServer& server, std::int64_t eventId) {
    // Undoes GetRound: 3007 / 1000 - 1 is round 2. Ids below 1000 give a negative round and are
    // refused below.
    const std::int64_t round = eventId / IdsPerRound - 1;
    for (const CalendarEntry& entry : ReadCalendar(server)) {
        if (entry.number == eventId % IdsPerRound && round >= 0 && round < MostRounds) {
            return entry.GetRound(round);
        }
    }
    return std::nullopt;
}

// The times come entry by entry in the order of the calendar, not sorted by their start.
std::vector<EventTime> FindEventTimes(const StandInServer& server, std::int64_t from, std::int64_t to) {
    std::vector<EventTime> times;
    for (const CalendarEntry& entry : ReadCalendar(server)) {
        std::ranges::copy(FindRounds(entry, from, to), std::back_inserter(times));
    }
    return times;
}

void AddLiveOpsEndpoints(StandInServer& server) {
    server.On("/liveops/", [&server](const Request& request) { return ListEvents(server, request); });
}

} // namespace vtl::server
