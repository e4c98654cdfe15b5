#pragma once

#include "Engine/Base/TypeName.h"
#include "Engine/Scene/SceneObject.h"
#include "Engine/Scene/TemplateNode.h"

#include <map>
#include <memory>
#include <string>
#include <string_view>

namespace engine {

class Content;

// The components that templates can name.
class ComponentRegistry {
public:
    // Under the names of their classes.
    template <std::derived_from<Component>... T>
    void Add() {
        (Add<T>(NameOfClass<T>()), ...);
    }
    template <std::derived_from<Component> T>
    void Add(std::string_view name) {
        Add(name, [] { return Component::Make<T>(); });
    }
    bool Has(std::string_view name) const { return _makers.contains(name); }
    std::unique_ptr<Component> Create(std::string_view name) const; // null if unknown

private:
    using Maker = std::unique_ptr<Component> (*)();

    void Add(std::string_view name, Maker make);

    std::map<std::string, Maker, std::less<>> _makers;
};

// Builds scene objects from content/templates and content/scenes. A file holds one object:
//
//     <object name="ShopPopup" position="0, 40">
//         <ShopPopup price="12"/>                          a component with its fields
//         <object name="closeButton">...</object>          a child
//         <use template="ui/button" name="ok">             a child made from another template, changed:
//             <Image color="#ff0000"/>                     fields set anew, or a further component
//             <Lamps all="..., spare"/>                    a list that goes on behind what it has there
//             <at path="label"><Text size="30"/></at>      the same for an object inside
//         </use>
//     </object>
//
// Objects take position, degrees, scale, layer and active="false" as attributes. Everything is checked: an unknown
// component or field, or a reference that finds nothing, is an error that names file, line and field.
//
// A service of the application.
class TemplateLibrary {
public:
    TemplateLibrary(const Content& content, SceneManager& scenes);
    ~TemplateLibrary();

    ComponentRegistry& GetRegistry() { return _registry; }

    SceneObject& Instantiate(std::string_view name, SceneObject& parent);
    // The template's root component of a type, such as the view that was asked for.
    template <class T>
    T& Instantiate(std::string_view name, SceneObject& parent);

    // Opens content/scenes/NAME.xml as a scene.
    SceneObject& LoadScene(std::string_view name);
    // The same for a scene that sleeps until it is told to wake up; see SceneLoad.
    SceneObject& LoadSleepingScene(std::string_view name);

    // A further object like this one was when its template made it, whatever happened to it since.
    SceneObject& Copy(const SceneObject& original, SceneObject& parent);

    // The template as an object that never wakes up, to make copies of, or to read facts from without showing anything.
    SceneObject& GetPrototype(std::string_view name);
    // Reads files anew from now on, so that a change shows without a restart.
    void Forget();
    bool HasTemplate(std::string_view name) const;
    std::vector<std::string> GetTemplateNames() const;

private:
    std::shared_ptr<const TemplateNode> Load(const std::string& path);

    const Content& _content;
    SceneManager& _scenes;
    ComponentRegistry _registry;
    std::map<std::string, std::shared_ptr<const TemplateNode>, std::less<>> _loaded;
    std::map<std::string, std::unique_ptr<SceneObject>, std::less<>> _prototypes;
    std::vector<std::unique_ptr<SceneObject>> _formerPrototypes; // others may still copy them
};

[[noreturn]] void FailMissingComponent(const SceneObject& object, const char* type);

template <class T>
T& TemplateLibrary::Instantiate(std::string_view name, SceneObject& parent) {
    SceneObject& object = Instantiate(name, parent);
    if (T* component = object.GetComponent<T>()) {
        return *component;
    }
    FailMissingComponent(object, typeid(T).name());
}

} // namespace engine
