#pragma once

namespace engine {
class ComponentRegistry;
}

namespace vtl {

// What templates can use of this folder.
void AddUIComponents(engine::ComponentRegistry& registry);

} // namespace vtl
