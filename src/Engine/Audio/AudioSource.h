#pragma once

#include "Engine/Audio/AudioOutput.h"
#include "Engine/Scene/Component.h"

namespace engine {

// Plays one clip at a time, from a template or as told, and any number of short ones over it. It falls silent when its
// object is deactivated.
class AudioSource : public Component {
public:
    FIELDS(Component, _clip, _volume, _loops)

    void SetClip(std::string clip) { _clip = std::move(clip); } // from the next start on
    float GetVolume() const { return _volume; }
    void SetVolume(float volume); // 0 to 1
    void SetLoops(bool loops) { _loops = loops; }

    void Play(); // from the beginning
    void Stop();
    bool IsPlaying() const;
    // At a part of the source's volume.
    void PlayOneShot(const std::string& clip, float volumeScale = 1);

protected:
    void OnDisabled() override { Stop(); }

private:
    std::string _clip;
    float _volume = 1;
    bool _loops = false;
    Voice _voice = 0;
};

} // namespace engine
