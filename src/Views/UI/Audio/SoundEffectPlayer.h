#pragma once

#include "Engine/Audio/AudioOutput.h"
#include "Engine/Base/Subscriber.h"
#include "Engine/Scene/Routine.h"
#include "Views/UI/Audio/Clip.h"

#include <map>

namespace vtl {

// The effects behind the AudioManager.
class SoundEffectPlayer : public engine::Subscriber {
public:
    void PlayClip(Clip clip, bool playOneAtATime, float volumeScale, float delay);
    void PlayLoopingClip(Clip clip, float volumeScale); // once for each clip
    void StopLoopingClip(Clip clip);
    void SetVolume(float volume) { _soundEffectsVolume = volume; } // of those that begin later

    static float GetLength(Clip clip); // in seconds; 0 if it has no sound

private:
    engine::Routine PlayLater(Clip clip, bool playOneAtATime, float volumeScale, float delay);

    std::map<Clip, double> _clipLastPlayTime;
    std::map<Clip, engine::Voice> _loopingClips;
    float _soundEffectsVolume = 1;
};

} // namespace vtl
