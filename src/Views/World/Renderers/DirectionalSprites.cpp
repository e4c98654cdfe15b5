/*
 * Picks the look for a heading in degrees and puts its animations and flip on a renderer group.
 */
#include "Views/World/Renderers/DirectionalSprites.h"

#include "Engine/Base/Error.h"
#include "Foundation/SceneObjects/SceneObjectExtensions.h"
#include "Views/World/Renderers/GridObjectRendererGroup.h"

#include <algorithm>
#include <cmath>

namespace vtl {

void DirectionalSprite::ApplyTo(GridObjectRendererGroup& group) const {
    group.GetMainRenderer().SetSprites(animation);
    SetFlipped(group.GetMainRenderer().GetTransform(), isFlipped);
    const auto& children = group.GetChildRenderers();
    // Children beyond the shorter list keep their sprites.
    for (std::size_t i = 0; i < std::min(children.size(), childAnimations.size()); ++i) {
        children[i]->SetSprites(childAnimations[i]);
    }
}

const DirectionalSprite& DirectionalSprites::GetDirectionalSprite(float degrees) const {
    if (directions.empty()) {
        throw engine::Error("There is no sprite for any direction.");
    }
    // Turns -90 into 270, and a heading that isn't finite into 0.
    const float wrapped =
        std::isfinite(degrees) ? std::clamp(degrees - std::floor(degrees / 360) * 360, 0.0f, 360.0f) : 0;
    // With 8 directions, 270 / 45 gives index 6. A tiny negative heading can round to 360, index
    // 8, which the modulo brings back to 0.
    return directions[std::size_t(wrapped / (360 / float(directions.size()))) % directions.size()];
}

} // namespace vtl
