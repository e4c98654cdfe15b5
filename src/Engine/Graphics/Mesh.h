#pragma once

#include "Engine/Base/Math.h"
#include "Engine/Graphics/Texture.h"

#include <array>
#include <cstdint>
#include <memory>
#include <vector>

namespace engine {

struct Vertex {
    Vector3 position;
    Color32 color;
    Vector2 texture; // share of the texture, from its lower left corner
    // Which of its draw call's textures and materials count here. Only the RenderQueue sets them.
    std::uint16_t textureSlot = 0, materialSlot = 0;
};

// Lower left, upper left, upper right, lower right.
using Quad = std::array<Vertex, 4>;

// Triangles. They go to the graphics memory when they are drawn first and after each change, so a mesh that stays as it
// is costs nothing to draw again.
class Mesh {
public:
    Mesh() = default;
    Mesh(Mesh&&) = default;
    Mesh& operator=(Mesh&&) = default;

    const std::vector<Vertex>& GetVertices() const { return _vertices; }
    const std::vector<std::uint32_t>& GetIndices() const { return _indices; } // three for each triangle
    std::vector<Vertex>& ChangeVertices();
    std::vector<std::uint32_t>& ChangeIndices();

    void Clear();
    void AddQuad(const Quad& corners);

    // For devices: what changed since this was asked last.
    struct Changes {
        bool vertices = false, indices = false;
    };
    Changes TakeChanges() const;
    std::unique_ptr<DeviceCopy>& GetDeviceCopy() const { return _deviceCopy; }

private:
    std::vector<Vertex> _vertices;
    std::vector<std::uint32_t> _indices;
    mutable Changes _changes{true, true};
    mutable std::unique_ptr<DeviceCopy> _deviceCopy;
};

} // namespace engine
