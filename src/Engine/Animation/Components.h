#pragma once

namespace engine {

class ComponentRegistry;

// What templates can use of this folder.
void AddAnimationComponents(ComponentRegistry& registry);

} // namespace engine
