#pragma once

#include "Engine/Base/Log.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneManager.h"
#include "Foundation/Utilities/TypeExtensions.h"

namespace vtl {

// A component of which there is one in the open scenes, reachable from everywhere:
//
//     class TimingView : public StaticBehaviour<TimingView>
//
// A second one is an error and destroys its own object. Whoever may run while a scene closes asks IsAvailable first.
template <class T>
class StaticBehaviour : public engine::Component {
public:
    static T* GetInstance() { return _instance.Get(); } // null without one
    static bool IsAvailable() { return bool(_instance); }

protected:
    // Derived classes that override this call it first.
    void OnCreated() override {
        if (!_instance) {
            _instance = static_cast<T*>(this);
        } else if (_instance != static_cast<T*>(this)) {
            engine::Log::Error("Another instance of '{}' already exists! This object will be destroyed",
                               GetFriendlyName<T>());
            GetObject().Destroy();
        }
    }

private:
    // Reads as empty as soon as the component is gone, so there is nothing to clear.
    inline static engine::Ref<T> _instance;
};

// The same, but it says what is wrong when it is asked for too early.
template <class T>
class SingletonBehaviour : public StaticBehaviour<T> {
public:
    static T* GetInstance() {
        if (!StaticBehaviour<T>::IsAvailable()) {
            if (engine::Application::Get().GetScenes().FindComponent<T>()) {
                engine::Log::Error("Please do not call '{}' before it was created. Wait for OnEnabled or OnStart.",
                                   GetFriendlyName<T>());
            } else {
                engine::Log::Warning("Make sure there is one instance of '{}' in the current scene.",
                                     GetFriendlyName<T>());
            }
        }
        return StaticBehaviour<T>::GetInstance();
    }
};

} // namespace vtl
