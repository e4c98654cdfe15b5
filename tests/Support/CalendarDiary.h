#pragma once

#include "Engine/Base/DateTime.h"
#include "Model/Services/LiveOps/LiveOpsEventType.h"

#include <cstdint>
#include <map>
#include <set>
#include <string>
#include <vector>

namespace vtl {
class LiveOpsEvent;
namespace server {
class StandInServer;
}
} // namespace vtl

namespace tests {

// What became of one round of an event.
struct PlayedEvent {
    int number = 0; // in the calendar
    vtl::LiveOpsEventType type = vtl::LiveOpsEventType::Unknown;
    std::string progress;                        // empty as long as the player has had nothing to do with it
    std::map<std::string, std::int64_t> rewards; // currencies and buildings that outlast it, and what a sale has saved
    bool isSoldOut = false;                      // the game hides a sale of what nobody can buy any more

    bool IsPlayed() const; // with progress and a reward; what the player can't pay needs only to be offered
    std::string Describe() const;
};

// Holds what a player does against the server's calendar, so it also misses an event that never came into the game.
class CalendarDiary {
public:
    CalendarDiary(const vtl::server::StandInServer& server, engine::DateTime firstMidnight)
        : _server(server),
          _firstMidnight(firstMidnight) {}

    void NoteProgress(const vtl::LiveOpsEvent& event, std::string progress);
    void NoteSoldOut(const vtl::LiveOpsEvent& event);
    // For the latest event of that type that has any progress.
    void NoteReward(vtl::LiveOpsEventType type, const std::string& what, std::int64_t amount);

    // Those that have ended since the last call, but none that began while the player was too new for it.
    std::vector<PlayedEvent> TakeEnded(engine::DateTime now);
    std::set<int> FindUnplayedNumbers() const; // of the whole calendar

private:
    const vtl::server::StandInServer& _server;
    engine::DateTime _firstMidnight;
    std::int64_t _takenUntil = 0;                // in Unix seconds
    std::map<std::int64_t, PlayedEvent> _events; // by their ids
    std::map<vtl::LiveOpsEventType, std::int64_t> _latestIds;
};

} // namespace tests
