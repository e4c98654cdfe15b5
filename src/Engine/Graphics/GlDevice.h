#pragma once

#include "Engine/Graphics/GraphicsDevice.h"

#include <functional>
#include <memory>

namespace engine {

// How the device reaches the window that holds its context. The context is current whenever the device is used.
struct GlWindow {
    // Shows what was drawn. False if the context was lost.
    std::function<bool()> present;
    // Makes a new context after that. False if there can't be any at the moment.
    std::function<bool()> restoreContext;
};

// Draws with OpenGL ES 3. After its context was lost it sends everything anew and goes on.
std::unique_ptr<GraphicsDevice> CreateGlDevice(GlWindow window);

} // namespace engine
