/*
 * Draws a fading band along the latest positions of an object. OnLateUpdate ages the points, drops
 * the old ones and adds the current place; Draw builds the mesh anew from the rest.
 */
#include "Engine/Graphics/TrailRenderer.h"

#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneObject.h"

namespace engine {

void TrailRenderer::OnLateUpdate() {
    const float seconds = Application::Get().GetTime().scaledDelta;
    for (Point& point : _points) {
        point.age += seconds;
    }
    // What remains is younger than _duration, so the share in Draw stays above 0.
    std::erase_if(_points, [this](const Point& point) { return point.age >= _duration; });
    const Vector3 place = GetTransform().GetPosition();
    // Draw divides by the distance between neighbours, so a resting object adds no second point at
    // its place.
    if (_points.empty() || _points.back().position != place) {
        _points.push_back({place});
    }
}

void TrailRenderer::Draw(RenderQueue& queue) {
    _mesh.Clear();
    Vertex left, right;
    for (std::size_t i = 1; i < _points.size(); ++i) {
        const Point& from = _points[i - 1];
        const Point& to = _points[i];
        const Vector2 way = (to.position - from.position).GetXY();
        const auto getEdge = [&](const Point& point, float side) {
            const float share = 1 - point.age / _duration;
            // Half of the width goes to each side: at half its age a band of 10 reaches 2.5 either
            // way.
            const Vector2 across = Vector2(-way.y, way.x) * (side * share * _width / 2 / way.GetLength());
            return Vertex{point.position + across, _color.WithAlpha(_color.a * share), {1 - share, (side + 1) / 2}};
        };
        if (i == 1) {
            left = getEdge(from, 1);
            right = getEdge(from, -1);
        }
        const Vertex nextLeft = getEdge(to, 1), nextRight = getEdge(to, -1);
        _mesh.AddQuad({right, left, nextLeft, nextRight});
        // The next quad starts at this edge, so bends leave no gap.
        left = nextLeft;
        right = nextRight;
    }
    queue.Add({.mesh = &_mesh, .material = GetMaterial().get()});
}

} // namespace engine
