/*
 * Finds templates and scenes by name and makes objects of them. Load keeps the node trees it has
 * read and calls itself for templates that a file uses. Making an object takes the same path each
 * time: get the node, create an empty object, build it asleep and, except for LoadSleepingScene
 * and prototypes, wake it. If building fails, the half-built object goes and the exception is
 * passed on.
 */
#include "Engine/Scene/TemplateLibrary.h"

#include "Engine/Base/Error.h"
#include "Engine/Platform/Content.h"
#include "Engine/Scene/SceneManager.h"
#include "Engine/Scene/TemplateBuilder.h"
#include "Engine/Scene/TemplateReader.h"

#include <fmt/format.h>

namespace engine {
namespace {

std::string ToPath(std::string_view name) {
    return fmt::format("templates/{}.xml", name);
}

// A half-built object is no use to anybody.
template <class Function>
void BuildOrDestroy(SceneObject& object, Function&& build) {
    try {
        build();
    } catch (...) {
        // Reads as destroyed at once, but is only freed later, so pointers to it hold out while
        // the exception travels.
        object.Destroy();
        throw;
    }
}

} // namespace

void ComponentRegistry::Add(std::string_view name, Maker make) {
    _makers.emplace(name, make);
}

std::unique_ptr<Component> ComponentRegistry::Create(std::string_view name) const {
    const auto found = _makers.find(name);
    // Null for an unknown name; the builder turns that into an Error that tells the place in the
    // file.
    return found == _makers.end() ? nullptr : found->second();
}

TemplateLibrary::TemplateLibrary(const Content& content, SceneManager& scenes) : _content(content), _scenes(scenes) {}

TemplateLibrary::~TemplateLibrary() = default;

std::shared_ptr<const TemplateNode> TemplateLibrary::Load(const std::string& path) {
    const auto [entry, isNew] = _loaded.try_emplace(path);
    if (isNew) {
        // A template that uses itself finds its own empty place.
        try {
            const auto find = [this](const std::string& name) { return Load(ToPath(name)); };
            entry->second = ReadTemplate(_content.Read(path), path, find);
        } catch (...) {
            // If a uses b and b uses a, the second Load of a finds the empty entry and throws.
            // Then b and a each remove their own entry on the way out, so a later try reads the
            // files afresh instead of reporting a loop.
            _loaded.erase(path);
            throw;
        }
    }
    if (!entry->second) {
        throw Error(fmt::format("'{}' uses itself.", path));
    }
    return entry->second;
}

SceneObject& TemplateLibrary::Instantiate(std::string_view name, SceneObject& parent) {
    // Loaded before the child is added, so that a bad file leaves the parent untouched.
    const auto node = Load(ToPath(name));
    SceneObject& object = parent.AddChild({});
    BuildOrDestroy(object, [&] { TemplateBuilder(_registry).Build(object, node); });
    TemplateBuilder::WakeUp(object);
    return object;
}

SceneObject& TemplateLibrary::LoadScene(std::string_view name) {
    SceneObject& scene = LoadSleepingScene(name);
    TemplateBuilder::WakeUp(scene);
    return scene;
}

SceneObject& TemplateLibrary::LoadSleepingScene(std::string_view name) {
    const auto node = Load(fmt::format("scenes/{}.xml", name));
    SceneObject& scene = _scenes.CreateScene(std::string(name));
    BuildOrDestroy(scene, [&] { TemplateBuilder(_registry).Build(scene, node); });
    // It is already among the open scenes although it sleeps; the caller has to wake it or destroy
    // it.
    return scene;
}

SceneObject& TemplateLibrary::Copy(const SceneObject& original, SceneObject& parent) {
    // The copy is built from the template, so changes made to the original since then are not
    // carried over, not even its name.
    const auto& source = TemplateBuilder::GetSource(original);
    if (!source) {
        throw Error(fmt::format("'{}' can't be copied: no template made it.", original.GetName()));
    }
    SceneObject& object = parent.AddChild({});
    BuildOrDestroy(object, [&] { TemplateBuilder(_registry).Build(object, source); });
    TemplateBuilder::WakeUp(object);
    return object;
}

SceneObject& TemplateLibrary::GetPrototype(std::string_view name) {
    if (const auto found = _prototypes.find(name); found != _prototypes.end()) {
        return *found->second;
    }
    const auto node = Load(ToPath(name));
    // It is known before it is wired, since a template may make copies of itself.
    const auto entry = _prototypes.emplace(name, std::make_unique<SceneObject>(_scenes, std::string(name))).first;
    try {
        // Never woken, and not listed among the scenes, so searches through the open scenes don't
        // meet it.
        TemplateBuilder(_registry).Build(*entry->second, node);
    } catch (...) {
        // Erasing deletes the prototype at once. Destroy would look for it among the scenes, where
        // it is not.
        _prototypes.erase(entry);
        throw;
    }
    return *entry->second;
}

void TemplateLibrary::Forget() {
    _loaded.clear();
    for (auto& [name, prototype] : _prototypes) {
        // GetPrototype hands out references, so the old prototypes are kept alive. Only the lookup
        // is emptied, and the next request builds a new one from the file.
        _formerPrototypes.push_back(std::move(prototype));
    }
    _prototypes.clear();
}

bool TemplateLibrary::HasTemplate(std::string_view name) const {
    return _content.Exists(ToPath(name));
}

std::vector<std::string> TemplateLibrary::GetTemplateNames() const {
    constexpr std::string_view Folder = "templates/", Ending = ".xml";
    std::vector<std::string> names;
    for (const auto& file : _content.List("templates")) {
        if (file.ends_with(Ending)) {
            // Cuts off the folder and the ending but keeps subfolders: "templates/ui/button.xml"
            // has 23 characters, and the 9 after the first 10 give "ui/button".
            names.push_back(file.substr(Folder.size(), file.size() - Folder.size() - Ending.size()));
        }
    }
    return names;
}

void FailMissingComponent(const SceneObject& object, const char* type) {
    throw Error(fmt::format("'{}' has no component '{}'.", object.GetName(), type));
}

} // namespace engine
