#pragma once

namespace engine {

class Application;

// What the interface needs of the application. Input has to be there already, pictures may be.
void AddInterfaceServices(Application& application);

} // namespace engine
