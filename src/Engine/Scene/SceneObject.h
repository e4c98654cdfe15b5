#pragma once

#include "Engine/Base/Enum.h"
#include "Engine/Base/Ref.h"
#include "Engine/Scene/Component.h"
#include "Engine/Scene/Transform.h"

#include <concepts>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

namespace engine {

class SceneManager;
struct TemplateNode;

// What cameras and touches can leave out or pick by kind. Children have layers of their own.
ENUM(ObjectLayer, Default, UI, GridObjects, TutorialGridObjects, CatchingCrooks)

// A bit for each layer.
using LayerMask = std::uint32_t;
inline constexpr LayerMask AllLayers = ~LayerMask(0);
constexpr LayerMask ToMask(ObjectLayer layer) {
    return LayerMask(1) << int(layer);
}

// A named thing in a scene: it has a place, children and components. Parents own their children; whoever else
// remembers one holds a Ref.
class SceneObject final : public Subscriber {
public:
    SceneObject(SceneManager& manager, std::string name);
    ~SceneObject();
    SceneObject(const SceneObject&) = delete;
    SceneObject& operator=(const SceneObject&) = delete;

    const std::string& GetName() const { return _name; }
    void SetName(std::string name) { _name = std::move(name); }
    Transform& GetTransform() const { return _transform; }
    SceneManager& GetManager() const { return _manager; }

    ObjectLayer GetLayer() const { return _layer; }
    void SetLayer(ObjectLayer layer);

    SceneObject* GetParent() const { return _parent; }
    const std::vector<std::unique_ptr<SceneObject>>& GetChildren() const { return _children; }
    SceneObject& AddChild(std::string name);
    void SetParent(SceneObject& parent, bool keepWorldPosition = true);
    std::size_t GetSiblingIndex() const;
    void SetSiblingIndex(std::size_t index); // past the end: last
    // The nearest object below (or this one) with the name; a path such as "panel/title" goes down step by step.
    SceneObject* Find(std::string_view path);
    const TemplateNode* GetSource() const { return _source.get(); } // null unless a template made it

    bool IsActive() const { return _active; }
    bool IsActiveInHierarchy() const { return _activeInHierarchy; }
    void SetActive(bool active);

    // Reads as destroyed at once, together with all below; the memory goes at the end of the frame.
    void Destroy();
    void DestroyChildren();
    bool IsDestroyed() const { return GetLife()->IsOver(); }
    // Moves the object to where no change of scene reaches it.
    void KeepAcrossScenes();

    template <std::derived_from<Component> T, class... A>
    T& AddComponent(A&&... arguments) {
        return static_cast<T&>(Attach(Component::Make<T>(std::forward<A>(arguments)...)));
    }
    Component& Attach(std::unique_ptr<Component> component);
    const std::vector<std::unique_ptr<Component>>& GetComponents() const { return _components; }

    // The first component of a class or interface, or null.
    template <class T>
    T* GetComponent() const {
        for (const auto& component : _components) {
            if (auto* found = dynamic_cast<T*>(component.get())) {
                return found;
            }
        }
        return nullptr;
    }
    template <class T>
    T* GetComponentInParents() const {
        for (const SceneObject* object = this; object; object = object->_parent) {
            if (T* found = object->GetComponent<T>()) {
                return found;
            }
        }
        return nullptr;
    }
    // Depth first, this object included, inactive ones too.
    template <class T>
    T* GetComponentInChildren() const {
        T* found = GetComponent<T>();
        for (std::size_t i = 0; !found && i < _children.size(); ++i) {
            found = _children[i]->GetComponentInChildren<T>();
        }
        return found;
    }
    template <class T>
    void CollectComponents(std::vector<T*>& found) const {
        for (const auto& component : _components) {
            if (auto* fitting = dynamic_cast<T*>(component.get())) {
                found.push_back(fitting);
            }
        }
        for (const auto& child : _children) {
            child->CollectComponents(found);
        }
    }

private:
    friend class Component;
    friend class SceneManager;
    friend class TemplateBuilder;

    std::unique_ptr<SceneObject> Release();
    void RefreshActive();
    void EndAll();
    void NotifyPlaced();
    void NotifyChildrenChanged();

    // Side by side, because each move reads them all.
    mutable Transform _transform;
    ObjectLayer _layer = ObjectLayer::Default;
    SceneObject* _parent = nullptr;
    std::vector<std::unique_ptr<SceneObject>> _children;

    SceneManager& _manager;
    std::string _name;
    std::vector<std::unique_ptr<Component>> _components;
    std::shared_ptr<const TemplateNode> _source; // what it was built from, to make copies
    bool _active = true;
    bool _asleep = false; // still being built
    bool _activeInHierarchy = false;
};

} // namespace engine
