#pragma once

#include <string>

namespace engine {

// How sounds are kept in memory: samples of 16 bits for two loudspeakers in turn.
inline constexpr int SoundFrequency = 32'000; // that of the game's own files, which so need no conversion
inline constexpr int SoundBytesPerSecond = SoundFrequency * 2 * 2;

// Reads an ogg or wav file. An error for any other or a damaged one. From any thread.
std::string ReadSoundFile(const std::string& path);

} // namespace engine
