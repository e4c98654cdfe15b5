#pragma once

#include "Engine/Base/Polygon.h"
#include "Engine/Scene/SceneObject.h"

#include <vector>

namespace engine {

// A flat area in the world that touches can meet. What it stands for is told by its object's layer.
class Collider : public Component {
public:
    virtual bool ContainsPoint(Vector2 worldPoint) const = 0;
    // Also in a gap or a bend that its area leaves free.
    virtual bool SurroundsPoint(Vector2 worldPoint) const { return ContainsPoint(worldPoint); }
    virtual Rect GetBounds() const = 0; // in the world

protected:
    void OnEnabled() override;
    void OnDisabled() override;

    Vector2 ToLocal(Vector2 worldPoint) const;
    // Around points of the object's own space.
    Rect GetBounds(const std::vector<Vector2>& points) const;
};

class BoxCollider : public Collider {
public:
    FIELDS(Collider, _center, _size)

    Vector2 GetCenter() const { return _center; }
    void SetCenter(Vector2 center) { _center = center; }
    Vector2 GetSize() const { return _size; }
    void SetSize(Vector2 size) { _size = size; }

    bool ContainsPoint(Vector2 worldPoint) const override;
    Rect GetBounds() const override;

private:
    Vector2 _center;
    Vector2 _size{1, 1};
};

// One or more closed lines. Where they lie inside each other they cut holes.
class PolygonCollider : public Collider {
public:
    using Path = Polygon;

    const Path& GetPath(int index) const { return _paths.at(std::size_t(index)); }
    void SetPath(int index, Path path);
    void SetPaths(std::vector<Path> paths) { _paths = std::move(paths); }
    void CopyPathsFrom(const PolygonCollider& other) { _paths = other._paths; }

    bool ContainsPoint(Vector2 worldPoint) const override;
    bool SurroundsPoint(Vector2 worldPoint) const override;
    Rect GetBounds() const override;
    // The corners of a single path: points="0, 0, 100, 0, 50, 80".
    void VisitFields(FieldBinder& binder) override;

private:
    Path GetCorners() const;

    std::vector<Path> _paths;
};

} // namespace engine
