#pragma once

#include "Engine/Base/Ref.h"
#include "Engine/Base/Subscriber.h"
#include "Engine/Scene/Fields.h"
#include "Engine/Scene/Routine.h"

#include <concepts>
#include <memory>
#include <utility>

namespace engine {

class SceneObject;
class Transform;

// What a scene object does. Derived classes override the hooks they need; an exception in one is logged and the frame
// goes on. No hook runs on an object that was never active.
class Component : public Subscriber {
public:
    virtual ~Component() = default;
    Component(const Component&) = delete;
    Component& operator=(const Component&) = delete;

    // One that is not called every frame unless its class has something to do there.
    template <class T, class... A>
    static std::unique_ptr<Component> Make(A&&... arguments) {
        using EmptyHook = void (Component::*)();
        std::unique_ptr<Component> made = std::make_unique<T>(std::forward<A>(arguments)...);
        made->_updates = !requires { requires std::same_as<decltype(&T::OnUpdate), EmptyHook>; };
        made->_lateUpdates = !requires { requires std::same_as<decltype(&T::OnLateUpdate), EmptyHook>; };
        return made;
    }

    SceneObject& GetObject() const { return *_object; }
    Transform& GetTransform() const;

    bool IsEnabled() const { return _enabled; }
    void SetEnabled(bool enabled);
    // Enabled on an object that is active in the hierarchy.
    bool IsActiveAndEnabled() const { return _running; }

    // Takes the component off its object. It reads as destroyed at once, its memory goes at the end of the frame.
    void Destroy();
    bool IsDestroyed() const { return GetLife()->IsOver(); }

    // The routine ends with the component, or when its object is deactivated. On an inactive object it can't start.
    void StartRoutine(Routine routine);
    bool StopRoutine(const Routine& routine); // whether it was running here
    void StopAllRoutines();

    // What a template can set and call; see FIELDS and METHODS.
    virtual void VisitFields(FieldBinder&) {}
    virtual void VisitMethods(MethodFinder&) {}

protected:
    Component() = default;

    virtual void OnCreated() {}
    virtual void OnEnabled() {}
    virtual void OnStart() {} // once, before the first frame update
    virtual void OnUpdate() {}
    virtual void OnLateUpdate() {}
    virtual void OnDisabled() {}
    virtual void OnDestroyed() {}
    virtual void OnPaused(bool paused) {}
    virtual void OnFocusChanged(bool focused) {}
    virtual void OnQuit() {}

    // These two also come to objects that were never active. The object got this component or another layer, or it or
    // one above it got another parent.
    virtual void OnPlaced() {}
    // A child came, left, changed its place among the others or was switched on or off.
    virtual void OnChildrenChanged() {}

private:
    friend class SceneObject;
    friend class SceneManager;

    void Create();
    void RefreshRunning();
    void End();

    SceneObject* _object = nullptr;
    bool _enabled = true;
    bool _created = false;
    bool _started = false;
    bool _running = false;
    // Whether the hook is overridden.
    bool _updates = true;
    bool _lateUpdates = true;
    bool _hasRoutines = false; // perhaps; most never start any
    bool _isListed = false;    // by the scene manager, to be called every frame
};

template <class T>
void ReadField(const FieldSource& source, Ref<T>& field) {
    for (Component* component : source.FindComponents()) {
        if (T* found = dynamic_cast<T*>(component)) {
            field = Ref<T>(found, *component);
            return;
        }
    }
    FailField(source, "an object with that component");
}

} // namespace engine
