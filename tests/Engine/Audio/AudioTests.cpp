#include "Engine/Audio/AudioSource.h"
#include "Engine/Audio/MixerOutput.h"
#include "Engine/Audio/SoundFile.h"
#include "Support/TestApplication.h"

#include <gtest/gtest.h>

#include <thread>

using engine::AudioSource;
using engine::LogType;

namespace {

// Silence of some milliseconds: 8 bits, one channel, 8000 a second.
std::string MakeWave(std::uint32_t milliseconds) {
    const std::uint32_t count = milliseconds * 8;
    const auto number = [](std::uint32_t value, int bytes) {
        return std::string(reinterpret_cast<const char*>(&value), std::size_t(bytes));
    };
    return "RIFF" + number(36 + count, 4) + "WAVEfmt " + number(16, 4) + number(1, 2) + number(1, 2) + number(8000, 4) +
           number(8000, 4) + number(1, 2) + number(8, 2) + "data" + number(count, 4) + std::string(count, '\x80');
}

class AudioTest : public testing::Test {
protected:
    tests::TestApplication app;
    AudioSource& source = app.application.GetScenes().CreateObject("Source").AddComponent<AudioSource>();
};

TEST_F(AudioTest, ASourcePlaysItsClipAndShortOnesOverIt) {
    source.SetClip("music");
    source.SetLoops(true);
    source.SetVolume(0.5f);
    source.Play();
    source.PlayOneShot("click", 0.5f);
    EXPECT_TRUE(source.IsPlaying());
    source.SetVolume(0.25f);
    const auto& sounds = app.audio.sounds;
    ASSERT_EQ(sounds.size(), 2u);
    EXPECT_EQ(sounds[0].clip, "music");
    EXPECT_TRUE(sounds[0].loops);
    EXPECT_EQ(sounds[0].volume, 0.25f);
    EXPECT_EQ(sounds[1].volume, 0.25f);

    source.GetObject().SetActive(false);
    EXPECT_FALSE(source.IsPlaying());
    source.Play();
    EXPECT_EQ(sounds.size(), 2u);
}

// On a device without loudspeakers, as in CI.
class MixerTest : public AudioTest {
protected:
    MixerTest() {
        setenv("SDL_AUDIODRIVER", "dummy", 1);
        app.folder.Write("content/sounds/short.wav", MakeWave(100));
        app.folder.Write("content/sounds/long.wav", MakeWave(12'000));
        app.folder.Write("content/sounds/damaged.ogg", "OggS and then nothing that makes sense");
        app.application.AddService<engine::IAudioOutput>(std::make_unique<engine::MixerOutput>());
    }
    void WaitUntilSilent() {
        for (int i = 0; i < 5000 && source.IsPlaying(); ++i) {
            app.RunFrames();
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        EXPECT_FALSE(source.IsPlaying());
    }
};

TEST_F(MixerTest, PlaysFilesToTheirEnd) {
    auto& output = engine::IAudioOutput::Get();
    EXPECT_NEAR(output.GetLength("short"), 0.1, 0.01);
    source.SetClip("short");
    source.Play();
    EXPECT_TRUE(source.IsPlaying());
    WaitUntilSilent();

    source.SetClip("long");
    source.Play();
    app.RunFrames(3);
    EXPECT_TRUE(source.IsPlaying());
    source.Stop();
    EXPECT_FALSE(source.IsPlaying());
    for (int i = 0; i < 100; ++i) { // more than can be heard
        source.PlayOneShot("short");
    }
    app.RunFrames();
}

TEST_F(MixerTest, AConvertedSoundKeepsNoMoreRoomThanItNeeds) {
    const auto samples = engine::ReadSoundFile(app.application.GetContent().GetPath("sounds/long.wav"));
    EXPECT_LT(samples.capacity(), 13u * engine::SoundBytesPerSecond);
}

TEST_F(MixerTest, WhatCannotBePlayedIsLogged) {
    for (const std::string clip : {"missing", "damaged", "../../secret"}) {
        source.SetClip(clip);
        source.Play();
        WaitUntilSilent();
        EXPECT_TRUE(app.log.Expect(LogType::Error, clip)) << clip;
        EXPECT_EQ(engine::IAudioOutput::Get().GetLength(clip), 0);
    }
}

} // namespace
