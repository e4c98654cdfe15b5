#pragma once

#include "Foundation/SceneObjects/InstancePool.h"

namespace vtl {

// Rows of a list, flying icons and the like, which a view hands out and takes back instead of destroying them. The view
// owns the pool, the pool its instances; the template belongs to the caller.
template <std::derived_from<IObjectPoolElement> T>
class SceneObjectPool {
public:
    using Instances = typename InstancePool<T>::Instances;

    SceneObjectPool(const T& original, engine::SceneObject& cacheParent, int prewarmAmount = 0)
        : _template(&const_cast<T&>(original)),
          _cache(&cacheParent.AddChild("ObjectPoolCache " + original.GetObject().GetName())) {
        for (int i = 0; i < prewarmAmount; ++i) {
            _instances.AddAvailable(Instantiate(original, *_cache));
        }
    }
    ~SceneObjectPool() { Release(); }
    SceneObjectPool(const SceneObjectPool&) = delete;
    SceneObjectPool& operator=(const SceneObjectPool&) = delete;

    int GetActiveInstanceCount() const { return int(_instances.GetUsed().size()); }

    T& Pop(engine::SceneObject& parent) { return _instances.Pop(*_template, parent); }
    T& Pop(engine::SceneObject& parent, Instances& cache) { return *cache.emplace_back(&Pop(parent)); }

    // Nothing happens to one that is free already.
    void Push(const engine::Ref<T>& instance) { _instances.Push(instance, *_cache); }
    void PushAll() { _instances.PushAll(*_cache); }
    // Empties the list.
    void PushAll(Instances& instances) {
        for (const auto& instance : std::exchange(instances, {})) {
            Push(instance);
        }
    }

    // Null if none fits.
    template <std::predicate<T&> Predicate>
    T* FindActiveInstance(Predicate fits) const {
        const auto& used = _instances.GetUsed();
        const auto found =
            std::ranges::find_if(used, [&](const auto& instance) { return instance && fits(*instance); });
        return found == used.end() ? nullptr : found->Get();
    }

    // Destroys every instance, free or in use. The pool is of no use afterwards.
    void Release() {
        _instances.DestroyAll();
        if (_cache) {
            _cache->Destroy();
        }
    }

private:
    engine::Ref<T> _template;
    engine::Ref<engine::SceneObject> _cache;
    InstancePool<T> _instances;
};

} // namespace vtl
