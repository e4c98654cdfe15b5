/*
 * Checks sprite animation at three levels: the bare animator stepped by hand, the component that
 * changes a renderer's sprite, and the group that gives this component one animation after
 * another. The fixture builds objects from markup, lets frames run and reads the result from the
 * name of the renderer's sprite, so the tests depend on the names in the content folder.
 */
#include "Engine/Graphics/SpriteRenderer.h"
#include "ScreenSupport/TestInterface.h"
#include "Views/UI/AnimatedSprites/AnimatedSprite.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

#include <set>

namespace vtl {
namespace {

// A digit for each step of one frame's time; "!" for a completion and "?" for a partial one.
TEST(SpriteAnimatorTest, EachModeHasItsOrderOfFramesWaitsAndEvents) {
    // With three frames at one per second, Update(1) moves on by one frame and the wait adds one
    // repeat. Loop completes on reaching frame 2, holds it for another step and restarts at 0;
    // PingEndPong waits at both ends; PingPongEnd turns at 2 without a wait.
    for (const auto& [mode, wanted] : {std::pair{AnimationMode::Loop, "1!2201!220"},
                                       {AnimationMode::PingEndPong, "!001?221!00"},
                                       {AnimationMode::PingPongEnd, "!00121!001"}}) {
        SpriteAnimator animator;
        animator.Change({.frameCount = 3, .framesPerSecond = 1, .mode = mode, .waitAtEndSeconds = 1});
        std::string shown;
        // The event fires inside Update, so its mark stands before the digit of the same step.
        animator.AnimationCompletedEvent.Subscribe([&](bool isPartial) { shown += isPartial ? '?' : '!'; });
        for (int step = 0; step < 8; ++step) {
            animator.Update(1);
            shown += std::to_string(animator.GetSpriteIndex());
        }
        EXPECT_EQ(shown, wanted) << engine::ToText(mode);
    }
}

class AnimatedSpriteTest : public testing::Test, public tests::TestInterface {
protected:
    AnimatedSpriteTest() : TestInterface(VTL_CONTENT) {}

    AnimatedSprite& Make(std::string_view attributes) {
        return *Build(fmt::format("<object><SpriteRenderer/><AnimatedSprite sprites='currency/coin' {}/></object>",
                                  attributes))
                    .GetComponent<AnimatedSprite>();
    }
    static engine::SpriteRenderer& GetRenderer(const AnimatedSprite& sprite) {
        return *sprite.GetObject().GetComponent<engine::SpriteRenderer>();
    }
    // Only the last character counts: currency/coin-06 gives 6, which works for frames 0 to 9.
    static int GetFrame(const AnimatedSprite& sprite) { return GetRenderer(sprite).GetSprite()->name.back() - '0'; }
};

TEST_F(AnimatedSpriteTest, ASingleOneEndsOnceEvenInALongFrame) {
    AnimatedSprite& sprite = Make("animationMode='Single' framesPerSecond='100' hideWhenPaused='true'");
    int completions = 0;
    sprite.AnimationCompletedEvent.Subscribe([&](bool) { ++completions; });
    // At 100 frames per second, 0.3 s is worth 30 sprite frames, far beyond the coin's last frame,
    // 7; the surplus must not complete a second run.
    clock.Advance(0.3);
    RunFrames(3);
    EXPECT_EQ(completions, 1);
    EXPECT_EQ(GetFrame(sprite), 7);
    EXPECT_FALSE(GetRenderer(sprite).IsEnabled());
}

TEST_F(AnimatedSpriteTest, AnotherRateKeepsTheFrame) {
    AnimatedSprite& sprite = Make("");
    RunFrames(17);
    sprite.SetFPS(1);
    RunFrames(50);
    EXPECT_EQ(GetFrame(sprite), 3);
}

TEST_F(AnimatedSpriteTest, SyncedOnesShowTheSameFrameButForTheirOffset) {
    const AnimatedSprite& early = Make("animationMode='SyncedLoop'");
    RunFrames(12);
    const AnimatedSprite& ahead = Make("animationMode='SyncedLoop' syncedLoopFrameOffset='2'");
    const AnimatedSprite& once = Make("animationMode='SyncedPlay' syncInterval='2'");
    RunFrames(85);
    // The sum does not wrap around, so the early sprite has to be on frame 5 or lower at this
    // moment.
    EXPECT_EQ(GetFrame(ahead), GetFrame(early) + 2);
    EXPECT_EQ(GetFrame(once), 7);
    RunFrames(27);
    EXPECT_EQ(GetFrame(once), 1);
}

TEST_F(AnimatedSpriteTest, AGroupGoesOnWithAnotherAnimationWhenOneIsOver) {
    auto& object =
        Build(R"(<object><SpriteRenderer/><AnimatedSprite/><AnimatedSpriteGroup animatedSprite="."><animations>
        <one sprites="currency/coin" animationMode="Single"/><one sprites="world/gull" repeatTimesMin="2" repeatTimesMax="3"/>
        </animations></AnimatedSpriteGroup></object>)");
    // A set will do, since neither the order of the animations nor the number of repeats matters
    // here.
    std::set<std::string> seen;
    for (int frame = 0; frame < 600; ++frame) {
        RunFrames();
        seen.insert(object.GetComponent<engine::SpriteRenderer>()->GetSprite()->name);
    }
    EXPECT_TRUE(seen.contains("currency/coin-06") && seen.contains("world/gull-02"));
    EXPECT_TRUE(object.GetComponent<AnimatedSprite>()->IsPlaying());
}

} // namespace
} // namespace vtl
