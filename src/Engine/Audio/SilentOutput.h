#pragma once

#include "Engine/Audio/AudioOutput.h"

#include <map>

namespace engine {

// For a game that nobody hears. Sounds last as long as they would by the application's clock, but their samples are
// never read.
class SilentOutput : public IAudioOutput {
public:
    Voice Play(const std::string& clip, float volume, bool loops) override;
    void Stop(Voice voice) override { _ends.erase(voice); }
    void SetVolume(Voice voice, float volume) override {}
    bool IsPlaying(Voice voice) const override;
    double GetLength(const std::string& clip) override;

private:
    std::map<std::string, double> _lengths;
    std::map<Voice, double> _ends; // in seconds since the start
    Voice _lastVoice = 0;
};

} // namespace engine
