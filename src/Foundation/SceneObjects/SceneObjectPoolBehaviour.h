#pragma once

#include "Foundation/Routines/ActionInvoker.h"
#include "Foundation/SceneObjects/InstancePool.h"

namespace vtl {

// A pool that several views share.
template <class T>
class IGlobalSceneObjectPool {
public:
    using Instances = std::vector<engine::Ref<T>>;

    virtual ~IGlobalSceneObjectPool() = default;
    virtual T& Pop(engine::SceneObject& parent) = 0;
    virtual void Push(const engine::Ref<T>& instance) = 0;
    virtual void PushAll(const Instances& instances) = 0;
};

// A pool that stands in a scene, with a template that is set there. Free instances wait below its own object.
template <std::derived_from<IObjectPoolElement> T>
class SceneObjectPoolBehaviour : public engine::Component, public IGlobalSceneObjectPool<T> {
public:
    FIELDS(engine::Component, _template)

    using Instances = typename IGlobalSceneObjectPool<T>::Instances;

    T& Pop(engine::SceneObject& parent) override { return _instances.Pop(*_template, parent); }
    void Push(const engine::Ref<T>& instance) override { _instances.Push(instance, GetObject()); }
    // One frame later, for instances that are still in the middle of something.
    void PushDelayed(const engine::Ref<T>& instance) {
        if (!_instances.IsAvailable(instance)) {
            ActionInvoker::InvokeNextFrame(*this, engine::Callback<>(this, [this, instance] { Push(instance); }));
        }
    }
    // Leaves the list as it is.
    void PushAll(const Instances& instances) override {
        for (const auto& instance : instances) {
            Push(instance);
        }
    }
    void PushAll() { _instances.PushAll(GetObject()); }

private:
    engine::Ref<T> _template;
    InstancePool<T> _instances;
};

} // namespace vtl
