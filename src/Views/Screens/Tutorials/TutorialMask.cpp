#include "Views/Screens/Tutorials/TutorialMask.h"

#include "Engine/Graphics/Mesh.h"
#include "Engine/Interface/RectTransform.h"
#include "Engine/Scene/SceneObject.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <utility>

namespace vtl {

void TutorialMask::Show(TutorialTarget target, bool canClickInside) {
    _target = std::move(target);
    _canClickInside = canClickInside;
    GetObject().SetActive(true);
    OnLateUpdate();
}

void TutorialMask::OnLateUpdate() {
    if (const auto window = _target.FindIn(GetRectTransform()); window && *window != _window) {
        _window = *window;
        SetVerticesDirty();
    }
}

// Two rings around the rounded window: one in which it gets dark, and one that reaches beyond the screen.
void TutorialMask::BuildMesh(engine::Mesh& mesh) {
    constexpr int PointsPerCorner = 7, Points = 4 * PointsPerCorner;
    const engine::Vector2 half = _window.GetSize() * 0.5f + engine::Vector2{_padding, _padding};
    const float radius = std::min({_cornerRadius, half.x, half.y});
    const float beyond = 4 * GetRectTransform().GetSize().GetLength();
    engine::Color clear = GetColor();
    clear.a = 0;

    const auto getVertex = [&](int point, float distance) {
        const int corner = point % Points / PointsPerCorner;
        const float quarters = float(corner) + float(point % PointsPerCorner) / (PointsPerCorner - 1);
        const float angle = quarters * std::numbers::pi_v<float> / 2;
        const engine::Vector2 toCorner{corner == 0 || corner == 3 ? half.x - radius : radius - half.x,
                                       corner < 2 ? half.y - radius : radius - half.y};
        const engine::Vector2 place =
            _window.GetCenter() + toCorner + engine::Vector2{std::cos(angle), std::sin(angle)} * (radius + distance);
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
