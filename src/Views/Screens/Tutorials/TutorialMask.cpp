/*
 * Follows the outline of a target and builds a mesh of quads around it, with none inside. Show and
 * each late update ask the target for its outline in this element's space; a change marks the
 * vertices dirty, and BuildMesh turns the outline into rays and the rays into rings. What is seen
 * is the padded outline, while touches go by the plain bounding rectangle.
 */
#include "Views/Screens/Tutorials/TutorialMask.h"

#include "Engine/Graphics/Mesh.h"
#include "Engine/Interface/RectTransform.h"
#include "Engine/Scene/SceneObject.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <utility>
#include <vector>

namespace vtl {

namespace {

using engine::Vector2;

// A place on the edge of the window, and the way out of it.
struct Ray {
    Vector2 origin, direction;
};

// Several at each corner, so that it gets round.
std::vector<Ray> GetRays(const TutorialTarget::Outline& window) {
    constexpr float Turn = 2 * std::numbers::pi_v<float>, Step = Turn / 24;
    const std::size_t count = window.size();
    const auto getOutwardAngle = [&](std::size_t side) {
        // The outline runs counter-clockwise, so a side turned clockwise by 90 degrees points
        // outwards: a bottom side along (1, 0) gives (0, -1).
        const Vector2 along = window[(side + 1) % count] - window[side % count];
        return std::atan2(-along.x, along.y);
    };
    std::vector<Ray> rays;
    for (std::size_t corner = 0; corner < count; ++corner) {
        const float from = getOutwardAngle(corner + count - 1);
        // Brings the bend into one positive turn. From 90 to -180 degrees is -270, and 360 more
        // makes it 90, which takes about six steps of 15 degrees.
        const float bend = std::fmod(getOutwardAngle(corner) - from + Turn, Turn);
        const int steps = int(std::ceil(bend / Step));
        for (int step = 0; step <= steps; ++step) {
            const float angle = from + bend * float(step) / float(std::max(steps, 1));
            rays.push_back({window[corner], {std::cos(angle), std::sin(angle)}});
        }
    }
    return rays;
}

} // namespace

void TutorialMask::Show(TutorialTarget target, bool canClickInside) {
    _target = std::move(target);
    _canClickInside = canClickInside;
    GetObject().SetActive(true);
    SetVerticesDirty();
    // Finds the window at once, so that the former one isn't seen until the next late update.
    OnLateUpdate();
}

void TutorialMask::OnLateUpdate() {
    if (auto window = _target.FindOutlineIn(GetRectTransform()); !window.empty() && window != _window) {
        _window = std::move(window);
        _touchArea = *_target.FindIn(GetRectTransform());
        SetVerticesDirty();
    }
}

// Rings around the window: one in which it gets dark, one that reaches beyond the screen, and two that shine.
void TutorialMask::BuildMesh(engine::Mesh& mesh) {
    const auto rays = GetRays(_window);
    const auto addRing = [&](float inner, engine::Color innerColor, float outer, engine::Color outerColor) {
        const auto getVertex = [&](std::size_t ray, float distance, engine::Color color) {
            // The ray after the last is the first again, which closes the ring.
            const auto& [origin, direction] = rays[ray % rays.size()];
            const Vector2 place = origin + direction * (_padding + distance);
            return engine::Vertex{.position = {place.x, place.y, 0}, .color = color};
        };
        for (std::size_t ray = 0; ray < rays.size(); ++ray) {
            mesh.AddQuad({getVertex(ray, inner, innerColor), getVertex(ray, outer, outerColor),
                          getVertex(ray + 1, outer, outerColor), getVertex(ray + 1, inner, innerColor)});
        }
    };
    const float beyond = 4 * GetRectTransform().GetSize().GetLength();
    addRing(0, GetColor().WithAlpha(0), _softness, GetColor());
    addRing(_softness, GetColor(), beyond, GetColor());
    addRing(0, _glow.WithAlpha(0), _softness / 3, _glow);
    addRing(_softness / 3, _glow, _softness * 1.5f, _glow.WithAlpha(0));
}

} // namespace vtl
