#pragma once

#include "Model/Core/Tutorials/TutorialIntermediary.h"
#include "Model/Services/LiveOps/LiveOps.h"
#include "Support/PlayedGame.h"

#include <fmt/format.h>
#include <string_view>

namespace tests {

// The server announces an event that began a minute ago, by its fields as JSON, and no other one any more.
inline void StartLiveEvent(const PlayedGame& game, std::string_view fields, double hours = 1) {
    static int lastId = 0;
    game.Get<vtl::TutorialIntermediary>().SetInitialTutorialFinished(true);
    const double now = game.app.clock.utcNow.GetUnixSeconds();
    game.Get<vtl::LiveOps>().GetLiveOpsEventsWebManager().ParseAnswer(
        fmt::format(R"({{"sales": [{{"id": {}, "start_timestamp": {:.0f}, "end_timestamp": {:.0f}, {}}}]}})", ++lastId,
                    now - 60, now + hours * 3600, fields));
}

} // namespace tests
