#pragma once

namespace engine {

class ComponentRegistry;

// What templates can use of the engine.
void AddComponents(ComponentRegistry& registry);

} // namespace engine
