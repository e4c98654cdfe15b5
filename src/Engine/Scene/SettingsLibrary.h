#pragma once

#include "Engine/Scene/Application.h"
#include "Engine/Scene/Fields.h"
#include "Engine/Scene/SceneObject.h"

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <typeindex>
#include <utility>

namespace engine {

// Records that designers fill in, such as the style of a button, in content/settings/NAME.xml:
//
//     <buttonStyle normal="ui/button-green" textColor="#ffffff"/>
//
// They may hold sprites, curves, lists and other settings. All who ask for one share it, and it goes with the last of
// them. Other settings and components refer to one by name: `std::shared_ptr<const ButtonStyle> _style`.
//
// A service of the application.
class SettingsLibrary {
public:
    SettingsLibrary(const Content& content, SceneManager& scenes) : _content(content), _nowhere(scenes, "settings") {}

    // An Error that names file, line and field if it can't be read.
    template <FieldRecord T>
    std::shared_ptr<const T> Get(std::string_view name) {
        std::weak_ptr<const void>& known = _known[{typeid(T), std::string(name)}];
        if (const auto shared = std::static_pointer_cast<const T>(known.lock())) {
            return shared;
        }
        const auto element = Read(name);
        const auto settings = std::make_shared<T>();
        FieldBinder binder(*element, _nowhere, _nowhere);
        settings->VisitFields(binder);
        binder.CheckNothingLeft();
        known = settings;
        return settings;
    }

private:
    std::shared_ptr<const TemplateNode> Read(std::string_view name) const;

    const Content& _content;
    SceneObject _nowhere; // settings belong to no object
    std::map<std::pair<std::type_index, std::string>, std::weak_ptr<const void>> _known;
};

template <FieldRecord T>
void ReadField(const FieldSource& source, std::shared_ptr<const T>& field) {
    const auto name = source.GetText();
    field = name.empty() ? nullptr : Application::Get().GetService<SettingsLibrary>().Get<T>(name);
}

} // namespace engine
