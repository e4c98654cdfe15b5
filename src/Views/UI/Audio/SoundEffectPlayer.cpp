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
        for (const Clip clip : engine::EnumValues<Clip>().subspan(1)) {
            entries.push_back({clip, ToContentName(clip)});
        }
        return entries;
    }
};

} // namespace

void SoundEffectPlayer::PlayClip(Clip clip, bool playOneAtATime, float volumeScale, float delay) {
    auto& application = engine::Application::Get();
    if (delay > 0) {
        application.GetRoutines().Start(PlayLater(clip, playOneAtATime, volumeScale, delay), this);
        return;
    }
    const std::string sound = AudioAssetCollection::GetAsset(clip);
    const double now = application.GetClock().GetSecondsSinceStart();
    const auto last = _clipLastPlayTime.find(clip);
    if (sound.empty() || (playOneAtATime && last != _clipLastPlayTime.end() && GetLength(clip) >= now - last->second)) {
        return;
    }
    engine::IAudioOutput::Get().Play(sound, volumeScale * _soundEffectsVolume, false);
    _clipLastPlayTime[clip] = now;
}

engine::Routine SoundEffectPlayer::PlayLater(Clip clip, bool playOneAtATime, float volumeScale, float delay) {
    co_yield engine::Seconds(delay);
    PlayClip(clip, playOneAtATime, volumeScale, 0);
}

void SoundEffectPlayer::PlayLoopingClip(Clip clip, float volumeScale) {
    const std::string sound = AudioAssetCollection::GetAsset(clip);
    if (!sound.empty() && !_loopingClips.contains(clip)) {
        _loopingClips[clip] = engine::IAudioOutput::Get().Play(sound, volumeScale * _soundEffectsVolume, true);
    }
}

void SoundEffectPlayer::StopLoopingClip(Clip clip) {
    if (const auto loop = _loopingClips.extract(clip)) {
        engine::IAudioOutput::Get().Stop(loop.mapped());
    }
}

float SoundEffectPlayer::GetLength(Clip clip) {
    const std::string sound = AudioAssetCollection::GetAsset(clip);
    return sound.empty() ? 0 : float(engine::IAudioOutput::Get().GetLength(sound));
}

} // namespace vtl
