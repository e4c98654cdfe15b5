#pragma once

#include "Engine/Graphics/Renderer.h"

namespace engine {

// Draws the particle system on the same object, each particle upright and as large as the longer side of its sprite
// says. Without sprites they are squares of its material.
class ParticleRenderer : public Renderer {
public:
    void Draw(RenderQueue& queue) override;
};

} // namespace engine
