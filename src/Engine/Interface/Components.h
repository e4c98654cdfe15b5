#pragma once

namespace engine {

class Application;
class ComponentRegistry;

// What the interface needs of the application. Input has to be there already, pictures may be.
void AddInterfaceServices(Application& application);

// What templates can use of this folder.
void AddInterfaceComponents(ComponentRegistry& registry);

} // namespace engine
