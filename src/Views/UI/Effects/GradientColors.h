#pragma once

#include "Engine/Base/Enum.h"
#include "Engine/Base/Math.h"
#include "Engine/Graphics/Mesh.h"
#include "Engine/Scene/Fields.h"

#include <span>

namespace vtl {

// The top colour lies at the edge that is named first.
ENUM(GradientDirection, TopToBottom, LeftToRight, BottomToTop, RightToLeft)

struct GradientColors {
    engine::Color topColor = engine::Color::Black;
    engine::Color bottomColor = engine::Color::White;
    float colorFadeOffset = 0; // above 0 the colour of the upper or right edge takes more room

    RECORD_FIELDS(topColor, bottomColor, colorFadeOffset)
};

// Colours vertices by their places between the outermost ones. What was transparent stays so.
void ApplyGradient(std::span<engine::Vertex> vertices, GradientDirection direction, const GradientColors& colors);

} // namespace vtl
