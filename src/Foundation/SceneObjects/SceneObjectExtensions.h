#pragma once

#include "Engine/Scene/SceneObject.h"

#include <span>
#include <string>
#include <utility>
#include <vector>

namespace vtl {

// A further object as the original's template made it, below the parent.
engine::SceneObject& Instantiate(const engine::SceneObject& original, engine::SceneObject& parent);
template <std::derived_from<engine::Component> T>
T& Instantiate(const T& original, engine::SceneObject& parent) {
    return *Instantiate(original.GetObject(), parent).template GetComponent<T>();
}

// Lists may hold objects that are gone already.

// Destroys each in order and empties the list.
void DestroyAll(std::vector<engine::Ref<engine::SceneObject>>& objects);
template <class T>
void DestroyAll(std::vector<engine::Ref<T>>& components) {
    for (const auto& component : std::exchange(components, {})) {
        if (component) {
            component->GetObject().Destroy();
        }
    }
}

void SetAllActive(std::span<const engine::Ref<engine::SceneObject>> objects, bool active);

// The names from the root down to the object: "Scene -> Panel -> Title".
std::string GetHierarchyName(const engine::SceneObject& object);
std::string GetHierarchyName(const engine::Component& component);

// Mirrors the object at its vertical axis, or turns it back; its size stays.
void SetFlipped(engine::Transform& transform, bool isFlipped);

} // namespace vtl
