/*
 * Feeds touches, mouse, wheel, keys and text into a test interface and checks who hears of them
 * and in which order. A listener component writes each event into a string, which the tests take
 * out and clear between steps, so an expectation covers only what came since the last one. Input
 * is fed first and takes effect when frames run; Tap and Drag bundle both. The scroll tests share
 * one list, whose numbers are explained where it is built. Other tests cover buttons, sliders,
 * text fields, colliders of the world, keys and a replaced pointer module.
 */
#include "Engine/Interface/Button.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Interface/Collider.h"
#include "Engine/Interface/EventSystem.h"
#include "Engine/Interface/InputField.h"
#include "Engine/Interface/PointerModule.h"
#include "Engine/Interface/Raycaster.h"
#include "Engine/Interface/ScrollRect.h"
#include "Engine/Interface/Slider.h"
#include "Engine/Interface/UIImage.h"
#include "ScreenSupport/TestInterface.h"

#include <gtest/gtest.h>

using engine::Component;
using engine::PointerEvent;
using engine::TouchPhase;
using engine::Vector2;

namespace {

// Writes down what it hears.
class PointerListener : public Component,
                        public engine::IPointerDownHandler,
                        public engine::IPointerUpHandler,
                        public engine::IPointerClickHandler,
                        public engine::ILongPressHandler,
                        public engine::IPointerEnterHandler,
                        public engine::IPointerExitHandler {
public:
    // Makes OnClicked known by name, so that a button can call it through its clicked attribute in
    // the markup.
    METHODS(Component, OnClicked)

    void OnPointerDown(PointerEvent&) override { heard += "down "; }
    void OnPointerUp(PointerEvent&) override { heard += "up "; }
    void OnPointerClick(PointerEvent& event) override {
        heard += "click ";
        place = event.hit.worldPosition;
    }
    void OnLongPress(PointerEvent&) override { heard += "long "; }
    void OnPointerEnter(PointerEvent&) override { heard += "enter "; }
    void OnPointerExit(PointerEvent&) override { heard += "exit "; }
    void OnClicked() { heard += "clicked "; }

    std::string heard;
    engine::Vector3 place;
};

class PointerTest : public testing::Test {
protected:
    // Has to happen before any Build, as markup that names the listener needs it in the registry.
    PointerTest() { app.templates.GetRegistry().Add<PointerListener>(); }

    // Returns what was heard and leaves an empty string behind, so the next call starts from
    // nothing.
    std::string TakeHeard(std::string_view path) { return std::exchange(app.Find<PointerListener>(path).heard, {}); }

    tests::TestInterface app;
};

TEST_F(PointerTest, TheTopmostElementTakesTheTap) {
    app.Build(R"(<object name="root"><RectTransform anchors="stretch"/>
        <object name="below"><RectTransform size="200, 200"/><Image/><PointerListener/></object>
        <object name="above"><RectTransform size="100, 100"/><Image/><PointerListener/></object>
        <object name="glass"><RectTransform size="300, 300"/><Image isRaycastTarget="false"/></object>
    </object>)");
    app.Tap("above");
    EXPECT_EQ(TakeHeard("above"), "enter down up click exit ");
    EXPECT_EQ(TakeHeard("below"), "");
    // "above" reaches from 590 to 690 and "below" from 540 to 740, so 720 lies on "below" only.
    // The glass covers both all the time but isn't a raycast target and lets the taps through.
    app.Tap({640 + 80, 360});
    EXPECT_EQ(TakeHeard("below"), "enter down up click exit ");

    app.Find<engine::UIImage>("above").SetRaycastTarget(false);
    app.Tap("above");
    EXPECT_EQ(TakeHeard("below"), "enter down up click exit ");
}

TEST_F(PointerTest, AHeldFingerIsALongPressAndStillClicks) {
    app.Build(R"(<object name="box"><RectTransform/><Image/><PointerListener/></object>)");
    app.input.FeedTouch(3, TouchPhase::Began, {640, 360});
    // Half a second without moving is enough for the long press. It doesn't use up the touch: the
    // release, two units further on, is still a click.
    app.RunSeconds(0.5);
    EXPECT_EQ(TakeHeard("box"), "enter down long ");
    app.input.FeedTouch(3, TouchPhase::Ended, {642, 360});
    app.RunFrames();
    EXPECT_EQ(TakeHeard("box"), "up click exit ");

    app.input.FeedTouch(3, TouchPhase::Began, {640, 360});
    app.RunFrames();
    // A cancelled touch ends with "up" and "exit" as well, but without a click.
    app.input.FeedTouch(3, TouchPhase::Canceled, {640, 360});
    app.RunFrames();
    EXPECT_EQ(TakeHeard("box"), "enter down up exit ");
}

TEST_F(PointerTest, AMouseButtonThatIsHeldWhenTheGameGoesToTheBackgroundIsLetGoWithoutAClick) {
    app.Build(R"(<object name="box"><RectTransform/><Image/><PointerListener/></object>)");
    app.input.FeedMousePosition({640, 360});
    app.input.FeedMouseButton(engine::MouseButton::Left, true);
    app.RunFrames();
    // Paused and resumed with no frame between, and no release is ever fed. The button has to be
    // let go because of the pause alone.
    app.application.SetPaused(true);
    app.application.SetPaused(false);
    app.RunFrames(2);
    // There is no "exit" here: unlike a lifted finger, the mouse still rests on the box.
    EXPECT_EQ(TakeHeard("box"), "enter down up ");
}

TEST_F(PointerTest, AButtonCallsItsViewUnlessItIsLocked) {
    app.Build(R"(<object name="view"><RectTransform anchors="stretch"/><PointerListener/><CanvasGroup/>
        <object name="button"><RectTransform/><Image/><Button clicked="OnClicked"/></object>
    </object>)");
    // Taps the button and returns what the view heard. The view may also hear other events of the
    // tap, so the callers only look for "clicked ".
    const auto use = [this] {
        app.Tap("button");
        return TakeHeard("view");
    };
    EXPECT_NE(use().find("clicked "), std::string::npos);

    app.Find<engine::CanvasGroup>("view").SetInteractable(false);
    EXPECT_FALSE(app.Find<engine::Button>("button").IsInteractable());
    EXPECT_EQ(use().find("clicked "), std::string::npos);
    // The group is unlocked before the button itself is locked, so that each lock is tested alone.
    // The group's lock reaches the button although it sits on the parent.
    app.Find<engine::CanvasGroup>("view").SetInteractable(true);
    app.Find<engine::Button>("button").SetInteractable(false);
    EXPECT_EQ(use().find("clicked "), std::string::npos);

    // An object that is destroyed by its own click.
    app.Find<engine::Button>("button").SetInteractable(true);
    // The handler destroys the button together with its parent while the click is still being
    // handed out, so the code that calls it must not touch the button afterwards.
    app.Find<engine::Button>("button").ClickedEvent.Subscribe([this] { app.canvas->Find("view")->Destroy(); });
    app.Tap("button");
    EXPECT_EQ(app.canvas->Find("view"), nullptr);
}

TEST_F(PointerTest, AClickMayCloseTheWholeScene) {
    app.Build(R"(<object name="button"><RectTransform/><Image/><Button/><PointerListener/></object>)");
    auto& scenes = app.application.GetScenes();
    // Takes away the scene with the button, the canvas and the event system that is just
    // delivering the click.
    app.Find<engine::Button>("button").ClickedEvent.Subscribe([&] { scenes.GetScenes().front()->Destroy(); });
    app.input.FeedMousePosition({640, 360});
    app.input.FeedMouseButton(engine::MouseButton::Left, true);
    // Press and release arrive before a single frame has run. Both have to be handled in order;
    // looking only at the final state would miss the click.
    app.input.FeedMouseButton(engine::MouseButton::Left, false);
    app.RunFrames(3);
    EXPECT_TRUE(scenes.GetScenes().empty());
    EXPECT_EQ(engine::EventSystem::GetCurrent(), nullptr);
}

TEST_F(PointerTest, ASliderFollowsTheFinger) {
    app.Build(R"(<object name="slider"><RectTransform anchors="bottom left" size="200, 40"/><Image/>
        <Slider handle="handle"/>
        <object name="way"><RectTransform anchors="stretch"/>
            <object name="handle"><RectTransform size="20, 20"/><Image/></object></object>
    </object>)");
    auto& slider = app.Find<engine::Slider>("slider");
    app.Drag({20, 20}, {142, 20}, 5);
    // The slider begins at x = 0 and is 200 wide, so the finger at 142 gives 142 / 200 = 0.71, and
    // the middle of the handle lies under the finger.
    EXPECT_NEAR(slider.GetValue(), 0.71f, 0.001f);
    EXPECT_NEAR(app.GetRect("handle").GetCenter().x, 142, 0.01f);
    app.Drag({142, 20}, {900, 20}, 5);
    // Far beyond the end the value stops at exactly 1.
    EXPECT_EQ(slider.GetValue(), 1);
}

class ScrollTest : public PointerTest {
protected:
    // The view is 400 high and the content 1000, so the content's top lies at 400 at the start and
    // at 1000 at the end, a way of 600. Normalized, the start is 1 and the end 0. The row takes
    // the uppermost 100 of the content. The base class has already registered the listener when
    // this markup is built.
    ScrollTest() {
        app.Build(R"(<object name="list"><RectTransform anchors="bottom left" size="300, 400"/><Image/><RectMask/>
            <ScrollRect horizontal="false" content="content" verticalScrollbar="bar"/>
            <object name="content"><RectTransform anchors="top stretch" size="0, 1000"/>
                <object name="row"><RectTransform anchors="top stretch" size="0, 100"/><Image/><PointerListener/></object>
            </object>
            <object name="bar"><RectTransform anchors="right stretch" size="10, 0"/><Scrollbar handle="handle"/>
                <object name="handle"><RectTransform anchors="stretch"/></object></object>
        </object>)");
    }
    float GetTop() { return app.GetRect("content").GetTop(); }

    engine::ScrollRect& GetScroll() { return app.Find<engine::ScrollRect>("list"); }
};

TEST_F(ScrollTest, StaysAtItsStartWhileItSpringsUpFromNothing) {
    engine::Transform& list = GetScroll().GetTransform();
    // At scale zero the view has no extent, and half a second of frames runs like this. The
    // position must come through unchanged, without a division by that size spoiling it.
    list.SetLocalScale({0, 0, 1});
    app.RunSeconds(0.5);
    list.SetLocalScale({1, 1, 1});
    app.RunSeconds(0.5);
    EXPECT_EQ(GetScroll().GetNormalizedPosition().y, 1);
}

TEST_F(ScrollTest, SwingsOnAfterADragAndStops) {
    EXPECT_EQ(GetScroll().GetNormalizedPosition().y, 1);
    // The handle shows the visible share: 400 * 400 / 1000 = 160.
    EXPECT_NEAR(app.GetRect("handle").height, 160, 0.1f);

    app.Drag({100, 350}, {100, 450}, 6);
    EXPECT_EQ(TakeHeard("row").find("click"), std::string::npos); // dragged, not tapped
    const float released = GetTop();
    // The finger moves by 100, but the list may fall up to 20 short of it, since a drag has to be
    // recognised first.
    EXPECT_GT(released, 480);
    app.RunSeconds(0.2);
    EXPECT_GT(GetTop(), released + 20);
    app.RunSeconds(4);
    const float end = GetTop();
    app.RunSeconds(1);
    // Compared exactly: after four seconds the list must stand still and not creep on by tiny
    // steps.
    EXPECT_EQ(GetTop(), end);
}

TEST_F(ScrollTest, ATouchThatStopsItDoesOnlyThat) {
    app.Drag({100, 100}, {100, 200}, 4);
    // Throws away what the drag itself has caused, so that only the tap counts below.
    TakeHeard("row");
    const float caught = GetTop();
    app.Tap({100, 390});
    app.RunSeconds(0.2);
    EXPECT_LT(GetTop(), caught + 60);
    EXPECT_EQ(TakeHeard("row").find("down"), std::string::npos);
    // Back at the start the row covers 300 to 400, and the same tap at 390 now reaches it as an
    // ordinary click.
    GetScroll().SetNormalizedPosition({0, 1});
    app.Tap({100, 390});
    EXPECT_NE(TakeHeard("row").find("click"), std::string::npos);
}

TEST_F(ScrollTest, StaysWhereAFingerThatRestsLetsItGo) {
    // The last argument leaves the finger on the screen; the release is fed by hand below. In the
    // 0.2 seconds of rest the speed of the drag has to die away, or the list would swing on.
    app.Drag({100, 100}, {100, 200}, 10, false);
    app.RunSeconds(0.2);
    const float released = GetTop();
    app.input.FeedTouch(1, TouchPhase::Ended, {100, 200});
    app.RunSeconds(1);
    EXPECT_NEAR(GetTop(), released, 1);
}

TEST_F(ScrollTest, FollowsTheFingerThatCameLastAndThenTheOneThatIsLeft) {
    // Each finger has its own column, 100 and 200, both within the list's width of 300. A frame
    // after each event keeps them from being handled together.
    const auto touch = [this](std::int64_t finger, TouchPhase phase, float y) {
        app.input.FeedTouch(finger, phase, {100.0f * float(finger), y});
        app.RunFrames();
    };
    touch(1, TouchPhase::Began, 100);
    touch(1, TouchPhase::Moved, 120); // a thumb that isn't quite still
    touch(2, TouchPhase::Began, 200);
    touch(2, TouchPhase::Moved, 220);
    const float before = GetTop();
    touch(2, TouchPhase::Moved, 250);
    // Finger 1 moves by 3 but no longer leads. Only finger 2 counts: 220 to 250 to 260 makes 40.
    touch(1, TouchPhase::Moved, 123);
    touch(2, TouchPhase::Moved, 260);
    EXPECT_NEAR(GetTop(), before + 40, 0.1f);
    // Finger 2 rests before it is lifted, so that no momentum mixes with what finger 1 does next.
    app.RunSeconds(0.2);
    touch(2, TouchPhase::Ended, 260);
    // With this move finger 1 takes over and the list stays. Only the way from 130 to 160 counts,
    // which makes 40 + 30 = 70 and not 77.
    touch(1, TouchPhase::Moved, 130);
    touch(1, TouchPhase::Moved, 160);
    EXPECT_NEAR(GetTop(), before + 70, 0.1f);
}

TEST_F(ScrollTest, GivesWayAtItsEdgesAndComesBack) {
    // Pulls the list down by 200 while it is already at its start. Following the finger fully
    // would put the top at 200; it has to stop between 210 and 390.
    app.Drag({100, 350}, {100, 150}, 10, false);
    EXPECT_LT(GetTop(), 390);
    EXPECT_GT(GetTop(), 210); // pulled by less than the finger moved
    app.input.FeedTouch(1, TouchPhase::Ended, {100, 150});
    app.RunSeconds(2);
    EXPECT_NEAR(GetTop(), 400, 0.5f);

    GetScroll().SetMovementType(engine::MovementType::Clamped);
    app.Drag({100, 350}, {100, 150}, 10, false);
    // Clamped, the same drag doesn't move the content past its start at all.
    EXPECT_NEAR(GetTop(), 400, 0.01f);
}

TEST_F(ScrollTest, MovesWithTheWheelAndByNumber) {
    app.input.FeedMousePosition({100, 100});
    app.input.FeedWheel({0, -2});
    app.RunFrames();
    // Two notches move the content by 120, from 400 to 520. The mouse has to be over the list for
    // that.
    EXPECT_NEAR(GetTop(), 520, 0.01f);
    GetScroll().SetNormalizedPosition({0, 0});
    EXPECT_NEAR(GetTop(), 1000, 0.01f);
    GetScroll().SetNormalizedPosition(engine::Axis::Vertical, 0.5f);
    // Half of the way of 600 above the start of 400. The content has moved as soon as the setter
    // returns; the handle is read after a frame.
    EXPECT_NEAR(GetTop(), 700, 0.01f);
    app.RunFrames();
    EXPECT_NEAR(app.GetRect("handle").GetCenter().y, 200, 0.1f);
}

TEST_F(ScrollTest, AWheelThatIsTurnedTowardsThePlayerLeadsOn) {
    app.Build(R"(<object name="row"><RectTransform anchors="top right" size="300, 100"/><Image/>
        <ScrollRect vertical="false" content="content"/>
        <object name="content"><RectTransform anchors="left stretch" size="1000, 0"/></object>
    </object>)");
    auto& row = app.Find<engine::ScrollRect>("row");
    // Each turn has to lead 120 onwards. The upright wheel does so with the same sign in both
    // directions of reading, while the sideways one changes its sign in a mirrored canvas.
    const std::pair<bool, Vector2> turns[] = {{false, {0, -2}}, {false, {2, 0}}, {true, {0, -2}}, {true, {-2, 0}}};
    for (const auto& [isMirrored, wheel] : turns) {
        app.canvas->GetComponent<engine::Canvas>()->SetMirrored(isMirrored);
        // The middle of the row is at 1280 - 150 = 1130; mirrored, it is at 150.
        app.input.FeedMousePosition({isMirrored ? 150.0f : 1130.0f, 670});
        row.SetNormalizedPosition({0, 0});
        app.input.FeedWheel(wheel);
        app.RunFrames();
        // The way is 1000 - 300 = 700, so 120 units are 120 / 700 of it.
        EXPECT_NEAR(row.GetNormalizedPosition().x, 120 / 700.0f, 0.001f);
    }
}

TEST_F(ScrollTest, WhatIsCutOffCannotBeTouched) {
    // Puts the content's top at 400 + 0.1 * 600 = 460, so the row reaches from 360 to 460 and its
    // upper part sticks out of the list. A tap at 410 is on the row but outside the mask; 390 is
    // inside both.
    GetScroll().SetNormalizedPosition({0, 0.9f});
    app.RunFrames();
    app.Tap({100, 410});
    EXPECT_EQ(TakeHeard("row"), "");
    app.Tap({100, 390});
    EXPECT_NE(TakeHeard("row").find("click"), std::string::npos);
}

TEST_F(PointerTest, AFieldTakesWhatIsTypedUpToItsLimit) {
    app.Build(R"(<object name="field"><RectTransform/><Image/><InputField characterLimit="4"/>
        <object name="text"><RectTransform/><Text/></object></object>)");
    auto& field = app.Find<engine::InputField>("field");
    // The field isn't selected yet, so this text must not arrive in it.
    app.input.FeedText("lost");
    app.RunFrames();
    EXPECT_EQ(field.GetText(), "");
    app.Tap("field");
    app.input.FeedText("añb");
    app.RunFrames();
    // The cursor goes between "ñ" and "b", so Backspace removes the "ñ". It has to go as one
    // character, though it takes two bytes in UTF-8.
    app.input.FeedKey(engine::Key::Left, true);
    app.RunFrames();
    app.input.FeedKey(engine::Key::Backspace, true);
    app.RunFrames();
    EXPECT_EQ(field.GetText(), "ab");
    app.input.FeedText("x\nyz");
    app.RunFrames();
    // Typed between "a" and "b", where the cursor still stands. The line break becomes a space,
    // and with four characters the limit is reached, so "y" and "z" are dropped.
    EXPECT_EQ(field.GetText(), "ax b");
}

TEST_F(PointerTest, CollidersOfTheWorldLieBelowTheInterface) {
    auto& world = app.application.GetScenes().CreateObject("tile");
    world.GetTransform().SetPosition({100, 100});
    world.SetLayer(engine::ObjectLayer::GridObjects);
    auto& shape = world.AddComponent<engine::PolygonCollider>();
    shape.SetPaths({{{-50, 0}, {0, 25}, {50, 0}, {0, -25}}});
    auto& listener = world.AddComponent<PointerListener>();
    // Colliders are only hit through a raycaster on the camera, which stands beside the one of the
    // canvas.
    auto& raycaster = app.application.GetScenes()
                          .FindComponent<engine::Camera>()
                          ->GetObject()
                          .AddComponent<engine::ColliderRaycaster>();

    // From the middle of the tile this is 30 to the right and 5 up. In the diamond 30 / 50 + 5 /
    // 25 = 0.8, which is less than 1 and so inside.
    app.Tap({130, 105});
    EXPECT_NE(listener.heard.find("click"), std::string::npos);
    EXPECT_NEAR(listener.place.x, 130, 0.01f);
    EXPECT_EQ(shape.GetBounds(), (engine::Rect{50, 75, 100, 50}));

    listener.heard.clear();
    // Here 45 / 50 + 20 / 25 = 1.7, so the tap misses the shape although it lies within the
    // bounds.
    app.Tap({145, 120}); // beside the diamond, inside its bounds
    raycaster.SetEventMask(engine::AllLayers & ~engine::ToMask(engine::ObjectLayer::GridObjects));
    app.Tap({130, 105});
    // The mask is opened again before the cover is built, so that only the cover can keep the last
    // tap from the tile.
    raycaster.SetEventMask(engine::AllLayers);
    app.Build(R"(<object name="cover"><RectTransform anchors="stretch"/><TouchArea/></object>)");
    app.Tap({130, 105});
    EXPECT_EQ(listener.heard, "");
}

// A gesture of the game's own: whoever is pressed is dragged, whether it can be or not.
class Gestures : public engine::PointerModule {
public:
    void Process() override {
        // The base has to run first, as it fills in the press and what was hit. The object set
        // below is only used for dragging by a later call. One that the base has already found is
        // kept.
        PointerModule::Process();
        if (const auto event = FindPointer(1); event && event->isDown && !event->draggedObject) {
            event->draggedObject = event->pressHit.object;
        }
        // Worked out anew in each call, so it falls back to false once pointer 1 is gone.
        isDragging = FindPointer(1) && FindPointer(1)->isDragging;
    }

    bool isDragging = false;
};

TEST_F(PointerTest, AGameCanHaveItsOwnPointerModule) {
    app.Build(R"(<object name="map"><RectTransform size="500, 500"/><Image/><PointerListener/></object>)");
    engine::SceneObject& events = engine::EventSystem::GetCurrent()->GetObject();
    // The object is switched off while its module is exchanged, so the new module begins its work
    // together with the event system when it is switched on again.
    events.SetActive(false);
    events.GetComponent<engine::PointerModule>()->Destroy();
    auto& gestures = events.AddComponent<Gestures>();
    events.SetActive(true);

    app.Drag({640, 360}, {700, 360}, 10, false);
    EXPECT_TRUE(gestures.isDragging);
    app.input.FeedTouch(1, TouchPhase::Ended, {700, 360});
    app.RunFrames();
    EXPECT_FALSE(gestures.isDragging);
    // The finger stayed within the map, and the map itself was the dragged object, so the release
    // is still a click. In a scroll list the drag would have taken it away.
    EXPECT_EQ(TakeHeard("map"), "enter down up click exit ");
}

TEST_F(PointerTest, AButtonIsSqueezedFromItsOwnScale) {
    app.Build(R"(<object name="root"><RectTransform anchors="stretch"/>
        <object name="small" scale="0.7, 0.7, 1"><RectTransform/><Image/><Button pressedScale="0.9"/></object>
    </object>)");
    auto& small = app.Find<engine::Selectable>("small");
    const auto getScale = [&] { return small.GetTransform().GetLocalScale().x; };
    app.input.FeedTouch(1, TouchPhase::Began, {640, 360});
    app.RunFrames(60);
    // The squeeze multiplies the button's own scale: 0.7 * 0.9 = 0.63. Sixty frames give the
    // movement time to finish.
    EXPECT_NEAR(getScale(), 0.63f, 0.001f);
    app.input.FeedTouch(1, TouchPhase::Ended, {640, 360});
    app.RunFrames(60);
    EXPECT_FLOAT_EQ(getScale(), 0.7f);
    small.GetObject().SetActive(false);
    EXPECT_FLOAT_EQ(getScale(), 0.7f);

    // It grows when it appears, and is hidden under the finger.
    small.GetTransform().SetLocalScale({0, 0, 1});
    small.GetObject().SetActive(true);
    small.GetTransform().SetLocalScale({1, 1, 1});
    app.RunSeconds(0.7); // a new button takes no taps yet
    app.input.FeedTouch(1, TouchPhase::Began, {640, 360});
    app.RunFrames(60);
    EXPECT_NEAR(getScale(), 0.9f, 0.001f);
    small.GetObject().SetActive(false);
    // No frame runs after it is hidden, so the scale has to be put right at once. Otherwise the
    // button would come back squeezed.
    EXPECT_FLOAT_EQ(getScale(), 1);

    // It is still growing when it is pressed.
    small.GetTransform().SetLocalScale({0.5f, 0.5f, 1});
    small.GetObject().SetActive(true);
    // Lifts the finger that was still down when the button was hidden, so that the next press is a
    // new one.
    app.input.FeedTouch(1, TouchPhase::Ended, {640, 360});
    app.RunSeconds(0.7);
    app.input.FeedTouch(1, TouchPhase::Began, {640, 360});
    app.RunFrames(10);
    // The scale is set from outside while the button is pressed. It has to take 1 as its new own
    // scale and settle at 0.9; holding on to the old 0.5 would end at 0.45.
    small.GetTransform().SetLocalScale({1, 1, 1});
    app.RunFrames(60);
    EXPECT_NEAR(getScale(), 0.9f, 0.001f);
    app.input.FeedTouch(1, TouchPhase::Ended, {640, 360});
    app.RunFrames(60);
    EXPECT_FLOAT_EQ(getScale(), 1);
}

TEST_F(PointerTest, KeysGoToTheSelectedElement) {
    app.Build(R"(<object name="root"><RectTransform anchors="stretch"/><PointerListener/>
        <object name="upper"><RectTransform position="0, 100"/><Image/><Button clicked="OnClicked"/></object>
        <object name="lower"><RectTransform position="0, -100"/><Image/><Button clicked="OnClicked"/></object>
    </object>)");
    auto& upper = app.Find<engine::Selectable>("upper");
    engine::EventSystem& events = *engine::EventSystem::GetCurrent();
    // Feeds the key down and up together, then lets two frames deal with it. No pointer is
    // involved, so the view hears nothing but "clicked ".
    const auto press = [&](engine::Key key) {
        app.input.FeedKey(key, true);
        app.input.FeedKey(key, false);
        app.RunFrames(2);
    };
    events.SetSelectedObject(&upper.GetObject());
    press(engine::Key::Enter);
    EXPECT_EQ(TakeHeard("root"), "clicked ");
    // The cover lies in the middle, from 285 to 435. The centre of "upper" is at 460, so the
    // button still answers.
    auto& cover = app.Build(R"(<object name="cover"><RectTransform size="300, 150"/><Image/></object>)");
    press(engine::Key::Enter);
    EXPECT_EQ(TakeHeard("root"), "clicked "); // it isn't covered itself
    cover.GetTransform().SetPosition({640, 260});
    // Now the cover lies over "lower", which therefore isn't offered as a neighbour.
    EXPECT_EQ(upper.FindNeighbourDown(), nullptr);
    // Over "upper" the cover stops the Enter key, although the button stays selected. "lower" is
    // free again and can be found from it.
    cover.GetTransform().SetPosition({640, 460});
    press(engine::Key::Enter);
    EXPECT_EQ(TakeHeard("root"), "");
    upper.FindNeighbourDown()->Select();
    EXPECT_EQ(events.GetSelectedObject()->GetName(), "lower");
    press(engine::Key::Enter);
    EXPECT_EQ(TakeHeard("root"), "clicked ");
}

} // namespace
