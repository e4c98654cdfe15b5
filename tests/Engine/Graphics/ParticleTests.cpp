/*
 * Builds particle systems from a template, lets a chosen stretch of game time pass and checks how
 * many particles live and where. Each test passes its own attributes to the fixture's Create,
 * which writes the template and places it in the active scene. The template also holds a child
 * with a system of its own that does not start by itself, so a test can see which calls reach
 * downwards.
 */
#include "Engine/Components.h"
#include "Engine/Graphics/ParticleSystem.h"
#include "Engine/Scene/TemplateLibrary.h"
#include "Support/TestApplication.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

class ParticleTest : public testing::Test {
protected:
    // Puts fields among the attributes and inside between the tags of the outer system. Forget has
    // to come after the file is written and before Instantiate, so that nothing the library read
    // earlier stands in for the new text.
    ParticleSystem& Create(const std::string& fields, const std::string& inside = {}) {
        test.folder.Write(
            "content/templates/sparks.xml",
            "<object name=\"sparks\"><ParticleSystem " + fields + ">" + inside +
                "</ParticleSystem><object name=\"child\"><ParticleSystem playsOnEnable=\"false\"/></object>"
                "</object>");
        library.Forget();
        return library.Instantiate<ParticleSystem>("sparks", test.application.GetScenes().GetActiveScene());
    }
    ParticleTest() { AddComponents(library.GetRegistry()); }

    tests::TestApplication test;
    // Built from the content and scenes of test, so it must be declared after it.
    TemplateLibrary library{test.application.GetContent(), test.application.GetScenes()};
};

TEST_F(ParticleTest, ParticlesComeAtARateAndLiveTheirTime) {
    auto& sparks =
        Create(R"(rate="60" lifetime="0.5" speed="10" direction="0" spread="0" size="4" sizeOverLife="0 1, 1 0")");
    test.RunSeconds(2);
    // At 60 a second and half a second of life, births and deaths balance at 60 * 0.5 = 30; the
    // tolerance covers particles at the edge of a frame.
    EXPECT_NEAR(double(sparks.GetParticles().size()), 30, 2);
    const Particle& oldest = sparks.GetParticles().front();
    // Direction 0 points along x. A particle aged 0.25 is at 2.5, and its size has shrunk from 4
    // to 4 * (1 - 0.5) = 2.
    EXPECT_NEAR(oldest.position.x, oldest.age * 10, 0.01f);
    EXPECT_NEAR(oldest.size, 4 * (1 - oldest.age / 0.5f), 0.01f);

    sparks.Stop();
    EXPECT_FALSE(sparks.IsPlaying());
    EXPECT_TRUE(sparks.HasParticles());
    // Stop ends the supply but lets living particles finish; 0.6 seconds outlast the longest
    // remaining life of 0.5.
    test.RunSeconds(0.6);
    EXPECT_FALSE(sparks.HasParticles());
}

TEST_F(ParticleTest, ABurstPlaysUntilItsLastParticleIsGone) {
    auto& sparks = Create(R"(loops="false" duration="0.2" rate="0" lifetime="1" maxParticles="7")",
                          R"(<bursts><burst time="0" count="5"/><burst time="0.1" count="10"/></bursts>)");
    test.RunFrames();
    EXPECT_EQ(sparks.GetParticles().size(), 5u);
    test.RunSeconds(0.9);
    // The second burst asks for 10, but with 5 alive and at most 7 allowed only 2 fit. The
    // duration of 0.2 is long over, yet the system counts as playing while particles live.
    EXPECT_EQ(sparks.GetParticles().size(), 7u);
    EXPECT_TRUE(sparks.IsPlaying());
    // That makes about 1.2 seconds, past the end of the second burst's particles at 0.1 + 1.
    test.RunSeconds(0.3);
    EXPECT_FALSE(sparks.IsPlaying());
    sparks.Play();
    test.RunFrames();
    // Play starts the clock at zero again, so the first burst fires once more.
    EXPECT_EQ(sparks.GetParticles().size(), 5u);
}

TEST_F(ParticleTest, PlayingPausingAndClearingReachTheSystemsBelow) {
    auto& sparks = Create(R"(rate="60")");
    auto& child = *sparks.GetObject().Find("child")->GetComponent<ParticleSystem>();
    test.RunFrames(10);
    EXPECT_FALSE(child.IsPlaying());
    sparks.Play();
    test.RunFrames(10);
    EXPECT_TRUE(child.HasParticles());
    sparks.Pause();
    // Taken right after the pause; neither births nor deaths may change it in the next ten frames.
    const auto count = sparks.GetParticles().size();
    test.RunFrames(10);
    EXPECT_EQ(sparks.GetParticles().size(), count);
    sparks.Clear();
    EXPECT_FALSE(child.HasParticles());
}

TEST_F(ParticleTest, ASimulatedSystemMovesOnlyWhenItIsTold) {
    auto& sparks = Create(R"(rate="100" lifetime="9")");
    // One second at a rate of 100 gives 100 particles, and a lifetime of 9 lets none die. Were the
    // system still running by itself afterwards, the next second would bring it to about 200.
    sparks.Simulate(1);
    EXPECT_NEAR(double(sparks.GetParticles().size()), 100, 1);
    test.RunSeconds(1);
    EXPECT_NEAR(double(sparks.GetParticles().size()), 100, 1);
}

TEST_F(ParticleTest, InWorldSpaceTheyStayWhereTheyBegan) {
    auto& sparks = Create(R"(rate="60" speed="0" lifetime="9" usesWorldSpace="true")");
    sparks.GetTransform().SetPosition({50, 0});
    test.RunFrames(2);
    sparks.GetTransform().SetPosition({90, 0});
    test.RunFrames(2);
    // With speed 0 only the system's own movement could shift a particle. GetPlace turns stored
    // positions into world positions: the front one is the oldest, born at 50, and the back one
    // the newest, born at 90.
    EXPECT_EQ(sparks.GetPlace().Apply(sparks.GetParticles().front().position), Vector3(50, 0));
    EXPECT_EQ(sparks.GetPlace().Apply(sparks.GetParticles().back().position), Vector3(90, 0));
}

} // namespace
} // namespace engine
