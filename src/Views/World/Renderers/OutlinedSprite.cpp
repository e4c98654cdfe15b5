#include "Views/World/Renderers/OutlinedSprite.h"

#include "Engine/Interface/Collider.h"
#include "Engine/Scene/SceneObject.h"
#include "Views/World/Renderers/GridObjectRenderer.h"

namespace vtl {

void OutlinedSprite::ApplyTo(GridObjectRenderer& renderer) const {
    renderer.GetSpriteRenderer().SetSprite(sprite);
    if (auto* collider = renderer.GetObject().GetComponent<engine::PolygonCollider>()) {
        engine::PolygonCollider::Path path;
        for (std::size_t i = 0; i + 1 < points.size(); i += 2) {
            path.push_back({points[i], points[i + 1]});
        }
        collider->SetPath(0, std::move(path));
    }
}

} // namespace vtl
