/*
 * Offers free functions for sounds and music, which share one Players service of the application.
 * Effects go straight to their player if the preference allows it. Music goes through a set of
 * requested scenes, of which the one with the highest enum value is played. Initialize follows a
 * Settings, so that a switch of music or effects takes hold while they play.
 */
#include "Views/UI/Audio/AudioManager.h"

#include "Engine/Scene/Application.h"
#include "Foundation/Utilities/EnumExtensions.h"
#include "Model/Core/Device/Settings.h"
#include "Views/UI/Audio/MusicPlayer.h"
#include "Views/UI/Audio/SoundEffectPlayer.h"

#include <set>

namespace vtl::AudioManager {
namespace {

// The settings keep these two preferences up to date, so they also hold before a game is loaded.
bool IsSwitchedOn(std::string_view preference) {
    return engine::Application::Get().GetPreferences().GetBool(preference, true);
}
bool IsMusicEnabled() {
    return IsSwitchedOn("Music_Enabled");
}
bool AreEffectsEnabled() {
    return IsSwitchedOn("SFX_Enabled");
}

// A service of the application.
struct Players {
    // Lives as long as one Settings is followed.
    struct Follower : engine::Subscriber {};

    void PlayTopRequest() {
        // The set is sorted, so its last element is the highest scene. If the set is empty or None
        // is on top, the player isn't called and the music stays as it is.
        if (!requests.empty() && *requests.rbegin() != MusicScene::None) {
            music.PlayMusic(*requests.rbegin(), IsMusicEnabled());
        }
    }

    SoundEffectPlayer effects;
    MusicPlayer music;
    // Holds a scene once however often it is requested, so a single removal undoes all requests
    // for it.
    std::set<MusicScene> requests;
    std::unique_ptr<Follower> follower;
    bool isMusicMuted = false;
};

Players& GetPlayers() {
    return engine::Application::Get().GetOrAddService<Players>();
}

} // namespace

void Initialize(Settings* settings) {
    // The new follower replaces the old one even when settings is null, so null just ends the
    // following.
    auto& follower = GetPlayers().follower = std::make_unique<Players::Follower>();
    if (settings) {
        settings->SettingChangedEvent.Subscribe(follower.get(), [](SettingType type) {
            if (type == SettingType::Music || type == SettingType::SoundEffects) {
                // Reads the preference again, so it must hold the new value by the time the event
                // is raised.
                GetPlayers().music.Toggle(IsMusicEnabled());
            }
            if (!AreEffectsEnabled()) {
                GetPlayers().effects.StopLoopingClips();
            }
        });
    }
}

void PlayClip(Clip clip, bool playOneAtATime, float volumeScale, float delay) {
    if (AreEffectsEnabled()) {
        GetPlayers().effects.PlayClip(clip, playOneAtATime, volumeScale, delay);
    }
}

void PlayClipWithLowerMusicVolume(Clip clip, bool playOneAtATime, float volumeScale, float musicVolumeScale) {
    PlayClip(clip, playOneAtATime, volumeScale);
    // Muted music is left alone, because setting the scaled volume would undo the 0 that Mute has
    // set.
    if (const float length = SoundEffectPlayer::GetLength(clip); length > 0 && !GetPlayers().isMusicMuted) {
        GetPlayers().music.SetVolume(musicVolumeScale, length);
    }
}

void PlayLoopingClip(Clip clip, float volumeScale) {
    if (AreEffectsEnabled()) {
        GetPlayers().effects.PlayLoopingClip(clip, volumeScale);
    }
}

void StopLoopingClip(Clip clip) {
    // Doesn't ask for the preference, so a loop can still be stopped once effects are switched
    // off.
    GetPlayers().effects.StopLoopingClip(clip);
}

void RequestPlayMusic(MusicScene scene) {
    GetPlayers().requests.insert(scene);
    // This may play another scene than the new one, if a higher one is already requested.
    GetPlayers().PlayTopRequest();
}

void RemoveRequestMusic(MusicScene scene) {
    GetPlayers().requests.erase(scene);
    // Falls back to the highest scene that is left.
    GetPlayers().PlayTopRequest();
}

void Mute(AudioTypeFlags what) {
    if (EnumExtensions::Contains(what, AudioTypeFlags::Music)) {
        // Keeps PlayClipWithLowerMusicVolume off the music volume until Unmute.
        GetPlayers().isMusicMuted = true;
        GetPlayers().music.SetVolume(0);
    }
    if (EnumExtensions::Contains(what, AudioTypeFlags::SoundEffect)) {
        GetPlayers().effects.SetVolume(0);
    }
}

// Brings both volumes back to full, even if only one of them was muted.
void Unmute() {
    GetPlayers().isMusicMuted = false;
    GetPlayers().music.SetVolume(1);
    GetPlayers().effects.SetVolume(1);
}

} // namespace vtl::AudioManager
