/*
 * Feeds touches, keys, mouse, text and wheel to Input and checks what a game sees frame by frame.
 * What is fed waits until the next frame, and when a press and its release arrive together they
 * are spread over two frames so that neither is missed. Whatever was fed after them waits its turn
 * too, which keeps positions true to the moment of the click. Pausing the application cancels what
 * is held.
 */
#include "Engine/Input/Input.h"
#include "Support/TestApplication.h"

#include <gtest/gtest.h>

using engine::Input;
using engine::Key;
using engine::MouseButton;
using engine::TouchPhase;

namespace {

class InputTest : public testing::Test {
protected:
    tests::TestApplication app;
    // The application owns the service, and RunFrames moves it on; the reference is only for
    // feeding and asking.
    Input& input = app.application.AddService(std::make_unique<Input>(app.application));
};

TEST_F(InputTest, AQuickTapIsSeenDownAndThenUp) {
    input.FeedTouch(7, TouchPhase::Began, {10, 20});
    input.FeedTouch(7, TouchPhase::Moved, {12, 20});
    input.FeedTouch(7, TouchPhase::Ended, {12, 20});
    // Nothing fed is visible before a frame has begun.
    EXPECT_TRUE(input.GetTouches().empty());

    app.RunFrames();
    ASSERT_EQ(input.GetTouches().size(), 1u);
    EXPECT_EQ(input.GetTouches()[0].phase, TouchPhase::Began);
    // Still the place where the finger landed: the move to 12 waits, as this frame already shows
    // the beginning.
    EXPECT_EQ(input.GetTouches()[0].position, (engine::Vector2{10, 20}));

    app.RunFrames();
    // Move and end fit into one frame, so the finger is seen ending with a delta of 12 - 10 = 2.
    // It is listed for this frame and then dropped.
    EXPECT_EQ(input.GetTouches()[0].phase, TouchPhase::Ended);
    EXPECT_EQ(input.GetTouches()[0].delta, (engine::Vector2{2, 0}));

    app.RunFrames();
    EXPECT_TRUE(input.GetTouches().empty());
}

TEST_F(InputTest, FingersThatAreDownWhenTheGameGoesToTheBackgroundTapNothingAndAreForgotten) {
    input.FeedTouch(1, TouchPhase::Began, {10, 20});
    input.FeedTouch(2, TouchPhase::Began, {50, 20});
    app.RunFrames();
    // This end has not been shown yet when the pause comes. It must turn into a cancel, since an
    // ordinary end would count as a tap.
    input.FeedTouch(1, TouchPhase::Ended, {10, 20});
    app.application.SetPaused(true);
    // Pause and return both happen between two frames, so the cancels have to be kept until the
    // next frame shows them.
    app.application.SetPaused(false);
    app.RunFrames();
    ASSERT_EQ(input.GetTouches().size(), 2u);
    EXPECT_EQ(input.GetTouches()[0].phase, TouchPhase::Canceled);
    EXPECT_EQ(input.GetTouches()[1].phase, TouchPhase::Canceled);
    app.RunFrames();
    EXPECT_TRUE(input.GetTouches().empty());

    // In the very frame in which it goes.
    input.FeedTouch(1, TouchPhase::Began, {10, 20});
    input.FeedMouseButton(MouseButton::Left, true);
    app.application.SetPaused(true);
    app.application.SetPaused(false);
    // The second frame gives a cancel time to be shown and dropped; after that neither finger nor
    // button may remain.
    app.RunFrames(2);
    EXPECT_TRUE(input.GetTouches().empty());
    EXPECT_FALSE(input.IsHeld(MouseButton::Left));
}

TEST_F(InputTest, AClickHappensWhereTheMouseWas) {
    input.FeedMousePosition({5, 5});
    input.FeedMouseButton(MouseButton::Left, true);
    input.FeedMouseButton(MouseButton::Left, false);
    input.FeedMousePosition({50, 50});

    app.RunFrames();
    EXPECT_TRUE(input.WentDown(MouseButton::Left) && input.IsHeld(MouseButton::Left));
    EXPECT_EQ(input.GetMousePosition(), (engine::Vector2{5, 5}));

    app.RunFrames();
    EXPECT_TRUE(input.WentUp(MouseButton::Left) && !input.IsHeld(MouseButton::Left));
    // The move to 50 was fed after the release, so it has to wait for the frame after it.
    // Otherwise the release would land on something other than the press.
    EXPECT_EQ(input.GetMousePosition(), (engine::Vector2{5, 5}));

    app.RunFrames();
    EXPECT_FALSE(input.WentUp(MouseButton::Left));
    EXPECT_EQ(input.GetMousePosition(), (engine::Vector2{50, 50}));
}

TEST_F(InputTest, AHeldKeyGoesDownOnceUnlessItWrites) {
    // Sends another press without a release in between, as a keyboard does when it repeats a held
    // key.
    const auto holdOn = [this](Key key) {
        input.FeedKey(key, true);
        app.RunFrames();
        return input.WentDown(key);
    };
    EXPECT_TRUE(holdOn(Key::Escape));
    // Escape is already held, so the repeat is ignored, while for Backspace below each repeat
    // counts, so that holding it goes on erasing.
    EXPECT_FALSE(holdOn(Key::Escape));
    EXPECT_TRUE(holdOn(Key::Backspace));
    EXPECT_TRUE(holdOn(Key::Backspace));
    // Only a release makes the next press of Escape count as new.
    input.FeedKey(Key::Escape, false);
    app.RunFrames();
    EXPECT_TRUE(holdOn(Key::Escape));
}

TEST_F(InputTest, KeysTextAndWheelCountForOneFrame) {
    input.FeedKey(Key::Tab, true);
    input.FeedKey(Key::LeftShift, true);
    input.FeedText("ä");
    input.FeedWheel({0, 1});
    input.FeedWheel({0, 2});
    app.RunFrames();
    EXPECT_TRUE(input.WentDown(Key::Tab) && input.IsModifierHeld());
    EXPECT_EQ(input.GetTypedText(), "ä");
    // Wheel steps within one frame add up: 1 + 2 = 3.
    EXPECT_EQ(input.GetWheel().y, 3);

    app.RunFrames();
    // Going down lasts one frame, being held lasts until the release.
    EXPECT_TRUE(!input.WentDown(Key::Tab) && input.IsHeld(Key::Tab));
    EXPECT_EQ(input.GetTypedText(), "");
    EXPECT_EQ(input.GetWheel().y, 0);
}

} // namespace
