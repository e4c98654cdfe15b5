#include "Definitions/Buildings/AccessoryUtilities.h"

#include "Definitions/Buildings/GridTileProperties.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/TemplateLibrary.h"

namespace vtl::AccessoryUtilities {

int GetAccessoryGroupCount(const GridTileProperties& properties) {
    auto* templates = engine::Application::Get().FindService<engine::TemplateLibrary>();
    const auto name = "buildings/" + properties.templateName;
    if (!templates || !templates->HasTemplate(name)) {
        return 0;
    }
    const auto* groups = templates->GetPrototype(name).GetComponent<IAccessoryGroups>();
    return groups ? groups->GetAccessoryGroupCount() : 0;
}

int GetRandomAccessoryIndex(const GridTileProperties& properties) {
    const int count = GetAccessoryGroupCount(properties);
    return count == 0 ? -1 : engine::Application::Get().GetRandom().Range(0, count);
}

int GetDefaultAccessoryIndex(const GridTileProperties& properties) {
    return GetAccessoryGroupCount(properties) == 1 ? 0 : -1;
}

} // namespace vtl::AccessoryUtilities
