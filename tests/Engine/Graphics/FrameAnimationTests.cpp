/*
 * Runs a looping animation of three sprites past its end, then plays it once without looping and
 * checks that it stops on its last frame and reports that once.
 */
#include "Engine/Graphics/FrameAnimation.h"

#include "Engine/Graphics/SpriteRenderer.h"
#include "Support/TestApplication.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

TEST(FrameAnimationTest, ShowsItsFramesInTurnAndTellsWhenItIsOver) {
    tests::TestApplication test;
    auto& object = test.application.GetScenes().CreateObject("fountain");
    auto& renderer = object.AddComponent<SpriteRenderer>();
    auto& animation = object.AddComponent<FrameAnimation>();
    FrameAnimation::Frames frames;
    for (int i = 0; i < 3; ++i) {
        frames.push_back(std::make_shared<Sprite>());
    }
    animation.SetFrames(frames);
    animation.SetFramesPerSecond(10);
    // The index of the sprite on show, or 3 if it is none of them.
    const auto shown = [&] { return std::ranges::find(frames, renderer.GetSprite()) - frames.begin(); };

    EXPECT_EQ(shown(), 0);
    test.RunSeconds(0.11);
    EXPECT_EQ(shown(), 1);
    // At ten frames a second, 0.31 seconds are three whole steps, and the third wraps round to
    // frame 0. The extra hundredth keeps the times off the exact moments of change.
    test.RunSeconds(0.2);
    EXPECT_EQ(shown(), 0);

    int finished = 0;
    animation.FinishedEvent.Subscribe([&] { ++finished; });
    animation.SetLoops(false);
    animation.Play();
    test.RunSeconds(1);
    EXPECT_EQ(shown(), 2);
    EXPECT_EQ(finished, 1);
    EXPECT_FALSE(animation.IsPlaying());
}

} // namespace
} // namespace engine
