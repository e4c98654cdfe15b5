/*
 * Lets the current event system pass each frame's input to the pointer module beside it. Raycasts
 * knows which one is current; the others stay subscribed but do nothing. Pointers are released
 * when another system takes over or this one is disabled.
 */
#include "Engine/Interface/EventSystem.h"

#include "Engine/Interface/PointerModule.h"
#include "Engine/Interface/Raycaster.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneManager.h"

namespace engine {

EventSystem* EventSystem::GetCurrent() {
    return Raycasts::Get().GetEventSystem();
}

void EventSystem::OnEnabled() {
    // Asked before this one is added, as afterwards the former can no longer be found this way.
    const EventSystem* former = GetCurrent();
    Raycasts::Get().Add(*this);
    if (former && former->_module) {
        former->_module->ReleaseAll();
    }
    _module = GetObject().GetComponent<PointerModule>();
    if (!_module) {
        _module = &GetObject().AddComponent<PointerModule>();
    }
    Application::Get().GetPhaseEvent(FramePhase::Input).Subscribe(this, &EventSystem::Process);
}

void EventSystem::OnDisabled() {
    Raycasts::Get().Remove(*this);
    Application::Get().GetPhaseEvent(FramePhase::Input).Unsubscribe(this, &EventSystem::Process);
    if (_module) {
        _module->ReleaseAll();
    }
}

void EventSystem::Process() {
    if (GetCurrent() == this && _module && _module->IsActiveAndEnabled()) {
        _module->Process();
    }
}

void EventSystem::SetSelectedObject(SceneObject* object) {
    if (_selected == object) {
        return;
    }
    // The new object is in place before the old one hears of it, so a handler that asks for the
    // selection gets the new one.
    const Ref<SceneObject> old = std::exchange(_selected, Ref<SceneObject>(object));
    Send(old, &ISelectHandler::OnDeselect);
    Send(_selected, &ISelectHandler::OnSelect);
}

std::vector<RaycastHit> EventSystem::Raycast(Vector2 screenPoint) {
    return Raycasts::Get().FindHits(screenPoint);
}

} // namespace engine
