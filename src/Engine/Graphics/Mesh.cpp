/*
 * Whatever hands out or alters the vertices or indices marks them as changed, until TakeChanges
 * reports and clears the marks.
 */
#include "Engine/Graphics/Mesh.h"

#include <utility>

namespace engine {

// Marks at the call, not at the writing: ask again for each change rather than keep the reference.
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

void Mesh::AddQuad(const Quad& corners) {
    _changes = {true, true};
    const auto first = std::uint32_t(_vertices.size());
    _vertices.insert(_vertices.end(), corners.begin(), corners.end());
    // With 4 vertices there before, the triangles are 4 5 6 and 6 7 4.
    _indices.insert(_indices.end(), {first, first + 1, first + 2, first + 2, first + 3, first});
}

Mesh::Changes Mesh::TakeChanges() const {
    return std::exchange(_changes, {});
}

} // namespace engine
