#pragma once

#include "Engine/Audio/AudioOutput.h"
#include "Engine/Base/Subscriber.h"

#include <array>
#include <future>
#include <map>
#include <memory>

namespace engine {

// Plays ogg and wav files on the device, silently if it has no loudspeaker. Files are read on other threads: a sound
// begins as soon as it is there. Short ones are kept, music goes when nobody plays it any more.
class MixerOutput : public IAudioOutput, public Subscriber {
public:
    MixerOutput();
    ~MixerOutput() override;

    Voice Play(const std::string& clip, float volume, bool loops) override;
    void Stop(Voice voice) override;
    void SetVolume(Voice voice, float volume) override;
    bool IsPlaying(Voice voice) const override;
    double GetLength(const std::string& clip) override;

private:
    class Clip;
    using Sound = std::shared_future<std::shared_ptr<Clip>>; // empty if it can't be played

    struct Channel {
        Voice voice = 0; // 0 while the channel is free
        std::string clip;
        Sound sound;
        float volume = 1;
        bool loops = false;
        bool hasBegun = false;
    };
    static constexpr std::size_t ChannelCount = 48;

    Sound GetSound(const std::string& clip);
    Channel* Find(Voice voice);
    int IndexOf(const Channel& channel) const { return int(&channel - _channels.data()); }

    void OnFrame();
    void Update(Channel& channel);
    void Free(Channel& channel);
    void OnPaused(bool paused);

    bool _isOpen;
    std::map<std::string, Sound> _sounds;
    std::array<Channel, ChannelCount> _channels;
    Voice _lastVoice = 0;
};

} // namespace engine
