#pragma once

#include "Engine/Audio/AudioOutput.h"

#include <map>
#include <string>
#include <vector>

namespace tests {

// Keeps what would be heard. Every sound goes on until it is stopped, or the test lets it end.
class TestAudio : public engine::IAudioOutput {
public:
    struct Sound {
        std::string clip;
        float volume;
        bool loops;
        bool isPlaying = true;
    };
    std::vector<Sound> sounds; // all so far; a voice is its number, from 1
    std::map<std::string, double> lengths;

    engine::Voice Play(const std::string& clip, float volume, bool loops) override;
    void Stop(engine::Voice voice) override { At(voice).isPlaying = false; }
    void SetVolume(engine::Voice voice, float volume) override { At(voice).volume = volume; }
    bool IsPlaying(engine::Voice voice) const override { return sounds.at(std::size_t(voice) - 1).isPlaying; }
    double GetLength(const std::string& clip) override; // a second unless the test said otherwise

private:
    Sound& At(engine::Voice voice) { return sounds.at(std::size_t(voice) - 1); }
};

} // namespace tests
