#pragma once

#include "Views/UI/Audio/Clip.h"

namespace vtl {

class Settings;

// The sounds and the music of the game, as the player's settings allow them. Volumes go from 0 to 1.
namespace AudioManager {

// Follows these settings from now on. Without any, and after their end, what was chosen last holds.
void Initialize(Settings* settings);

// One at a time: not while it still sounds from before. The delay is in seconds.
void PlayClip(Clip clip, bool playOneAtATime = false, float volumeScale = 1, float delay = 0);
void PlayClipWithLowerMusicVolume(Clip clip, bool playOneAtATime = false, float volumeScale = 1,
                                  float musicVolumeScale = 0.2f);
void PlayLoopingClip(Clip clip, float volumeScale = 1);
void StopLoopingClip(Clip clip);

// When the last request is taken back, its music goes on.
void RequestPlayMusic(MusicScene scene);
void RemoveRequestMusic(MusicScene scene);

void Mute(AudioTypeFlags what);
void Unmute();

} // namespace AudioManager
} // namespace vtl
