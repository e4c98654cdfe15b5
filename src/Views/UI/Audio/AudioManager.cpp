#include "Views/UI/Audio/AudioManager.h"

#include "Engine/Audio/AudioOutput.h"
#include "Engine/Scene/Application.h"

namespace vtl::AudioManager {
namespace {

bool IsEnabled(std::string_view preference) {
    return engine::Application::Get().GetPreferences().GetBool(preference, true);
}

} // namespace

void PlayClip(const std::string& clip, float volumeScale) {
    if (IsEnabled("SFX_Enabled")) {
        engine::IAudioOutput::Get().Play(clip, volumeScale, false);
    }
}

bool IsMusicEnabled() {
    return IsEnabled("Music_Enabled");
}

} // namespace vtl::AudioManager
