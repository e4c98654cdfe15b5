#pragma once

#include <string>

// The sounds of the game, as the player's settings allow them. Clips are named as in content/sounds.
namespace vtl::AudioManager {

void PlayClip(const std::string& clip, float volumeScale = 1);
bool IsMusicEnabled();

} // namespace vtl::AudioManager
