#pragma once

namespace engine {

class ComponentRegistry;

// What templates can use of this folder.
void AddGraphicsComponents(ComponentRegistry& registry);

} // namespace engine
