#pragma once

#include "Engine/Graphics/ParticleSystem.h"
#include "Engine/Graphics/Sprite.h"

#include <memory>
#include <vector>

namespace vtl {

// Sizes of sprites where they are shown in their own size. The interface takes 100 pixels per unit for one of its
// units.
inline constexpr int WorldReferencePPU = 1;
inline constexpr int UIReferencePPU = 100;

constexpr engine::Vector2 GetAdjustedSize(engine::Vector2 size, float pixelsPerUnit, int referencePPU) {
    return size * (float(referencePPU) / pixelsPerUnit);
}
constexpr float GetAdjustedWorldLength(float length, float pixelsPerUnit) {
    return 1 / pixelsPerUnit * length;
}

inline engine::Vector2 GetAdjustedWorldSize(const engine::Sprite& sprite) {
    return GetAdjustedSize(sprite.rect.GetSize(), sprite.pixelsPerUnit, WorldReferencePPU);
}
inline engine::Vector2 GetAdjustedUISize(const engine::Sprite& sprite) {
    return GetAdjustedSize(sprite.rect.GetSize(), sprite.pixelsPerUnit, UIReferencePPU);
}

// The place stays that in the texture, in pixels.
inline engine::Rect GetAdjustedWorldRect(const engine::Sprite& sprite) {
    const auto [width, height] = GetAdjustedWorldSize(sprite);
    return {sprite.rect.x, sprite.rect.y, width, height};
}
inline engine::Rect GetAdjustedUIRect(const engine::Sprite& sprite) {
    const auto [width, height] = GetAdjustedUISize(sprite);
    return {sprite.rect.x, sprite.rect.y, width, height};
}

// What the particles of a system look like from now on.
inline void SetSprites(engine::ParticleSystem& particles, std::vector<std::shared_ptr<const engine::Sprite>> sprites) {
    particles.ChangeSettings().sprites = std::move(sprites);
}

} // namespace vtl
