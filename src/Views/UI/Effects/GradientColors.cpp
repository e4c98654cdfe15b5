/*
 * Blends two colours over vertices by where each lies between the lowest and the highest place on
 * one axis. Red, green and blue are replaced, while alpha is multiplied by what the vertex had.
 */
#include "Views/UI/Effects/GradientColors.h"

#include <algorithm>
#include <cmath>

namespace vtl {

void ApplyGradient(std::span<engine::Vertex> vertices, GradientDirection direction, const GradientColors& colors) {
    using enum GradientDirection;
    if (vertices.empty()) {
        return;
    }
    const bool isVertical = direction == TopToBottom || direction == BottomToTop;
    // The blend runs towards growing x or y, and y grows upwards, so TopToBottom starts with the
    // bottom colour.
    const bool beginsWithTop = direction == LeftToRight || direction == BottomToTop;
    const engine::Color from = beginsWithTop ? colors.topColor : colors.bottomColor;
    const engine::Color to = beginsWithTop ? colors.bottomColor : colors.topColor;

    const auto getPlace = [isVertical](const engine::Vertex& vertex) {
        return isVertical ? vertex.position.y : vertex.position.x;
    };
    const auto [first, last] = std::ranges::minmax(vertices, {}, getPlace);
    const float start = getPlace(first), length = getPlace(last) - start;
    for (engine::Vertex& vertex : vertices) {
        // Between 10 and 30, a vertex at 20 has a share of 0.5; an offset of 0.2 makes t 0.7.
        // Without any extent the share is 0.
        const float share = length > 0 ? (getPlace(vertex) - start) / length : 0;
        const float t = std::clamp(share + colors.colorFadeOffset, 0.0f, 1.0f);
        vertex.color = engine::Color{std::lerp(from.r, to.r, t), std::lerp(from.g, to.g, t), std::lerp(from.b, to.b, t),
                                     std::lerp(from.a, to.a, t) * float(vertex.color.a) / 255};
    }
}

} // namespace vtl
