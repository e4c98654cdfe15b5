#pragma once

#include "Engine/Base/Polygon.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/Scene/Fields.h"

#include <memory>

namespace vtl {

class GridObjectRenderer;

// One of several pictures of a grid object, and where it can be touched.
struct OutlinedSprite {
    std::shared_ptr<const engine::Sprite> sprite;
    engine::Polygon points;

    RECORD_FIELDS(sprite, points)

    // On the renderer, and on the collider beside it.
    void ApplyTo(GridObjectRenderer& renderer) const;
};

} // namespace vtl
