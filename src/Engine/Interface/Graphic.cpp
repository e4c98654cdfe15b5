/*
 * Keeps a graphic's mesh and rebuilds it only when asked for after a change. Setters mark the mesh
 * dirty or tell the canvas that its elements changed; UpdateMesh then builds the mesh, lets the
 * modifiers beside the graphic change it, applies the tint and measures the bounds. The same code
 * decides about which rectangle a graphic is turned back in a mirrored canvas.
 */
#include "Engine/Interface/Graphic.h"

#include "Engine/Base/Log.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Sides.h"
#include "Engine/Scene/SceneObject.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace engine {
namespace {

Rect GetBounds(const Mesh& mesh) {
    if (mesh.GetVertices().empty()) {
        return {};
    }
    // Starting from a real vertex rather than from zero keeps the origin out of the bounds when
    // the mesh lies away from it.
    Vector3 min = mesh.GetVertices().front().position, max = min;
    for (const Vertex& vertex : mesh.GetVertices()) {
        min = {std::min(min.x, vertex.position.x), std::min(min.y, vertex.position.y)};
        max = {std::max(max.x, vertex.position.x), std::max(max.y, vertex.position.y)};
    }
    return {min.x, min.y, max.x - min.x, max.y - min.y};
}

} // namespace

std::vector<Vertex> GetTriangles(const Mesh& mesh) {
    std::vector<Vertex> triangles;
    triangles.reserve(mesh.GetIndices().size());
    for (const auto index : mesh.GetIndices()) {
        triangles.push_back(mesh.GetVertices()[index]);
    }
    return triangles;
}

// The indices simply count up, so vertices are no longer shared. Left-over vertices that make no
// full triangle stay without an index: 7 vertices give 6 indices.
void SetTriangles(Mesh& mesh, const std::vector<Vertex>& triangles) {
    mesh.Clear();
    mesh.ChangeVertices() = triangles;
    auto& indices = mesh.ChangeIndices();
    indices.resize(triangles.size() / 3 * 3);
    for (std::size_t i = 0; i < indices.size(); ++i) {
        indices[i] = std::uint32_t(i);
    }
}

void Graphic::SetColor(Color color) {
    if (_color != color) {
        _color = color;
        SetVerticesDirty();
    }
}

void Graphic::SetTint(Color tint) {
    if (_tint != tint) {
        _tint = tint;
        SetVerticesDirty();
    }
}

void Graphic::SetMaterial(std::shared_ptr<Material> material) {
    if (_material != material) {
        _material = std::move(material);
        SetMaterialDirty();
    }
}

void Graphic::SetMaskable(bool maskable) {
    if (_isMaskable != maskable) {
        _isMaskable = maskable;
        SetMaterialDirty();
    }
}

void Graphic::SetVerticesDirty() {
    // Only the first change since the last UpdateMesh goes on to the canvas; further ones would
    // tell it nothing new.
    if (std::exchange(_isMeshDirty, true)) {
        return;
    }
    if (Canvas* canvas = IsActiveAndEnabled() ? GetCanvas() : nullptr) {
        canvas->MarkMeshesChanged();
    }
}

void Graphic::SetMaterialDirty() {
    if (IsActiveAndEnabled()) {
        NotifyCanvas();
    }
}

void Graphic::OnEnabled() {
    SetVerticesDirty();
    // Unlike the call above, this one doesn't stop at a mesh that is already dirty, as it is when
    // the graphic was changed while disabled.
    SetMaterialDirty();
}

// Climbs from the graphic's own object to the root, and the nearest mark decides. KeepsSides turns
// the graphic back as part of that whole element, while ChangesSides lets it be mirrored, except
// for writing, which ignores that mark. Without either mark it is turned about its own rectangle.
const RectTransform* Graphic::FindTurnedBack() const {
    const Canvas* canvas = GetCanvas();
    if (!canvas || !canvas->IsMirrored() || ShowsPlaces()) {
        return nullptr;
    }
    for (const SceneObject* object = &GetObject(); object; object = object->GetParent()) {
        if (const auto* whole = object->GetComponent<KeepsSides>()) {
            return &whole->GetRectTransform();
        }
        if (!IsWriting() && object->GetComponent<ChangesSides>()) {
            return nullptr;
        }
    }
    return &GetRectTransform();
}

const Mesh& Graphic::UpdateMesh() {
    if (!_isMeshDirty) {
        return _mesh;
    }
    // Cleared before building, so that a change made while the mesh is built marks it dirty again
    // instead of being lost.
    _isMeshDirty = false;
    ++_meshVersion;
    _mesh.Clear();
    // A build that fails may leave half a mesh behind, so nothing is drawn rather than a part. The
    // version has counted up by then, so the empty mesh is noticed as well.
    if (!Guard(GetObject().GetName(), [this] { BuildModifiedMesh(); })) {
        _mesh.Clear();
    }
    // The tint comes after the modifiers, so it also colours the vertices they added.
    if (_tint != Color::White) {
        for (Vertex& vertex : _mesh.ChangeVertices()) {
            vertex.color = Color(vertex.color) * _tint;
        }
    }
    if (_mesh.GetVertices().size() > MaxVertices) {
        Log::Error("'{}' has more than {} vertices and isn't drawn.", GetObject().GetName(), MaxVertices);
        _mesh.Clear();
    }
    _meshBounds = GetBounds(_mesh);
    return _mesh;
}

void Graphic::BuildModifiedMesh() {
    BuildMesh(_mesh);
    for (const auto& component : GetObject().GetComponents()) {
        // The rectangle and the graphic itself are passed over, and so are disabled modifiers.
        if (component.get() == &GetRectTransform() || component.get() == this || !component->IsActiveAndEnabled()) {
            continue;
        }
        if (auto* modifier = dynamic_cast<IMeshModifier*>(component.get())) {
            modifier->ModifyMesh(_mesh);
        }
    }
}

void Graphic::BuildMesh(Mesh& mesh) {
    const Rect rect = GetPixelAdjustedRect();
    const Color32 color = _color;
    mesh.AddQuad({Vertex{{rect.x, rect.y}, color, {0, 0}},
                  {{rect.x, rect.GetTop()}, color, {0, 1}},
                  {{rect.GetRight(), rect.GetTop()}, color, {1, 1}},
                  {{rect.GetRight(), rect.y}, color, {1, 0}}});
}

Rect Graphic::GetPixelAdjustedRect() const {
    const Rect& rect = GetRectTransform().GetRect();
    const Canvas* canvas = GetCanvas();
    if (!canvas || !canvas->IsOnScreen()) {
        return rect;
    }
    const float scale = canvas->GetScaleFactor();
    // Rounds in screen pixels and goes back to canvas units: at a scale of 2, 3.3 becomes 6.6,
    // then 7, then 3.5.
    const auto snap = [scale](float value) { return std::round(value * scale) / scale; };
    const float x = snap(rect.x), y = snap(rect.y);
    // The size comes from the rounded edges, not from a rounded width, so two rectangles that
    // share an edge still meet without a gap.
    return {x, y, snap(rect.GetRight()) - x, snap(rect.GetTop()) - y};
}

bool TouchArea::Contains(Vector2 localPoint) const {
    const Rect& rect = GetRectTransform().GetRect();
    // The corners are shares of the rectangle, so the point is made one too: with x = -50 and a
    // width of 200, a point at 0 has the share 0.25.
    const Vector2 share{(localPoint.x - rect.x) / rect.width, (localPoint.y - rect.y) / rect.height};
    return _corners.empty() ? Graphic::Contains(localPoint) : engine::Contains(_corners, share);
}

} // namespace engine
