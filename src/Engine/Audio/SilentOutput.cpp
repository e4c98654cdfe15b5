/*
 * Plays nothing but notes for each voice when its sound would end, and compares that with the
 * application's clock. Lengths are read once for each clip and kept.
 */
#include "Engine/Audio/SilentOutput.h"

#include "Engine/Audio/SoundFile.h"
#include "Engine/Base/Error.h"
#include "Engine/Base/Log.h"
#include "Engine/Scene/Application.h"

#include <limits>

namespace engine {
namespace {

double GetSecondsSinceStart() {
    return Application::Get().GetClock().GetSecondsSinceStart();
}

} // namespace

Voice SilentOutput::Play(const std::string& clip, float volume, bool loops) {
    const double now = GetSecondsSinceStart(), length = GetLength(clip);
    // Without this the map would grow with every sound that nobody stops.
    std::erase_if(_ends, [now](const auto& voice) { return voice.second <= now; });
    // A missing clip has length 0 and so has ended at once, even if it should loop.
    _ends[++_lastVoice] = loops && length > 0 ? std::numeric_limits<double>::infinity() : now + length;
    return _lastVoice;
}

bool SilentOutput::IsPlaying(Voice voice) const {
    const auto end = _ends.find(voice);
    return end != _ends.end() && GetSecondsSinceStart() < end->second;
}

double SilentOutput::GetLength(const std::string& clip) {
    const auto [length, isNew] = _lengths.try_emplace(clip, 0);
    // A failure keeps the 0, so it is logged once for each clip.
    if (isNew) {
        try {
            length->second = ReadSoundLength(FindSoundFile(Application::Get().GetContent(), clip));
        } catch (const Error& error) {
            Log::Error("Failed to load sound '{}': {}.", clip, error.what());
        }
    }
    return length->second;
}

} // namespace engine
