#include "Engine/Graphics/Mesh.h"

#include <algorithm>
#include <utility>

namespace engine {

std::vector<Vertex>& Mesh::ChangeVertices() {
    _changes.vertices = true;
    return _vertices;
}

std::vector<std::uint32_t>& Mesh::ChangeIndices() {
    _changes.indices = true;
    return _indices;
}

void Mesh::Clear() {
    _changes = {true, true};
    _vertices.clear();
    _indices.clear();
}

void Mesh::AddQuad(const std::array<Vertex, 4>& corners) {
    _changes = {true, true};
    const auto first = std::uint32_t(_vertices.size());
    _vertices.insert(_vertices.end(), corners.begin(), corners.end());
    _indices.insert(_indices.end(), {first, first + 1, first + 2, first + 2, first + 3, first});
}

void Mesh::ResizeToQuads(std::size_t count) {
    _changes.vertices = true;
    _vertices.resize(count * 4);
    const std::size_t known = _indices.size() / 6;
    if (count == known) {
        return;
    }
    _changes.indices = true;
    _indices.resize(count * 6);
    for (std::size_t quad = known; quad < count; ++quad) {
        const auto first = std::uint32_t(quad * 4);
        std::ranges::copy(std::array{first, first + 1, first + 2, first + 2, first + 3, first}, &_indices[quad * 6]);
    }
}

Mesh::Changes Mesh::TakeChanges() const {
    return std::exchange(_changes, {});
}

} // namespace engine
