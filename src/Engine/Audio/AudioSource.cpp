/*
 * Passes everything on to the audio output and remembers only the voice of the last Play. Play
 * stops that one first, as its number would otherwise be lost. One-shots aren't remembered, so
 * Stop and SetVolume don't reach them.
 */
#include "Engine/Audio/AudioSource.h"

namespace engine {

void AudioSource::SetVolume(float volume) {
    _volume = volume;
    if (_voice) {
        IAudioOutput::Get().SetVolume(_voice, volume);
    }
}

void AudioSource::Play() {
    Stop();
    if (IsActiveAndEnabled()) {
        _voice = IAudioOutput::Get().Play(_clip, _volume, _loops);
    }
}

void AudioSource::Stop() {
    if (_voice) {
        IAudioOutput::Get().Stop(std::exchange(_voice, 0));
    }
}

bool AudioSource::IsPlaying() const {
    return _voice && IAudioOutput::Get().IsPlaying(_voice);
}

void AudioSource::PlayOneShot(const std::string& clip, float volumeScale) {
    if (IsActiveAndEnabled()) {
        IAudioOutput::Get().Play(clip, _volume * volumeScale, false);
    }
}

} // namespace engine
