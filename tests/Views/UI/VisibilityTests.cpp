/*
 * Checks the things that open and close on screen: the visibility state machine, tooltips, the
 * modal background, the carousel and flying objects. Each case builds a little markup in the kit's
 * app, calls the widget, lets simulated seconds pass and looks at states, scale or visibility.
 * Most of the cases interrupt something halfway, so their waits are chosen against tweens of one
 * second.
 */
#include "Foundation/Localizations/Localization.h"
#include "ScreenSupport/Kit.h"
#include "Views/UI/Effects/FlyingObject.h"
#include "Views/UI/Tooltips/TooltipVisuals.h"
#include "Views/UI/Widgets/ModalBackground.h"
#include "Views/UI/Widgets/SwappingContent.h"

#include <vector>

namespace vtl {
namespace {

class VisibilityTest : public tests::Kit {
protected:
    // The dot makes the machine use the Tweener on its own object. The scale runs from 0 to 1 in a
    // second, so it tells how far an opening has come. The listener is added after building, so
    // the list begins with the first call of the case.
    VisibilityStateMachine& BuildMachine() {
        auto& machine = Build<VisibilityStateMachine>(R"(<object name="thing"><VisibilityStateMachine tweener="."/>
            <Tweener><tracks><TransformScaleX from="0" to="1"/></tracks></Tweener></object>)");
        machine.VisibilityStateChangedEvent.Subscribe([this](VisibilityStatus status) { states.push_back(status); });
        return machine;
    }

    std::vector<VisibilityStatus> states;
};

TEST_F(VisibilityTest, AChangeOfMindInTheMiddleJumpsToTheEnd) {
    using enum VisibilityStatus;
    auto& machine = BuildMachine();
    machine.Show();
    // A repeated Show during the opening is ignored; the list below has one AnimatingToShow for
    // both.
    machine.Show();
    app.RunSeconds(1.1);
    machine.Hide();
    app.RunSeconds(0.5);
    // Called halfway through hiding, Show doesn't animate back but goes straight to Showing at
    // full scale. Hide does the same in the other direction further down.
    machine.Show();
    EXPECT_EQ(machine.GetTransform().GetLocalScale().x, 1);
    machine.Hide();
    app.RunSeconds(1.1);
    machine.Show();
    app.RunSeconds(0.5);
    machine.Hide();
    EXPECT_EQ(states, (std::vector{AnimatingToShow, Showing, AnimatingToHide, Showing, AnimatingToHide, Hidden,
                                   AnimatingToShow, Hidden}));
    EXPECT_FALSE(IsShown("thing"));
}

TEST_F(VisibilityTest, WhatIsSwitchedOffFromAboveStaysHidden) {
    auto& machine = BuildMachine();
    machine.ShowInstant();
    // Switching off a parent counts as hiding, and switching it on again doesn't bring the thing
    // back.
    app.canvas->SetActive(false);
    app.canvas->SetActive(true);
    EXPECT_EQ(machine.GetVisibilityState(), VisibilityStatus::Hidden);
    EXPECT_FALSE(IsShown("thing"));
}

TEST_F(VisibilityTest, AListenerCanRefuseAnOpening) {
    auto& machine = BuildMachine();
    // The listener calls into the machine from inside its own event and doesn't look at the
    // status, so the machine must cope with being changed while it still announces a change.
    machine.VisibilityStateChangedEvent.Subscribe([&](VisibilityStatus) { machine.HideInstant(); });
    machine.Show();
    // Longer than the tween, so an opening that went on regardless would have ended in Showing.
    app.RunSeconds(2);
    EXPECT_EQ(machine.GetVisibilityState(), VisibilityStatus::Hidden);
}

TEST_F(VisibilityTest, OneTooltipOfAGroupIsOpenAndClosesByItselfWhileTheGameStandsStill) {
    app.Build(R"(<object name="group"><RectTransform/><TooltipDisplayGroup tooltipDisplayHandlers="a, b"/>
        <use template="ui/tooltip" name="a"/><use template="ui/tooltip" name="b"/></object>)");
    auto &a = app.Find<TooltipDisplayHandler>("a"), &b = app.Find<TooltipDisplayHandler>("b");
    a.ToggleVisibility();
    EXPECT_EQ(b.GetVisibilityState(), VisibilityStatus::Hidden);
    app.RunSeconds(1);
    // Opening the second closes the first, which the group sees to, as nothing here hides it.
    b.ToggleVisibility();
    app.RunSeconds(0.5);
    EXPECT_FALSE(IsShown("a"));
    EXPECT_EQ(app.audio.sounds.size(), 2u); // one closes as the other opens
    // The countdown to closing must run on unscaled time. It ends between 4.5 and 5.5 seconds
    // after the opening, half a second of which has passed already.
    app.application.SetTimeScale(0);
    app.RunSeconds(4);
    EXPECT_TRUE(b.IsVisible());
    app.RunSeconds(1);
    EXPECT_FALSE(b.IsVisible());
}

TEST_F(VisibilityTest, ATooltipKeepsOnTheScreen) {
    app.Build(R"(<object name="screen"><RectTransform anchors="stretch"/>
        <use template="ui/tooltip" name="low"><RectTransform anchors="bottom" position="0, 40"/><TooltipDisplayHandler direction="Left"/></use>
        <use template="ui/tooltip" name="left"><RectTransform anchors="left" position="40, 0"/></use></object>)");
    const engine::Rect screen = app.Find<engine::RectTransform>("screen").GetWorldRect();
    for (const char* name : {"low", "left"}) {
        // Three lines make the bubble tall enough to matter near the edges. The text is set before
        // Show.
        app.Find<TooltipTitleDescription>(name).Initialize(
            {Localization::Literal("Title"), Localization::Literal("1\n2\n3")});
        app.Find<TooltipDisplayHandler>(name).Show();
        app.RunSeconds(0.5);
        const auto bubble = app.Find<engine::RectTransform>(std::string(name) + "/body/bubble").GetWorldRect();
        EXPECT_GT(bubble.x, screen.x) << name;
        EXPECT_GT(bubble.y, screen.y) << name;
    }
}

TEST_F(VisibilityTest, TheButtonOfATooltipActs) {
    auto& tooltip =
        Build<TooltipDescriptionButton>(R"(<use template="ui/tooltip-button"><RectTransform anchors="center"/></use>)");
    int calls = 0;
    tooltip.Initialize({.callToAction = [&] { ++calls; }});
    tooltip.GetTooltipDisplayHandler().Show();
    // The tap waits until the tooltip has had time to open.
    app.RunSeconds(0.5);
    app.Tap("button");
    EXPECT_EQ(calls, 1);
}

TEST_F(VisibilityTest, ABackgroundThatIsWantedAgainWhileItFadesStays) {
    auto& background = Build<ModalBackground>(R"(<object name="dim" active="false"><ModalBackground showTweener="."/>
        <Tweener><tracks><TransformScaleX from="0" to="1"/></tracks></Tweener></object>)");
    background.Show();
    app.RunSeconds(0.5);
    // Show during the opening must not start it over: the scale stays near 0.5.
    background.Show();
    EXPECT_NEAR(background.GetTransform().GetLocalScale().x, 0.5, 0.05);
    background.Hide();
    app.RunSeconds(0.5);
    // The fade that was under way must not switch the object off when its time is up, which the
    // long wait would reveal.
    background.Show();
    app.RunSeconds(2);
    EXPECT_TRUE(IsShown("dim"));
    background.Hide();
    app.RunSeconds(1.1);
    EXPECT_FALSE(IsShown("dim"));
}

TEST_F(VisibilityTest, ACarouselGoesRound) {
    // The two tweeners move nothing; their Delay tracks just take up time for the swap.
    app.Build(R"(<object name="carousel"><ContentCarousel swappingContent="." contentRoots="a, b, c"/>
        <SwappingContent iconInTweener="in" iconOutTweener="out"/>
        <object name="in"><Tweener><tracks><Delay/></tracks></Tweener></object>
        <object name="out"><Tweener><tracks><Delay/></tracks></Tweener></object>
        <object name="a"/><object name="b"/><object name="c"/></object>)");
    // The second "a" is there for the step from the last content back to the first.
    for (const std::string_view shown : {"a", "b", "c", "a"}) {
        for (const std::string_view name : {"a", "b", "c"}) {
            EXPECT_EQ(IsShown(name), name == shown);
        }
        app.RunSeconds(2);
    }
}

TEST_F(VisibilityTest, AFlyingObjectArrivesOnceAndIsGone) {
    // A Ref turns false once its object is destroyed, which is how the last check sees that the
    // star is gone. The tracks have no end in the markup, so PlayAnimation must supply it.
    const engine::Ref<FlyingObject> flying =
        &Build<FlyingObject>(R"(<object name="star"><FlyingObject tweener="."/><Tweener><tracks>
        <TransformPositionX dynamicFrom="true"/><TransformPositionY dynamicFrom="true"/></tracks></Tweener></object>)");
    std::vector<engine::Vector3> arrivals;
    // The position is read inside the callback, so the object still has to exist at that moment
    // and stand exactly on its goal.
    flying->PlayAnimation({10, 20}, {300, 400}, [&] { arrivals.push_back(flying->GetTransform().GetPosition()); });
    app.RunSeconds(2);
    EXPECT_EQ(arrivals, (std::vector<engine::Vector3>{{300, 400}}));
    EXPECT_FALSE(flying);
}

} // namespace
} // namespace vtl
