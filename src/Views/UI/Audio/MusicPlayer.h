#pragma once

#include "Engine/Audio/AudioOutput.h"
#include "Engine/Base/Subscriber.h"
#include "Engine/Scene/Routine.h"
#include "Views/UI/Audio/Clip.h"

#include <map>
#include <string>

namespace vtl {

// One piece of music that fades in and out. Times are in seconds.
class MusicAudioSource : public engine::Subscriber {
public:
    static constexpr float FadeTime = 1.5f;

    explicit MusicAudioSource(std::string clip) : _clip(std::move(clip)) {}

    void FadeIn(float volume); // from silence; a piece that still plays goes on from where it is
    void FadeOut();
    // For so long, and then back to full; without a duration for good.
    void SetVolume(float volume, float duration);

private:
    void Start(engine::Routine fade);
    engine::Routine Fade(float from, float to, float duration);
    engine::Routine FadeAndStop();
    engine::Routine Lower(float volume, float duration);
    void ApplyVolume(float volume);

    std::string _clip;
    engine::Voice _voice = 0;
    float _volume = 0;
    bool _isWanted = false; // fades in or plays
};

// The music behind the AudioManager: one piece at a time, fading into the next.
class MusicPlayer {
public:
    // While music is switched off, it is only remembered.
    void PlayMusic(MusicScene scene, bool isEnabled);
    void Toggle(bool isEnabled);
    // Without a duration it also holds for the pieces that follow.
    void SetVolume(float volume, float duration = 0);

private:
    std::map<MusicScene, MusicAudioSource> _sources;
    MusicAudioSource* _active = nullptr;
    float _currentVolume = 1;
};

} // namespace vtl
