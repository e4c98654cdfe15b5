/*
 * Moves the selection to the neighbour below when the tab key goes down. The key is polled in each
 * update, but TryNavigateDown is static and can also be called without the component.
 */
#include "Views/UI/Layout/TabUINavigation.h"

#include "Engine/Input/Input.h"
#include "Engine/Interface/EventSystem.h"
#include "Engine/Interface/Selectable.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneObject.h"

namespace vtl {

void TabUINavigation::OnUpdate() {
    if (engine::Application::Get().GetService<engine::Input>().WentDown(engine::Key::Tab)) {
        TryNavigateDown();
    }
}

void TabUINavigation::TryNavigateDown() {
    // Any missing link, be it the event system, a selection, a Selectable on it or a neighbour
    // below, leaves the selection as it is.
    const auto* system = engine::EventSystem::GetCurrent();
    const auto* selected = system ? system->GetSelectedObject() : nullptr;
    const auto* current = selected ? selected->GetComponent<engine::Selectable>() : nullptr;
    if (auto* next = current ? current->FindNeighbourDown() : nullptr) {
        next->Select();
    }
}

} // namespace vtl
