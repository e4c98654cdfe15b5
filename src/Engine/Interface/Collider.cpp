#include "Engine/Interface/Collider.h"

#include "Engine/Base/Rects.h"
#include "Engine/Interface/Raycaster.h"

#include <algorithm>
#include <cmath>

namespace engine {

void Collider::OnEnabled() {
    Raycasts::Get().Add(*this);
}
void Collider::OnDisabled() {
    Raycasts::Get().Remove(*this);
}

Rect Collider::GetBounds(const std::vector<Vector2>& points) const {
    if (points.empty()) {
        const Vector2 place = GetTransform().GetPosition().GetXY();
        return {place.x, place.y, 0, 0};
    }
    std::vector<Vector3> corners;
    for (const Vector2 point : points) {
        corners.push_back(GetTransform().ToWorld(point));
    }
    return GetRectAround(corners);
}

bool BoxCollider::ContainsPoint(Vector2 worldPoint) const {
    const Vector2 local = GetTransform().ToLocal({worldPoint, GetTransform().GetPosition().z}).GetXY() - _center;
    return std::abs(local.x) <= _size.x / 2 && std::abs(local.y) <= _size.y / 2;
}

Rect BoxCollider::GetBounds() const {
    const Vector2 half = _size / 2;
    return Collider::GetBounds(
        {_center - half, _center + half, _center + Vector2{half.x, -half.y}, _center + Vector2{-half.x, half.y}});
}

void PolygonCollider::SetPath(int index, Path path) {
    _paths.resize(std::max(_paths.size(), std::size_t(index) + 1));
    _paths[std::size_t(index)] = std::move(path);
}

// A line to the right of the point crosses the edges an odd number of times.
bool PolygonCollider::ContainsPoint(Vector2 worldPoint) const {
    const Vector2 point = GetTransform().ToLocal({worldPoint, GetTransform().GetPosition().z}).GetXY();
    bool isInside = false;
    for (const Path& path : _paths) {
        for (std::size_t i = 0; i < path.size(); ++i) {
            const Vector2 a = path[i], b = path[(i + 1) % path.size()];
            if ((a.y > point.y) != (b.y > point.y) && point.x < (b.x - a.x) * (point.y - a.y) / (b.y - a.y) + a.x) {
                isInside = !isInside;
            }
        }
    }
    return isInside;
}

Rect PolygonCollider::GetBounds() const {
    std::vector<Vector2> points;
    for (const Path& path : _paths) {
        points.insert(points.end(), path.begin(), path.end());
    }
    return Collider::GetBounds(points);
}

void PolygonCollider::VisitFields(FieldBinder& binder) {
    Collider::VisitFields(binder);
    std::vector<float> points;
    BIND_FIELDS(binder, points);
    Path path;
    for (std::size_t i = 0; i + 1 < points.size(); i += 2) {
        path.push_back({points[i], points[i + 1]});
    }
    if (!path.empty()) {
        _paths = {std::move(path)};
    }
}

} // namespace engine
