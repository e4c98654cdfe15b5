#pragma once

#include "Engine/Scene/SceneObject.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class RoutineScheduler;

// Owns all scene objects and calls their components every frame. A scene is a root object; several can be open, and
// new objects go to the active one.
class SceneManager {
public:
    explicit SceneManager(RoutineScheduler& routines);
    ~SceneManager();

    SceneObject& CreateScene(std::string name);
    // Null if none is open under the name. Closing one is destroying its root.
    SceneObject* FindScene(std::string_view name) const;
    std::vector<SceneObject*> GetScenes() const; // without the lasting one
    SceneObject& GetActiveScene() const { return _active ? *_active : GetLastingScene(); }
    void SetActiveScene(SceneObject& scene) { _active = &scene; }
    // Holds what outlives changes of scene.
    SceneObject& GetLastingScene() const { return *_scenes.front(); }

    SceneObject& CreateObject(std::string name) { return GetActiveScene().AddChild(std::move(name)); }

    // In all open scenes, inactive objects included.
    template <class T>
    T* FindComponent() const {
        for (const auto& scene : _scenes) {
            if (T* found = scene->GetComponentInChildren<T>()) {
                return found;
            }
        }
        return nullptr;
    }
    template <class T>
    std::vector<T*> FindComponents() const {
        std::vector<T*> found;
        for (const auto& scene : _scenes) {
            scene->CollectComponents(found);
        }
        return found;
    }

    RoutineScheduler& GetRoutines() const { return _routines; }
    std::size_t GetObjectCount() const { return _objectCount; }
    // Counts up whenever any object moves: whoever follows many of them sees at once that none did.
    unsigned GetMoveCount() const { return _moveCount; }

private:
    friend class Application;
    friend class Component;
    friend class SceneObject;
    friend class Transform;

    void Update();
    void LateUpdate();
    void NotifyPaused(bool paused);
    void NotifyFocus(bool focused);
    void NotifyQuit();
    void DestroyAll();
    void FreeDestroyed();

    void ListForUpdates(Component& component);
    void Bury(std::unique_ptr<SceneObject> object);
    void Bury(std::unique_ptr<Component> component);
    template <class Function>
    void ForEachUpdated(std::string_view hook, Function&& function);
    template <class Function>
    void ForEachRunning(std::string_view hook, Function&& function);

    RoutineScheduler& _routines;
    std::vector<std::unique_ptr<SceneObject>> _scenes; // the lasting one first
    Ref<SceneObject> _active;
    std::vector<Component*> _updated;
    std::vector<std::unique_ptr<SceneObject>> _destroyedObjects;
    std::vector<std::unique_ptr<Component>> _destroyedComponents;
    std::size_t _objectCount = 0;
    unsigned _moveCount = 0;
};

} // namespace engine
