/*
 * Plays looping music by scene and lets one piece fade out while the next fades in. MusicPlayer
 * keeps a source for each scene it has met and passes its calls to the active one. A source does
 * its fading in routines, and Start stops the one before, so two fades never pull at the same
 * voice.
 */
#include "Views/UI/Audio/MusicPlayer.h"

#include "Engine/Base/Log.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Assets/AssetCollection.h"

#include <cmath>
#include <utility>

namespace vtl {
namespace {

constexpr float FullMusicVolume = 0.6f; // leaves room for the effects
constexpr float LoweringTime = 0.1f;

} // namespace

void MusicAudioSource::FadeIn(float volume) {
    // A repeated call ends here, so music that is already wanted does not drop back to silence.
    if (std::exchange(_isWanted, true)) {
        return;
    }
    auto& output = engine::IAudioOutput::Get();
    // A voice that still plays is left from a fade-out that was cut short, and it is used again.
    if (_voice == 0 || !output.IsPlaying(_voice)) {
        _voice = output.Play(_clip, 0, true);
    }
    Start(Fade(0, volume, FadeTime));
}

void MusicAudioSource::FadeOut() {
    if (std::exchange(_isWanted, false)) {
        Start(FadeAndStop());
    }
}

void MusicAudioSource::SetVolume(float volume, float duration) {
    // A source that is not wanted goes silent at once, as this routine takes the place of its
    // fade-out.
    Start(_isWanted ? Lower(volume, duration) : Fade(0, 0, 0));
}

void MusicAudioSource::Start(engine::Routine fade) {
    auto& routines = engine::Application::Get().GetRoutines();
    routines.StopAll(this);
    routines.Start(std::move(fade), this);
}

engine::Routine MusicAudioSource::Fade(float from, float to, float duration) {
    float elapsed = 0;
    // A duration of 0 skips the loop, and with it the division, and sets the volume directly.
    // Halfway from 0 to 1 the volume is 0.5, which reaches the output as 0.3.
    while (elapsed < duration) {
        ApplyVolume(std::lerp(from, to, elapsed / duration));
        co_yield engine::NextFrame();
        elapsed += engine::Application::Get().GetTime().scaledDelta;
    }
    ApplyVolume(to);
}

engine::Routine MusicAudioSource::FadeAndStop() {
    co_yield Fade(_volume, 0, FadeTime);
    if (_voice != 0) {
        engine::IAudioOutput::Get().Stop(std::exchange(_voice, 0));
    }
}

engine::Routine MusicAudioSource::Lower(float volume, float duration) {
    co_yield Fade(_volume, volume, LoweringTime);
    if (duration > 0) {
        co_yield engine::RealSeconds(duration);
        co_yield Fade(volume, 1, FadeTime);
    }
}

void MusicAudioSource::ApplyVolume(float volume) {
    _volume = volume;
    if (_voice != 0) {
        engine::IAudioOutput::Get().SetVolume(_voice, volume * FullMusicVolume);
    }
}

void MusicPlayer::PlayMusic(MusicScene scene, bool isEnabled) {
    if (scene == MusicScene::None || !engine::IsDefined(scene)) {
        engine::Log::Error("Cannot determine music clip for MusicScene: {}", engine::ToText(scene));
        scene = MusicScene::Game;
    }
    // A scene met before keeps its source. Entries of a map stay where they are when others are
    // added, so _active remains valid.
    MusicAudioSource& source = _sources.try_emplace(scene, "music-" + ToContentName(scene)).first->second;
    if (&source != _active) {
        // Toggle works on _active, so the old piece must be told to fade out before the pointer
        // changes.
        Toggle(false);
        _active = &source;
        Toggle(isEnabled);
    }
}

void MusicPlayer::Toggle(bool isEnabled) {
    if (_active) {
        isEnabled ? _active->FadeIn(_currentVolume) : _active->FadeOut();
    }
}

void MusicPlayer::SetVolume(float volume, float duration) {
    if (!_active) {
        return;
    }
    // A lowering for a limited time is not remembered, or the next piece would begin at it.
    if (duration <= 0) {
        _currentVolume = volume;
    }
    _active->SetVolume(volume, duration);
}

} // namespace vtl
