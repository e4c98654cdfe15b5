/*
 * Makes shadows and outlines by enlarging a graphic's mesh with moved, tinted copies. A new colour
 * only marks the vertices dirty; the copies are added when ModifyMesh gets the mesh.
 */
#include "Engine/Interface/MeshEffects.h"

#include "Engine/Scene/SceneObject.h"

namespace engine {

void Shadow::Refresh() {
    if (auto* graphic = GetObject().GetComponent<Graphic>()) {
        graphic->SetVerticesDirty();
    }
}

void Shadow::SetEffectColor(Color color) {
    if (_effectColor != color) {
        _effectColor = color;
        Refresh();
    }
}

void Shadow::ModifyMesh(Mesh& mesh) {
    AddShadows(mesh, GetEffectColor(), {_distance});
}

void Outline::ModifyMesh(Mesh& mesh) {
    const auto [x, y] = GetDistance();
    AddShadows(mesh, GetEffectColor(), {{x, y}, {x, -y}, {-x, y}, {-x, -y}});
}

void AddShadows(Mesh& mesh, Color color, std::initializer_list<Vector2> moves) {
    auto& vertices = mesh.ChangeVertices();
    auto& indices = mesh.ChangeIndices();
    const std::size_t vertexCount = vertices.size(), indexCount = indices.size();
    vertices.reserve(vertexCount * (moves.size() + 1));
    indices.reserve(indexCount * (moves.size() + 1));
    // Each round leaves a copy where the original stood, and the original behind it.
    for (const Vector2 move : moves) {
        // The last vertices are still the untouched original, so each move starts from there and
        // not from the shadow before. The end is fixed beforehand, because the loop appends.
        for (std::size_t i = vertices.size() - vertexCount, end = vertices.size(); i < end; ++i) {
            vertices.push_back(vertices[i]);
            vertices[i].position += move;
            vertices[i].color = color.WithAlpha(color.a * float(vertices[i].color.a) / 255);
        }
        for (std::size_t i = indices.size() - indexCount, end = indices.size(); i < end; ++i) {
            // For a quad, index 2 stays with the shadow and its copy becomes 6, in the original
            // that now comes later.
            indices.push_back(indices[i] + std::uint32_t(vertexCount));
        }
    }
}

} // namespace engine
