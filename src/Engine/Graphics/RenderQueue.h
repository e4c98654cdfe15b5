#pragma once

#include "Engine/Base/Affine.h"
#include "Engine/Base/Enum.h"
#include "Engine/Graphics/GraphicsDevice.h"
#include "Engine/Graphics/Material.h"
#include "Engine/Graphics/Mesh.h"

#include <array>
#include <cmath>
#include <optional>
#include <span>
#include <vector>

namespace engine {

// A mesh that is drawn somewhere. What it points to stays as it is until the frame was drawn.
struct DrawItem {
    const Mesh* mesh = nullptr;
    std::uint32_t firstIndex = 0, indexCount = 0; // 0: all
    const Texture* texture = nullptr;             // none: white
    const Material* material = nullptr;           // none: plain alpha
    Affine place;
    std::optional<Rect> clip;     // in the world; nothing shows outside
    bool hidesByDistance = false; // hides others of this kind that lie behind it, whichever comes first
};

// What one camera draws in a frame, from back to front. Each Renderer adds its own when its turn comes. A canvas, for
// example, keeps one mesh for each run of elements with the same texture, material and clip rectangle, and adds them
// one after the other:
//
//     void Canvas::Draw(RenderQueue& queue) {
//         for (const Batch& batch : _batches) {
//             queue.Add({.mesh = &batch.mesh, .texture = batch.texture.get(), .place = GetTransform().GetWorld(),
//                        .clip = batch.clip});
//         }
//     }
//
// Quads and small meshes in a row are drawn together, whatever their textures and materials, and left out where the
// camera doesn't see them.
class RenderQueue {
public:
    void Add(const DrawItem& item);
    // For a mesh that isn't cut: copies it, whatever its size. Ask IsSeen first.
    void AddWithOthers(const DrawItem& item, float alpha);
    // Falls on all that is added from now on.
    Color GetLight() const { return _light; }
    void SetLight(Color light);
    bool IsSeen(const Rect& bounds) const { return IsSeen(bounds.GetCenter(), bounds.GetSize() / 2); }
    // A parallelogram in the world.
    void AddQuad(const Quad& corners, const Texture* texture, const Material* material) {
        const auto& [a, b, c, d] = corners;
        const Vector2 middle{(a.position.x + c.position.x) / 2, (a.position.y + c.position.y) / 2};
        const auto reach = [](float first, float second, float third) {
            return (std::abs(second - first) + std::abs(third - first)) / 2;
        };
        if (IsSeen(middle, {reach(a.position.x, b.position.x, d.position.x),
                            reach(a.position.y, b.position.y, d.position.y)})) {
            AddSeenQuad(corners, texture, material);
        }
    }

    // The area holds all of the world that can be seen.
    void Begin(const Matrix& worldToPicture, const Rect& pixelRect, const Rect& visibleArea);
    std::span<const DrawCall> End();

private:
    // What the vertices that are gathered next are drawn with.
    struct Look {
        const Texture* texture = nullptr;
        const Material* material = nullptr;
        int textureSlot = -1, materialSlot = -1; // in the last call; -1 if that takes no more
    };

    bool IsSeen(Vector2 middle, Vector2 reach) const {
        return std::abs(middle.x - _visibleMiddle.x) <= reach.x + _visibleReach.x &&
               std::abs(middle.y - _visibleMiddle.y) <= reach.y + _visibleReach.y;
    }
    bool IsSeen(const Mesh& mesh, const Affine& place) const;
    void AddSeenQuad(const Quad& corners, const Texture* texture, const Material* material);
    void Gather(const DrawItem& item, std::span<const std::uint32_t> indices);
    void AddAlone(const DrawItem& item, std::uint32_t indexCount);
    void UseLook(const Texture* texture, const Material* material);
    void MakeRoom(std::size_t vertexCount, std::size_t indexCount);
    Rect ToPixels(const Rect& clip) const;

    Matrix _matrix;
    Rect _pixelRect;
    Vector2 _visibleMiddle, _visibleReach;
    std::vector<DrawCall> _calls;
    Look _look;
    Color _light;

    // The mesh of all that is gathered, and the same while it is filled: written in place, from frame to frame.
    Mesh _gathered;
    std::span<Vertex> _vertices;
    std::span<std::uint32_t> _indices;
    std::uint32_t _vertexCount = 0, _indexCount = 0;
};

} // namespace engine
