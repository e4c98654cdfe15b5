/*
 * Keeps the tree of objects: who owns whom, what is active, and when components hear of changes.
 * The active state flows down from the parent through RefreshActive, which creates, starts or
 * stops components on the way. Hooks may change the tree at any time, so lists are walked as
 * snapshots. Destroy first marks everything below as destroyed, then takes the object from its
 * owner and hands it to the manager, which frees it later.
 */
#include "Engine/Scene/SceneObject.h"

#include "Engine/Base/Error.h"
#include "Engine/Scene/SceneManager.h"

#include <algorithm>
#include <array>
#include <ranges>

namespace engine {
namespace {

// Hooks may change the list that is walked; what they destroy stays in memory until the frame ends.
template <class T>
class Snapshot {
public:
    explicit Snapshot(const std::vector<std::unique_ptr<T>>& owned) : _count(owned.size()) {
        // Up to 16 pointers stay in the array and leave the vector empty, which is how begin()
        // tells the two apart; 17 go to the vector.
        _many.resize(_count > _few.size() ? _count : 0);
        std::ranges::transform(owned, begin(), &std::unique_ptr<T>::get);
    }

    T** begin() { return _many.empty() ? _few.data() : _many.data(); }
    T** end() { return begin() + _count; }

private:
    std::size_t _count;
    std::array<T*, 16> _few{}; // enough for nearly all, so that nothing is allocated
    std::vector<T*> _many;
};

} // namespace

SceneObject::SceneObject(SceneManager& manager, std::string name)
    : _transform(*this),
      _manager(manager),
      _name(std::move(name)) {
    ++_manager._objectCount;
}

SceneObject::~SceneObject() {
    --_manager._objectCount;
}

SceneObject& SceneObject::AddChild(std::string name) {
    auto& child = *_children.emplace_back(std::make_unique<SceneObject>(_manager, std::move(name)));
    // Needed before RefreshActive: without a parent the child would count as a root and become
    // active even below an inactive object.
    child._parent = this;
    child.RefreshActive();
    NotifyChildrenChanged();
    return child;
}

void SceneObject::SetLayer(ObjectLayer layer) {
    if (layer != _layer) {
        _layer = layer;
        for (Component* component : Snapshot(_components)) {
            component->OnPlaced();
        }
    }
}

void SceneObject::SetParent(SceneObject& parent, bool keepWorldPosition) {
    // Starts at the new parent itself, so an object can't become its own child either. Nothing has
    // changed yet when this throws.
    for (const SceneObject* above = &parent; above; above = above->_parent) {
        if (above == this) {
            throw Error("'" + _name + "' can't become a child of an object below it.");
        }
    }
    // Read before the move, since the world position depends on the parent.
    const Vector3 position = _transform.GetPosition();
    // Given its present parent again, the object moves to the last place among its siblings.
    parent._children.push_back(Release());
    _parent = &parent;
    _transform.Invalidate();
    NotifyPlaced();
    if (keepWorldPosition) {
        _transform.SetPosition(position);
    }
    // The new parent may differ in activity: below an inactive one the object is switched off.
    RefreshActive();
    parent.NotifyChildrenChanged();
}

// Takes the object away from whoever owns it.
std::unique_ptr<SceneObject> SceneObject::Release() {
    // The root of a scene has no parent; the manager's list owns it.
    auto& owners = _parent ? _parent->_children : _manager._scenes;
    const auto found = std::ranges::find(owners, this, &std::unique_ptr<SceneObject>::get);
    auto self = std::move(*found);
    owners.erase(found);
    // Cleared before the old parent hears of it, so that its hooks find the link gone on both
    // sides.
    if (SceneObject* parent = std::exchange(_parent, nullptr)) {
        parent->NotifyChildrenChanged();
    }
    return self;
}

std::size_t SceneObject::GetSiblingIndex() const {
    if (!_parent) {
        return 0;
    }
    const auto& siblings = _parent->_children;
    return std::size_t(std::ranges::find(siblings, this, &std::unique_ptr<SceneObject>::get) - siblings.begin());
}

void SceneObject::SetSiblingIndex(std::size_t index) {
    if (!_parent) {
        return;
    }
    auto& siblings = _parent->_children;
    const auto from = siblings.begin() + std::ptrdiff_t(GetSiblingIndex());
    const auto to = siblings.begin() + std::ptrdiff_t(std::min(index, siblings.size() - 1));
    // Rotating shifts only those in between. In a b c d, moving a to index 2 gives b c a d, and
    // moving d to index 1 gives a d b c.
    if (from < to) {
        std::rotate(from, from + 1, to + 1);
    } else {
        std::rotate(to, from, from + 1);
    }
    _parent->NotifyChildrenChanged();
}

void SceneObject::NotifyPlaced() {
    for (Component* component : Snapshot(_components)) {
        component->OnPlaced();
    }
    // Whatever lies below moves along, so its components have to hear of it too.
    for (SceneObject* child : Snapshot(_children)) {
        child->NotifyPlaced();
    }
}

void SceneObject::NotifyChildrenChanged() {
    // An object that is going away no longer reports what happens to its children.
    if (!IsDestroyed()) {
        for (Component* component : Snapshot(_components)) {
            component->OnChildrenChanged();
        }
    }
}

SceneObject* SceneObject::Find(std::string_view path) {
    const auto slash = path.find('/');
    // Without a slash this is the whole path, since substr stops at the end.
    const auto name = path.substr(0, slash);
    SceneObject* found = _name == name ? this : nullptr;
    // Breadth before depth: the nearest one is meant.
    std::vector<SceneObject*> level = {this};
    while (!found && !level.empty()) {
        std::vector<SceneObject*> next;
        for (const SceneObject* object : level) {
            for (const auto& child : object->_children) {
                // Among objects of the same depth the first one met wins.
                if (!found && child->_name == name) {
                    found = child.get();
                }
                next.push_back(child.get());
            }
        }
        level = std::move(next);
    }
    // The next step starts at the found object itself, so "panel/panel" can end at a single object
    // called panel.
    return found && slash != std::string_view::npos ? found->Find(path.substr(slash + 1)) : found;
}

void SceneObject::SetActive(bool active) {
    if (active == _active) {
        return;
    }
    _active = active;
    RefreshActive();
    if (_parent) {
        _parent->NotifyChildrenChanged();
    }
}

void SceneObject::RefreshActive() {
    // An object's own switch is not enough: with an inactive parent, or while it sleeps, it stays
    // off. A root depends only on itself.
    const bool active = _active && !_asleep && !IsDestroyed() && (_parent ? _parent->_activeInHierarchy : true);
    // Those below depend on this value alone and on their own state, so there is nothing to pass
    // on if it stays the same.
    if (active == _activeInHierarchy) {
        return;
    }
    // Stored before any hook runs, because the children and calls made from hooks read it.
    _activeInHierarchy = active;
    for (Component* component : Snapshot(_components)) {
        if (_activeInHierarchy) { // a hook before may have switched it off again
            component->Create();
        } else {
            component->StopAllRoutines();
        }
        component->RefreshRunning();
    }
    for (SceneObject* child : Snapshot(_children)) {
        // Each child works out its own state, so one that was switched off itself stays off when
        // the parent comes on.
        child->RefreshActive();
    }
}

Component& SceneObject::Attach(std::unique_ptr<Component> component) {
    Component& attached = *_components.emplace_back(std::move(component));
    // Set before the first hook, which may already ask for its object.
    attached._object = this;
    attached.OnPlaced();
    // In an inactive object the component waits: RefreshActive creates it once the object comes
    // on. Templates rely on this to fill in fields first.
    if (_activeInHierarchy) {
        attached.Create();
        attached.RefreshRunning();
    }
    return attached;
}

void SceneObject::Destroy() {
    if (IsDestroyed()) {
        return;
    }
    // Comes before Release, so that the old parent's hooks already find the object destroyed.
    EndAll();
    _manager.Bury(Release());
}

// From the last to the first, so that none has to move up.
void SceneObject::DestroyChildren() {
    Snapshot children(_children);
    // A hook may have destroyed a later child meanwhile; its memory is still there, and destroying
    // it again does nothing.
    for (SceneObject* child : std::views::reverse(children)) {
        child->Destroy();
    }
}

void SceneObject::EndAll() {
    if (IsDestroyed()) {
        return;
    }
    // Marked first, so that a hook which destroys the object again returns at once instead of
    // ending it twice.
    EndLife();
    _activeInHierarchy = false;
    for (Component* component : Snapshot(_components)) {
        // It may have been destroyed on its own before, or by a hook of a component ahead of it.
        if (!component->IsDestroyed()) {
            component->End();
        }
    }
    for (SceneObject* child : Snapshot(_children)) {
        child->EndAll();
    }
}

void SceneObject::KeepAcrossScenes() {
    SetParent(_manager.GetLastingScene());
}

} // namespace engine
