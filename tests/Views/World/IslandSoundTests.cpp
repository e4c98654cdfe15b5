/*
 * Listens to a played island and checks that its sounds neither pile up nor go missing. Mixer
 * replaces the audio output and notes the time of every sound that is played. A test first
 * prepares the island, then calls StartRecording, plays the moment in question, and asks Count or
 * FindPeak about it. Both go through the sounds of TestAudio side by side with _beginnings.
 */
#include "Engine/Audio/SoundFile.h"
#include "Engine/Scene/Application.h"
#include "ScreenSupport/ShownIsland.h"
#include "Support/TestAudio.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <cstring>

using namespace vtl;

namespace {

// Remembers when each sound began, and mixes them as the device would.
class Mixer : public tests::TestAudio {
public:
    engine::Voice Play(const std::string& clip, float volume, bool loops) override {
        // One entry for each call keeps _beginnings in step with sounds, which the other methods
        // read by the same index.
        _beginnings.push_back(GetNow());
        return TestAudio::Play(clip, volume, loops);
    }

    void StartRecording() { _start = GetNow(); }
    std::int64_t Count(std::string_view clip) const {
        std::int64_t count = 0;
        for (std::size_t i = 0; i < sounds.size(); ++i) {
            count += sounds[i].clip == clip && _beginnings[i] >= _start ? 1 : 0;
        }
        return count;
    }
    // The loudest moment of the recording, with the music. Beyond 1 it is distorted.
    float FindPeak() const {
        // A sample has 16 bits, hence two bytes.
        constexpr int SamplesPerSecond = engine::SoundBytesPerSecond / 2;
        std::vector<float> mix(std::size_t((GetNow() - _start) * SamplesPerSecond));
        for (std::size_t i = 0; i < sounds.size(); ++i) {
            // Sounds from before the recording are left out, except for loops that still play,
            // such as music. Those are mixed in from the start.
            if (_beginnings[i] < _start && !(sounds[i].loops && sounds[i].isPlaying)) {
                continue;
            }
            const auto samples = Read(sounds[i].clip);
            auto place = std::size_t(std::max(_beginnings[i] - _start, 0.0) * SamplesPerSecond);
            for (std::size_t next = 0; place < mix.size() && (next < samples.size() || sounds[i].loops); ++next) {
                // Dividing by 32768 brings samples to the range from -1 to 1. Two sounds of 16384
                // at full volume add up to exactly 1.
                mix[place++] += float(samples[next % samples.size()]) / 32768 * sounds[i].volume;
            }
        }
        // The inner comparison ignores the sign but max returns the sample with it, so the sign is
        // dropped again. Some time must have passed since StartRecording, as max needs at least
        // one sample.
        return std::abs(std::ranges::max(mix, {}, [](float sample) { return std::abs(sample); }));
    }

private:
    static double GetNow() { return engine::Application::Get().GetClock().GetSecondsSinceStart(); }
    static std::vector<std::int16_t> Read(const std::string& clip) {
        const std::string bytes =
            engine::ReadSoundFile(engine::FindSoundFile(engine::Application::Get().GetContent(), clip));
        std::vector<std::int16_t> samples(bytes.size() / 2);
        std::memcpy(samples.data(), bytes.data(), samples.size() * 2);
        return samples;
    }

    std::vector<double> _beginnings;
    double _start = 0;
};

class IslandSoundTest : public testing::Test, public tests::ShownIsland {
protected:
    Mixer& mixer =
        static_cast<Mixer&>(engine::Application::Get().AddService<engine::IAudioOutput>(std::make_unique<Mixer>()));
};

TEST_F(IslandSoundTest, FiveBuildingsFinishedInTheBackgroundAreOneFanfare) {
    Play("give Crane 5 \n give Cash 900000 \n level 12 \n begin \n wait 1s");
    for (int shop = 0; shop < 5; ++shop) {
        ASSERT_TRUE(GetMayor().Buy(shop < 2 ? "bakery" : "cottage"));
    }
    // Lets the sounds of buying begin before the recording, so that they count neither as fanfares
    // nor towards the peak.
    Play("wait 5s");
    mixer.StartRecording();
    Play("away 10m \n wait 2s");
    EXPECT_EQ(mixer.Count("construction-finished"), 1);
    EXPECT_LE(mixer.FindPeak(), 1);
}

TEST_F(IslandSoundTest, ARoadIsHeardTileByTile) {
    Play("tap roadsButton \n wait 1s");
    mixer.StartRecording();
    // The stroke goes 500 by 250, two to one like the side of a tile, and so follows a row of
    // tiles.
    Play("draw 500 240 1000 490 \n wait 1s");
    EXPECT_GE(mixer.Count("place-road"), 3);
}

} // namespace
