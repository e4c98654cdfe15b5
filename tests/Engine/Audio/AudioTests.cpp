/*
 * Plays generated and damaged sound files through the mixer and through the silent output, and
 * checks the lengths, the voices and the logged errors. The mixer needs real time to pass, so its
 * tests wait in short sleeps, while the silent output follows a clock that the test moves forward.
 * The last test decodes the game's own sounds and compares their true lengths with the ones read
 * from the files.
 */
#include "Engine/Audio/AudioOutput.h"
#include "Engine/Audio/MixerOutput.h"
#include "Engine/Audio/SilentOutput.h"
#include "Engine/Audio/SoundFile.h"
#include "Support/TestApplication.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <thread>

using engine::IAudioOutput;
using engine::LogType;

namespace {

// Silence of some milliseconds: 8 bits, one channel, 8000 a second.
std::string MakeWave(std::uint32_t milliseconds) {
    // At 8000 samples a second and one byte each, a millisecond takes 8 bytes.
    const std::uint32_t count = milliseconds * 8;
    // Takes the first bytes of the value as they lie in memory, which gives the order that WAVE
    // files need only on a little-endian machine.
    const auto number = [](std::uint32_t value, int bytes) {
        return std::string(reinterpret_cast<const char*>(&value), std::size_t(bytes));
    };
    // The 36 are the header bytes that follow the size field itself. Samples of 8 bits are
    // unsigned, so silence is the middle value 0x80 and not zero.
    return "RIFF" + number(36 + count, 4) + "WAVEfmt " + number(16, 4) + number(1, 2) + number(1, 2) + number(8000, 4) +
           number(8000, 4) + number(1, 2) + number(8, 2) + "data" + number(count, 4) + std::string(count, '\x80');
}

// On a device without loudspeakers, as in CI.
class MixerTest : public testing::Test {
protected:
    MixerTest() : output(OpenSilentOutput()) {
        app.folder.Write("content/sounds/short.wav", MakeWave(100));
        app.folder.Write("content/sounds/long.wav", MakeWave(12'000));
        app.folder.Write("content/sounds/damaged.ogg", "OggS and then nothing that makes sense");
    }
    IAudioOutput& OpenSilentOutput() {
        // Has to be set before the output is made, since SDL looks for its driver when audio is
        // opened.
        setenv("SDL_AUDIODRIVER", "dummy", 1);
        return app.application.AddService<IAudioOutput>(std::make_unique<engine::MixerOutput>());
    }
    void WaitUntilSilent(engine::Voice voice) {
        // The sleep lets the device play on in real time. The limit, at least five seconds, turns
        // a voice that never ends into a failure instead of a hang.
        for (int i = 0; i < 5000 && output.IsPlaying(voice); ++i) {
            app.RunFrames();
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        EXPECT_FALSE(output.IsPlaying(voice));
    }

    tests::TestApplication app;
    IAudioOutput& output;
};

TEST_F(MixerTest, PlaysFilesToTheirEnd) {
    EXPECT_NEAR(output.GetLength("short"), 0.1, 0.01);
    const engine::Voice brief = output.Play("short", 1, false);
    EXPECT_TRUE(output.IsPlaying(brief));
    WaitUntilSilent(brief);

    // Twelve seconds long, so that it can't have ended by itself before Stop is called.
    const engine::Voice music = output.Play("long", 0.5f, false);
    app.RunFrames(3);
    EXPECT_TRUE(output.IsPlaying(music));
    output.Stop(music);
    EXPECT_FALSE(output.IsPlaying(music));
    for (int i = 0; i < 100; ++i) { // more than can be heard
        output.Play("short", 1, false);
    }
    app.RunFrames();
}

TEST_F(MixerTest, AConvertedSoundKeepsNoMoreRoomThanItNeeds) {
    const auto samples = engine::ReadSoundFile(app.application.GetContent().GetPath("sounds/long.wav"));
    // Twelve seconds of sound may leave less than one second of unused room; a buffer that merely
    // doubled as it grew could keep far more.
    EXPECT_LT(samples.capacity(), 13u * engine::SoundBytesPerSecond);
}

TEST_F(MixerTest, WhatCannotBePlayedIsLogged) {
    for (const std::string clip : {"missing", "damaged", "../../secret"}) {
        WaitUntilSilent(output.Play(clip, 1, false));
        EXPECT_TRUE(app.log.Expect(LogType::Error, clip)) << clip;
        EXPECT_EQ(output.GetLength(clip), 0);
    }
}

// As scripts and tests of the screen play it: a sound that nobody hears ends when its time is over.
TEST_F(MixerTest, WithoutAListenerSoundsFollowTheGamesClock) {
    engine::SilentOutput silence;
    const engine::Voice brief = silence.Play("short", 1, false), music = silence.Play("short", 1, true);
    EXPECT_NEAR(silence.GetLength("long"), 12, 0.01);
    EXPECT_TRUE(silence.IsPlaying(brief));
    // One second is past the end of the 0.1 seconds of sound, but the looping voice goes on until
    // it is stopped.
    app.clock.Advance(1);
    EXPECT_FALSE(silence.IsPlaying(brief));
    EXPECT_TRUE(silence.IsPlaying(music));
    silence.Stop(music);
    EXPECT_FALSE(silence.IsPlaying(music));
    EXPECT_FALSE(silence.IsPlaying(silence.Play("damaged", 1, true)));
    EXPECT_TRUE(app.log.Expect(LogType::Error, "damaged"));
}

// Scripts only look at their lengths.
TEST(Sounds, OfTheGameCanAllBeHeard) {
    int count = 0;
    for (const auto& file : std::filesystem::directory_iterator(VTL_CONTENT "/sounds")) {
        if (file.path().extension() != ".ogg") {
            continue;
        }
        // The size of the decoded samples gives the real length, against which the quicker
        // ReadSoundLength is measured.
        const double seconds = double(engine::ReadSoundFile(file.path()).size()) / engine::SoundBytesPerSecond;
        EXPECT_NEAR(engine::ReadSoundLength(file.path()), seconds, 0.01) << file.path();
        EXPECT_GT(seconds, 0.01) << file.path();
        ++count;
    }
    // Without this an empty folder would pass, as the loop would have nothing to check.
    EXPECT_GT(count, 10);
}

} // namespace
