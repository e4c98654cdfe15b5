#include "Views/Screens/Tutorials/TutorialMask.h"

#include "Engine/Graphics/Mesh.h"
#include "Engine/Interface/RectTransform.h"
#include "Engine/Scene/SceneObject.h"

#include <cmath>
#include <numbers>
#include <utility>

namespace vtl {

void TutorialMask::Show(TutorialTarget target, bool canClickInside) {
    _target = std::move(target);
    _canClickInside = canClickInside;
    GetObject().SetActive(true);
    SetVerticesDirty();
    OnLateUpdate();
}

void TutorialMask::OnLateUpdate() {
    if (const auto window = _target.FindIn(GetRectTransform()); window && *window != _window) {
        _window = *window;
        SetVerticesDirty();
    }
}

// Two rings around the window, with round corners: one in which it gets dark, and one that reaches beyond the screen.
void TutorialMask::BuildMesh(engine::Mesh& mesh) {
    constexpr int PointsPerCorner = 7, Points = 4 * PointsPerCorner;
    constexpr float Turn = 2 * std::numbers::pi_v<float>;
    const auto corners = _target.GetCorners(_window);
    const float beyond = 4 * GetRectTransform().GetSize().GetLength();
    engine::Color clear = GetColor();
    clear.a = 0;

    const auto getOutwardAngle = [&](int side) {
        const engine::Vector2 along = corners[std::size_t(side + 1) % 4] - corners[std::size_t(side) % 4];
        return std::atan2(-along.x, along.y);
    };
    const auto getVertex = [&](int point, float distance) {
        const int corner = point % Points / PointsPerCorner;
        const float from = getOutwardAngle(corner + 3);
        const float bend = std::fmod(getOutwardAngle(corner) - from + Turn, Turn);
        const float angle = from + bend * float(point % PointsPerCorner) / (PointsPerCorner - 1);
        const engine::Vector2 place =
            corners[std::size_t(corner)] + engine::Vector2{std::cos(angle), std::sin(angle)} * (_padding + distance);
        return engine::Vertex{.position = {place.x, place.y, 0}, .color = distance > 0 ? GetColor() : clear};
    };
    for (int point = 0; point < Points; ++point) {
        for (const auto [inner, outer] : {std::pair(0.0f, _softness), std::pair(_softness, beyond)}) {
            mesh.AddQuad({getVertex(point, inner), getVertex(point, outer), getVertex(point + 1, outer),
                          getVertex(point + 1, inner)});
        }
    }
}

} // namespace vtl
