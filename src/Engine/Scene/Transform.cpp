#include "Engine/Scene/Transform.h"

#include "Engine/Scene/SceneManager.h"

namespace engine {

void Transform::SetPosition(Vector3 position) {
    const SceneObject* parent = _object.GetParent();
    SetLocalPosition(parent ? parent->GetTransform().ToLocal(position) : position);
}

const Affine& Transform::GetWorld() const {
    if (!_isWorldKnown) {
        _world = Affine::From(_position, _degrees, _scale);
        if (const SceneObject* parent = _object.GetParent()) {
            _world = parent->GetTransform().GetWorld() * _world;
        }
        _isWorldKnown = true;
    }
    return _world;
}

void Transform::Invalidate() {
    ++_version;
    ++_object.GetManager()._moveCount;
    // Whoever is unknown has only unknown ones below.
    if (_isWorldKnown) {
        _isWorldKnown = false;
        for (const auto& child : _object.GetChildren()) {
            child->GetTransform().Invalidate();
        }
    }
}

} // namespace engine
