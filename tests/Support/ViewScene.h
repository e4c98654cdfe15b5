/*
 * Sets up a scene with a camera and a canvas, on which tests build templates from text and look up
 * the components that result. Build and the constructor share Add, which reads the text, builds
 * its objects and wakes them.
 */
#pragma once

#include "Engine/Scene/SceneObject.h"
#include "Engine/Scene/TemplateBuilder.h"
#include "Engine/Scene/TemplateReader.h"
#include "Support/TestScreen.h"

#include <string>
#include <string_view>

namespace tests {

// The game's components and content on a canvas that nobody sees.
class ViewScene : public TestApplication {
public:
    explicit ViewScene(const engine::WindowSettings& screen = {}) : TestApplication({.content = VTL_CONTENT}) {
        AddScreenServices(application, screen, false);
        Add(application.GetScenes().CreateScene("test"), R"(<object name="scene"><Camera orthographicSize="360"/>
            <use template="ui/canvas"><Canvas camera="/"/></use></object>)");
    }

    // Builds the text of a template on the canvas.
    engine::SceneObject& Build(std::string_view xml) { return Add(Find<engine::Component>("canvas").GetObject(), xml); }

    template <class T>
    T& Find(std::string_view path) {
        // The path is resolved from the root of the scene "test", so it can reach the canvas as
        // well as what Build put on it.
        const engine::Ref<engine::SceneObject> object = application.GetScenes().FindScene("test")->Find(path);
        return *engine::Ref<T>(object->GetComponent<T>());
    }

private:
    engine::SceneObject& Add(engine::SceneObject& parent, std::string_view xml) {
        auto& templates = application.GetService<engine::TemplateLibrary>();
        // Prototypes that the text refers to by name come from the library, as with templates on
        // disk.
        const auto node = engine::ReadTemplate(xml, "test", [&](const std::string& name) {
            return engine::TemplateBuilder::GetSource(templates.GetPrototype(name));
        });
        engine::SceneObject& object = parent.AddChild({});
        engine::TemplateBuilder(templates.GetRegistry()).Build(object, node);
        // Woken only when the whole tree stands.
        engine::TemplateBuilder::WakeUp(object);
        return object;
    }
};

} // namespace tests
