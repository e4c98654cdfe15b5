#pragma once

namespace engine {
class ComponentRegistry;
}

namespace vtl {

// All that templates can use, of the engine and of the game. The program and the tests share this list.
void AddAllComponents(engine::ComponentRegistry& registry);

} // namespace vtl
