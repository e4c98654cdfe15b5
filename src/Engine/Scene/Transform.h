#pragma once

#include "Engine/Base/Affine.h"

namespace engine {

class SceneObject;

// Is told when a place in the world may have changed; not again before somebody asked for the new one.
class PlaceWatcher {
public:
    virtual void OnMoved() = 0;

protected:
    ~PlaceWatcher() = default;

private:
    friend class Transform;
    PlaceWatcher* _nextWatcher = nullptr;
};

// Where a scene object stands, in relation to its parent and in the world.
class Transform {
public:
    explicit Transform(SceneObject& object) : _object(object) {}
    Transform(const Transform&) = delete;
    Transform& operator=(const Transform&) = delete;

    Vector3 GetLocalPosition() const { return _position; }
    Vector3 GetLocalDegrees() const { return _degrees; }
    Vector3 GetLocalScale() const { return _scale; }
    void SetLocalPosition(Vector3 position);
    void SetLocalDegrees(Vector3 degrees) { Set(_degrees, degrees); }
    void SetLocalScale(Vector3 scale) { Set(_scale, scale); }

    Vector3 GetPosition() const { return GetWorld().origin; }
    void SetPosition(Vector3 position);

    Vector3 ToWorld(Vector3 localPoint) const { return GetWorld().Apply(localPoint); }
    Vector3 ToLocal(Vector3 worldPoint) const { return GetWorld().GetInverse().Apply(worldPoint); }
    const Affine& GetWorld() const {
        if (!_isWorldKnown) {
            FindWorld();
        }
        return _world;
    }

    // Counts up whenever the place in the world may have changed, so that a renderer sees what moved.
    unsigned GetVersion() const { return _version; }
    // The watcher has to be removed before it goes.
    void AddWatcher(PlaceWatcher& watcher);
    void RemoveWatcher(PlaceWatcher& watcher);

private:
    friend class SceneObject;

    void Set(Vector3& part, Vector3 value) {
        if (part != value) {
            part = value;
            Invalidate();
        }
    }
    void Invalidate();
    void NotifyWatchers() const;
    void FindWorld() const;

    SceneObject& _object;
    PlaceWatcher* _watchers = nullptr;
    Vector3 _position, _degrees, _scale{1, 1, 1};
    unsigned _version = 1;
    mutable bool _isWorldKnown = false;
    mutable Affine _world;
};

} // namespace engine
