#pragma once

#include <string>

namespace engine {

class Content;

// How sounds are kept in memory: samples of 16 bits for two loudspeakers in turn.
inline constexpr int SoundFrequency = 32'000; // that of the game's own files, which so need no conversion
inline constexpr int SoundBytesPerSecond = SoundFrequency * 2 * 2;

// The clip's file in the content. An error if there is none.
std::string FindSoundFile(const Content& content, const std::string& clip);

// Reads an ogg or wav file. An error for any other or a damaged one. From any thread.
std::string ReadSoundFile(const std::string& path);
double ReadSoundLength(const std::string& path); // in seconds, without the samples where the file tells it

} // namespace engine
