/*
 * Builds Tweener components from small markup snippets, lets simulated frames pass and checks
 * where the tracks have left their objects. The fixture's Make assembles the object and counts
 * finished plays; a case then starts the tweener, runs frames and reads the local x. The ease
 * functions are checked directly, and the edge tweener gets a scene of its own.
 */
#include "Engine/Graphics/SpriteRenderer.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Interface/UIImage.h"
#include "ScreenSupport/TestInterface.h"
#include "Views/UI/Tweens/Tweener.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

namespace vtl {
namespace {

class TweenerTest : public testing::Test, public tests::TestInterface {
protected:
    TweenerTest() : TestInterface(VTL_CONTENT) {}

    // The extra components are written ahead of the Tweener inside the same object, the attributes
    // go into the Tweener's own tag. The listener holds this fixture, so plays of several tweeners
    // add up in one counter.
    Tweener& Make(std::string_view tracks, std::string_view attributes = {}, std::string_view components = {}) {
        auto& object = Build(fmt::format("<object name='moved'>{}<Tweener {}><tracks>{}</tracks></Tweener></object>",
                                         components, attributes, tracks));
        Tweener& tweener = *object.GetComponent<Tweener>();
        tweener.FinishedPlayingEvent.Subscribe([this](Tweener&) { ++finished; });
        return tweener;
    }
    static float GetX(const Tweener& tweener) { return tweener.GetTransform().GetLocalPosition().x; }

    // Straight line over 60 units. A track without a duration takes 60 frames here, so one frame
    // is one unit: 15 frames lead to 15.
    static constexpr auto Slide = "<TransformLocalPositionX from='0' to='60' curve='0 0, 1 1'/>";
    int finished = 0;
};

TEST(EaseTest, EveryEaseGoesFromZeroToOneOnItsOwnWay) {
    // Indexed by the number of the EaseType, so the 30 values must keep the order of the enum. For
    // example the second of each row is quadratic: 1 - 0.7² = 0.51, 0.3² = 0.09, 2 · 0.3² = 0.18.
    // Negative values belong to eases that first swing back.
    const std::vector<float> atThreeTenths{
        0.45399f, 0.51f, 0.657f, 0.7599f, 0.83193f, 0.875f,   0.71414f, 0.90713f,  0.875f,    0.68063f,
        0.10899f, 0.09f, 0.027f, 0.0081f, 0.00243f, 0.00781f, 0.04606f, -0.0802f,  -0.00391f, 0.06938f,
        0.20611f, 0.18f, 0.108f, 0.0648f, 0.03888f, 0.03125f, 0.1f,     -0.07883f, 0.02394f,  0.045f};
    for (const EaseType ease : engine::EnumValues<EaseType>()) {
        SCOPED_TRACE(engine::ToText(ease));
        EXPECT_EQ(EaseUtilities::GetEvaluatedTime(ease, 0), 0);
        EXPECT_NEAR(EaseUtilities::GetEvaluatedTime(ease, 0.3f), atThreeTenths[std::size_t(ease)], 0.0001);
        // Time past the end is clamped to 1 and not extrapolated.
        EXPECT_EQ(EaseUtilities::GetEvaluatedTime(ease, 1.5f), 1);
    }
    // 0.3 reaches just the first half of an in-out ease. The second half mirrors it: 1 - 0.02394 =
    // 0.97606.
    EXPECT_NEAR(EaseUtilities::GetEvaluatedTime(EaseType::InOutElastic, 0.7f), 0.97606f, 0.0001);
    EXPECT_THROW(EaseUtilities::GetEvaluatedTime(EaseType(30), 0.5f), engine::Error);
}

TEST_F(TweenerTest, APlayEndsExactlyOnItsEndInEitherDirection) {
    Tweener& tweener = Make(Slide);
    tweener.Play();
    RunFrames(15);
    EXPECT_NEAR(GetX(tweener), 15, 0.01);
    // A second Play is refused with a warning and must not restart the run, which would otherwise
    // stand at 50 after the next 50 frames.
    tweener.Play();
    EXPECT_TRUE(log.Expect(engine::LogType::Warning, "is already playing."));
    RunFrames(50);
    // Compared exactly: the last step has to set the end value itself, whatever the frame times
    // add up to.
    EXPECT_EQ(GetX(tweener), 60);
    EXPECT_TRUE(tweener.IsAtEnd());

    tweener.PlayReverse();
    RunFrames(15);
    EXPECT_NEAR(GetX(tweener), 45, 0.01);
    RunFrames(50);
    EXPECT_EQ(GetX(tweener), 0);
    EXPECT_TRUE(tweener.IsAtStart());
    // One for each direction; the refused Play adds none.
    EXPECT_EQ(finished, 2);
}

TEST_F(TweenerTest, ItWaitsWhilePausedOrInactiveAndThenGoesOn) {
    Tweener& tweener = Make(Slide, "playOnStart='true'");
    RunFrames(10);
    // Read instead of assumed, since what counts is how far the later frames carry it from here.
    const float reached = GetX(tweener);
    tweener.TogglePause();
    RunFrames(10);
    tweener.TogglePause();
    tweener.GetObject().SetActive(false);
    RunFrames(10);
    tweener.GetObject().SetActive(true);
    RunFrames(10);
    // Of the last 30 frames ten pass paused and ten inactive, so just ten move it.
    EXPECT_NEAR(GetX(tweener), reached + 10, 0.01);
}

TEST_F(TweenerTest, ALoopWrapsItsOffsetAndNeverFinishes) {
    Tweener& tweener = Make(Slide, "loop='true'");
    // The offset is in seconds. Seven whole rounds drop out of 7.5, and the remaining half round
    // gives 30.
    tweener.PlayWithOffset(7.5f);
    EXPECT_NEAR(GetX(tweener), 30, 0.01);
    RunFrames(45);
    // 30 + 45 = 75 wraps to 15. The tolerance allows for a frame at the seam.
    EXPECT_NEAR(GetX(tweener), 15, 1.1);
    EXPECT_EQ(finished, 0);
}

TEST_F(TweenerTest, ADynamicTrackBeginsWhereAnEarlierOneLeftOff) {
    // The dynamic track is written first but starts second. It must read its beginning when its
    // delay is over, at 60, and not at Play, at 0; half a second later it is at 30. The Delay
    // track lasts 2 + 1 seconds, so the whole ends between frames 150 and 185.
    Tweener& tweener =
        Make(std::string("<TransformLocalPositionX dynamicFrom='true' to='0' delay='1' curve='0 0, 1 1'/>") + Slide +
             "<Delay delay='2'/>");
    tweener.Play();
    RunFrames(90);
    EXPECT_NEAR(GetX(tweener), 30, 0.1);
    RunFrames(60);
    EXPECT_EQ(finished, 0);
    RunFrames(35);
    EXPECT_EQ(finished, 1);
}

TEST_F(TweenerTest, SyncedLoopsAreInStepHoweverLateTheyCame) {
    constexpr auto Synced = "playOnStart='true' syncedLoop='true' syncInterval='2'";
    const Tweener& early = Make(Slide, Synced);
    RunFrames(37);
    const Tweener& late = Make(Slide, Synced);
    EXPECT_NEAR(GetX(late), GetX(early), 0.1);
    RunFrames(111);
    // 37 + 111 = 148 frames are 28 into the second interval of 120.
    EXPECT_NEAR(GetX(early), 30, 2.1);
    EXPECT_NEAR(GetX(late), GetX(early), 1.1);
}

TEST_F(TweenerTest, ASwitchTurnsOnAtTheEndAndOffAtOnce) {
    Tweener& tweener = Make("<CanvasGroupInteractable from='false' to='true' ease='OutBack'/>"
                            "<BehaviourToggle component='image' from='true' to='false'/>",
                            {}, "<CanvasGroup/><object name='image'><RectTransform/><Image/></object>");
    tweener.Play();
    // After two thirds of the time OutBack is already above 1, yet the switch to true must wait
    // for the real end.
    RunFrames(40);
    EXPECT_FALSE(Find<engine::CanvasGroup>("moved").IsInteractable());
    EXPECT_FALSE(Find<engine::UIImage>("image").IsEnabled());
    RunFrames(25);
    EXPECT_TRUE(Find<engine::CanvasGroup>("moved").IsInteractable());
}

TEST_F(TweenerTest, BackwardsARendererGetsItsFirstSpriteAgainAndAnImageDoesNot) {
    Tweener& tweener = Make("<ImageSprite from='currency/cash' to='currency/gold'/>"
                            "<SpriteRendererSprite from='currency/cash' to='currency/gold'/>",
                            {}, "<RectTransform/><Image/><SpriteRenderer/>");
    tweener.PlayReverseFromEnd();
    RunFrames(70);
    // The two sprite tracks differ on purpose when played backwards, so they can't simply share
    // one implementation.
    EXPECT_EQ(Find<engine::UIImage>("moved").GetSprite()->name, "currency/gold");
    EXPECT_EQ(Find<engine::SpriteRenderer>("moved").GetSprite()->name, "currency/cash");
}

TEST_F(TweenerTest, ATrackFollowsAGoalThatMoves) {
    auto& goal = Build("<object name='goal'><RectTransform position='100, 0'/></object>");
    Tweener& tweener = Make("<RectTransformPositionX dynamicFrom='true'/>", {}, "<RectTransform position='0, 7'/>");
    using Place = engine::OptionalRef<engine::RectTransform>;
    // The goal is a RectTransform and not a number; the track keeps reading its position while it
    // plays.
    tweener.GetTrack<float, Place>("RectTransformPositionX").SetTo(goal.GetComponent<engine::RectTransform>());
    tweener.Play();
    RunFrames(30);
    goal.GetComponent<engine::RectTransform>()->SetAnchoredPosition({200, 50});
    RunFrames(35);
    EXPECT_NEAR(GetX(tweener), 200, 0.01);
    EXPECT_NEAR(tweener.GetTransform().GetLocalPosition().y, 7, 0.01);

    tweener.PlayFromStart();
    RunFrames(30);
    const float x = GetX(tweener);
    goal.Destroy();
    RunFrames(10);
    // Without its goal the track leaves the object where it was.
    EXPECT_EQ(GetX(tweener), x);
}

TEST(EdgeTweenerTest, WhatSlidesInBeginsBeyondTheNotch) {
    tests::TestInterface scene(VTL_CONTENT);
    scene.device.ChangeFacts().safeArea = {60, 0, 1220, 720};
    scene.Build(R"(<object name="safe"><RectTransform anchors="stretch"/><SafeAreaRect/>
        <object name="bar"><RectTransform/><EdgeTweener horizontalType="Left" horizontalOffset="-100"/>
            <Tweener><tracks><AnchoredPositionX/></tracks></Tweener></object></object>)");
    scene.RunFrames(2);
    // 60 of inset and 100 of offset make 160, just past the bound.
    EXPECT_LT(scene.Find<Tweener>("bar").GetTrack<float>("AnchoredPositionX").GetFrom(), -155);
}

} // namespace
} // namespace vtl
