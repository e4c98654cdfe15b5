#pragma once

#include "Engine/Base/Affine.h"
#include "Engine/Base/Enum.h"
#include "Engine/Graphics/GraphicsDevice.h"
#include "Engine/Graphics/Material.h"
#include "Engine/Graphics/Mesh.h"

#include <array>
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
    std::optional<Rect> clip; // in the world; nothing shows outside
    MaskUse mask = MaskUse::None;
    int maskDepth = 0;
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
class RenderQueue {
public:
    void Add(const DrawItem& item);
    // For small things that move a lot: quads in a row with the same texture and material are drawn together. In the
    // world; lower left, upper left, upper right, lower right.
    void AddQuad(const std::array<Vertex, 4>& corners, const Texture* texture, const Material* material);

    void Begin(const Matrix& worldToPicture, const Rect& pixelRect);
    std::span<const DrawCall> GetCalls() const { return _calls; }

private:
    Rect ToPixels(const Rect& clip) const;

    Matrix _matrix;
    Rect _pixelRect;
    std::vector<DrawCall> _calls;
    Mesh _quads;
};

} // namespace engine
