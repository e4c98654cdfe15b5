/*
 * Puts a picture on a renderer and, if a polygon collider is beside it, replaces that collider's
 * first path with the matching outline.
 */
#include "Views/World/Renderers/OutlinedSprite.h"

#include "Engine/Interface/Collider.h"
#include "Engine/Scene/SceneObject.h"
#include "Views/World/Renderers/GridObjectRenderer.h"

namespace vtl {

void OutlinedSprite::ApplyTo(GridObjectRenderer& renderer) const {
    renderer.GetSpriteRenderer().SetSprite(sprite);
    if (auto* collider = renderer.GetObject().GetComponent<engine::PolygonCollider>()) {
        collider->SetPath(0, points);
    }
}

} // namespace vtl
