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
    AddCopies(mesh, {_distance});
}

void Outline::ModifyMesh(Mesh& mesh) {
    const auto [x, y] = GetDistance();
    AddCopies(mesh, {{x, y}, {x, -y}, {-x, y}, {-x, -y}});
}

void Shadow::AddCopies(Mesh& mesh, std::initializer_list<Vector2> moves) const {
    const auto triangles = GetTriangles(mesh);
    std::vector<Vertex> all;
    all.reserve(triangles.size() * (moves.size() + 1));
    for (const Vector2 move : moves) {
        for (Vertex vertex : triangles) {
            vertex.position += move;
            vertex.color = _effectColor.WithAlpha(_effectColor.a * float(vertex.color.a) / 255);
            all.push_back(vertex);
        }
    }
    all.insert(all.end(), triangles.begin(), triangles.end());
    SetTriangles(mesh, all);
}

} // namespace engine
