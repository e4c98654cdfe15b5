/*
 * Registers the audio source under the name that templates use for it.
 */
#include "Engine/Audio/Components.h"

#include "Engine/Audio/AudioSource.h"
#include "Engine/Scene/TemplateLibrary.h"

namespace engine {

void AddAudioComponents(ComponentRegistry& registry) {
    registry.Add<AudioSource>("AudioSource");
}

} // namespace engine
