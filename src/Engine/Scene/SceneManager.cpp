/*
 * Holds the scene roots, the list of components to call each frame, and what was destroyed but not
 * yet freed. Components enter the update list through ListForUpdates, and Update drops those with
 * nothing more to do. Destroyed objects are handed over through Bury, and FreeDestroyed releases
 * them later, so that plain pointers in a running loop stay valid until then.
 */
#include "Engine/Scene/SceneManager.h"

#include "Engine/Base/Log.h"
#include "Engine/Base/LogListener.h"
#include "Engine/Scene/RoutineScheduler.h"

#include <algorithm>

namespace engine {

SceneManager::SceneManager(RoutineScheduler& routines) : _routines(routines) {
    // Has to come first: GetLastingScene takes the front of the list, and GetScenes skips index 0.
    CreateScene("Lasting");
}

SceneManager::~SceneManager() {
    DestroyAll();
    // Destructors of objects still count down in the manager, so they run here, while its members
    // exist.
    FreeDestroyed();
}

SceneObject& SceneManager::CreateScene(std::string name) {
    auto& scene = *_scenes.emplace_back(std::make_unique<SceneObject>(*this, std::move(name)));
    // A new root starts as inactive in the hierarchy; this switches it on.
    scene.RefreshActive();
    return scene;
}

SceneObject* SceneManager::FindScene(std::string_view name) const {
    const auto found = std::ranges::find(_scenes, name, &SceneObject::GetName);
    return found == _scenes.end() ? nullptr : found->get();
}

std::vector<SceneObject*> SceneManager::GetScenes() const {
    std::vector<SceneObject*> scenes;
    for (std::size_t i = 1; i < _scenes.size(); ++i) {
        scenes.push_back(_scenes[i].get());
    }
    return scenes;
}

void SceneManager::ListForUpdates(Component& component) {
    if (!component._isListed) {
        // Keeps a component from being listed twice, which would update it twice a frame.
        component._isListed = true;
        _updated.push_back(&component);
    }
}

// Components that come meanwhile wait for the next frame.
template <class Function>
void SceneManager::ForEachUpdated(std::string_view hook, Function&& function) {
    // Walked by index up to the old count, because a hook may append and make the vector move its
    // memory.
    const std::size_t count = _updated.size();
    for (std::size_t i = 0; i < count; ++i) {
        if (Component& component = *_updated[i]; component._running) {
            GuardUnhandled(hook, [&] { function(component); });
        }
    }
}

void SceneManager::Update() {
    ForEachUpdated("OnUpdate", [](Component& component) {
        if (!component._started) {
            // Set before the call, so that an OnStart that throws is not tried again.
            component._started = true;
            component.OnStart();
        }
        // Asked again, because OnStart may have switched the component off.
        if (component._updates && component._running) {
            component.OnUpdate();
        }
    });
    // Most have nothing to do each frame, and were only listed for their start.
    std::erase_if(_updated, [](Component* component) {
        // Written along with the removal, so that the flag and the list agree; a dropped component
        // can be listed again.
        component->_isListed =
            component->_running && (!component->_started || component->_updates || component->_lateUpdates);
        return !component->_isListed;
    });
}

void SceneManager::LateUpdate() {
    ForEachUpdated("OnLateUpdate", [](Component& component) {
        // What was listed during Update has not started yet and is passed over.
        if (component._lateUpdates && component._started) {
            component.OnLateUpdate();
        }
    });
}

template <class Function>
void SceneManager::ForEachRunning(std::string_view hook, Function&& function) {
    // The search returns a list of its own, so hooks may add or destroy components meanwhile. It
    // includes inactive ones, hence the check.
    for (Component* component : FindComponents<Component>()) {
        if (component->_running) {
            GuardUnhandled(hook, [&] { function(*component); });
        }
    }
}

void SceneManager::NotifyPaused(bool paused) {
    ForEachRunning("OnPaused", [paused](Component& component) { component.OnPaused(paused); });
}

void SceneManager::NotifyFocus(bool focused) {
    ForEachRunning("OnFocusChanged", [focused](Component& component) { component.OnFocusChanged(focused); });
}

void SceneManager::NotifyQuit() {
    ForEachRunning("OnQuit", [](Component& component) { component.OnQuit(); });
}

void SceneManager::Bury(std::unique_ptr<SceneObject> object) {
    _destroyedObjects.push_back(std::move(object));
}
void SceneManager::Bury(std::unique_ptr<Component> component) {
    _destroyedComponents.push_back(std::move(component));
}

void SceneManager::DestroyAll() {
    while (!_scenes.empty()) {
        // Destroy takes the root out of the list, which ends the loop; from the back, the lasting
        // scene outlives the others.
        _scenes.back()->Destroy();
    }
}

void SceneManager::FreeDestroyed() {
    // Destructors may destroy more.
    while (!_destroyedObjects.empty() || !_destroyedComponents.empty()) {
        // The update list holds plain pointers, so the destroyed ones have to leave it before
        // their memory goes.
        std::erase_if(_updated, [](const Component* component) { return component->IsDestroyed(); });
        // Moved out first, so that whatever destructors bury lands in fresh lists and is freed in
        // the next round.
        const auto objects = std::exchange(_destroyedObjects, {});
        const auto components = std::exchange(_destroyedComponents, {});
    }
}

} // namespace engine
