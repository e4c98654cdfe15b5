/*
 * Turns a tree of nodes into scene objects in two passes. The first creates the objects, attaches
 * their components and remembers which node each component came from. The second fills in the
 * components' fields. The root sleeps throughout, so no component is created before WakeUp. The
 * remembered components are not cleared, so each Build needs a builder of its own.
 */
#include "Engine/Scene/TemplateBuilder.h"

#include "Engine/Base/Error.h"
#include "Engine/Scene/TemplateLibrary.h"

#include <fmt/format.h>

namespace engine {
namespace {

// What the attributes of an <object> say.
struct ObjectFields {
    std::string name;
    Vector3 position, degrees, scale{1, 1, 1};
    ObjectLayer layer = ObjectLayer::Default;
    bool active = true;

    RECORD_FIELDS(name, position, degrees, scale, layer, active)
};

} // namespace

void TemplateBuilder::Build(SceneObject& root, const std::shared_ptr<const TemplateNode>& node) {
    // Comes first: children take their activity from above, so a sleeping root keeps all that is
    // added below it inactive.
    PutToSleep(root);
    BuildObject(root, node);
    // Waits until the whole tree is there, so that a field can refer to an object further down in
    // the file.
    BindFields(root);
}

void TemplateBuilder::PutToSleep(SceneObject& root) {
    root._asleep = true;
    root.RefreshActive();
}

void TemplateBuilder::WakeUp(SceneObject& root) {
    root._asleep = false;
    // One call reaches everything below; parts whose own switch is off stay inactive.
    root.RefreshActive();
}

void TemplateBuilder::BuildObject(SceneObject& object, const std::shared_ptr<const TemplateNode>& node) {
    if (node->name != "object") {
        throw Error(fmt::format("{}: expected an <object>, found <{}>.", node->GetPlace(), node->name));
    }
    // Children are checked below; the binder only knows the attributes.
    TemplateNode attributes = *node;
    attributes.children.clear();
    ObjectFields fields;
    FieldBinder binder(attributes, object, object);
    fields.VisitFields(binder);
    binder.CheckNothingLeft();

    // Every object keeps its own node, not just the root, so that any part can be copied later.
    object._source = node;
    // Set directly, since SetActive would call hooks of the parent for an object that is still
    // being built.
    object._active = fields.active;
    object.SetName(std::move(fields.name));
    object.SetLayer(fields.layer);
    object.GetTransform().SetLocalPosition(fields.position);
    object.GetTransform().SetLocalDegrees(fields.degrees);
    object.GetTransform().SetLocalScale(fields.scale);
    for (const auto& child : node->children) {
        if (child->name == "object") {
            // The name stays empty until the call reads it from the child's attributes.
            BuildObject(object.AddChild({}), child);
        } else {
            AddComponent(object, *child);
        }
    }
}

void TemplateBuilder::AddComponent(SceneObject& object, const TemplateNode& node) {
    auto component = _registry.Create(node.name);
    if (!component) {
        throw Error(fmt::format("{}: there is no component '{}'.", node.GetPlace(), node.name));
    }
    if (const auto* enabled = node.FindAttribute("enabled")) {
        // Only the exact word counts: "false" disables, while "0" or "False" leaves the component
        // enabled.
        component->SetEnabled(*enabled != "false");
    }
    // A plain pointer to the node is enough, as the caller holds the tree until Build returns.
    _components.emplace_back(&object.Attach(std::move(component)), &node);
}

void TemplateBuilder::BindFields(SceneObject& root) {
    for (const auto& [component, node] : _components) {
        FieldBinder binder(*node, component->GetObject(), root);
        component->VisitFields(binder);
        binder.CheckNothingLeft();
    }
}

} // namespace engine
