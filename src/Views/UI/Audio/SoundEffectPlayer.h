#pragma once

#include "Engine/Audio/AudioOutput.h"
#include "Engine/Base/Subscriber.h"
#include "Engine/Scene/Routine.h"
#include "Views/UI/Audio/Clip.h"

#include <map>

namespace vtl {

// The effects behind the AudioManager. A clip that is asked for several times at one moment sounds once: more of it
// would only be louder.
class SoundEffectPlayer : public engine::Subscriber {
public:
    void PlayClip(Clip clip, bool playOneAtATime, float volumeScale, float delay);
    void PlayLoopingClip(Clip clip, float volumeScale); // once for each clip
    void StopLoopingClip(Clip clip);
    void StopLoopingClips();
    void SetVolume(float volume); // of the looping ones and of all that begin later

    static float GetLength(Clip clip); // in seconds; 0 if it has no sound

private:
    struct Loop {
        engine::Voice voice;
        float volumeScale;
    };

    engine::Routine PlayLater(Clip clip, bool playOneAtATime, float volumeScale, float delay);

    std::map<Clip, double> _clipLastPlayTime;
    std::map<Clip, Loop> _loopingClips;
    float _soundEffectsVolume = 1;
};

} // namespace vtl
