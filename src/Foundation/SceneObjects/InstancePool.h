#pragma once

#include "Foundation/SceneObjects/SceneObjectExtensions.h"

#include <algorithm>
#include <concepts>
#include <deque>
#include <utility>
#include <vector>

namespace vtl {

// Every pooled component. Drops what it is bound to when it goes back to its pool, and when the pool destroys it.
class IObjectPoolElement {
public:
    virtual ~IObjectPoolElement() = default;
    virtual void Deinitialize() = 0;
};

// What both kinds of pools have in common: copies of a template that wait, switched off, until they are needed again.
template <class T>
class InstancePool {
public:
    using Instances = std::vector<engine::Ref<T>>;

    // The one that waited longest, or a new copy.
    T& Pop(const T& original, engine::SceneObject& parent) {
        while (!_available.empty() && !_available.front()) {
            _available.pop_front();
        }
        T* instance = nullptr;
        if (_available.empty()) {
            instance = &Instantiate(original, parent);
        } else {
            instance = _available.front().Get();
            _available.pop_front();
            instance->GetObject().SetParent(parent, false);
            instance->GetObject().SetActive(true);
        }
        _used.emplace_back(instance);
        return *instance;
    }

    void AddAvailable(T& instance) {
        instance.GetObject().SetActive(false);
        _available.emplace_back(&instance);
    }

    // A destroyed instance only leaves the pool.
    void Push(const engine::Ref<T>& instance, engine::SceneObject& cache) {
        if (instance && std::ranges::find(_available, instance) != _available.end()) {
            return;
        }
        std::erase_if(_used, [&](const engine::Ref<T>& used) { return !used || used == instance; });
        Park(instance, cache);
    }

    void PushAll(engine::SceneObject& cache) {
        for (const auto& instance : std::exchange(_used, {})) {
            Park(instance, cache);
        }
    }

    void DestroyAll() {
        const auto destroy = [](const engine::Ref<T>& instance) {
            if (instance) {
                instance->Deinitialize();
                instance->GetObject().Destroy();
            }
        };
        std::ranges::for_each(std::exchange(_available, {}), destroy);
        std::ranges::for_each(std::exchange(_used, {}), destroy);
    }

    bool IsAvailable(const engine::Ref<T>& instance) const {
        return std::ranges::find(_available, instance) != _available.end();
    }
    const Instances& GetUsed() const { return _used; }

private:
    void Park(const engine::Ref<T>& instance, engine::SceneObject& cache) {
        if (instance) {
            instance->GetObject().SetActive(false);
            instance->GetObject().SetParent(cache, false);
            instance->Deinitialize();
            _available.push_back(instance);
        }
    }

    std::deque<engine::Ref<T>> _available;
    Instances _used;
};

} // namespace vtl
