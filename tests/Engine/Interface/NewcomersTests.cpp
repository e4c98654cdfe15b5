/*
 * Checks that a tap isn't taken by something that has only just come under the finger. Each test
 * sets up overlapping buttons, changes the interface from within a click, and then taps again
 * after a measured pause; the click counts tell which taps were refused. Things count as new when
 * they appear, are uncovered or move to the place, and also when they are handed to
 * engine::Newcomers directly. The waiting time depends on whether buttons lead on or pay, so the
 * order and length of the pauses are what is being tested.
 */
#include "Engine/Interface/Button.h"
#include "Engine/Interface/Collider.h"
#include "Engine/Interface/Newcomers.h"
#include "Engine/Interface/Raycaster.h"
#include "ScreenSupport/TestInterface.h"

#include <gtest/gtest.h>

#include <functional>
#include <map>
#include <string>

namespace {

// A button, another one that comes to the same place once it is tapped, and one aside.
class Buttons {
public:
    // Later siblings lie above earlier ones: "first" covers "below", and "hidden" would cover both
    // once it is active. The handlers capture this, so the object has to stay where it was built.
    // The name is captured by value because the loop variable is gone when a click arrives.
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
                // The count goes up before the callback runs, so a callback that hides or renews
                // the button doesn't lose the click that caused it.
                if (name == "first" && whenTapped) {
                    whenTapped(*this);
                }
            });
        }
    }
    void SetActive(std::string_view name, bool isActive) { app.canvas->Find(name)->SetActive(isActive); }

    tests::TestInterface app;
    std::map<std::string, int> clicks;
    // May stay empty; then a tap on "first" is counted and changes nothing.
    std::function<void(Buttons&)> whenTapped;
};

TEST(NewcomersTest, WhatComesUnderTheFingerWaitsForHalfASecond) {
    // Three ways for another button to get under the finger: it appears on top, what covered it
    // goes away, or it moves there.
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
        // The maps are compared as a whole, so a refused button must not even have an entry. This
        // has to come before the lookup by key below, which would add one with zero. The tap on
        // "aside" counts at once, because nothing has changed there.
        EXPECT_EQ(buttons.clicks, (std::map<std::string, int>{{"first", 1}, {"aside", 1}}));
        // By now about 0.65 seconds have passed since the change but only 0.35 since the last
        // refused tap. The button answers, so the wait runs from the change.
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

// The wait is shorter only when both the tapped button and the one beneath it lead on: then a
// pause of 0.3 seconds is enough, though 0.1 still isn't. If either of them doesn't, 0.3 is
// refused as well.
TEST(NewcomersTest, WhoeverTapsThroughWhatLeadsOnLosesNoTap) {
    struct Taps {
        bool doesFirstLeadOn, doesNextLeadOn;
        float pause;
        int taken;
    };
    for (const Taps& taps :
         {Taps{true, true, 0.3f, 1}, {true, true, 0.1f, 0}, {true, false, 0.3f, 0}, {false, true, 0.3f, 0}}) {
        SCOPED_TRACE(testing::Message() << taps.doesFirstLeadOn << taps.doesNextLeadOn << taps.pause);
        Buttons buttons;
        buttons.app.Find<engine::Button>("first").SetLeadsOn(taps.doesFirstLeadOn);
        buttons.app.Find<engine::Button>("below").SetLeadsOn(taps.doesNextLeadOn);
        buttons.whenTapped = [](Buttons& tapped) { tapped.SetActive("first", false); };
        buttons.app.Tap("first");
        buttons.app.RunSeconds(taps.pause);
        buttons.app.Tap("below");
        EXPECT_EQ(buttons.clicks["below"], taps.taken);
    }
}

// Here the newcomer isn't where the finger was, and "first" was never told to lead on. What "far"
// says of itself decides whether 0.3 seconds are enough.
TEST(NewcomersTest, WhatATapHasOpenedElsewhereLeadsOnAtOnce) {
    for (const bool leadsOn : {true, false}) {
        Buttons buttons;
        buttons.app.Find<engine::Button>("far").SetLeadsOn(leadsOn);
        buttons.whenTapped = [](Buttons& tapped) { engine::Newcomers::Get().Add(*tapped.app.canvas->Find("far")); };
        buttons.app.Tap("first");
        buttons.app.RunSeconds(0.3);
        buttons.app.Tap("far");
        EXPECT_EQ(buttons.clicks["far"], int(leadsOn));
    }
}

TEST(NewcomersTest, WhatIsDearRefusesTheFirstPressWhereTheFingerHasMetSomethingElse) {
    Buttons buttons;
    buttons.app.Find<engine::Button>("below").SetPays(true);
    buttons.whenTapped = [](Buttons& tapped) { tapped.SetActive("first", false); };
    // Waits, taps the middle of the screen and returns how often "below" has been clicked so far.
    // The counts therefore add up through the whole test.
    const auto tapAfter = [&](float seconds) {
        buttons.app.RunSeconds(seconds);
        buttons.app.Tap({640, 360});
        return buttons.clicks["below"];
    };
    // This tap goes to "first", which hides itself and uncovers "below".
    tapAfter(0);
    // An ordinary button would answer after 1.5 seconds. One that pays refuses this first press
    // and takes the next, a second later. Once it has accepted one, even a pause of 0.1 is fine.
    EXPECT_EQ(tapAfter(1.5f), 0);
    EXPECT_EQ(tapAfter(1), 1) << "It was meant.";
    EXPECT_EQ(tapAfter(0.1f), 2);

    engine::Newcomers::Get().Add(*buttons.app.canvas->Find("below")); // the next one costs something, too
    EXPECT_EQ(tapAfter(1.5f), 2);
    EXPECT_EQ(tapAfter(1), 3);
    engine::Newcomers::Get().Add(*buttons.app.canvas->Find("below"));
    // After 2.5 seconds without a tap the first press counts, with no refusal before it.
    EXPECT_EQ(tapAfter(2.5f), 4);

    buttons.SetActive("first", true);
    // "first" has been back for a second, so it takes this tap and uncovers "below" once more.
    tapAfter(1);
    EXPECT_EQ(tapAfter(0.4f), 4);
    EXPECT_EQ(tapAfter(0.7f), 5) << "It has refused one already.";

    engine::Newcomers::Get().Add(*buttons.app.canvas->Find("below"));
    // The 36 taps stretch over more than eight seconds and are all refused, although 2.5 quiet
    // seconds were enough above. Here a pause between taps matters, not the time since the change:
    // 0.35 is too short, 0.7 will do.
    for (const float pause : {0.12f, 0.2f, 0.25f, 0.35f}) {
        for (int tap = 0; tap < 9; ++tap) {
            EXPECT_EQ(tapAfter(pause), 5) << "Whoever hammers at it hasn't read what it costs now.";
        }
    }
    EXPECT_EQ(tapAfter(0.7f), 6);
}

TEST(NewcomersTest, WhatChangesUnderThePressedFingerIsNotClicked) {
    Buttons buttons;
    buttons.app.input.FeedTouch(1, engine::TouchPhase::Began, {640, 360});
    buttons.app.RunFrames(2);
    // Adding the root also covers the buttons inside it. The frames before this line let the press
    // arrive first, so the change happens between press and release.
    engine::Newcomers::Get().Add(*buttons.app.canvas->Find("root"));
    buttons.app.RunFrames(2);
    buttons.app.input.FeedTouch(1, engine::TouchPhase::Ended, {640, 360});
    buttons.app.RunFrames(2);
    EXPECT_EQ(buttons.clicks["first"], 0);
}

// A house of the world, as large as the screen.
class House : public engine::Component, public engine::IPointerClickHandler {
public:
    void OnPointerClick(engine::PointerEvent&) override { ++taps; }
    int taps = 0;
};

TEST(NewcomersTest, QuickTapsDontFallThroughAClosingPopupOntoTheWorld) {
    Buttons buttons;
    auto& scenes = buttons.app.application.GetScenes();
    scenes.FindComponent<engine::Camera>()->GetObject().AddComponent<engine::ColliderRaycaster>();
    auto& world = scenes.CreateObject("house");
    world.AddComponent<engine::PolygonCollider>().SetPaths({{{0, 0}, {0, 720}, {1280, 720}, {1280, 0}}});
    const auto& house = world.AddComponent<House>();
    // With "below" gone there is only the world beneath "first", so a tap that falls through would
    // reach the house.
    buttons.SetActive("below", false);
    buttons.whenTapped = [](Buttons& tapped) { tapped.SetActive("first", false); };
    // The distance between taps is judged on the glass, not in pixels. At 460 dots per inch, 60
    // pixels are 60 / 460 * 25.4 = 3.3 mm.
    buttons.app.device.ChangeFacts().dotsPerInch = 460;

    buttons.app.Tap("first");
    for (const float slip : {0.0f, 60.0f, -60.0f}) { // 3 mm
        buttons.app.RunSeconds(0.1);
        buttons.app.Tap({640 + slip, 360});
    }
    EXPECT_EQ(house.taps, 0);
    // This is 300 pixels from the closed popup, more than 16 mm, so it counts without a further
    // pause. After it the old place takes taps again, too.
    buttons.app.Tap({640, 60});
    EXPECT_EQ(house.taps, 1) << "It was meant.";
    buttons.app.Tap({640, 360});
    EXPECT_EQ(house.taps, 2);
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
        // Follows without a pause and is refused, as the first click has just made the button new.
        // After 0.7 seconds it answers again.
        buttons.app.Tap("first");
        EXPECT_EQ(buttons.clicks["first"], 1);
        buttons.app.RunSeconds(0.7);
        buttons.app.Tap("first");
        EXPECT_EQ(buttons.clicks["first"], 2);
    }
}

} // namespace
