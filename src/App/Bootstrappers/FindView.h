#pragma once

#include "Engine/Scene/SceneObject.h"
#include "Engine/Scene/TemplateLibrary.h"

#include <typeinfo>

namespace vtl {

// The scene's one component of that class, active or not. An error if it has none.
template <class T>
T& FindView(const engine::SceneObject& scene) {
    if (T* view = scene.GetComponentInChildren<T>()) {
        return *view;
    }
    engine::FailMissingComponent(scene, typeid(T).name());
}

} // namespace vtl
