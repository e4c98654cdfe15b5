#pragma once

namespace engine {

class ComponentRegistry;

// Lets templates use the components of this folder.
void AddAudioComponents(ComponentRegistry& registry);

} // namespace engine
