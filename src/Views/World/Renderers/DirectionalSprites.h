#pragma once

#include "Engine/Base/Math.h"
#include "Views/UI/AnimatedSprites/AnimatedSpriteDefinition.h"

#include <vector>

namespace vtl {

class GridObjectRendererGroup;

// How something that travels looks at one heading.
struct DirectionalSprite {
    struct AttachmentOffset {
        engine::Vector2 offset;

        RECORD_FIELDS(offset)
    };

    AnimatedSpriteDefinition animation;
    std::vector<AnimatedSpriteDefinition> childAnimations; // one for each child renderer
    bool isFlipped = false;
    std::vector<AttachmentOffset> particleSystemAttachmentOffsets;

    RECORD_FIELDS(animation, childAnimations, isFlipped, particleSystemAttachmentOffsets)

    void ApplyTo(GridObjectRendererGroup& group) const;
};

struct DirectionalSprites {
    std::vector<DirectionalSprite> directions; // share the circle evenly, from 0 degrees on

    RECORD_FIELDS(directions)

    const DirectionalSprite& GetDirectionalSprite(float degrees) const; // an Error without any
};

} // namespace vtl
