/*
 * Builds the analytics events of an event island and logs them under a name prefixed for the
 * context in the given progress. The events for milestones and the end share a helper that adds
 * the cash left and the rounded play time.
 */
#include "Model/EventIslands/Events/EventIslandAnalyticsEvents.h"

#include "Model/Core/Analytics/Analytics.h"

#include <fmt/format.h>

#include <cmath>

namespace vtl::EventIslandAnalyticsEvents {
namespace {

void Report(std::string_view name, const Progress& progress, const AnalyticsParameters& parameters) {
    Analytics::LogEvent(Analytics::PrefixWithContext(name, progress.context), parameters);
}

void ReportWithPlayTime(std::string_view name, const Progress& progress) {
    // 0.25 minutes become 2.5, then 2 and so 0.2, while 0.75 become 7.5, then 8 and so 0.8.
    const double minutes = std::nearbyint(progress.minutesPlayed * 10) / 10; // halves go to the even tenth
    Report(name, progress,
           {{"event_id", progress.eventId}, {"event_cash_left", progress.eventCashLeft}, {"minutes_played", minutes}});
}

} // namespace

void EventIslandJoined(const Progress& progress) {
    Report("event_island_joined", progress, {{"event_id", progress.eventId}});
}

void EventIslandMilestone(const Progress& progress, int number) {
    // The number becomes part of the event's name, so this limit also keeps the set of names
    // small.
    if (number <= 3) {
        ReportWithPlayTime(fmt::format("event_island_reached_milestone{}", number), progress);
    }
}

void EventIslandEnded(const Progress& progress) {
    ReportWithPlayTime("event_island_ended", progress);
}

void EventIslandBuildingUpgraded(const Progress& progress, const std::string& baseKey) {
    Report("event_island_building_upgraded", progress,
           {{"event_id", progress.eventId},
            {"event_cash_left", progress.eventCashLeft},
            {"event_island_building_basekey", baseKey}});
}

} // namespace vtl::EventIslandAnalyticsEvents
