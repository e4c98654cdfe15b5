#pragma once

#include "Foundation/Utilities/GameContext.h"

#include <cstdint>
#include <string>

// What every mode reports of its island, under names that begin with the mode's short name.
namespace vtl::EventIslandAnalyticsEvents {

struct Progress {
    std::int64_t eventId;
    GameContext context;
    std::int64_t eventCashLeft;
    double minutesPlayed;
};

void EventIslandJoined(const Progress& progress);
void EventIslandMilestone(const Progress& progress, int number); // from 1; only the first three are reported
void EventIslandEnded(const Progress& progress);
void EventIslandBuildingUpgraded(const Progress& progress, const std::string& baseKey);

} // namespace vtl::EventIslandAnalyticsEvents
