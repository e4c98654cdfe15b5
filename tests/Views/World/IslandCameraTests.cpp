/*
 * Feeds touches, mouse, wheel and keys to the island camera and checks where it looks and how far
 * it is zoomed after a given time. Each test first calls Enter, which builds a stage for the city
 * and waits until the camera has arrived. Dragging is checked by asking which point of the land
 * lies under a pixel before and after a move. Zoom values run downwards as the camera comes
 * closer, so MaxZoom is a smaller number than MinZoom.
 */
#include "Engine/Graphics/Camera.h"
#include "Engine/Input/Input.h"
#include "Foundation/Servers/ServerAddresses.h"
#include "Model/World/Expansions/ExpansionBlock.h"
#include "Model/World/Expansions/ExpansionManager.h"
#include "ScreenSupport/IslandStage.h"
#include "Support/PlayedCity.h"
#include "Support/PopupAnswer.h"
#include "Views/World/Grid/IsometricProjection.h"

#include <gtest/gtest.h>

namespace vtl {
namespace {

using engine::TouchPhase;
using engine::Vector2;
using View = IslandCameraOperatorView;

class IslandCameraTest : public testing::Test {
protected:
    // May be called again after the city was left. The camera belongs to the stage, so the pointer
    // is taken anew each time, and an older one must not be used after that. The wait of 1.3 s
    // outlasts the entering animation.
    void Enter(std::string_view profile = "phone") {
        tests::AddBlindScreen(city.game->app, profile);
        stage.emplace(*city.game->model->GetGame(), city.GetIsland());
        camera = &stage->camera;
        camera->ShowEnterAnimation();
        Wait(1.3);
    }
    void Wait(double seconds) { city.game->app.RunSeconds(seconds); }
    void RunFrames(int count = 1) { city.game->app.RunFrames(count); }
    static engine::Input& GetInput() { return engine::Application::Get().GetService<engine::Input>(); }

    // One place for each finger.
    void Touch(TouchPhase phase, const std::vector<Vector2>& places) {
        // A finger is known by its position in the list, so a caller must keep the order from call
        // to call. All of them are fed before the one frame, so they move together.
        for (std::size_t finger = 0; finger < places.size(); ++finger) {
            GetInput().FeedTouch(std::int64_t(finger), phase, places[finger]);
        }
        RunFrames();
    }
    // Leaves the finger on the screen at from + step * frames, and the caller has to lift it. With
    // 0 frames it is only a touch; from (800, 300) with a step of (20, 0) and 5 frames it rests at
    // (900, 300).
    void Swipe(Vector2 from, Vector2 step, int frames) {
        Touch(TouchPhase::Began, {from});
        for (int frame = 1; frame <= frames; ++frame) {
            Touch(TouchPhase::Moved, {from + step * float(frame)});
        }
    }
    Vector2 Under(Vector2 pixel) const { return camera->GetCameraToOperate().ScreenToWorld(pixel).GetXY(); }
    static bool IsNear(Vector2 a, Vector2 b) { return (a - b).GetLength() < 0.5f; }

    tests::PlayedCity city;
    std::optional<tests::IslandStage> stage;
    View* camera = nullptr;
};

TEST_F(IslandCameraTest, OpensOnTheFirstLandAndLaterWhereThePlayerLeftIt) {
    Enter();
    const auto land = city.GetIsland().GetExpansionManager().TryGetLargestUnlockedExpansionGroupCenter();
    EXPECT_TRUE(IsNear(camera->GetCameraPosition(), IsometricProjection::GridPointToLocalPosition(*land)));
    EXPECT_NEAR(camera->GetZoom(), 383.3f, 0.1f);

    camera->ScrollAndZoom({}, {420, -900}, {}, 200, 0);
    RunFrames();
    // Leaving zooms out to MinZoom, but that belongs to the animation: the player's own 200 must
    // be what comes back.
    camera->ShowExitAnimation();
    Wait(1.3);
    EXPECT_EQ(camera->GetZoom(), View::MinZoom);
    // The old scene is destroyed first, so the new stage can know the place only from what the
    // city has kept.
    stage->scene.Destroy();
    city.ComeBackAfter(60);
    Enter();
    EXPECT_TRUE(IsNear(camera->GetCameraPosition(), {420, -900}));
    EXPECT_EQ(camera->GetZoom(), 200);
}

TEST_F(IslandCameraTest, AFlightArrivesAlsoIfTheClockIsPutRightOnTheWay) {
    Enter();
    tests::TestApplication& app = city.game->app;
    SetAddressOfAllServers("https://game.example.com");
    app.application.SetFocus(false);
    app.application.SetFocus(true); // which asks for the time
    // The flight takes 5 s and the clock is corrected after 2. After 4 s it must still be on its
    // way and after 5.1 s it must have arrived, so the correction may neither shorten nor lengthen
    // it.
    camera->ScrollAndZoom({}, {420, -900}, {}, 200, 5);
    Wait(2);
    app.network.exchanges.at(0)->Answer(200, {{"Date", "Wed, 01 May 2024 10:00:00 GMT"}}, "");
    Wait(2);
    EXPECT_FALSE(IsNear(camera->GetCameraPosition(), {420, -900}));
    Wait(1.1);
    EXPECT_TRUE(IsNear(camera->GetCameraPosition(), {420, -900}));
}

TEST_F(IslandCameraTest, LeavingWhileEnteringForgetsNothing) {
    Enter();
    camera->ShowEnterAnimation();
    Wait(0.2);
    // The entering animation is cut off after 0.2 s. The zoom kept for the next visit must be the
    // one it was heading for, not the one it had reached.
    camera->ShowExitAnimation();
    Wait(1.3);
    EXPECT_NEAR(*city.GetIsland().GetCameraOperator().GetZoom(), View::CenterZoom, 0.1f);
}

TEST_F(IslandCameraTest, TheLandSticksToTheFingerAndFliesOnUntilItIsCaught) {
    Enter();
    Swipe({800, 300}, {20, 0}, 2);
    // The point is taken after two moves, when the drag is already under way, so the distance
    // needed to start it does not count.
    const Vector2 held = Under({840, 300});
    Touch(TouchPhase::Moved, {{860, 310}});
    EXPECT_TRUE(IsNear(Under({860, 310}), held));

    Touch(TouchPhase::Ended, {{860, 310}});
    const float released = camera->GetCameraPosition().x;
    RunFrames(10);
    // The finger went right, so the land flies right and the camera left: more than 150 units in
    // 10 frames. The next touch has to stop it.
    EXPECT_LT(camera->GetCameraPosition().x, released - 150);
    Touch(TouchPhase::Began, {{500, 300}});
    EXPECT_FALSE(camera->IsAnimating());
}

TEST_F(IslandCameraTest, AFingerThatRestsBeforeItLeavesFlingsNothing) {
    Enter();
    Swipe({800, 300}, {20, 0}, 5);
    // Three frames without a move take the finger's speed away, although it had gone 20 pixels a
    // frame before.
    RunFrames(3);
    Touch(TouchPhase::Ended, {{900, 300}});
    EXPECT_FALSE(camera->IsAnimating());
}

TEST_F(IslandCameraTest, TheLastFingerOfAPinchIsOnlyOnItsWayOut) {
    Enter();
    Touch(TouchPhase::Began, {{600, 300}, {900, 300}});
    for (const float way : {20.0f, 40.0f, 60.0f}) {
        Touch(TouchPhase::Moved, {{600 - way, 300}, {900 + way, 300}});
    }
    // The first finger leaves, and the second still slides 10 pixels a frame until it lifts
    // without a rest. As an ordinary drag this would fling the land, but here it is the remainder
    // of a pinch.
    GetInput().FeedTouch(0, TouchPhase::Ended, {540, 300});
    for (const float x : {970.0f, 980.0f, 990.0f, 1000.0f}) {
        GetInput().FeedTouch(1, TouchPhase::Moved, {x, 300});
        RunFrames();
    }
    GetInput().FeedTouch(1, TouchPhase::Ended, {1000, 300});
    RunFrames(2);
    EXPECT_FALSE(camera->IsAnimating());
}

TEST_F(IslandCameraTest, AFingerThatDrewARoadFlingsNothing) {
    Enter();
    auto lock = stage->inputGate.Lock({InputDisableRequestSource::RoadBuilder, InputHandlerFlags::IslandCamera});
    Swipe({800, 300}, {20, 0}, 5);
    // The lock is dropped between the last move and the lift, so the camera gets the end of a
    // swipe that it was not allowed to follow.
    lock = nullptr;
    Touch(TouchPhase::Ended, {{900, 300}});
    EXPECT_FALSE(camera->IsAnimating());
}

TEST_F(IslandCameraTest, NoFlingLeavesThePicture) {
    Enter();
    // The finger goes 600 pixels left and 360 up, from (1200, 100) to (600, 460), which throws the
    // camera right and down. It must stop with the screen's lower right corner exactly on that
    // corner of the island's bounds.
    Swipe({1200, 100}, {-150, 90}, 4);
    Touch(TouchPhase::Ended, {{600, 460}});
    Wait(4);
    const engine::Rect bounds = city.GetIsland().GetIslandSetup().islandBounds;
    EXPECT_TRUE(IsNear(Under({1600, 0}), {bounds.GetRight(), bounds.y}));
}

TEST_F(IslandCameraTest, APinchZoomsBetweenTheFingersAndGivesWayAtItsLimit) {
    Enter();
    // The fingers start 85 pixels apart and open to 100 before anything is measured, so the start
    // of the pinch is not part of the result.
    Touch(TouchPhase::Began, {{400, 200}, {485, 200}});
    Touch(TouchPhase::Moved, {{400, 200}, {500, 200}});
    RunFrames(); // the first finger never moves
    const Vector2 first = Under({400, 200}), second = Under({500, 200});
    Touch(TouchPhase::Moved, {{400, 200}, {600, 200}});
    // From 100 to 200 pixels apart the zoom value halves, and both points of the land stay under
    // their fingers.
    EXPECT_NEAR(camera->GetZoom(), View::CenterZoom / 2, 0.1f);
    EXPECT_TRUE(IsNear(Under({400, 200}), first) && IsNear(Under({600, 200}), second));

    // At CenterZoom pixels apart the value would be CenterZoom * 100 / CenterZoom = 100, which is
    // beyond the limit. The camera follows only part of the way, to 117.9, and returns to MaxZoom
    // after the fingers have left.
    Touch(TouchPhase::Moved, {{400, 200}, {400 + View::CenterZoom, 200}}); // asks for 100
    Wait(0.5);
    EXPECT_NEAR(camera->GetZoom(), 117.9f, 0.1f);
    Touch(TouchPhase::Ended, {{400, 200}, {400 + View::CenterZoom, 200}});
    EXPECT_LT(camera->GetZoom(), 140);
    Wait(1);
    EXPECT_NEAR(camera->GetZoom(), View::MaxZoom, 0.1f);
}

TEST_F(IslandCameraTest, TwoFingersOnOnePointHarmNothing) {
    Enter();
    Touch(TouchPhase::Began, {{450, 200}, {550, 200}});
    // The fingers are 100, 0 and again 100 pixels apart. The distance of zero must not spoil the
    // ratio between two frames, and the zoom must end where it began.
    for (const float apart : {50.0f, 0.0f, 50.0f}) {
        Touch(TouchPhase::Moved, {{500 - apart, 200}, {500 + apart, 200}});
    }
    EXPECT_NEAR(camera->GetZoom(), View::CenterZoom, 0.1f);
}

TEST_F(IslandCameraTest, TheWheelGlidesTowardsThePointerAndTheMouseDrags) {
    Enter("desktop");
    GetInput().FeedMousePosition({1200, 500});
    const Vector2 pointed = Under({1200, 500});
    float goal = View::CenterZoom;
    for (int notch = 0; notch < 5; ++notch) {
        // One notch divides the goal by 1.1, so five bring it to about CenterZoom / 1.61. Two
        // frames after a notch the zoom is still more than 10 away from the goal, so it glides
        // there, and the land under the pointer must not slip meanwhile.
        goal /= 1.1f;
        GetInput().FeedWheel({0, 1});
        RunFrames(2);
        EXPECT_GT(camera->GetZoom(), goal + 10);
        EXPECT_TRUE(IsNear(Under({1200, 500}), pointed));
    }
    Wait(1.5);
    EXPECT_NEAR(camera->GetZoom(), goal, 0.1f);
    EXPECT_TRUE(IsNear(Under({1200, 500}), pointed));

    GetInput().FeedMouseButton(engine::MouseButton::Left, true);
    RunFrames();
    // A first move of 20 pixels gets the drag going, and only then is the point taken that has to
    // stay under the pointer.
    GetInput().FeedMousePosition({1180, 500});
    RunFrames();
    const Vector2 held = Under({1180, 500});
    GetInput().FeedMousePosition({900, 400});
    RunFrames();
    EXPECT_TRUE(IsNear(Under({900, 400}), held));
}

TEST_F(IslandCameraTest, KeysPanAndZoom) {
    using engine::Key;
    Enter("desktop");
    const auto pixelsInASecond = [&](const std::vector<Key>& keys) {
        std::ranges::for_each(keys, [](Key key) { GetInput().FeedKey(key, true); });
        // The first 1.1 s let the camera reach its full speed, so the second after it measures
        // steady motion. The 2 s after the keys are released bring it to rest for the next call.
        Wait(1.1);
        const float before = camera->GetCameraPosition().x;
        Wait(1);
        const float way = camera->GetCameraPosition().x - before;
        std::ranges::for_each(keys, [](Key key) { GetInput().FeedKey(key, false); });
        Wait(2);
        // Turns the way on the land into pixels, so that the zoom does not matter: 75 units at a
        // zoom of 180 are 75 * 360 / 180 = 150.
        return way * 360 / camera->GetZoom();
    };
    EXPECT_NEAR(pixelsInASecond({Key::D}), 150, 4);
    // Shift makes an arrow key three times as fast, but together with a letter key it moves
    // nothing.
    EXPECT_NEAR(pixelsInASecond({Key::LeftShift, Key::Left}), -450, 10);
    EXPECT_EQ(pixelsInASecond({Key::LeftShift, Key::A}), 0);
    // Only the zoom counts here, so the result is dropped. Q and E held together do not cancel out
    // but end at MinZoom.
    pixelsInASecond({Key::Q, Key::E});
    EXPECT_NEAR(camera->GetZoom(), View::MinZoom, 0.1f);
}

TEST_F(IslandCameraTest, AnimationsTakeTurnsOrEachOthersPlace) {
    Enter();
    std::vector<bool> ends;
    const auto to = [&](float x) {
        return CameraAnimationBuilder(1).SetPosition({}, {x, -1200}).SetFinishedCallback({camera, [&](bool completed) {
                                                                                              ends.push_back(completed);
                                                                                          }});
    };
    // Each takes 1 s and none may interrupt. The first ends at 400, and after 1.5 s the second is
    // halfway from 400 to -400, so at about 0. The third finds one already waiting and is not
    // taken: it never moves the camera and never reports an end.
    camera->StartAnimation(to(400), false);
    camera->StartAnimation(to(-400), false);
    camera->StartAnimation(to(900), false);
    Wait(1.5);
    EXPECT_NEAR(camera->GetCameraPosition().x, 0, 45);

    auto& car = stage->root.AddChild("car");
    car.GetTransform().SetPosition({100, -1000});
    // This one may interrupt, so the second animation ends unfinished and reports false.
    camera->StartAnimation(CameraAnimationBuilder().SetFollowTarget(car, {0, 20}), true);
    Wait(2);
    // Without its target the camera stays where it last followed it, at (100, -1000) plus the
    // offset (0, 20), and the animation goes on.
    car.Destroy();
    Wait(1);
    EXPECT_TRUE(camera->IsAnimating() && IsNear(camera->GetCameraPosition(), {100, -980}));
    EXPECT_EQ(ends, (std::vector{true, false}));
}

TEST_F(IslandCameraTest, LandForSaleIsOfferedOnArrivingUnlessThePlayerInterferes) {
    Enter();
    tests::PopupAnswer answer(city.Get<PopupManager>());
    RunFrames();
    // Forgets what was asked for while entering, so only the offers of land are counted.
    answer.answered.clear();
    auto& model = city.GetIsland().GetCameraOperator();
    model.ScrollToClosestExpansion(ZoomLevel::CenterMax);
    Wait(0.3);
    // A touch 0.3 s into the scroll breaks it off, and the offer that waits for the arrival must
    // not follow. The same scroll left alone brings exactly one.
    Touch(TouchPhase::Began, {{10, 10}});
    Wait(1);
    EXPECT_TRUE(answer.answered.empty());

    model.ScrollToClosestExpansion(ZoomLevel::CenterMax);
    Wait(1);
    ASSERT_EQ(answer.answered.size(), 1u);
    EXPECT_TRUE(dynamic_cast<BuyExpansionPopupRequest*>(answer.answered[0].get()));
    EXPECT_NEAR(camera->GetZoom(), 266.7f, 0.1f);
}

// Counts the clicks that reach it and claims them. Drags are not claimed, so the camera can still
// move the ground.
class ClickCounter : public engine::Subscriber, public IIslandPointerHandler {
public:
    explicit ClickCounter(IslandPointerHandlerPriority priority) : _priority(priority) {}
    IslandPointerHandlerPriority GetPriority() const override { return _priority; }
    // Only a handler with the grid's priority is reached while input is locked, which lets the
    // test tell the two counters apart.
    bool AllowWhileBlocked() const override { return _priority == IslandPointerHandlerPriority::IslandIsometricGrid; }
    // The count is at least 1 after the increment, so this is always true and the click goes to
    // nobody else.
    bool HandlePointerClick(engine::PointerEvent&) override { return ++clicks; }
    bool HandlePointerDown(engine::PointerEvent&) override { return true; }
    bool HandlePointerUp(engine::PointerEvent&) override { return true; }
    bool HandleDrag(engine::PointerEvent&) override { return false; }

    int clicks = 0;

private:
    IslandPointerHandlerPriority _priority;
};

TEST_F(IslandCameraTest, ATapGoesToTheFirstWhoMayHaveItAndADragIsNoTap) {
    Enter();
    ClickCounter grid(IslandPointerHandlerPriority::IslandIsometricGrid);
    ClickCounter land(IslandPointerHandlerPriority::ExpansionManager);
    // The grid is registered first, yet the land gets the tap, so the priority decides and not the
    // order of registration.
    stage->input.RegisterPointerHandler(&grid);
    stage->input.RegisterPointerHandler(&land);
    // The three frames of rest before the lift keep the ground from flying on, so the next touch
    // meets a camera at rest.
    const auto swipe = [&](int frames) {
        Swipe({800, 300}, {20, 0}, frames);
        RunFrames(3);
        Touch(TouchPhase::Ended, {{800 + 20 * float(frames), 300}});
    };
    swipe(0);
    // A swipe of 3 frames covers 60 pixels and is a drag, so only the tap before it is counted.
    swipe(3);
    EXPECT_EQ(std::pair(land.clicks, grid.clicks), std::pair(1, 0));

    // Lifted without a rest, this swipe sends the ground flying. The tap that follows is used up
    // by stopping it and reaches no handler.
    Swipe({800, 300}, {20, 0}, 5);
    Touch(TouchPhase::Ended, {{900, 300}});
    RunFrames(5);
    swipe(0); // which only stops the ground
    EXPECT_FALSE(camera->IsAnimating());
    EXPECT_EQ(std::pair(land.clicks, grid.clicks), std::pair(1, 0));

    // With the lock held the land is passed over and the grid gets the tap. The swipe after it
    // neither clicks nor moves the camera.
    const auto lock = stage->inputGate.Lock({InputDisableRequestSource::Tutorial, InputHandlerFlags::IslandTutorial});
    const Vector2 before = camera->GetCameraPosition();
    swipe(0);
    swipe(3);
    EXPECT_EQ(std::pair(land.clicks, grid.clicks), std::pair(1, 1));
    EXPECT_EQ(camera->GetCameraPosition(), before);
}

} // namespace
} // namespace vtl
