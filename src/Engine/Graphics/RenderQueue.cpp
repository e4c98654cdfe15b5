#include "Engine/Graphics/RenderQueue.h"

namespace engine {

void RenderQueue::Begin(const Matrix& worldToPicture, const Rect& pixelRect) {
    _matrix = worldToPicture;
    _pixelRect = pixelRect;
    _calls.clear();
    _quads.Clear();
}

void RenderQueue::Add(const DrawItem& item) {
    const auto count = item.indexCount > 0 ? item.indexCount : std::uint32_t(item.mesh->GetIndices().size());
    if (count == 0) {
        return;
    }
    _calls.push_back({.mesh = item.mesh,
                      .firstIndex = item.firstIndex,
                      .indexCount = count,
                      .texture = item.texture,
                      .material = item.material,
                      .matrix = _matrix * Matrix(item.place),
                      .clip = item.clip ? std::optional(ToPixels(*item.clip)) : std::nullopt,
                      .mask = item.mask,
                      .maskDepth = item.maskDepth});
}

void RenderQueue::AddQuad(const std::array<Vertex, 4>& corners, const Texture* texture, const Material* material) {
    const DrawCall* last = _calls.empty() ? nullptr : &_calls.back();
    if (!last || last->mesh != &_quads || last->texture != texture || last->material != material) {
        _calls.push_back({.mesh = &_quads,
                          .firstIndex = std::uint32_t(_quads.GetIndices().size()),
                          .texture = texture,
                          .material = material,
                          .matrix = _matrix});
    }
    _quads.AddQuad(corners);
    _calls.back().indexCount += 6;
}

Rect RenderQueue::ToPixels(const Rect& clip) const {
    const auto toPixel = [this](float x, float y) {
        const Vector2 share = (_matrix.Project({x, y}).GetXY() + Vector2(1, 1)) / 2;
        return Vector2(_pixelRect.x, _pixelRect.y) + share * _pixelRect.GetSize();
    };
    const Vector2 from = toPixel(clip.x, clip.y), to = toPixel(clip.GetRight(), clip.GetTop());
    return {from.x, from.y, to.x - from.x, to.y - from.y};
}

} // namespace engine
