#pragma once

#include "ScreenSupport/PopupScreen.h"
#include "Support/CityTest.h"
#include "Support/LiveEvents.h"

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
        StartLiveEvent(*game, fields, hours);
        screen.Settle();
    }

    PopupScreen screen{*game};
};

} // namespace tests
