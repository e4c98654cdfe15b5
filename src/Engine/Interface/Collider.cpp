/*
 * Tells whether points of the world lie in flat areas, and how far these reach. An area is known
 * to Raycasts only while it is enabled. Points are brought into the object's own space to be
 * tested, while bounds go the other way, from moved corners to a rectangle around them.
 */
#include "Engine/Interface/Collider.h"

#include "Engine/Base/Polygon.h"
#include "Engine/Base/Rects.h"
#include "Engine/Interface/Raycaster.h"

#include <algorithm>
#include <cmath>
#include <utility>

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

Vector2 Collider::ToLocal(Vector2 worldPoint) const {
    // The point comes without a depth, so it gets that of the object.
    return GetTransform().ToLocal({worldPoint, GetTransform().GetPosition().z}).GetXY();
}

bool BoxCollider::ContainsPoint(Vector2 worldPoint) const {
    const Vector2 local = ToLocal(worldPoint) - _center;
    // The edges belong to the box: a width of 4 around 1 reaches from -1 to 3, both included.
    return std::abs(local.x) <= _size.x / 2 && std::abs(local.y) <= _size.y / 2;
}

Rect BoxCollider::GetBounds() const {
    const Vector2 half = _size / 2;
    return Collider::GetBounds(
        {_center - half, _center + half, _center + Vector2{half.x, -half.y}, _center + Vector2{-half.x, half.y}});
}

void PolygonCollider::SetPath(int index, Path path) {
    // Grows with empty paths up to the index and never shrinks.
    _paths.resize(std::max(_paths.size(), std::size_t(index) + 1));
    _paths[std::size_t(index)] = std::move(path);
}

bool PolygonCollider::ContainsPoint(Vector2 worldPoint) const {
    const Vector2 point = ToLocal(worldPoint);
    // An odd number of paths around the point means inside: 1 in the area, 2 in a hole, 3 on an
    // island in that hole.
    return std::ranges::count_if(_paths, [point](const Path& path) { return Contains(path, point); }) % 2 == 1;
}

bool PolygonCollider::SurroundsPoint(Vector2 worldPoint) const {
    Path corners = GetCorners();
    // One hull goes around the corners of all paths, so the space between separate paths counts
    // too.
    return !corners.empty() && Contains(GetHull(std::move(corners)), ToLocal(worldPoint));
}

PolygonCollider::Path PolygonCollider::GetCorners() const {
    Path corners;
    for (const Path& path : _paths) {
        corners.insert(corners.end(), path.begin(), path.end());
    }
    return corners;
}

Rect PolygonCollider::GetBounds() const {
    return Collider::GetBounds(GetCorners());
}

void PolygonCollider::VisitFields(FieldBinder& binder) {
    Collider::VisitFields(binder);
    Path points;
    BIND_FIELDS(binder, points);
    if (!points.empty()) {
        // Replaces all paths; without points they stay as they are.
        _paths = {std::move(points)};
    }
}

} // namespace engine
