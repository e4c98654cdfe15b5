#pragma once

#include "Model/Core/Tutorials/TutorialIntermediary.h"
#include "Model/Services/LiveOps/LiveOps.h"
#include "Support/CityTest.h"
#include "Support/PopupScreen.h"

#include <fmt/format.h>
#include <memory>
#include <string_view>

namespace tests {

// A rich city with popups that can be touched.
class ShopScreenTest : public CityTest {
protected:
    template <class View, class... Arguments>
    View& Open(Arguments&&... arguments) {
        return dynamic_cast<View&>(screen.Open(std::make_shared<typename View::Request>(arguments...)));
    }

    // The fields of a live event that began a minute ago.
    void StartEvent(std::string_view fields, double hours = 1) {
        Get<vtl::TutorialIntermediary>().SetInitialTutorialFinished(true);
        const double now = game->app.clock.utcNow.GetUnixSeconds();
        Get<vtl::LiveOps>().GetLiveOpsEventsWebManager().ParseAnswer(
            fmt::format(R"({{"sales": [{{"id": {}, "start_timestamp": {:.0f}, "end_timestamp": {:.0f}, {}}}]}})",
                        ++_lastEventId, now - 60, now + hours * 3600, fields));
        screen.Settle();
    }

    PopupScreen screen{*game};

private:
    int _lastEventId = 0;
};

} // namespace tests
