#pragma once

#include <cstdint>
#include <string>

namespace engine {

// One sound while it is played. 0 is none; a voice that has ended never becomes another one.
using Voice = std::int64_t;

// Where sounds go. Clips are known by the names of their files in content/sounds, without the ending. A service of the
// application; without one, the device's loudspeakers are used.
class IAudioOutput {
public:
    virtual ~IAudioOutput() = default;
    static IAudioOutput& Get();

    virtual Voice Play(const std::string& clip, float volume, bool loops) = 0;
    virtual void Stop(Voice voice) = 0;
    virtual void SetVolume(Voice voice, float volume) = 0; // 0 to 1
    virtual bool IsPlaying(Voice voice) const = 0;
    // In seconds; 0 for a clip that is missing or damaged.
    virtual double GetLength(const std::string& clip) = 0;
};

} // namespace engine
