/*
 * Records sounds without playing them: each is appended and the new size becomes its voice, so
 * entries must never be removed while voices are in use.
 */
#include "Support/TestAudio.h"

namespace tests {

engine::Voice TestAudio::Play(const std::string& clip, float volume, bool loops) {
    sounds.push_back({clip, volume, loops});
    return engine::Voice(sounds.size());
}

double TestAudio::GetLength(const std::string& clip) {
    const auto found = lengths.find(clip);
    return found == lengths.end() ? 1 : found->second;
}

} // namespace tests
