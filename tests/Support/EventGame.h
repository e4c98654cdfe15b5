#pragma once

#include "Support/OnlineGame.h"

#include <string>
#include <string_view>

namespace tests {

// A gameplay event as the server announces it. Times are hours from the test's beginning.
struct ServedEvent {
    std::string type; // as servers call it
    std::string name; // of its bundle, and of its lines in content/server/events
    int id = 1;
    double start = 0, end = 72;
    bool isCancelled = false;
    std::string moreLines; // "key = value", in place of the lines with those keys or beside them

    std::string ToJson() const; // for OnlineGame::SetEvents
};

// An online game whose server has gameplay events.
class EventGame : public OnlineGame {
public:
    // Starts the game, or starts it again, and waits until the bundle is there.
    void StartWith(const ServedEvent& event, double secondsAway = 0);
};

} // namespace tests
