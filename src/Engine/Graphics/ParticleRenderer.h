#pragma once

#include "Engine/Base/Affine.h"
#include "Engine/Graphics/Mesh.h"
#include "Engine/Graphics/Renderer.h"

#include <array>

namespace engine {

struct Particle;
struct Sprite;

// Draws the particle system on the same object, each particle upright and as large as the longer side of its sprite
// says. Without sprites they are squares of its material.
class ParticleRenderer : public Renderer {
public:
    void Draw(RenderQueue& queue) override;
};

// The corners of a particle whose position is moved by `place`, and whose size is multiplied by `scale`.
std::array<Vertex, 4> ToQuad(const Particle& particle, const Sprite* sprite, const Affine& place, float scale);

} // namespace engine
