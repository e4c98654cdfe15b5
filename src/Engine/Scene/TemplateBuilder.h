#pragma once

#include "Engine/Scene/SceneObject.h"
#include "Engine/Scene/TemplateNode.h"

#include <memory>
#include <utility>
#include <vector>

namespace engine {

class ComponentRegistry;

// Builds the objects of one template. They sleep until all are there and wired.
class TemplateBuilder {
public:
    explicit TemplateBuilder(const ComponentRegistry& registry) : _registry(registry) {}

    // Fills an object that was just created and leaves it asleep.
    void Build(SceneObject& root, const std::shared_ptr<const TemplateNode>& node);
    static void WakeUp(SceneObject& root);
    static void PutToSleep(SceneObject& root);
    static const std::shared_ptr<const TemplateNode>& GetSource(const SceneObject& object) { return object._source; }

private:
    void BuildObject(SceneObject& object, const std::shared_ptr<const TemplateNode>& node);
    void AddComponent(SceneObject& object, const TemplateNode& node);
    void BindFields(SceneObject& root);

    const ComponentRegistry& _registry;
    std::vector<std::pair<Component*, const TemplateNode*>> _components;
};

} // namespace engine
