/*
 * Takes a component through its life and calls its hooks under a guard. RefreshRunning is the one
 * place here that switches it on or off: it derives the state from the enabled flag, the object's
 * activity and whether the component is destroyed, so it has to be called when one of these
 * changes. Destroy ends the life at once but leaves the memory to the scene manager.
 */
#include "Engine/Scene/Component.h"

#include "Engine/Base/Log.h"
#include "Engine/Base/LogListener.h"
#include "Engine/Scene/RoutineScheduler.h"
#include "Engine/Scene/SceneManager.h"

namespace engine {

Transform& Component::GetTransform() const {
    return _object->GetTransform();
}

void Component::SetEnabled(bool enabled) {
    _enabled = enabled;
    // A component that isn't on an object yet just remembers the flag.
    if (_object) {
        RefreshRunning();
    }
}

void Component::Destroy() {
    if (IsDestroyed()) {
        return;
    }
    End();
    auto& components = _object->_components;
    // Searched after End, as the hooks may have changed the list.
    const auto found = std::ranges::find(components, this, &std::unique_ptr<Component>::get);
    _object->GetManager().Bury(std::move(*found));
    components.erase(found);
}

void Component::StartRoutine(Routine routine) {
    if (IsDestroyed() || !_object->IsActiveInHierarchy()) {
        Log::Warning("Routine '{}' can't start: '{}' is inactive.", routine.GetName(), _object->GetName());
        return;
    }
    _hasRoutines = true;
    _object->GetManager().GetRoutines().Start(std::move(routine), this);
}

bool Component::StopRoutine(const Routine& routine) {
    return _object->GetManager().GetRoutines().Stop(routine, this);
}
void Component::StopAllRoutines() {
    if (std::exchange(_hasRoutines, false)) {
        _object->GetManager().GetRoutines().StopAll(this);
    }
}

void Component::Create() {
    if (!_created && !IsDestroyed()) {
        _created = true;
        GuardUnhandled(_object->GetName(), [this] { OnCreated(); });
    }
}

void Component::RefreshRunning() {
    const bool shouldRun = _enabled && !IsDestroyed() && _object->IsActiveInHierarchy();
    if (shouldRun == _running) {
        return;
    }
    // Set before the hook: if OnEnabled calls SetEnabled(false), the nested call sees a running
    // component and disables it.
    _running = shouldRun;
    if (_running) {
        _object->GetManager().ListForUpdates(*this);
        GuardUnhandled(_object->GetName(), [this] { OnEnabled(); });
    } else {
        GuardUnhandled(_object->GetName(), [this] { OnDisabled(); });
    }
}

void Component::End() {
    // Comes first, so that RefreshRunning switches the component off and a Destroy from within a
    // hook returns at once.
    EndLife();
    StopAllRoutines();
    RefreshRunning();
    if (_created) {
        GuardUnhandled(_object->GetName(), [this] { OnDestroyed(); });
    }
}

} // namespace engine
