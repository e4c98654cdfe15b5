/*
 * Helpers to copy, destroy, switch, name and mirror scene objects. Copies come from the
 * application's template library, so Instantiate needs that service; the list helpers skip
 * references whose object is gone.
 */
#include "Foundation/SceneObjects/SceneObjectExtensions.h"

#include "Engine/Scene/Application.h"
#include "Engine/Scene/TemplateLibrary.h"

#include <cmath>

namespace vtl {

using engine::Ref;
using engine::SceneObject;

engine::SceneObject& Instantiate(const engine::SceneObject& original, engine::SceneObject& parent) {
    return engine::Application::Get().GetService<engine::TemplateLibrary>().Copy(original, parent);
}

void DestroyAll(std::vector<Ref<SceneObject>>& objects) {
    // The list is emptied before the first object is destroyed, so whatever changes it meanwhile
    // doesn't disturb the loop.
    for (const auto& object : std::exchange(objects, {})) {
        if (object) {
            object->Destroy();
        }
    }
}

void SetAllActive(std::span<const Ref<SceneObject>> objects, bool active) {
    for (const auto& object : objects) {
        if (object) {
            object->SetActive(active);
        }
    }
}

std::string GetHierarchyName(const SceneObject& object) {
    const SceneObject* parent = object.GetParent();
    return parent ? GetHierarchyName(*parent) + " -> " + object.GetName() : object.GetName();
}

std::string GetHierarchyName(const engine::Component& component) {
    return GetHierarchyName(component.GetObject());
}

void SetFlipped(engine::Transform& transform, bool isFlipped) {
    const engine::Vector3 scale = transform.GetLocalScale();
    // Starting from the magnitude makes repeated calls harmless: a scale of -2 stays -2 when
    // flipped again and becomes 2 when turned back.
    const float width = std::abs(scale.x);
    transform.SetLocalScale({isFlipped ? -width : width, scale.y, scale.z});
}

} // namespace vtl
