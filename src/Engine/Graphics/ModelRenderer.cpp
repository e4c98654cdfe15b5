/*
 * Builds one mesh in world space from the parts of a model and has the queue draw it. OnCreated
 * pairs scene objects with the model parts of their names, and Draw walks these pairs, so a part
 * without an object isn't shown. AddPart appends the corners of a part with their place in the
 * tone picture, and GetGlow gives them the added colour.
 */
#include "Engine/Graphics/ModelRenderer.h"

#include "Engine/Base/Log.h"
#include "Engine/Base/VectorProducts.h"

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

// From 0 for a surface that turns its back to the light to 1 for one that faces it.
float GetBrightness(Vector3 normal, Vector3 toLight) {
    const float lengths = std::sqrt(Dot(normal, normal) * Dot(toLight, toLight));
    return lengths > 0 ? 0.5f + 0.5f * Dot(normal, toLight) / lengths : 0;
}

} // namespace

void ModelRenderer::OnCreated() {
    for (const auto& object : _parts) {
        const auto part = std::ranges::find(_model->parts, object->GetName(), &Model::Part::name);
        if (part != _model->parts.end()) {
            _shown.emplace_back(&*part, object);
        } else if (!_model->parts.empty()) {
            Log::Error("The model of '{}' has no part '{}'.", GetObject().GetName(), object->GetName());
        }
    }
}

void ModelRenderer::Draw(RenderQueue& queue) {
    _mesh.Clear();
    for (const auto& [part, object] : _shown) {
        const Affine& place = object->GetTransform().GetWorld();
        // The longest axis keeps the bounds large enough under uneven scale: radius 2 with axes 1,
        // 3 and 1 long gives 6.
        const float radius = part->radius * std::max({place.x.GetLength(), place.y.GetLength(), place.z.GetLength()});
        if (object->IsActiveInHierarchy() &&
            queue.IsSeen(Rect(place.origin.x - radius, place.origin.y - radius, 2 * radius, 2 * radius))) {
            AddPart(*part, place);
        }
    }
    queue.Add(
        {.mesh = &_mesh, .texture = _tones->texture.get(), .material = GetMaterial().get(), .hidesByDistance = true});
}

void ModelRenderer::AddPart(const Model::Part& part, const Affine& place) {
    const Vector3 light = _light->GetTransform().GetPosition();
    const Rect tones = _tones->GetTextureRect();
    auto& vertices = _mesh.ChangeVertices();
    auto& indices = _mesh.ChangeIndices();
    // Indices of a part count from 0, so they move up by the vertices already there: with 10 of
    // them, corner 2 becomes 12.
    const auto first = std::uint32_t(vertices.size());
    for (const Model::Corner& corner : part.corners) {
        const Vector3 point = place.Apply(corner.place), normal = place.Turn(corner.normal);
        const Vector2 tone(GetBrightness(normal, light - point), 1 - corner.tone);
        vertices.push_back(
            {point, GetGlow(point, normal), Vector2(tones.x, tones.y) + tone * Vector2(tones.width, tones.height)});
    }
    std::ranges::transform(part.triangles, std::back_inserter(indices),
                           [first](std::uint32_t corner) { return first + corner; });
}

Color32 ModelRenderer::GetGlow(Vector3 point, Vector3 normal) const {
    if (!_glow) {
        return Color::Black;
    }
    const Affine& glow = _glow->GetTransform().GetWorld();
    const Vector3 toGlow = glow.origin - point;
    // 1 at the glow's origin, 0 at the length of its x axis, negative beyond: 1 away with an axis
    // 4 long gives 1 - sqrt(1 / 16) = 0.75. The 0.01 avoids a division by zero.
    const float nearness = 1 - std::sqrt(Dot(toGlow, toGlow) / std::max(Dot(glow.x, glow.x), 0.01f));
    // Twice the brightness less 1 is the cosine again, so surfaces that turn away get nothing.
    const float share = std::max(nearness, 0.0f) * std::max(2 * GetBrightness(normal, toGlow) - 1, 0.0f);
    return Color(_glowColor.r * share, _glowColor.g * share, _glowColor.b * share);
}

} // namespace engine
