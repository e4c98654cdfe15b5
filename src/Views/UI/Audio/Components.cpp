/*
 * Makes the audio components known to the registry under their own class names.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/UI/Audio/AudioTriggers.h"

namespace vtl {

void AddAudioComponents(engine::ComponentRegistry& registry) {
    registry.Add<ClickAudio>("ClickAudio");
    registry.Add<AnimationSfxTrigger>("AnimationSfxTrigger");
}

} // namespace vtl
