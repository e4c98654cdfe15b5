#pragma once

#include "Support/OnlineGame.h"

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>

namespace vtl {
class EventIslandEventBase;
}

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
    vtl::EventIslandEventBase& GetIslandEvent() const; // of whatever mode
    // The game quits, its copy is damaged, and the server gives no other until its fault is lifted.
    void LoseBundle(const ServedEvent& event);
    // The player makes this purchase without any gold. What is returned brings so much gold, and tries it again.
    std::function<void(std::int64_t gold)> BuyWithoutGold(const std::function<void()>& purchase) const;
};

} // namespace tests
