/*
 * Turns the particles of the system on the same object into quads for the queue. Draw takes the
 * place and scale of the system once for all particles, and ToQuad moves only the centre by that
 * place, so that a turned object doesn't turn its particles.
 */
#include "Engine/Graphics/ParticleRenderer.h"

#include "Engine/Graphics/ParticleSystem.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace engine {

void ParticleRenderer::Draw(RenderQueue& queue) {
    const auto* system = GetObject().GetComponent<ParticleSystem>();
    if (!system || !system->HasParticles()) {
        return;
    }
    const Affine place = system->GetPlace();
    const float scale = system->GetSizeScale();
    const auto& sprites = system->GetSettings().sprites;
    for (const Particle& particle : system->GetParticles()) {
        // The remainder keeps the index inside the list if that has become shorter: 5 with 3
        // sprites shows 2.
        const Sprite* sprite = sprites.empty() ? nullptr : sprites[std::size_t(particle.sprite) % sprites.size()].get();
        queue.AddQuad(ToQuad(particle, sprite, place, scale), sprite ? sprite->texture.get() : nullptr,
                      GetMaterial().get());
    }
}

std::array<Vertex, 4> ToQuad(const Particle& particle, const Sprite* sprite, const Affine& place, float scale) {
    const Vector2 size = sprite ? sprite->rect.GetSize() : Vector2(1, 1);
    const Rect texture = sprite ? sprite->GetTextureRect() : Rect(0, 0, 1, 1);
    const float radians = particle.degrees * std::numbers::pi_v<float> / 180;
    // The longer side becomes size times scale: 64 by 32 with size 10 and scale 2 gives halves of
    // 10 and 5.
    const Vector2 half = size * (particle.size * scale / 2 / std::max(size.x, size.y));
    const Vector3 right = Vector2(std::cos(radians), std::sin(radians)) * half.x;
    const Vector3 up = Vector2(-std::sin(radians), std::cos(radians)) * half.y;
    const Vector3 center = place.Apply(particle.position);
    return {{{center - right - up, particle.color, {texture.x, texture.y}},
             {center - right + up, particle.color, {texture.x, texture.GetTop()}},
             {center + right + up, particle.color, {texture.GetRight(), texture.GetTop()}},
             {center + right - up, particle.color, {texture.GetRight(), texture.y}}}};
}

} // namespace engine
