/*
 * Plays single and looping effects through the audio output. A single effect is checked against
 * the last start of the same clip, and a request that is dropped leaves that time as it was. A
 * delayed one waits in a routine and then goes through PlayClip again, so the check is made when
 * it is due. Loops are kept with their voice and their own scale, to be stopped or made louder
 * later.
 */
#include "Views/UI/Audio/SoundEffectPlayer.h"

#include "Engine/Scene/Application.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Assets/AssetCollection.h"

namespace vtl {
namespace {

struct AudioAssetCollection : AssetCollection<AudioAssetCollection, Clip, std::string> {
    static constexpr auto File = "sounds";

    static std::vector<Entry> GetEntries() {
        std::vector<Entry> entries;
        // Leaves out None, the first value, which stands for no sound.
        for (const Clip clip : engine::EnumValues<Clip>().subspan(1)) {
            entries.push_back({clip, ToContentName(clip)});
        }
        return entries;
    }
};

} // namespace

void SoundEffectPlayer::PlayClip(Clip clip, bool playOneAtATime, float volumeScale, float delay) {
    constexpr double SameMoment = 0.05;
    auto& application = engine::Application::Get();
    if (delay > 0) {
        application.GetRoutines().Start(PlayLater(clip, playOneAtATime, volumeScale, delay), this);
        return;
    }
    const std::string sound = AudioAssetCollection::GetAsset(clip);
    const double now = application.GetClock().GetSecondsSinceStart();
    const auto last = _clipLastPlayTime.find(clip);
    // Without playOneAtATime a request 0.03 seconds after the last start is dropped and one after
    // 0.06 plays. With it, a clip of 2 seconds is refused until more than 2 seconds have passed.
    const double pause = playOneAtATime ? GetLength(clip) : SameMoment;
    if (sound.empty() || (last != _clipLastPlayTime.end() && pause >= now - last->second)) {
        return;
    }
    engine::IAudioOutput::Get().Play(sound, volumeScale * _soundEffectsVolume, false);
    _clipLastPlayTime[clip] = now;
}

engine::Routine SoundEffectPlayer::PlayLater(Clip clip, bool playOneAtATime, float volumeScale, float delay) {
    co_yield engine::Seconds(delay);
    // The delay of 0 keeps this call from waiting once more.
    PlayClip(clip, playOneAtATime, volumeScale, 0);
}

void SoundEffectPlayer::PlayLoopingClip(Clip clip, float volumeScale) {
    const std::string sound = AudioAssetCollection::GetAsset(clip);
    // A second start would overwrite the entry, and the first voice could no longer be stopped.
    if (!sound.empty() && !_loopingClips.contains(clip)) {
        const auto voice = engine::IAudioOutput::Get().Play(sound, volumeScale * _soundEffectsVolume, true);
        _loopingClips[clip] = {voice, volumeScale};
    }
}

void SoundEffectPlayer::StopLoopingClip(Clip clip) {
    // Takes the entry out of the map as well; for a clip that is not looping there is nothing to
    // stop.
    if (const auto loop = _loopingClips.extract(clip)) {
        engine::IAudioOutput::Get().Stop(loop.mapped().voice);
    }
}

void SoundEffectPlayer::StopLoopingClips() {
    while (!_loopingClips.empty()) {
        // Each call removes the first entry, which ends the loop and would upset an iterator held
        // across it.
        StopLoopingClip(_loopingClips.begin()->first);
    }
}

void SoundEffectPlayer::SetVolume(float volume) {
    _soundEffectsVolume = volume;
    for (const auto& [clip, loop] : _loopingClips) {
        // A loop started at scale 0.5 plays at 0.2 when the volume becomes 0.4.
        engine::IAudioOutput::Get().SetVolume(loop.voice, loop.volumeScale * volume);
    }
}

float SoundEffectPlayer::GetLength(Clip clip) {
    const std::string sound = AudioAssetCollection::GetAsset(clip);
    return sound.empty() ? 0 : float(engine::IAudioOutput::Get().GetLength(sound));
}

} // namespace vtl
