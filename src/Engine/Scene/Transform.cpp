/*
 * Caches the place of an object in the world and works it out again only when somebody asks. A
 * change marks the object and those below it as unknown and tells the watchers; FindWorld later
 * asks up through the parents. This rests on one rule: where a world is known, those of all its
 * parents are known too.
 */
#include "Engine/Scene/Transform.h"

#include "Engine/Scene/SceneManager.h"

namespace engine {

void Transform::SetPosition(Vector3 position) {
    const SceneObject* parent = _object.GetParent();
    SetLocalPosition(parent ? parent->GetTransform().ToLocal(position) : position);
}

// Most of what moves has nothing below it, and only its origin changes.
void Transform::SetLocalPosition(Vector3 position) {
    if (!_isWorldKnown || !_object.GetChildren().empty()) {
        return Set(_position, position);
    }
    if (position != _position) {
        _position = position;
        ++_version;
        ++_object.GetManager()._moveCount;
        const SceneObject* parent = _object.GetParent();
        // Reads the parent's cache directly, which is valid because this object's own world is
        // known.
        _world.origin = parent ? parent->GetTransform()._world.Apply(position) : position;
        NotifyWatchers();
    }
}

void Transform::FindWorld() const {
    const Affine own = Affine::From(_position, _degrees, _scale);
    const SceneObject* parent = _object.GetParent();
    _world = parent ? parent->GetTransform().GetWorld() * own : own;
    _isWorldKnown = true;
}

void Transform::Invalidate() {
    ++_version;
    ++_object.GetManager()._moveCount;
    // Whoever is unknown has only unknown ones below.
    if (_isWorldKnown) {
        // Cleared before the watchers are told, so that one who asks at once gets the new place.
        _isWorldKnown = false;
        NotifyWatchers();
        for (const auto& child : _object.GetChildren()) {
            child->GetTransform().Invalidate();
        }
    }
}

void Transform::NotifyWatchers() const {
    for (PlaceWatcher* watcher = _watchers; watcher; watcher = watcher->_nextWatcher) {
        watcher->OnMoved();
    }
}

void Transform::AddWatcher(PlaceWatcher& watcher) {
    watcher._nextWatcher = _watchers;
    _watchers = &watcher;
}

void Transform::RemoveWatcher(PlaceWatcher& watcher) {
    // Points at the link rather than the watcher, so the first needs no special case. An unknown
    // watcher is ignored.
    PlaceWatcher** place = &_watchers;
    while (*place && *place != &watcher) {
        place = &(*place)->_nextWatcher;
    }
    if (*place) {
        *place = watcher._nextWatcher;
    }
}

} // namespace engine
