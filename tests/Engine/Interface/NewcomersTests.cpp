#include "Engine/Interface/Button.h"
#include "Engine/Interface/Newcomers.h"
#include "Support/TestInterface.h"

#include <gtest/gtest.h>

#include <functional>
#include <map>
#include <string>

namespace {

// A button, another one that comes to the same place once it is tapped, and one aside.
class Buttons {
public:
    Buttons() {
        app.Build(R"(<object name="root"><RectTransform anchors="stretch"/>
            <object name="aside"><RectTransform position="300, 0"/><Image/><Button/></object>
            <object name="below"><RectTransform/><Image/><Button/></object>
            <object name="first"><RectTransform/><Image/><Button/></object>
            <object name="hidden" active="false"><RectTransform/><Image/><Button/></object>
            <object name="far"><RectTransform position="-300, 0"/><Image/><Button/></object>
        </object>)");
        for (const std::string name : {"aside", "below", "first", "hidden", "far"}) {
            app.Find<engine::Button>(name).ClickedEvent.Subscribe([this, name] {
                ++clicks[name];
                if (name == "first" && whenTapped) {
                    whenTapped(*this);
                }
            });
        }
    }
    void SetActive(std::string_view name, bool isActive) { app.canvas->Find(name)->SetActive(isActive); }

    tests::TestInterface app;
    std::map<std::string, int> clicks;
    std::function<void(Buttons&)> whenTapped;
};

TEST(NewcomersTest, WhatComesUnderTheFingerWaitsForHalfASecond) {
    const std::pair<const char*, std::function<void(Buttons&)>> ways[] = {
        {"hidden", [](Buttons& buttons) { buttons.SetActive("hidden", true); }},
        {"below", [](Buttons& buttons) { buttons.SetActive("first", false); }},
        {"far", [](Buttons& buttons) { buttons.app.Find<engine::RectTransform>("far").SetAnchoredPosition({}); }},
    };
    for (const auto& [comes, how] : ways) {
        SCOPED_TRACE(comes);
        Buttons buttons;
        buttons.whenTapped = how;
        for (int tap = 0; tap < 3; ++tap) { // further taps don't make it longer
            buttons.app.Tap({640, 360});
            buttons.app.RunSeconds(0.15);
        }
        buttons.app.Tap("aside");
        EXPECT_EQ(buttons.clicks, (std::map<std::string, int>{{"first", 1}, {"aside", 1}}));
        buttons.app.RunSeconds(0.2);
        buttons.app.Tap({640, 360});
        EXPECT_EQ(buttons.clicks[comes], 1);
    }
}

TEST(NewcomersTest, WhatWasThereBeforeTakesEveryTap) {
    Buttons buttons;
    for (int tap = 0; tap < 5; ++tap) {
        buttons.app.Tap("first");
    }
    EXPECT_EQ(buttons.clicks["first"], 5);
}

TEST(NewcomersTest, AButtonThatSaysSomethingElseIsNewAgain) {
    const std::function<void(Buttons&)> ways[] = {
        [](Buttons& buttons) { engine::Newcomers::Get().Add(*buttons.app.canvas->Find("root")); },
        [](Buttons& buttons) { // as a list does that is filled anew
            buttons.SetActive("first", false);
            buttons.SetActive("first", true);
        }};
    for (const auto& way : ways) {
        Buttons buttons;
        buttons.whenTapped = way;
        buttons.app.Tap("first");
        buttons.app.Tap("first");
        EXPECT_EQ(buttons.clicks["first"], 1);
        buttons.app.RunSeconds(0.7);
        buttons.app.Tap("first");
        EXPECT_EQ(buttons.clicks["first"], 2);
    }
}

} // namespace
