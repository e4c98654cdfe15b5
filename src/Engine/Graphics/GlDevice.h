#pragma once

#include "Engine/Graphics/GraphicsDevice.h"

#include <functional>
#include <memory>

namespace engine {

struct DeviceFacts;

// How the device reaches the window that holds its context. The context is current whenever the device is used.
struct GlWindow {
    std::function<void()> present;
    // Whether the system put a new context in the place of the old one since this was asked last.
    std::function<bool()> takeContextChange;
};

// Draws with OpenGL ES 3. After its context was lost it sends everything anew. Writes into the facts what the context
// tells of itself, and reads the window's size from them.
std::unique_ptr<GraphicsDevice> CreateGlDevice(GlWindow window, DeviceFacts& facts);

} // namespace engine
