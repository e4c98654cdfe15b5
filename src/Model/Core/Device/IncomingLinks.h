#pragma once

#include "Engine/Base/Event.h"

#include <string>
#include <vector>

namespace vtl {

// The links that lead into the game, from the command line or a push message. They wait here until a game takes them.
// Only those of the game's own domains get in. A service of the application.
class IncomingLinks {
public:
    static IncomingLinks& Get();

    engine::Event<> LinkAddedEvent;

    void Add(const std::string& url);
    std::vector<std::string> TakeAll(); // the oldest first

private:
    std::vector<std::string> _waiting;
};

} // namespace vtl
