/*
 * Turns what a camera draws into few draw calls while keeping the order. Begin comes first in a
 * frame, then the adding methods, then End, which returns the calls. Quads and small meshes are
 * copied into one shared mesh, already in the world, and extend the last call as long as it takes
 * their texture and material; other meshes get a call of their own. _look holds the slots in the
 * last call, and a slot of -1 makes the next gathered item open a new one.
 */
#include "Engine/Graphics/RenderQueue.h"

#include "Engine/Graphics/Material.h"

#include <algorithm>
#include <array>

namespace engine {
namespace {

// Up to here, copying a mesh costs less than a draw call.
constexpr std::size_t SmallMeshVertices = 128;

void TakeSlots(DrawCall& call, const Texture* texture, const Material* material, int& textureSlot, int& materialSlot) {
    const Material& used = material ? *material : *Material::Get(Shading::Alpha);
    materialSlot = call.materials.Take(&used);
    // A texture of the material wins over that of the item.
    textureSlot = call.textures.Take(used.texture ? used.texture.get() : texture);
}

} // namespace

void RenderQueue::Begin(const Matrix& worldToPicture, const Rect& pixelRect, const Rect& visibleArea) {
    _matrix = worldToPicture;
    _pixelRect = pixelRect;
    _visibleMiddle = visibleArea.GetCenter();
    _visibleReach = visibleArea.GetSize() / 2;
    _calls.clear();
    _look = {};
    _light = Color::White;
    _vertices = _gathered.ChangeVertices();
    _indices = _gathered.ChangeIndices();
    _vertexCount = _indexCount = 0;
}

void RenderQueue::SetLight(Color light) {
    if (light != _light) {
        _light = light;
        // A call has one light, so forgetting the look makes the next gathered item open a new
        // call.
        _look = {};
    }
}

std::span<const DrawCall> RenderQueue::End() {
    // MakeRoom leaves spare room behind, which is cut off here. Add nothing more until Begin has
    // renewed the spans.
    _gathered.ChangeVertices().resize(_vertexCount);
    _gathered.ChangeIndices().resize(_indexCount);
    return _calls;
}

void RenderQueue::Add(const DrawItem& item) {
    const std::span all = item.mesh->GetIndices();
    const auto indices = item.indexCount > 0 ? all.subspan(item.firstIndex, item.indexCount) : all;
    if (indices.empty()) {
        return;
    }
    // Clip and hiding apply to a whole call, so such an item can't share one. Items that go alone
    // aren't tested for sight here.
    if (item.clip || item.hidesByDistance || item.mesh->GetVertices().size() > SmallMeshVertices) {
        AddAlone(item, std::uint32_t(indices.size()));
    } else if (IsSeen(*item.mesh, item.place)) {
        Gather(item, indices);
    }
}

void RenderQueue::AddWithOthers(const DrawItem& item, float alpha) {
    const std::uint32_t first = _vertexCount;
    Gather(item, item.mesh->GetIndices());
    if (alpha < 1) {
        // _vertices is read only after Gather, which may have moved the storage. The 0.5 rounds:
        // 255 at alpha 0.5 becomes 128.
        for (Vertex& vertex : _vertices.subspan(first, _vertexCount - first)) {
            vertex.color.a = std::uint8_t(float(vertex.color.a) * alpha + 0.5f);
        }
    }
}

bool RenderQueue::IsSeen(const Mesh& mesh, const Affine& place) const {
    Vector2 low(INFINITY, INFINITY), high = -low;
    for (const Vertex& vertex : mesh.GetVertices()) {
        const Vector3 point = place.Apply(vertex.position);
        low = {std::min(low.x, point.x), std::min(low.y, point.y)};
        high = {std::max(high.x, point.x), std::max(high.y, point.y)};
    }
    // An empty mesh leaves opposite infinities, whose sum isn't a number, so it counts as not
    // seen.
    return IsSeen((low + high) / 2, (high - low) / 2);
}

void RenderQueue::AddAlone(const DrawItem& item, std::uint32_t indexCount) {
    _calls.push_back({.mesh = item.mesh,
                      .firstIndex = item.firstIndex,
                      .indexCount = indexCount,
                      .matrix = _matrix * Matrix(item.place),
                      .light = _light,
                      .clip = item.clip ? std::optional(ToPixels(*item.clip)) : std::nullopt,
                      .hidesByDistance = item.hidesByDistance});
    TakeSlots(_calls.back(), item.texture, item.material, _look.textureSlot, _look.materialSlot);
    // Otherwise the next quad would extend this call, which draws another mesh.
    _look = {};
}

void RenderQueue::Gather(const DrawItem& item, std::span<const std::uint32_t> indices) {
    // Must come before any index is written: a new call begins at the present _indexCount.
    UseLook(item.texture, item.material);
    MakeRoom(item.mesh->GetVertices().size(), indices.size());
    // Indices go before vertices, because _vertexCount must still be the number of the first new
    // vertex: with 8 there, index 2 becomes 10.
    for (const std::uint32_t index : indices) {
        _indices[_indexCount++] = _vertexCount + index;
    }
    for (const Vertex& vertex : item.mesh->GetVertices()) {
        _vertices[_vertexCount++] = {item.place.Apply(vertex.position), vertex.color, vertex.texture,
                                     std::uint16_t(_look.textureSlot), std::uint16_t(_look.materialSlot)};
    }
    _calls.back().indexCount += std::uint32_t(indices.size());
}

void RenderQueue::AddSeenQuad(const Quad& corners, const Texture* texture, const Material* material) {
    if (_look.textureSlot < 0 || texture != _look.texture || material != _look.material) {
        UseLook(texture, material);
    }
    if (_vertexCount + 4 > _vertices.size() || _indexCount + 6 > _indices.size()) {
        MakeRoom(4, 6);
    }
    const auto textureSlot = std::uint16_t(_look.textureSlot), materialSlot = std::uint16_t(_look.materialSlot);
    const std::uint32_t first = _vertexCount;
    std::ranges::copy(std::array{first, first + 1, first + 2, first + 2, first + 3, first}, &_indices[_indexCount]);
    std::ranges::copy(corners, &_vertices[first]);
    for (Vertex& vertex : _vertices.subspan(first, 4)) {
        vertex.textureSlot = textureSlot;
        vertex.materialSlot = materialSlot;
    }
    _vertexCount += 4;
    _indexCount += 6;
    _calls.back().indexCount += 6;
}

void RenderQueue::UseLook(const Texture* texture, const Material* material) {
    // Asked before the look is replaced, which sets both slots back to -1.
    const bool isGathering = _look.textureSlot >= 0;
    _look = {texture, material};
    if (isGathering) {
        TakeSlots(_calls.back(), texture, material, _look.textureSlot, _look.materialSlot);
    }
    if (_look.textureSlot < 0 || _look.materialSlot < 0) {
        _calls.push_back({.mesh = &_gathered, .firstIndex = _indexCount, .matrix = _matrix, .light = _light});
        TakeSlots(_calls.back(), texture, material, _look.textureSlot, _look.materialSlot);
    }
}

void RenderQueue::MakeRoom(std::size_t vertexCount, std::size_t indexCount) {
    const auto grow = [](auto& values, std::size_t needed) {
        if (needed > values.size()) {
            // The surplus saves resizing for each quad. A resize may move the values, so the spans
            // are taken anew.
            values.resize(needed + 1024);
        }
        return std::span(values);
    };
    _vertices = grow(_gathered.ChangeVertices(), _vertexCount + vertexCount);
    _indices = grow(_gathered.ChangeIndices(), _indexCount + indexCount);
}

Rect RenderQueue::ToPixels(const Rect& clip) const {
    const auto toPixel = [this](float x, float y) {
        // From -1 to 1 becomes 0 to 1: a projected x of 0 is share 0.5, which is pixel 500 in a
        // rect from 100 with width 800.
        const Vector2 share = (_matrix.Project({x, y}).GetXY() + Vector2(1, 1)) / 2;
        return Vector2(_pixelRect.x, _pixelRect.y) + share * _pixelRect.GetSize();
    };
    const Vector2 from = toPixel(clip.x, clip.y), to = toPixel(clip.GetRight(), clip.GetTop());
    return {from.x, from.y, to.x - from.x, to.y - from.y};
}

} // namespace engine
