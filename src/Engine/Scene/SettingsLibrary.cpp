/*
 * Reads the file behind a settings name into a node tree, from which SettingsLibrary::Get fills
 * the record; a file that asks for a template ends in an Error.
 */
#include "Engine/Scene/SettingsLibrary.h"

#include "Engine/Base/Error.h"
#include "Engine/Scene/TemplateReader.h"

#include <fmt/format.h>

namespace engine {

std::shared_ptr<const TemplateNode> SettingsLibrary::Read(std::string_view name) const {
    const std::string file = fmt::format("settings/{}.xml", name);
    return ReadTemplate(_content.Read(file), file, [](const std::string& used) -> std::shared_ptr<const TemplateNode> {
        throw Error(fmt::format("settings can't use the template '{}'", used));
    });
}

} // namespace engine
