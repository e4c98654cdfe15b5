#include "Engine/Graphics/Mesh.h"

#include <utility>

namespace engine {

std::vector<Vertex>& Mesh::ChangeVertices() {
    _changed = true;
    return _vertices;
}

std::vector<std::uint32_t>& Mesh::ChangeIndices() {
    _changed = true;
    return _indices;
}

void Mesh::Clear() {
    _changed = true;
    _vertices.clear();
    _indices.clear();
}

void Mesh::AddQuad(const std::array<Vertex, 4>& corners) {
    _changed = true;
    const auto first = std::uint32_t(_vertices.size());
    _vertices.insert(_vertices.end(), corners.begin(), corners.end());
    _indices.insert(_indices.end(), {first, first + 1, first + 2, first + 2, first + 3, first});
}

void Mesh::Append(const Mesh& other, const Affine& place) {
    _changed = true;
    const auto first = std::uint32_t(_vertices.size());
    _vertices.reserve(_vertices.size() + other._vertices.size());
    for (const Vertex& vertex : other._vertices) {
        _vertices.push_back({place.Apply(vertex.position), vertex.color, vertex.texture});
    }
    _indices.reserve(_indices.size() + other._indices.size());
    for (const auto index : other._indices) {
        _indices.push_back(first + index);
    }
}

bool Mesh::TakeChanged() const {
    return std::exchange(_changed, false);
}

} // namespace engine
