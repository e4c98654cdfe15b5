/*
 * Keeps the quad of a sprite up to date in a DrawList. While enabled it watches its transform: a
 * move is reported as OnMoved, a changed field as OnChanged. WriteQuad writes colours and texture
 * coordinates and stores _area, from which WritePlace works out the positions alone, so WriteQuad
 * has to run first.
 */
#include "Engine/Graphics/SpriteRenderer.h"

#include "Engine/Base/Rects.h"
#include "Engine/Graphics/DrawList.h"
#include "Engine/Scene/SceneObject.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace engine {

void SpriteRenderer::OnEnabled() {
    Renderer::OnEnabled();
    GetTransform().AddWatcher(*this);
}

void SpriteRenderer::OnDisabled() {
    GetTransform().RemoveWatcher(*this);
    Renderer::OnDisabled();
}

void SpriteRenderer::MarkChanged() {
    if (DrawList* list = GetDrawList()) {
        list->OnChanged(*this);
    }
}

void SpriteRenderer::OnMoved() {
    if (DrawList* list = GetDrawList()) {
        list->OnMoved(*this);
    }
}

void SpriteRenderer::WriteQuad(Vertex* corners) {
    const Rect area = _sprite ? _sprite->GetBounds() : Rect();
    const Rect texture = _sprite ? _sprite->GetTextureRect() : Rect();
    const float signX = _flipX ? -1 : 1, signY = _flipY ? -1 : 1;
    const Color32 color = _color;
    // Negative sizes mirror at the pivot: x -4 and width 10 become 4 and -10, which reaches from 4
    // to -6. The texture coordinates stay with their corners, so the picture turns over.
    _area = {area.x * signX, area.y * signY, area.width * signX, area.height * signY};
    corners[0] = {{}, color, {texture.x, texture.y}};
    corners[1] = {{}, color, {texture.x, texture.GetTop()}};
    corners[2] = {{}, color, {texture.GetRight(), texture.GetTop()}};
    corners[3] = {{}, color, {texture.GetRight(), texture.y}};
    WritePlace(corners);
}

bool SpriteRenderer::WritePlace(Vertex* corners) const {
    const Affine& world = GetObject().GetTransform().GetWorld();
    const Vector3 corner = world.Apply({_area.x, _area.y});
    const Vector3 right = world.x * _area.width, up = world.y * _area.height;
    // Has to be compared before the old position is overwritten below.
    const bool hasSameDepth = corners[0].position.z == corner.z;
    corners[0].position = corner;
    corners[1].position = corner + up;
    corners[2].position = corner + up + right;
    corners[3].position = corner + right;
    return hasSameDepth;
}

Rect SpriteRenderer::GetBounds() const {
    const Affine& world = GetTransform().GetWorld();
    // Taken from the sprite and not from _area, so it is right even before a quad was written.
    const Rect area = _sprite ? _sprite->GetBounds() : Rect();
    const Vector2 sign(_flipX ? -1 : 1, _flipY ? -1 : 1);
    const auto place = [&](float x, float y) { return world.Apply(Vector2(x, y) * sign); };
    // A rotated sprite can have its extremes at any corner, so all four count.
    return GetRectAround(std::array{place(area.x, area.y), place(area.GetRight(), area.y), place(area.x, area.GetTop()),
                                    place(area.GetRight(), area.GetTop())});
}

} // namespace engine
