#include "Engine/Graphics/SpriteRenderer.h"

#include "Engine/Scene/SceneObject.h"

#include <algorithm>

namespace engine {

const std::array<Vertex, 4>& SpriteRenderer::GetQuad() const {
    const Transform& transform = GetTransform();
    if (_builtFor == transform.GetVersion()) {
        return _quad;
    }
    _builtFor = transform.GetVersion();
    const Affine& world = transform.GetWorld();
    const Rect area = _sprite->GetBounds();
    const Rect texture = _sprite->GetTextureRect();
    const float signX = _flipX ? -1 : 1, signY = _flipY ? -1 : 1;
    const Vector3 corner = world.Apply({area.x * signX, area.y * signY});
    const Vector3 right = world.x * (area.width * signX), up = world.y * (area.height * signY);
    const Color32 color = _color;
    _quad = {{{corner, color, {texture.x, texture.y}},
              {corner + up, color, {texture.x, texture.GetTop()}},
              {corner + up + right, color, {texture.GetRight(), texture.GetTop()}},
              {corner + right, color, {texture.GetRight(), texture.y}}}};
    return _quad;
}

void SpriteRenderer::Draw(RenderQueue& queue) {
    if (_sprite) {
        queue.AddQuad(GetQuad(), _sprite->texture.get(), GetMaterial().get());
    }
}

Rect SpriteRenderer::GetBounds() const {
    if (!_sprite) {
        return {};
    }
    const auto& quad = GetQuad();
    const auto [left, right] = std::ranges::minmax(quad, {}, [](const Vertex& v) { return v.position.x; });
    const auto [bottom, top] = std::ranges::minmax(quad, {}, [](const Vertex& v) { return v.position.y; });
    return {left.position.x, bottom.position.y, right.position.x - left.position.x, top.position.y - bottom.position.y};
}

} // namespace engine
